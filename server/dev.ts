// `npm run dev`: Vite serves the page and hands account requests and game link on to the server, which is a process
// of its own, so that it can start anew after a change while the page lives on.
import { spawn, type ChildProcess } from 'node:child_process';
import { once } from 'node:events';
import type { IncomingMessage } from 'node:http';
import { relative } from 'node:path';
import { createServer } from 'vite';
import { PROJECT_DIR, readSettings, welcome } from './settings';

const SERVER_SOURCE = /^(server|content|src.\w+.rules)\b.*(?<!\.test)\.ts$/;
const SETTLE_MS = 200;

const { host, port, devPort } = readSettings();

/** Vite's own sockets name a protocol; the game link does not. */
function isForServer({ method, headers }: IncomingMessage): boolean {
  return method === 'POST' || (headers.upgrade !== undefined && !headers['sec-websocket-protocol']);
}

function spawnServer(): ChildProcess {
  return spawn(process.execPath, ['--import', 'tsx', 'server/main.ts', '--no-client'], {
    cwd: PROJECT_DIR,
    env: { ...process.env, HOST: '127.0.0.1' },
    stdio: 'inherit',
  });
}

async function restartServer(): Promise<void> {
  if (server.kill()) await once(server, 'exit');
  server = spawnServer();
}

let server = spawnServer();
process.on('exit', () => server.kill());

const vite = await createServer({
  root: PROJECT_DIR,
  clearScreen: false,
  server: {
    host,
    port: devPort,
    strictPort: true,
    proxy: {
      '/': {
        target: `http://127.0.0.1:${port}`,
        ws: true,
        bypass: (request) => (isForServer(request) ? undefined : request.url),
      },
    },
  },
});
await vite.listen();
console.log(welcome(host, devPort));

let settling: NodeJS.Timeout | undefined;
vite.watcher.on('all', (_, file) => {
  if (!SERVER_SOURCE.test(relative(PROJECT_DIR, file))) return;
  clearTimeout(settling);
  settling = setTimeout(restartServer, SETTLE_MS);
});
