import { test } from './support/test';

test('the player is back home after the server was away for 30 seconds', async ({ game, server }) => {
  await game.enter(server, { name: '叶知秋', commands: ['level 7'] });
  await game.see(['MainUI', 'Lv.7']);
  await server.stop();
  await game.see('正在重新连接…');
  await game.skip(1);
  await game.shot('reconnect-automatic');
  await game.skip(30);
  await game.see('连接中断');
  await game.shot('reconnect-choice');

  await server.start();
  server.console.run('level 8');
  await game.tap('重试');
  await game.see(['MainUI', 'Lv.8']);
  await game.see(['MainUI', '叶知秋']);
  await game.gone(/连接/);
});
