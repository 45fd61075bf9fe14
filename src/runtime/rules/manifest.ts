import { md5 } from '@noble/hashes/legacy.js';
import { bytesToHex } from '@noble/hashes/utils.js';
import * as v from 'valibot';

export const MANIFEST_FILE = 'version.json';

/** Where the server offers the newest version: its manifest and its files. */
export const REMOTE_FOLDER = 'update/';

export const Version = v.pipe(v.string(), v.regex(/^\d+(\.\d+)*$/));

/** Plain names joined by slashes, so that no manifest can point outside the game's folder. */
const FilePath = v.pipe(v.string(), v.regex(/^[\w-][\w.-]*(\/[\w-][\w.-]*)*$/));

export const Manifest = v.object({
  version: Version,
  /** Names the server's own build. A download keeps the name of the build that it completes. */
  build: v.string(),
  files: v.record(FilePath, v.object({ md5: v.string(), size: v.number() })),
});

export type Manifest = v.InferOutput<typeof Manifest>;

export const md5Of = (data: Uint8Array) => bytesToHex(md5(data));

export const describeFile = (data: Uint8Array) => ({ md5: md5Of(data), size: data.length });

/** Negative when the remote version is the newer one. A part that the remote version lacks counts as 0. */
export function compareVersions(local: string, remote: string): number {
  const ours = local.split('.').map(Number);
  const theirs = remote.split('.').map(Number);
  const difference = ours.map((part, index) => part - (theirs[index] ?? 0)).find((part) => part !== 0);
  return difference ?? (theirs.length > ours.length ? -1 : 0);
}
