import { fieldCrew } from '@testing/features/fieldCrew';
import { LEGION_WAIT, READY, VETERAN } from '@testing/features/wars';
import { test } from './support/test';

const LODE = 'MapItem201';

test('a lode war, from the declaration to the changed map', async ({ game, server }) => {
  const { uid } = await game.remember(server, { commands: [...VETERAN, 'legion found', 'legion bots 11'] });
  server.withPlayer(uid, fieldCrew);
  await game.start();
  await game.logIn();

  await test.step('the leader declares it on the map', async () => {
    await game.tap('BtnWorld');
    await game.tap(LODE);
    await game.tap('占领');
    await game.tap('宣战');
    await game.tap(['CommonDialogBox', '确定']);
    await game.see(['LodeDetailPanel', '宣战中']);
    await game.shot('war-declared');
    await game.tap(['LodeDetailPanel', 'BtnClose']);
  });

  await test.step('he joins once it gathers', async () => {
    server.switches.turnClock(LEGION_WAIT + READY / 3);
    await game.tap('BtnLegionWar');
    // The client learns of the turned clock with its next heartbeat.
    await game.see(['LegionWarPanel', /^00:(09|10):/]);
    await game.shot('war-list');
    await game.tap('加入战争');
    await game.tap('点击进入战场');
    await game.see('参战 12/50 人');
  });

  await test.step('he chooses a skill and looks who is there', async () => {
    await game.tap('PersonalSkillItem');
    await game.shot('war-skills');
    await game.tap(/^火力全开/);
    await game.tap(['CommonDialogBox', '确定']);
    await game.see(['PersonalSkillItem', 'Lv.1']);
    await game.skip(3);
    await game.shot('war-room');
    await game.tap('查看');
    await game.see('移除');
    await game.shot('war-members');
  });

  await test.step('the battle comes by itself, and the lode is the legion’s', async () => {
    server.switches.turnClock(READY);
    await game.see('BattleUITeam');
    await game.skip(5);
    await game.shot('war-battle');
    while ((await game.all('MutilSettlePanel')).length === 0) await game.skip(2);
    await game.skip(2);
    await game.shot('war-result');
    await game.tap(['MutilSettlePanel', '返回']);
    await game.tap(LODE);
    await game.see('[OWN]Legion OWN');
    await game.shot('war-won');
  });
});
