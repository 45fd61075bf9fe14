import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Plugin } from 'vite';
// Vite reads its configuration before it knows the rooms' names.
import { describeFile, MANIFEST_FILE, md5Of, type Manifest } from '../src/runtime/rules/manifest.ts';
import { filesBelow, ROOT } from './sources.ts';

export const { version }: { version: string } = JSON.parse(readFileSync(join(ROOT, 'package.json'), 'utf8'));

/** Writes the version manifest, which tells the updater what a finished build consists of. */
export function manifest(): Plugin {
  return {
    name: 'manifest',
    apply: 'build',
    // A service worker reaches only as far as its own folder, so it lies beside the page.
    config: () => ({ worker: { rolldownOptions: { output: { entryFileNames: '[name].js' } } } }),
    writeBundle({ dir = 'dist' }) {
      const paths = filesBelow(dir).filter((path) => path !== MANIFEST_FILE);
      const files = Object.fromEntries(paths.map((path) => [path, describeFile(readFileSync(join(dir, path)))]));
      const build = md5Of(Buffer.from(JSON.stringify([version, files])));
      writeFileSync(join(dir, MANIFEST_FILE), JSON.stringify({ version, build, files } satisfies Manifest));
    },
  };
}
