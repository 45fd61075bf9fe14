import { readdirSync } from 'node:fs';
import type { Feature } from './feature';

const FOLDER = new URL('../features/', import.meta.url);

/** The default exports of the files under `server/features/`, in the order of their paths. */
export async function loadFeatures(): Promise<Feature[]> {
  const names = readdirSync(FOLDER, { recursive: true, encoding: 'utf8' })
    .filter((name) => /(?<!\.test)\.ts$/.test(name))
    .sort();
  const features: Feature[] = [];
  for (const name of names) {
    const module: { default?: Feature } = await import(/* @vite-ignore */ new URL(name, FOLDER).href);
    if (module.default) features.push(module.default);
  }
  return features;
}
