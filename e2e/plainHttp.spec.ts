import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { PROJECT_DIR } from '@server/settings';
import { TestPlayer } from '@testing/TestPlayer';
import { NETWORK_HOST } from './support/browser';
import { logInByCode } from './support/logInByCode';
import { expect, test as base } from './support/test';

const { version } = JSON.parse(readFileSync(join(PROJECT_DIR, 'package.json'), 'utf8'));

const test = base.extend({ origin: ({ server }, use) => use(`http://${NETWORK_HOST}:${server.port}/`) });

test('a phone in the same network plays by plain http, and comes back by itself, but finds no update', async ({
  game,
  server,
}) => {
  const { account, link, uid } = await TestPlayer.join(server);
  await link.close();
  server.command(uid, 'guide off');
  server.console.run('clock 90s');
  server.console.run('offer 9.1.0');
  const links: string[] = [];
  game.page.on('websocket', (socket) => links.push(socket.url()));

  await game.start();
  expect(await game.page.evaluate(() => isSecureContext)).toBe(false);
  await logInByCode(game, server, account.phone);
  await game.tap('以后再说');
  await game.see(`版本号：${version}`);
  await game.tap('我已阅读并同意');
  await game.tap('点击开始');
  await game.tap('BtnHead');
  expect(links).toEqual([`ws://${NETWORK_HOST}:${server.port}/`]);

  await game.tap('复制');
  await game.see('复制成功');

  await game.start();
  await game.signIn({ certified: false });
  expect(await game.page.evaluate(() => document.cookie)).toBe('');

  await game.tap('账号');
  await game.tap('BtnConfirm');
  await game.tap('MobileLogin');
  await game.tap('PhoneNumEdit');
  await game.page.keyboard.press('ControlOrMeta+A');
  await game.page.keyboard.press('ControlOrMeta+V');
  await game.page.locator('input').blur();
  await game.see(['PhoneNumEdit', String(uid)]);
});
