import { platform, type KeyValueStore } from './platform';

/** Small texts that outlive the page. */
export const storage: KeyValueStore = {
  getItem: (key) => platform().storage.getItem(key),
  setItem: (key, value) => platform().storage.setItem(key, value),
  removeItem: (key) => platform().storage.removeItem(key),
};
