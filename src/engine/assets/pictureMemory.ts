import type { TextureSource } from 'pixi.js';
import { Signal } from '../core/Signal';
import { platform } from '../platform';
import { AssetKind } from './AssetKind';

/** Shows a picture, and draws nothing while its pixels are away. */
export interface Viewer {
  onPixelsBack(): void;
}

interface Entry {
  source: TextureSource;
  file: string;
  viewers: Set<Viewer>;
  isAway: boolean;
}

export const bytesOf = ({ pixelWidth, pixelHeight }: TextureSource) => pixelWidth * pixelHeight * 4;

/**
 * Keeps the decoded pictures within a budget. Those that nothing shows give their pixels up, the longest unused first.
 * Their textures stay valid, whoever keeps them, and the pixels come back a moment after somebody shows one again.
 */
class PictureMemory {
  /** Enough for home, the star map, the bag and a few rooms together. */
  budget = 190e6;
  bytes = 0;
  /** A picture was decoded that nothing has shown yet. */
  readonly arrived = new Signal<[source: TextureSource]>();
  /** Files that stay, whatever else is shown. */
  private readonly kept = new Set<string>();
  private readonly entries = new WeakMap<TextureSource, Entry>();
  /** The longest unused first. */
  private readonly unused = new Set<Entry>();
  private readonly returning = new AssetKind((file) => platform().readPicture(file));

  async read(file: string): Promise<TextureSource> {
    const source = await platform().readPicture(file);
    const entry = { source, file, viewers: new Set<Viewer>(), isAway: false };
    this.entries.set(source, entry);
    this.admit(entry);
    this.arrived.emit(source);
    return source;
  }

  /** From now on these pictures and atlases hold their pixels, for what the player returns to again and again. */
  keep(paths: readonly string[]): void {
    for (const path of paths) this.kept.add(`${path}.webp`);
  }

  isShown(source: TextureSource): boolean {
    return Boolean(this.entries.get(source)?.viewers.size);
  }

  isAway(source: TextureSource): boolean {
    return this.entries.get(source)?.isAway ?? false;
  }

  /** The viewer turns from one picture to another; either may be none. */
  turn(viewer: Viewer, from: TextureSource | null, to: TextureSource | null): void {
    if (from === to) return;
    const [left, shown] = [from && this.entries.get(from), to && this.entries.get(to)];
    if (left?.viewers.delete(viewer) && left.viewers.size === 0) this.rest(left);
    if (!shown) return;
    shown.viewers.add(viewer);
    this.unused.delete(shown);
    if (shown.isAway) this.bringBack(shown);
  }

  /** Without waiting for the budget, unless it is shown. */
  release(source: TextureSource): void {
    const entry = this.entries.get(source);
    if (entry && entry.viewers.size === 0 && !entry.isAway) this.drop(entry);
  }

  private admit(entry: Entry): void {
    this.bytes += bytesOf(entry.source);
    for (const oldest of this.unused) if (this.bytes > this.budget) this.drop(oldest);
    if (entry.viewers.size === 0) this.rest(entry);
  }

  /** Nothing shows it. What is not kept may lose its pixels here, and PixiJS takes it from the card after a minute. */
  private rest(entry: Entry): void {
    const mayGo = !this.kept.has(entry.file);
    entry.source.autoGarbageCollect = mayGo;
    if (mayGo && !entry.isAway) this.unused.add(entry);
  }

  private drop(entry: Entry): void {
    this.unused.delete(entry);
    this.bytes -= bytesOf(entry.source);
    entry.isAway = true;
    entry.source.unload();
    entry.source.resource?.close();
  }

  private bringBack(entry: Entry): void {
    this.returning.load(entry.file, (_error, fresh) => {
      this.returning.release(entry.file);
      if (!fresh || !entry.isAway) return;
      entry.source.resource = fresh.resource;
      entry.isAway = false;
      this.admit(entry);
      for (const viewer of entry.viewers) viewer.onPixelsBack();
    });
  }
}

export const pictureMemory = new PictureMemory();
