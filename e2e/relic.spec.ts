import { test } from './support/test';

const UNTIL_FULL_MS = 90_000;

test('a card is drawn, a team founded and led through the relics, and its finds taken from the mailbox', async ({
  game,
  server,
}) => {
  await game.remember(server, { name: '北辰', commands: ['level 4'] });
  await game.start();
  await game.logIn();

  await test.step('teams are waiting, and everybody shows his card', async () => {
    await game.tap('活动');
    await game.tap(['Tabs', '遗迹探险']);
    await game.see('加入');
    await game.shot('relic-teams');
    await game.tap('RelicExplorationBriefMemberItem');
    await game.see('CheckCardPanel');
    await game.shot('relic-member-card');
    await game.drag(['CheckCardPanel', 'RelicExplorationCard'], { x: -0.4, y: 0 });
    await game.gone('CheckCardPanel');
  });

  await test.step('a new card, and a team of his own', async () => {
    await game.tap('BtnRefreshCard');
    await game.see('990');
    await game.shot('relic-card');
    await game.tap('创建队伍');
    await game.see('1/3');
    server.switches.turnClock(UNTIL_FULL_MS);
    await game.see('3/3');
    await game.shot('relic-own-team');
  });

  await test.step('the exploration, and what it has found', async () => {
    await game.tap('开始探险');
    await game.see(['ExplorationReportPanel', /^星数|^在/]);
    await game.shot('relic-report');
    await game.tap(['ExplorationReportPanel', 'BtnClose']);
    await game.see('4/5');
    await game.tap('BtnBack');
    await game.tap('BtnEmail');
    await game.tap(['Tabs', '报告']);
    await game.see('冒险协会');
    await game.shot('relic-letter');
    await game.tap('领 取');
    await game.see('RewardInfoPanel');
    await game.shot('relic-finds');
  });
});
