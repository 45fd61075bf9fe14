import type { ICanvas, TextureSource } from 'pixi.js';
import type { Rect } from './core/geometry';

export interface KeyValueStore {
  getItem(key: string): string | null;
  setItem(key: string, value: string): void;
  removeItem(key: string): void;
}

/** Enciphers small texts under a key that never leaves the device. */
export interface Seal {
  close(text: string): Promise<string>;
  open(sealed: string): Promise<string>;
}

/** One sound while it plays. */
export interface Voice {
  stop(): void;
  setPaused?(paused: boolean): void;
}

export interface Sound {
  play(loop: boolean, onEnd: () => void): Voice;
}

export interface Speaker {
  loadEffect(file: string): Promise<Sound>;
  /** There is one track at a time. */
  playMusic(file: string, loop: boolean, onEnd: () => void): Voice;
  setMusicPaused(paused: boolean): void;
  setVolumes(music: number, effects: number): void;
}

export interface InputRequest {
  text: string;
  placeholder: string;
  /** In `lines` the text wraps, and the enter key begins a new line. */
  kind: 'text' | 'lines' | 'password' | 'number' | 'tel';
  maxLength: number;
  font: { size: number; lineHeight: number; color: string; align: 'left' | 'center' | 'right' };
  onInput(text: string): void;
  onClose(confirmed: boolean): void;
}

/** A text field of the system, laid over the canvas. */
export interface InputField {
  place(world: Rect): void;
  setText(text: string): void;
  close(): void;
}

/** What the engine needs of the machine it runs on: a browser, or Node in the tests. */
export interface Platform {
  /** See `steadyTime`. */
  now(): number;
  readJson<T>(file: string): Promise<T>;
  readPicture(file: string): Promise<TextureSource>;
  /** Milliseconds to wait before each further try of a failed load. */
  retryDelays: readonly number[];
  createCanvas(): ICanvas;
  /** Fetches the glyphs that a text lacks; `null` when it lacks none. */
  loadGlyphs(face: string, text: string): Promise<unknown> | null;
  openInput(request: InputRequest, at: Rect): InputField;
  storage: KeyValueStore;
  seal: Seal;
  speaker: Speaker;
}

let installed: Platform | undefined;

export function installPlatform(chosen: Platform): void {
  installed = chosen;
}

/** Milliseconds on a clock that never leaps. Touches are timed by it. */
export const steadyTime = (): number => platform().now();

export function platform(): Platform {
  if (!installed) throw new Error('The engine has not been started');
  return installed;
}
