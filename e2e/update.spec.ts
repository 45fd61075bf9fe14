import { sendJson } from '@server/net/http';
import { expect, test } from './support/test';

test('a broken update leaves the old version, a whole one brings the new, and another build of the server drops it', async ({
  game,
  server,
}) => {
  // An offered page ends in a comment that names its version.
  const pageStamp = () => game.page.evaluate(() => document.lastChild?.nodeValue?.trim());
  server.console.run('offer 9.1.0 damaged');
  await game.start();
  await game.tap('立即更新');
  await game.see(/更新没有完成/);
  await game.see(['UpdatingPanel', /^版本号：[0-8]\./]);
  await game.shot('update-failed');

  server.console.run('offer 9.2.0');
  await game.restartBy(() => game.tap('BtnConfirm'));
  await game.see('立即更新');
  await game.shot('update-offer');
  await game.restartBy(() => game.tap('立即更新'));
  await game.tap(['NoticePanel', 'BtnClose']);
  await game.see('版本号：9.2.0');
  expect(await pageStamp()).toBe('9.2.0');

  server.addHttpRoute((_request, response, path) => {
    if (!path.endsWith('/version.json')) return false;
    sendJson(response, { version: '2.0.0', build: 'another', files: {} });
    return true;
  });
  await game.start();
  await game.tap(['NoticePanel', 'BtnClose']);
  await game.see('版本号：2.0.0');
  expect(await pageStamp()).toBeUndefined();
  expect(await game.page.evaluate(() => caches.keys())).toEqual([]);
});

test('a page that is open while the server gets another build says so, and goes on with the new one', async ({
  game,
  server,
}) => {
  await game.enter(server);
  server.addHttpRoute(({ method }, response, path) => {
    const isAsked = method === 'HEAD' && path.endsWith('/version.json');
    if (isAsked) response.writeHead(200, { ETag: '"another"' }).end();
    return isAsked;
  });
  server.switches.dropLinks();
  await game.see('游戏已更新');
  await game.shot('update-open-page');
  await game.restartBy(() => game.tap('BtnConfirm'));
  await game.logIn();
  await game.see('BtnBag');
});
