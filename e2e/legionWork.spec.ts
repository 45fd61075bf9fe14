import { FortressMonsterType } from '@/runtime/config/CommonEnum';
import { test } from './support/test';

test("a legion's work fills a stage and the fund, which buy goods and a technology", async ({ game, server }) => {
  const founding = ['level 8', 'legion found', 'legion bots 12', 'conquer 201', 'conquer 102'];
  const { uid } = await game.enter(server, { commands: [...founding, 'give resource 11 3000'] });
  await game.tap('BtnLegion');

  await test.step('the territory', async () => {
    await game.tap('领地');
    await game.tap(['LegionTerritoryPanel', '要塞']);
    await game.tap(['LegionTerritoryPanel', '矿脉']);
    await game.see(/^0[78]:/);
    await game.shot('legion-territory');
    await game.tap(['LegionTerritoryPanel', 'BtnClose']);
  });

  await test.step('the tasks', async () => {
    await game.tap(['MyLegionPanel', '任务']);
    server.withPlayer(uid, (ctx) => {
      ctx.emit('deed', { kind: 'conscripted', troops: 9000 });
      ctx.emit('deed', { kind: 'hunted', fortressId: 101, monsterType: FortressMonsterType.BOSS });
    });
    await game.see(['LabScore', '490']);
    await game.shot('legion-tasks');
    await game.tap('BtnReward');
    await game.see(/阶段奖励$/);
    await game.shot('legion-task-rewards');
    await game.tap(['LegionTaskRewardPanel', 'BtnClose']);
    await game.tap(['LegionTaskPanel', 'BtnBack']);
  });

  await test.step('the store', async () => {
    await game.tap(['MyLegionPanel', '商店']);
    await game.see('军团互助箱');
    await game.shot('legion-store');
    await game.tap('BtnBuy');
    await game.tap(['ItemUseOrRecoveyPanel', '兑换']);
    await game.see(/9\/10$/);
    await game.tap(['LegionStorePanel', 'BtnBack']);
  });

  await test.step('a technology', async () => {
    server.command(uid, 'legion fund 20000');
    await game.tap(['MyLegionPanel', '科技']);
    await game.see('可升级');
    await game.shot('legion-technology');
    await game.tap(['LegionTechnologyDetail', '升级']);
    await game.see('兵力上限 +30');
    await game.shot('legion-technology-raised');
  });
});
