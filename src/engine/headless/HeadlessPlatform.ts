import { createCanvas, GlobalFonts } from '@napi-rs/canvas';
import { access, readFile } from 'node:fs/promises';
import { join } from 'node:path';
import { BrowserAdapter, DOMAdapter, TextureSource, type ICanvas } from 'pixi.js';
import sharp from 'sharp';
import { MemoryStore } from '../MemoryStore';
import type { InputField, InputRequest, KeyValueStore, Platform, Seal } from '../platform';
import { SilentSpeaker } from './SilentSpeaker';

const PROJECT = join(import.meta.dirname, '../../..');

for (const weight of [500, 700]) {
  const register = (file: string, family: string) =>
    GlobalFonts.registerFromPath(join(PROJECT, 'node_modules/@fontsource', file), family);
  register(`saira-semi-condensed/files/saira-semi-condensed-latin-${weight}-normal.woff2`, 'Saira Semi Condensed');
  register(`noto-sans-sc/files/noto-sans-sc-chinese-simplified-${weight}-normal.woff2`, 'Noto Sans SC');
}

function newCanvas(): ICanvas {
  const canvas = createCanvas(1, 1);
  // The native canvas throws where a browser's answers that it has no such context.
  const getContext = (kind: string) => (kind === '2d' ? canvas.getContext(kind) : null);
  return Object.assign(Object.create(null), { width: 1, height: 1, getContext });
}

DOMAdapter.set({ ...BrowserAdapter, createCanvas: newCanvas });

/** What readers get of the objects that stand in for files. Tables are shared between tests, and nobody changes them. */
const copies = new WeakMap<object, ReturnType<typeof JSON.parse>>();

/** The engine's machine in Node: real files and real text measures, but nothing is drawn or heard. */
export class HeadlessPlatform implements Platform {
  /** Milliseconds. It runs with the frames, and leaps when the player takes his time. */
  static clock = 0;
  readonly retryDelays = [0, 0];
  readonly speaker = new SilentSpeaker((file) => this.locate(file));
  readonly createCanvas = newCanvas;
  /** It only disguises: nothing that is stored here outlives the process. */
  seal: Seal = {
    close: async (text) => Buffer.from(text).toString('hex'),
    open: async (sealed) => Buffer.from(sealed, 'hex').toString(),
  };
  /** JSON files that stand in front of those in `assets/`, by file name. */
  readonly files = new Map<string, object>();
  /** Runs before each read of a file. It makes the file late by waiting, and fail by throwing. */
  beforeRead: (file: string) => unknown = () => {};
  private input: { request: InputRequest; close(confirmed: boolean): void } | null = null;

  constructor(readonly storage: KeyValueStore = new MemoryStore()) {}

  now(): number {
    return HeadlessPlatform.clock;
  }

  async readJson<T>(file: string): Promise<T> {
    const source = this.files.get(file);
    if (!source) return JSON.parse(await readFile(await this.locate(file), 'utf8'));
    await this.beforeRead(file);
    if (!copies.has(source)) copies.set(source, JSON.parse(JSON.stringify(source)));
    return copies.get(source);
  }

  async readPicture(file: string): Promise<TextureSource> {
    const { width, height } = await sharp(await this.locate(file)).metadata();
    return new TextureSource({ width, height });
  }

  loadGlyphs(): null {
    return null;
  }

  openInput(request: InputRequest): InputField {
    this.input?.close(false);
    const close = (confirmed: boolean) => {
      if (this.input?.request !== request) return;
      this.input = null;
      request.onClose(confirmed);
    };
    this.input = { request, close };
    return { place: () => {}, setText: () => {}, close: () => close(false) };
  }

  get isEditing(): boolean {
    return this.input !== null;
  }

  /** Replaces the text of the edit box that has the focus and leaves it, by the enter key if `submit` is set. */
  type(text: string, submit = false): void {
    const { input } = this;
    if (!input) throw new Error('No edit box has the focus');
    input.request.onInput(text.slice(0, input.request.maxLength));
    input.close(submit);
  }

  private async locate(file: string): Promise<string> {
    await this.beforeRead(file);
    const path = join(PROJECT, 'assets', file);
    await access(path);
    return path;
  }
}
