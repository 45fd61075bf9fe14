/*
 * Takes a prepared player through the arena: a first challenge, a promotion, the records and
 * reward lists, and last the box of the military rank. The steps build on each other, since stars
 * won in the first ones decide the title that later ones expect. Battles are really fought and sat
 * out by a shared helper, while console commands and the server's clock shorten the way between
 * them.
 */
import { MINUTE_MS } from '@/runtime/rules/time';
import { fieldCrew } from '@testing/features/fieldCrew';
import type { Game } from './support/Game';
import { expect, test } from './support/test';

/**
 * Skips ahead in short stretches until the result panel exists, then checks that the title on it
 * begins with 新锐. The further two seconds let the panel settle before the optional shot; the
 * return button ends the battle for the caller.
 */
async function sitOutBattle(game: Game, shotName?: string): Promise<void> {
  await game.see('BattleUI');
  while ((await game.all('SettlePanel')).length === 0) await game.skip(2);
  await game.see(['ArenaTitle', /^新锐/]);
  await game.skip(2);
  if (shotName) await game.shot(shotName);
  await game.tap(['SettlePanel', '返回']);
}

test("from the first challenge to the first title's reward, then a rank's box", async ({ game, server }) => {
  const { uid } = await game.remember(server, { commands: ['level 6', 'road 410', 'give resource 10 9000'] });
  // The crew is put in place on the server before the game starts, so the first login already
  // brings it.
  server.withPlayer(uid, fieldCrew);
  await game.start();
  await game.logIn();

  await test.step('the first challenge wins a star', async () => {
    await game.tap('BtnArena');
    await game.see(['Places', '霸主']);
    await game.shot('arena');
    await game.tap('挑战');
    await game.see('直接挑战');
    await game.shot('arena-first-challenge');
    await game.tap(['CommonDialogBox', '布阵']);
    await game.see('LineUpPanel');
    await game.shot('arena-lineup');
    await game.tap(['LineUpPanel', 'BtnBack']);
    // After the visit to the lineup this second tap leads straight to the battle, without the
    // dialog of the first.
    await game.tap('挑战');
    await sitOutBattle(game, 'arena-result');
    await game.see('冷却');
    // Exactly one lit star: a win counted twice would fail here as surely as one not counted.
    expect(await game.all(['OwnTitle', 'light'])).toHaveLength(1);
  });

  await test.step('the fifth star brings a title', async () => {
    // Puts the player at four stars, so that a single further win brings the fifth and with it the
    // promotion.
    server.command(uid, 'title 1 4');
    await game.tap('挑战');
    await sitOutBattle(game);
    await game.see('ArenaRewardPanel');
    await game.shot('arena-promotion-star');
    await game.see(['ArenaRewardPanel', '新锐二阶']);
    await game.shot('arena-promotion');
    await game.tap('领取');
    await game.gone('ArenaRewardPanel');
    await game.shot('arena-promoted');
  });

  await test.step('records and rewards', async () => {
    server.switches.turnClock(20 * MINUTE_MS);
    await game.see('redHistory');
    await game.tap('战报');
    await game.see(/^防守/);
    await game.shot('arena-records');
    await game.tap(['ArenaRecordPanel', 'BtnClose']);
    await game.tap('奖励');
    await game.see(['Awards', '未上榜']);
    await game.shot('arena-place-rewards');
    await game.tap(['ArenaRewardPreview', '称号奖励']);
    await game.see(['Awards', '已达成']);
    await game.shot('arena-title-rewards');
    await game.tap(['ArenaRewardPreview', 'BtnClose']);
    await game.tap(['ArenaPanel', 'BtnBack']);
  });

  await test.step("a promotion greets the player, and the rank's box opens once", async () => {
    await game.tap('更多');
    await game.tap('BtnMilitaryRank');
    await game.see('军衔晋升');
    await game.shot('rank-promotion');
    await game.tap('确 定');
    await game.shot('rank');
    await game.tap('BtnBox');
    await game.see(['RewardInfoPanel', '12000']);
    await game.shot('rank-box');
    await game.tap('确 定');
    // The same button now has to show the box's contents instead of paying out the 12000 again.
    await game.tap('BtnBox');
    await game.see('MilitaryRankRewardDetailPanel');
    await game.shot('rank-box-contents');
  });
});
