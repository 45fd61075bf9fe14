import { readFileSync } from 'node:fs';
import { extname, join } from 'node:path';
import { normalizePath, runnerImport, type Plugin } from 'vite';
import { FONT_STYLES, packFonts } from './fonts.ts';
import { clientSources, ROOT } from './sources.ts';

export type Files = Map<string, string | Uint8Array>;

const MEDIA_TYPES: Record<string, string> = { '.json': 'application/json', '.css': 'text/css', '.woff2': 'font/woff2' };

async function readTables() {
  // A runner of its own, so that every reading sees the files as they are now.
  const { module, dependencies } = await runnerImport<{ default: object }>(join(ROOT, 'build/tables.entry.ts'), {
    root: ROOT,
    resolve: { tsconfigPaths: true },
  });
  const files = Object.entries(module.default).map(
    ([name, rows]) => [`Config/${name}.json`, JSON.stringify(rows)] as const,
  );
  return { files: new Map(files), dependencies };
}

/** Serves and packs what is made of `content/`: the tables, and the fonts cut to their texts. */
export function content(): Plugin {
  let dependencies: string[] = [];
  let made: Promise<Files> | undefined;

  async function make(): Promise<Files> {
    const tables = await readTables();
    dependencies = tables.dependencies;
    const page = readFileSync(join(ROOT, 'index.html'), 'utf8');
    const fonts = await packFonts([page, ...tables.files.values(), ...Object.values(clientSources())].join(''));
    return new Map([...tables.files, ...fonts]);
  }

  return {
    name: 'content',

    transformIndexHtml: () => [
      { tag: 'link', attrs: { rel: 'stylesheet', href: `/${FONT_STYLES}` }, injectTo: 'head' },
    ],

    async generateBundle() {
      for (const [fileName, source] of await make()) this.emitFile({ type: 'asset', fileName, source });
    },

    configureServer(server) {
      server.watcher.on('all', (_, path) => {
        const file = normalizePath(path);
        if (!file.startsWith(normalizePath(join(ROOT, 'content/'))) && !dependencies.includes(file)) return;
        made = undefined;
        server.ws.send({ type: 'full-reload' });
      });
      server.middlewares.use((request, response, next) => {
        const name = /^\/((?:Config|Fonts)\/[^?]+)/.exec(request.url ?? '')?.[1];
        if (!name) return next();
        made ??= make();
        made.then(
          (files) => {
            const file = files.get(name);
            response.writeHead(file ? 200 : 404, { 'Content-Type': MEDIA_TYPES[extname(name)] ?? 'text/plain' });
            response.end(file);
          },
          (error: unknown) => {
            made = undefined;
            next(error);
          },
        );
      });
    },
  };
}
