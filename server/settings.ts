import { networkInterfaces } from 'node:os';
import { join, resolve } from 'node:path';

export const PROJECT_DIR = join(import.meta.dirname, '..');

const { env } = process;

function portSetting(name: string, fallback: number): number {
  const port = Number(env[name] || fallback);
  if (!Number.isInteger(port) || port < 0 || port > 65_535) throw new Error(`${name} must be a port number`);
  return port;
}

/** What the environment says; the README lists the names. */
export function readSettings() {
  const clientSecure = env.CLIENT_SECURE || undefined;
  if (clientSecure && !/^[0-9A-Za-z]{31}$/.test(clientSecure)) {
    throw new Error('CLIENT_SECURE must be 31 letters and digits');
  }
  return {
    host: env.HOST || '0.0.0.0',
    port: portSetting('PORT', 8080),
    devPort: portSetting('DEV_PORT', 5173),
    dataDir: resolve(env.DATA_DIR || join(PROJECT_DIR, 'data')),
    clientSecure,
    trustTestFlag: env.TRUST_TEST_FLAG === '1',
  };
}

/** Where to open the game, and how to get in. */
export function welcome(host: string, port: number): string {
  const everywhere = host === '0.0.0.0' || host === '::';
  const networkHosts = Object.values(everywhere ? networkInterfaces() : {})
    .flatMap((addresses = []) => addresses)
    .filter(({ family, internal }) => family === 'IPv4' && !internal);
  return [
    '',
    '长夜舰桥 (Long Watch) is running.',
    '',
    `  On this machine:  http://${everywhere ? 'localhost' : host}:${port}/`,
    ...networkHosts.map(({ address }) => `  On a phone:       http://${address}:${port}/`),
    '',
    'Register with any made-up phone number. No text message is sent: the code appears here.',
    'Type "help" for the commands of this console.',
    '',
  ].join('\n');
}
