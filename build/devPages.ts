import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Plugin } from 'vite';
import { ROOT } from './sources.ts';

const FOLDER = join(ROOT, 'dev');

/** Pages have small initials; other modules of the folder are named like their class. */
const pageNames = () =>
  (existsSync(FOLDER) ? readdirSync(FOLDER) : []).flatMap((file) => /^([a-z][\w-]*)\.tsx$/.exec(file)?.[1] ?? []);

function indexPage(): string {
  const links = pageNames().map((name) => `<li><a href="/dev/${name}">${name}</a></li>`);
  return `<!doctype html><meta charset="utf-8"><title>Dev pages</title><h1>Dev pages</h1><ul>${links.join('')}</ul>`;
}

/** The game's own page, started by another module. */
const pageOf = (name: string) =>
  readFileSync(join(ROOT, 'index.html'), 'utf8')
    .replace(/<p id="boot">.*<\/p>/, '')
    .replace(/src="\/src\/[^"]+"/, `src="/dev/${name}.tsx"`);

/** Opens `dev/<name>.tsx` at `/dev/<name>` of the dev server, and lists them all at `/dev`. */
export function devPages(): Plugin {
  return {
    name: 'dev-pages',
    apply: 'serve',
    config: () => ({ optimizeDeps: { entries: ['index.html', 'dev/*.tsx'] } }),
    configureServer(server) {
      server.middlewares.use((request, response, next) => {
        const match = /^\/dev(?:\/([\w-]*))?(?:\?|$)/.exec(request.url ?? '');
        if (!match) return next();
        const name = match[1];
        const known = name && pageNames().includes(name);
        const html = known ? server.transformIndexHtml(`/dev/${name}`, pageOf(name)) : Promise.resolve(indexPage());
        html.then(
          (page) => response.writeHead(name && !known ? 404 : 200, { 'Content-Type': 'text/html' }).end(page),
          next,
        );
      });
    },
  };
}
