/*
 * Plays a commander's round of the fortress: collecting, fighting an insect, looking at prey,
 * repairing the ship and moving house. The steps share one player, so damage from the battles is
 * what the repair step finds. Real battles are sat out, while the hours of a collection pass on
 * the server's clock.
 */
import { HOUR_MS } from '@/runtime/rules/time';
import { fieldCrew } from '@testing/features/fieldCrew';
import { easyAlloyCell } from '@testing/features/fortress';
import type { Game } from './support/Game';
import { test } from './support/test';

/**
 * Skips three seconds at a time until the result panel exists, allows it two more to settle, and
 * leaves by its return button.
 */
async function sitOutBattle(game: Game): Promise<void> {
  await game.see('BattleUI');
  while ((await game.all('SettlePanel')).length === 0) await game.skip(3);
  await game.skip(2);
  await game.tap(['SettlePanel', '返回']);
}

test('a commander moves, collects, fights an insect and repairs his ship', async ({ game, server }) => {
  const { uid } = await game.remember(server, { commands: ['level 4', 'road 410', 'give item 116'] });
  // Done before the game starts, so that the crew is there at the first login and fit for the
  // battles ahead.
  server.withPlayer(uid, fieldCrew);
  await game.start();
  await game.logIn();

  await test.step('a collection from its battle to its report', async () => {
    await game.tap('FortressResBtn');
    await game.see(['Resources', 'Cell1']);
    // Asks the server which cell suits, as the easy one is picked from the player's own state and
    // not fixed in the test.
    await game.tap(['Resources', server.withPlayer(uid, easyAlloyCell)]);
    await game.shot('fortress-resource');
    await game.tap('BtnDo');
    await sitOutBattle(game);
    // Accepts 03:50:00 to 03:59:59: a four-hour collection that has just begun.
    await game.see(['CollectPart', /^03:5\d:\d\d$/]);
    await game.shot('fortress-collecting');
    // Turning the full four hours completes the collection, and the report must then state exactly
    // 04:00:00.
    server.switches.turnClock(4 * HOUR_MS);
    await game.see('ReportPoint');
    await game.tap('BtnReport');
    await game.see(['FortressCollectReportPanel', '04:00:00']);
    await game.shot('fortress-report');
    await game.tap('BtnClose');
    await game.tap(['FortressPanel', 'BtnBack']);
  });

  await test.step('an insect from the exploit box', async () => {
    await game.tap('BtnWorld');
    await game.tap('BtnExtend');
    await game.see('掘地蠕虫');
    await game.shot('fortress-exploit-box');
    await game.tap(['FortressRewardBox', '进攻']);
    await game.shot('fortress-insect');
    await game.tap(['FortressMonsterDetailPanel', '进攻']);
    await sitOutBattle(game);
    await game.see(['FortressRewardBox', /^15000/]);
    await game.tap('BtnNotExtend');
  });

  await test.step('the prey outside', async () => {
    await game.tap('归航要塞');
    await game.tap('狩猎区');
    await game.see(['Monsters', 'Cell2']);
    await game.shot('fortress-monsters');
    await game.tap(['Monsters', 'Cell2']);
    await game.shot('fortress-prey');
    await game.tap('BtnClose');
    await game.tap(['FortressPanel', 'BtnBack']);
  });

  await test.step('the repair, and a move', async () => {
    await game.tap('归航要塞');
    await game.tap('居住区');
    // The ship arrives six points short of its 100.
    await game.see(['Houses', '94/100']);
    await game.shot('fortress-houses');
    await game.tap('BtnFix');
    await game.shot('fortress-repair');
    await game.tap(['FortressShipFixPanel', '修理'], 1);
    await game.gone('FortressShipFixPanel');

    // Turns to the next group of houses, where an insect's name shows that the new page is in
    // before a cell is tapped.
    await game.tap(['FortressPanel', 'BtnNext']);
    await game.see(['Houses', /^酸囊伏兵/]);
    await game.tap(['Houses', 'Cell6']);
    await game.shot('fortress-move-in');
    await game.tap('迁入');
    // The cell now shows the player's ship, with the repair's full 100 carried along.
    await game.see(['Cell6', '100/100']);
    // The same cell that offered the move now opens the ship's own panel, with the cooldown the
    // move has started.
    await game.tap(['Houses', 'Cell6']);
    await game.see(['FortressPlayerDetailPanel', /迁移冷却/]);
    await game.shot('fortress-own-ship');
  });
});
