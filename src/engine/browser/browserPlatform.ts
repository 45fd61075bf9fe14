import { ImageSource } from 'pixi.js';
import { MemoryStore } from '../MemoryStore';
import type { KeyValueStore, Platform, Speaker } from '../platform';
import { browserSeal } from './browserSeal';
import { fetchFile } from './fetchFile';
import { MuteSpeaker } from './MuteSpeaker';
import { openInput } from './openInput';
import { RoomyStore } from './RoomyStore';
import { uploadMethodId } from './strips';
import { WebSpeaker } from './WebSpeaker';

function openStorage(): KeyValueStore {
  try {
    return new RoomyStore(window.localStorage);
  } catch {
    // The player has forbidden site data.
    return new MemoryStore();
  }
}

function openSpeaker(): Speaker {
  try {
    return new WebSpeaker();
  } catch {
    // Some browsers keep Web Audio from all pages, so that none can tell a machine by it.
    return new MuteSpeaker();
  }
}

/** `document.fonts.check` is slow, and most texts bring no character that was not seen before. */
function glyphLoader(): Platform['loadGlyphs'] {
  const seen = new Map<string, Set<string>>();
  return (face, text) => {
    const known = seen.get(face) ?? new Set();
    seen.set(face, known);
    const fresh = [...text].filter((letter) => !known.has(letter) && known.add(letter)).join('');
    // Some browsers say that a letter is there while it is still on its way.
    const isThere = () => document.fonts.status === 'loaded' && document.fonts.check(face, fresh);
    return fresh === '' || isThere() ? null : document.fonts.load(face, fresh);
  };
}

/** The page may carry small files itself, as texts by their paths. */
function jsonReader(): Platform['readJson'] {
  const carried: Record<string, string> = JSON.parse(document.getElementById('files')?.textContent ?? '{}');
  return async (file) => (carried[file] ? JSON.parse(carried[file]) : (await fetchFile(file)).json());
}

export function browserPlatform(canvas: HTMLCanvasElement): Platform {
  return {
    now: () => performance.now(),
    readJson: jsonReader(),
    readPicture: async (file) => {
      const resource = await createImageBitmap(await (await fetchFile(file)).blob(), {
        premultiplyAlpha: 'premultiply',
      });
      return Object.assign(new ImageSource({ resource, autoGenerateMipmaps: true }), { uploadMethodId });
    },
    retryDelays: [250, 1000],
    createCanvas: () => document.createElement('canvas'),
    loadGlyphs: glyphLoader(),
    openInput: (request, at) => openInput(canvas, request, at),
    storage: openStorage(),
    seal: browserSeal,
    speaker: openSpeaker(),
  };
}
