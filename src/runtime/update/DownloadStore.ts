import workerUrl from './updateWorker?worker&url';

const SEARCH_PATHS_KEY = 'HotUpdateSearchPaths';
const FOLDER = 'remote-asset/';

export type FileWriter = (path: string, file: Response) => Promise<void>;

/**
 * The downloaded versions, one cache each. The search paths name the complete ones, newest first; the service worker
 * looks through them before it asks the server.
 */
export class DownloadStore {
  /** Browsers keep both to secure pages, so a phone that opens the game by plain http has neither. */
  static isAvailable(): boolean {
    return typeof caches !== 'undefined' && 'serviceWorker' in navigator;
  }

  private get searchPaths(): string[] {
    try {
      const saved: unknown = JSON.parse(localStorage.getItem(SEARCH_PATHS_KEY) ?? '[]');
      return Array.isArray(saved) ? saved.map(String) : [];
    } catch {
      return [];
    }
  }

  private set searchPaths(paths: string[]) {
    localStorage.setItem(SEARCH_PATHS_KEY, JSON.stringify(paths));
  }

  /** Drops the downloads that this page does not run on: unfinished ones, and those of another build. */
  async tidy(): Promise<void> {
    const stored = (await caches.keys()).filter((name) => name.startsWith(FOLDER));
    const saved = this.searchPaths;
    const inUse = navigator.serviceWorker.controller && saved.every((path) => stored.includes(path)) ? saved : [];
    await Promise.all(stored.filter((name) => !inUse.includes(name)).map((name) => caches.delete(name)));
    if (inUse.length > 0) return;
    localStorage.removeItem(SEARCH_PATHS_KEY);
    await (await navigator.serviceWorker.getRegistration())?.unregister();
  }

  /** Puts what `fill` writes in front from the next start on. If anything fails, nothing has changed. */
  async install(version: string, fill: (write: FileWriter) => Promise<void>): Promise<void> {
    const name = FOLDER + version;
    const before = this.searchPaths.filter((path) => path !== name);
    try {
      const cache = await caches.open(name);
      await fill((path, file) => cache.put(`/${path}`, file));
      this.searchPaths = [name, ...before];
      await startWorker([name, ...before]);
    } catch (error) {
      await caches.delete(name);
      this.searchPaths = before;
      throw error;
    }
  }
}

async function startWorker(searchPaths: readonly string[]): Promise<void> {
  const query = new URLSearchParams(searchPaths.map((path) => ['path', path]));
  const { installing, waiting } = await navigator.serviceWorker.register(`${workerUrl}?${query}`);
  const worker = installing ?? waiting;
  if (!worker) return;
  await new Promise<void>((resolve, reject) => {
    worker.onstatechange = () => {
      if (worker.state === 'activated') resolve();
      if (worker.state === 'redundant') reject(new Error('The service worker did not start'));
    };
  });
}
