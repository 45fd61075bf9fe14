// `npm run dev`: Vite serves the page and hands account requests and game link on to the server, which is a process
// of its own, so that it can start anew after a change while the page lives on.
import { spawn, type ChildProcess } from 'node:child_process';
import { once } from 'node:events';
import { relative } from 'node:path';
import { startDevServer } from './devServer';
import { PROJECT_DIR, readSettings, welcome } from './settings';

const SERVER_SOURCE = /^(server|content|src.+\brules|src.runtime.(config|net))\b.*(?<!\.test)\.ts$/;
const SETTLE_MS = 200;

const { host, port, devPort } = readSettings();

function spawnServer(): ChildProcess {
  return spawn(process.execPath, ['--import', 'tsx', 'server/main.ts', '--no-client', '--dev-players'], {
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

const { vite } = await startDevServer({ host, port: devPort, server: { port } });
console.log(welcome(host, devPort));

let settling: NodeJS.Timeout | undefined;
vite.watcher.on('all', (_, file) => {
  if (!SERVER_SOURCE.test(relative(PROJECT_DIR, file))) return;
  clearTimeout(settling);
  settling = setTimeout(restartServer, SETTLE_MS);
});
