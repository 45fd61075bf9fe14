import { readdirSync, readFileSync } from 'node:fs';
import { join, relative, sep } from 'node:path';

export const ROOT = join(import.meta.dirname, '..');

/** The paths of all files below a folder, relative to it and with forward slashes. */
export function filesBelow(folder: string): string[] {
  return readdirSync(folder, { recursive: true, withFileTypes: true })
    .filter((entry) => entry.isFile())
    .map((entry) => relative(folder, join(entry.parentPath, entry.name)).replaceAll(sep, '/'))
    .sort();
}

/** The client's code without its tests, by path from the project's root. */
export function clientSources(): Record<string, string> {
  const names = filesBelow(join(ROOT, 'src')).filter((name) => /(?<!\.test)\.tsx?$/.test(name));
  return Object.fromEntries(names.map((name) => [`src/${name}`, readFileSync(join(ROOT, 'src', name), 'utf8')]));
}
