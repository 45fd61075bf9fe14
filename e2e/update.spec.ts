import { test } from './support/test';

test('a broken update leaves the old version, a whole one brings the new', async ({ game, server }) => {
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
});
