import * as v from 'valibot';
import { sumOf } from '@/runtime/rules/lists';
import { compareVersions, Manifest, MANIFEST_FILE, md5Of, REMOTE_FOLDER } from '@/runtime/rules/manifest';
import type { DownloadStore, FileWriter } from './DownloadStore';

const PARALLEL_DOWNLOADS = 3;
const MANIFEST_TIMEOUT_MS = 8_000;
const FILE_TIMEOUT_MS = 60_000;

export interface Update {
  manifest: Manifest;
  changed: { path: string; md5: string; size: number }[];
  totalByte: number;
}

async function get(path: string, timeout: number): Promise<Response> {
  const response = await fetch(`/${path}`, { cache: 'no-store', signal: AbortSignal.timeout(timeout) });
  if (!response.ok) throw new Error(`${path}: status ${response.status}`);
  return response;
}

const getManifest = async (folder: string) =>
  v.parse(Manifest, await (await get(folder + MANIFEST_FILE, MANIFEST_TIMEOUT_MS)).json());

async function download(path: string, md5: string, write: FileWriter): Promise<void> {
  const response = await get(REMOTE_FOLDER + path, FILE_TIMEOUT_MS);
  const data = new Uint8Array(await response.arrayBuffer());
  if (md5Of(data) !== md5) throw new Error(`${path} arrived damaged`);
  await write(path, new Response(data, { headers: { 'Content-Type': response.headers.get('Content-Type') ?? '' } }));
}

/** Compares the running version with the one on offer, and fetches the files that differ. */
export class AssetUpdater {
  constructor(private readonly store: DownloadStore) {}

  /** The running version, and the update if a newer one is on offer. Rejects when a manifest cannot be read. */
  async check(): Promise<{ version: string; update?: Update }> {
    await this.store.tidy();
    const [local, remote] = await Promise.all([getManifest(''), getManifest(REMOTE_FOLDER)]);
    if (compareVersions(local.version, remote.version) >= 0) return { version: local.version };
    const changed = Object.entries(remote.files)
      .filter(([path, { md5 }]) => local.files[path]?.md5 !== md5)
      .map(([path, file]) => ({ path, ...file }));
    const totalByte = sumOf(changed, ({ size }) => size);
    return { version: local.version, update: { manifest: { ...remote, build: local.build }, changed, totalByte } };
  }

  install({ manifest, changed }: Update, onProgress: (loadedByte: number) => void): Promise<void> {
    const queue = [...changed];
    let loadedByte = 0;

    async function workOffQueue(write: FileWriter): Promise<void> {
      try {
        for (let file = queue.shift(); file; file = queue.shift()) {
          await download(file.path, file.md5, write);
          onProgress((loadedByte += file.size));
        }
      } finally {
        queue.length = 0;
      }
    }

    return this.store.install(manifest.version, async (write) => {
      // All lanes come to rest before a failure is told, so that no progress follows it.
      const lanes = Array.from({ length: PARALLEL_DOWNLOADS }, () => workOffQueue(write));
      await Promise.allSettled(lanes);
      await Promise.all(lanes);
      await write(MANIFEST_FILE, new Response(JSON.stringify(manifest)));
    });
  }
}
