import type { IncomingMessage } from 'node:http';
import { createServer } from 'vite';
import { PROJECT_DIR } from './settings';

/** Vite hands out any file of the project but these: those of its own list, which this replaces, and the store. */
const PRIVATE_FILES = [
  '.env',
  '.env.*',
  '*.{crt,pem,key,p12,pfx,cer,der}',
  '.npmrc',
  '.yarnrc.yml',
  '**/.git/**',
  '*.mdb',
];

/** Vite's own sockets name a protocol; the game link does not. */
function isForServer({ method, headers }: IncomingMessage): boolean {
  return method === 'POST' || (headers.upgrade !== undefined && !headers['sec-websocket-protocol']);
}

interface DevServerOptions {
  host: string;
  /** 0 takes a free one. */
  port: number;
  /** Its port is read at every request, so that one dev server can serve one game server after another. */
  server: { port: number };
}

/** Vite, handing account requests and game link on to the game's server. */
export async function startDevServer({ host, port, server }: DevServerOptions) {
  const vite = await createServer({
    root: PROJECT_DIR,
    clearScreen: false,
    server: {
      host,
      port,
      strictPort: true,
      fs: { deny: PRIVATE_FILES },
      proxy: {
        '/': {
          target: {
            host: '127.0.0.1',
            get port() {
              return server.port;
            },
          },
          ws: true,
          xfwd: true,
          bypass: (request) => (isForServer(request) ? undefined : request.url),
        },
      },
    },
  });
  await vite.listen();
  return { vite, url: vite.resolvedUrls?.local[0] ?? `http://${host}:${port}/` };
}
