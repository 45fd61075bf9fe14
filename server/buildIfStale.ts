import { execSync } from 'node:child_process';
import { existsSync, readdirSync, statSync } from 'node:fs';
import { join } from 'node:path';

const SOURCES = ['src', 'content', 'assets', 'build', 'index.html', 'vite.config.ts', 'package.json'];

/** A folder counts too, since deleting a file changes nothing else. */
function lastChange(path: string): number {
  if (!existsSync(path)) return 0;
  const stats = statSync(path);
  const children = stats.isDirectory() ? readdirSync(path) : [];
  return Math.max(stats.mtimeMs, ...children.map((name) => lastChange(join(path, name))));
}

export function isStale(projectDir: string): boolean {
  const built = lastChange(join(projectDir, 'dist', 'index.html'));
  return SOURCES.some((source) => lastChange(join(projectDir, source)) > built);
}

/** Builds the client when `dist/` is missing or older than what it is made from. */
export function buildIfStale(projectDir: string): void {
  if (!isStale(projectDir)) return;
  console.log('Building the client…');
  execSync('npm run --silent build', { cwd: projectDir, stdio: ['ignore', 'inherit', 'inherit'] });
}
