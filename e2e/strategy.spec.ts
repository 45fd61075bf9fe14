/*
 * Takes one player through an event and on to the pass, partly by touch and partly by changing the
 * player on the server. Battles are fought by `win` and the event is ended by a command, so the
 * page has to show both without a reload. The steps share one player and one page, and each later
 * step starts on the screen that the one before left, so their order matters.
 */
import { addHeroExp } from '@server/features/crew/heroes';
import { fightDungeon } from '@server/features/warroom/dungeons';
import { expect, test } from './support/test';

test('an event from its news to its reward, and what a better pass finds in its boxes', async ({ game, server }) => {
  const { uid } = await game.enter(server, { commands: ['level 8', 'crew 4', 'give resource 1 500'] });
  const win = (battles: number) =>
    server.withPlayer(uid, (ctx) => {
      // Experience goes in first, so the battles below are fought with heroes already raised.
      for (const hero of Object.values(ctx.player.heroInfos)) addHeroExp(ctx, hero, 1e6);
      for (let i = 0; i < battles; i++) fightDungeon(ctx, 101);
    });

  await test.step('the world view tells what the server is fighting for', async () => {
    await game.tap('BtnWorld');
    await game.see(['StrategyUI', '赢得战斗，守住营地']);
    await game.shot('strategy-widget');
    await game.tap('StrategyUI');
    await game.see(['Event', '站稳脚跟']);
    await game.shot('strategy');
  });

  await test.step('victories fill the bar; a box tells what it holds, or opens', async () => {
    win(18);
    await game.see(['Contribution', '60']);
    // Index 2 is the third box in reading order, counting only those that lie uncovered.
    await game.tap(['Contribution', 'AddedlRewardItem'], 2);
    await game.shot('strategy-box');
    await game.tap(['StrategyRewardDetailPanel', '确 定']);
    // This has to follow the closing of the detail panel, since `tap` passes over covered boxes.
    await game.tap(['Contribution', 'AddedlRewardItem']);
    await game.tap(['Contribution', 'AddedlRewardItem'], 1);
    await game.shot('strategy-boxes');
  });

  await test.step('the event ends, pays, and the next one opens', async () => {
    server.command(uid, 'endevent');
    await game.tap(['TargetReward', '领 取']);
    await game.tap(['RewardInfoPanel', '确 定']);
    await game.see(['TargetReward', '已领取']);
    await game.shot('strategy-won');
    await game.tap(['Events', '挥师北上']);
    await game.see(['Event', '军团贡献']);
    await game.shot('strategy-next');
  });

  await test.step('experience has lowered the price of the next pass level', async () => {
    await game.tap('BtnBack');
    await game.tap('BtnStarship');
    await game.tap('BtnPass');
    await game.see(['PassCheckPanel', '367']);
    await game.shot('pass');
    await game.tap(['PassCheckPanel', '提前解锁']);
    await game.shot('pass-price');
    await game.tap(['CommonDialogBox', '确定']);
    await game.see('PassCheckLevelUp');
    await game.skip(0.5);
    await game.shot('pass-level-up');
    await game.tap(['PassCheckLevelUp', '确 定']);
  });

  await test.step('earlier boxes hold something for it', async () => {
    await game.tap(['PassCheckPanel', 'BtnAward']);
    await game.shot('pass-behind');
    await game.tap('补领军需品');
    await game.gone('PassCheckRewardPanel');
    await game.shot('pass-owned');
  });
  // The list must hold exactly this one entry.
  expect(server.withPlayer(uid, ({ player }) => player.redDotHide)).toEqual([1]);
});
