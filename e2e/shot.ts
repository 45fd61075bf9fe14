// `npm run shot -- dev/kit [--window 4x3] [--tap 设置 --tap 声音]`: a picture of a page of the dev server.
import { parseArgs } from 'node:util';
import { chromium } from '@playwright/test';
import { startDevServer } from '@server/devServer';
import { TestServer } from '@testing/TestServer';
import { launchOptions, PHONE, WINDOWS } from './support/browser';
import { Game } from './support/Game';

const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: { window: { type: 'string', default: '16x9' }, tap: { type: 'string', multiple: true, default: [] } },
});
const [address = '/'] = positionals;
const viewport = new Map(Object.entries(WINDOWS)).get(values.window);
if (!viewport) throw new Error(`The windows are ${Object.keys(WINDOWS).join(', ')}`);

const server = await TestServer.start();
const { vite, url } = await startDevServer({ host: '127.0.0.1', port: 0, server });
const browser = await chromium.launch(launchOptions);
try {
  const page = await browser.newPage({ ...PHONE, viewport, deviceScaleFactor: 1.5 });
  page.on('pageerror', (error) => console.error(error));
  page.on('console', (message) => ['warning', 'error'].includes(message.type()) && console.error(message.text()));
  const game = new Game(page, url);
  await (address === '/' ? game.start() : game.open(address));
  for (const target of values.tap) await game.tap(target);
  console.log(await game.shot(['shot', ...(address.match(/\w+/g) ?? []), values.window].join('-')));
} finally {
  await browser.close();
  await vite.close();
  await server.dispose();
}
