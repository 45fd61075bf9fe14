import type { Seal } from '../platform';

const STORE = 'keys';
const KEY_NAME = 'seal';
const CIPHER = 'AES-GCM';
const IV_BYTES = 12;

const resultOf = <T>(request: IDBRequest<T>) =>
  new Promise<T>((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });

/** This installation's key. Scripts can use it, but never read it. */
async function loadKey(): Promise<CryptoKey> {
  const spare = await crypto.subtle.generateKey({ name: CIPHER, length: 256 }, false, ['encrypt', 'decrypt']);
  const opening = indexedDB.open(KEY_NAME);
  opening.onupgradeneeded = () => opening.result.createObjectStore(STORE);
  const database = await resultOf(opening);
  try {
    // One transaction, so that two windows cannot each keep a key of their own.
    const keys = database.transaction(STORE, 'readwrite').objectStore(STORE);
    const kept = await resultOf<CryptoKey | undefined>(keys.get(KEY_NAME));
    if (!kept) await resultOf(keys.add(spare, KEY_NAME));
    return kept ?? spare;
  } finally {
    database.close();
  }
}

/** Both calls reject on a page opened by plain http, which has no `crypto.subtle`. */
export const browserSeal: Seal = {
  async close(text) {
    const iv = crypto.getRandomValues(new Uint8Array(IV_BYTES));
    const cipher = await crypto.subtle.encrypt({ name: CIPHER, iv }, await loadKey(), new TextEncoder().encode(text));
    return btoa(String.fromCharCode(...iv, ...new Uint8Array(cipher)));
  },

  async open(sealed) {
    const bytes = Uint8Array.from(atob(sealed), (character) => character.charCodeAt(0));
    const algorithm = { name: CIPHER, iv: bytes.slice(0, IV_BYTES) };
    return new TextDecoder().decode(await crypto.subtle.decrypt(algorithm, await loadKey(), bytes.slice(IV_BYTES)));
  },
};
