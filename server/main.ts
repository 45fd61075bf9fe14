// `npm start`. With --no-client only the accounts and the game are served, as the dev server wants it.
import { join } from 'node:path';
import { createInterface } from 'node:readline';
import { parseArgs } from 'node:util';
import { buildIfStale } from './buildIfStale';
import { DiskError } from './core/Store';
import { serveDevPlayers } from './devPlayers';
import { PROJECT_DIR, readSettings, welcome } from './settings';
import { startServer } from './startServer';

// The terminal may be closed and the disk of a log be full, and still people play.
for (const output of [process.stdout, process.stderr]) output.on('error', () => {});

const flags = parseArgs({ options: { 'no-client': { type: 'boolean' }, 'dev-players': { type: 'boolean' } } }).values;
const withClient = !flags['no-client'];
const settings = readSettings();
const distDir = withClient ? join(PROJECT_DIR, 'dist') : undefined;
if (withClient) buildIfStale(PROJECT_DIR);

const server = await startServer({ ...settings, distDir }).catch((error: NodeJS.ErrnoException) => {
  const { host, port, dataDir } = settings;
  if (error instanceof DiskError) console.error(`Nothing can be stored in ${dataDir}: ${error.message}`);
  else if (error.code === 'EADDRINUSE')
    console.error(`Port ${port} is taken. Stop what runs there, or set PORT to another one.`);
  else if (error.syscall === 'listen')
    console.error(`Nobody can be served at ${host}, port ${port}: ${error.message}. Set HOST or PORT to another one.`);
  else throw error;
  process.exit(1);
});
if (flags['dev-players']) serveDevPlayers(server);
console.log(withClient ? welcome(settings.host, server.port) : `Accounts and game are served on port ${server.port}.`);
if (settings.trustTestFlag) console.log('TRUST_TEST_FLAG is set: anybody can enter any account without a code.');

createInterface({ input: process.stdin })
  .on('line', (line) => console.log(server.console.run(line)))
  // `nohup` leaves nothing to read.
  .on('error', () => {});
