import type { Game } from './support/Game';
import { test } from './support/test';

const LINE = 'mainPlanPart';

async function buildAndReturn(game: Game): Promise<void> {
  await game.tap(['FacilityDetail', '建造']);
  await game.see(['FacilityDetail', /^1\//]);
  await game.tap(['ConsolePanel', 'BtnBack']);
}

test('a new player plays the first chapter by the plan line alone, then a step of a side chain', async ({
  game,
  server,
}) => {
  test.slow();
  await game.enter(server);
  await game.see([LINE, /^打赢1-1/]);
  await game.shot('plans-line');
  await game.tap(LINE);
  await game.tap(['StartFightPanel', 'BtnFight']);
  await game.tap('跳过');
  await game.tap(['SettlePanel', '返回']);
  await game.tap(['WarRoomPanel', 'BtnBack']);
  await game.see([LINE, 'SuggestMainPlanRedpoint']);
  await game.shot('plans-line-claimable');
  await game.tap(LINE);
  await game.see([LINE, /^建成/]);
  await game.tap(LINE);
  await buildAndReturn(game);
  await game.tap(LINE);
  await game.see([LINE, '领取本阶段的奖励(2/2)']);
  await game.tap(LINE);
  await game.tap(['RewardInfoPanel', '确 定']);
  await game.see([LINE, /上阵/]);

  await game.tap('BtnTask');
  await game.see(['Chapter', /^第2阶段/]);
  await game.shot('plans-main');
  await game.tap('支线计划');
  await game.shot('plans-secondary');
  const step = /：建成聚变反应堆$/;
  await game.see(step);
  const steps = await game.all(['Plans', 'SecondaryTaskItem']);
  await game.tap(
    ['Plans', 'BtnGoto'],
    steps.findIndex(({ texts }) => texts.some((text) => step.test(text))),
  );
  await buildAndReturn(game);
  await game.tap(['Plans', '领取']);
  await game.see(['Plans', /：聚变反应堆升到/]);
  await game.gone(step);
});

test('a commander takes the reward of a daily plan, swaps another and buys a completion', async ({ game, server }) => {
  await game.enter(server, { commands: ['level 4', 'plan 30043', 'plan 30044'] });
  await game.tap('BtnTask');
  await game.tap('每日军务');
  await game.see(['CompletionsLeft', '5/5']);
  await game.shot('plans-daily');
  await game.tap(['DailyTaskView', 'BtnGet']);
  await game.tap(['RewardInfoPanel', '确 定']);
  await game.see(['CompletionsLeft', '4/5']);

  await game.tap(['Plans', '体力见底']);
  await game.tap(['DailyTaskView', 'BtnRefresh']);
  await game.shot('plans-daily-best');
  await game.tap(['CommonDialogBox', '确定']);
  await game.gone('体力见底');
  await game.shot('plans-daily-swapped');

  await game.tap('BtnAddCount');
  await game.tap(['CommonDialogBox', '确定']);
  await game.see(['CompletionsLeft', '5/5']);
  await game.gone('BtnAddCount');
});
