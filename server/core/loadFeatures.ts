import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import type { Feature } from './feature';

const FEATURES_DIR = join(import.meta.dirname, '..', 'features');

/** The default exports of the files under `server/features/`, in the order of their paths. */
export async function loadFeatures(): Promise<Feature[]> {
  const names = readdirSync(FEATURES_DIR, { recursive: true, encoding: 'utf8' })
    .filter((name) => /(?<!\.test)\.ts$/.test(name))
    .sort();
  const features: Feature[] = [];
  for (const name of names) {
    const module: { default?: Feature } = await import(/* @vite-ignore */ pathToFileURL(join(FEATURES_DIR, name)).href);
    if (module.default) features.push(module.default);
  }
  return features;
}
