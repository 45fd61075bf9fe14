import { platform } from '../platform';

/** Error first. A load that failed brings no asset. */
export type AssetCallback<T> = (error: Error | null, asset?: T) => void;

/** Loads and caches the assets of one kind by their path, which has no file ending. */
export class AssetKind<T> {
  private static readonly all: { releaseAll(): void; readonly loading: string[] }[] = [];
  private static loadsNothing = false;
  private readonly cache = new Map<string, T>();
  private readonly waiting = new Map<string, AssetCallback<T>[]>();

  constructor(
    private readonly read: (path: string) => Promise<T>,
    private readonly free?: (asset: T) => void,
  ) {
    AssetKind.all.push(this);
  }

  /** Whoever asks for an asset during `work` gets it if it is cached, and else no answer. */
  static withoutLoading(work: () => void): void {
    AssetKind.loadsNothing = true;
    try {
      work();
    } finally {
      AssetKind.loadsNothing = false;
    }
  }

  static releaseEverything(): void {
    for (const kind of AssetKind.all) kind.releaseAll();
  }

  /** The paths of all kinds whose loads have not answered yet. */
  static get allLoading(): string[] {
    return AssetKind.all.flatMap((kind) => kind.loading);
  }

  get loading(): string[] {
    return [...this.waiting.keys()];
  }

  get(path: string): T | null {
    return this.cache.get(path) ?? null;
  }

  /** A cached asset answers inside the call; parallel loads of a path are one load; failures are tried again. */
  load(path: string, callback: AssetCallback<T>): void {
    const cached = this.cache.get(path);
    if (cached !== undefined) return callback(null, cached);
    if (AssetKind.loadsNothing) return;
    const earlier = this.waiting.get(path);
    if (earlier) return void earlier.push(callback);

    const callbacks = [callback];
    this.waiting.set(path, callbacks);
    const answer = (error: Error | null, asset?: T) => {
      if (this.waiting.get(path) !== callbacks) return;
      this.waiting.delete(path);
      if (asset !== undefined) this.cache.set(path, asset);
      // A task each, so that a caller who throws doesn't keep the answer from the others.
      for (const waiter of callbacks) queueMicrotask(() => waiter(error, asset));
    };
    this.readPatiently(path).then(
      (asset) => answer(null, asset),
      (cause: unknown) => answer(new Error(`Could not load "${path}"`, { cause })),
    );
  }

  fetch(path: string): Promise<T> {
    return new Promise((resolve, reject) =>
      this.load(path, (error, asset) => (asset === undefined ? reject(error) : resolve(asset))),
    );
  }

  release(path: string): void {
    const asset = this.cache.get(path);
    this.cache.delete(path);
    if (asset !== undefined) this.free?.(asset);
  }

  /** Also forgets the loads under way: their callers get no answer. */
  releaseAll(): void {
    this.waiting.clear();
    for (const path of this.cache.keys()) this.release(path);
  }

  private async readPatiently(path: string): Promise<T> {
    for (const delay of platform().retryDelays) {
      try {
        return await this.read(path);
      } catch {
        await new Promise((resolve) => setTimeout(resolve, delay));
      }
    }
    return this.read(path);
  }
}
