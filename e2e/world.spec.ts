import { fieldCrew } from '@testing/features/fieldCrew';
import { READY } from '@testing/features/wars';
import { test } from './support/test';

test('over the map from home to a mark and back, and a post is won', async ({ game, server }) => {
  const { uid } = await game.remember(server, { commands: ['level 2', 'road 210'] });
  server.withPlayer(uid, fieldCrew);
  await game.start();
  await game.logIn();

  await test.step('the home fortress and its core', async () => {
    await game.tap('BtnWorld');
    await game.see('WarSign');
    await game.shot('world');
    await game.tap('归航要塞');
    await game.see('居住区');
    await game.shot('world-fortress');
    await game.tap('核心区');
    await game.see('要塞核心');
    await game.shot('world-core');
    await game.tap(['FortressCorePanel', 'BtnClose']);
  });

  await test.step('a lode is looked at and marked', async () => {
    await game.tap('MapItem201');
    await game.tap(['SelectedUI', '标记']);
    await game.see('SelectedIcon');
    await game.shot('world-lode');
    await game.tap('查看');
    await game.see('--:--:--');
    await game.shot('world-lode-detail');
    await game.tap(['LodeDetailPanel', 'BtnClose']);
  });

  await test.step('the mark leads back from the east', async () => {
    await game.drag('WorldMap', { x: -0.45, y: -0.4 });
    await game.skip(3);
    await game.gone('拾荒矿带Lv.1');
    await game.shot('world-east');
    await game.tap('BtnMarks');
    await game.see(['WorldMarkPanel', '拾荒矿带']);
    await game.shot('world-marks');
    await game.tap('前往');
    await game.see('拾荒矿带Lv.1');
    await game.tap('BtnMarks');
    await game.tap('BtnDelete');
    await game.see(/^在地图上选中地点/);
    await game.tap(['WorldMarkPanel', 'BtnClose']);
  });

  await test.step("the player joins the others' war for a post", async () => {
    await game.drag('WorldMap', { x: -0.3, y: -0.1 });
    await game.skip(3);
    await game.tap('MapItem300');
    await game.see(['SelectedUI', '虫族']);
    await game.shot('world-post');
    await game.tap('占领');
    await game.tap('加入');
    await game.see('已加入');
    await game.tap(['OccupyPostPanel', 'BtnClose']);
    server.switches.turnClock(READY / 3);
    await game.tap('MapItem300');
    await game.tap('占领');
    // The client learns of the turned clock with its next heartbeat.
    await game.see(['OccupyPostPanel', /^00:0\d:/]);
    await game.shot('world-post-wars');
    server.switches.turnClock(READY);
    await game.see('BattleUITeam');
    while ((await game.all('MutilSettlePanel')).length === 0) await game.skip(2);
    await game.skip(2);
    await game.tap(['MutilSettlePanel', '返回']);
    await game.tap('MapItem300');
    await game.see(['SelectedUI', '人类联军']);
    await game.shot('world-post-won');
  });
});
