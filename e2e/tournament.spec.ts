/*
 * Leads one player through a tournament, from applying to spending points in the store. The
 * server's console moves the phases, and the page is touched and pictured in between. `turnTo` has
 * to bring the server to a phase before the page is asked for what belongs to it, and
 * `sitOutReplay` clears the battle that a fight phase shows. The phases are asked for in their
 * order, and the steps build on each other.
 */
import { TournamentTimeType as Time } from '@/runtime/config/CommonEnum';
import { openTournament } from '@server/features/tournament/bouts';
import { fieldCrew } from '@testing/features/fieldCrew';
import type { Game } from './support/Game';
import { test } from './support/test';

/**
 * Waits for the battle to appear before waiting for it to go: without the first `see`, a look
 * taken too early would find no `BattleUI` and end the loop at once. Each round runs 4 seconds of
 * game time, however long the replay is.
 */
async function sitOutReplay(game: Game): Promise<void> {
  await game.see('BattleUI');
  while ((await game.all('BattleUI')).length > 0) await game.skip(4);
  await game.see('PersonalCompetitionView');
}

test('from the application to the table after the final, and on to the store', async ({ game, server }) => {
  // Triples the test's time limit.
  test.slow();
  const { uid } = await game.remember(server, { commands: ['level 6', 'crew 8', 'give resource 2 9000'] });
  server.withPlayer(uid, fieldCrew);
  /** Phase by phase, so that the client hears of each. */
  const turnTo = async (phase: Time) => {
    // Runs the command as often as it takes, and not at all if the phase is already reached. While
    // no tournament is open, the stage is undefined and differs from the phase, so the command
    // runs then too.
    while (server.game.step(openTournament)?.detailStage !== phase) server.console.run('tournament');
    // The client's clock follows with the next heartbeat.
    await game.skip(12);
  };
  server.console.run('tournament');
  await game.start();
  await game.logIn();

  await test.step('apply, and watch the first fight', async () => {
    await game.tap('活动');
    await game.tap('个人争霸赛');
    await game.see('对手待定');
    await game.shot('tournament-apply');
    await game.tap('报名');
    await game.see(/^\d+组$/);
    await game.shot('tournament-applied');
    await game.tap('排名奖励');
    await game.see('PersonalCompetitionPreRewardPanel');
    await game.shot('tournament-rewards');
    await game.tap(['PersonalCompetitionPreRewardPanel', 'BtnClose']);

    await turnTo(Time.AUDITION_LINEUP);
    await game.see(/^调整中/);
    await game.shot('tournament-audition');
    await turnTo(Time.AUDITION_READY);
    await turnTo(Time.AUDITION_FIGHT);
    await sitOutReplay(game);
    await game.shot('tournament-audition-fight');
    await turnTo(Time.AUDITION_END);
    await game.shot('tournament-audition-end');
    await game.tap('对战记录');
    await game.see('回放');
    await game.shot('tournament-history');
    await game.tap(['PersonalCompetitionHistoryPanel', 'BtnClose']);
  });

  await test.step('support a favourite', async () => {
    // The view is left before the phase turns, and opened afresh in the new one.
    await game.tap('BtnBack');
    await turnTo(Time.SECOND_LINEUP);
    await game.tap('活动');
    await game.tap('个人争霸赛');
    await game.see('双方正在调整阵容');
    await game.shot('tournament-lineup');
    await turnTo(Time.SECOND_READY);
    await game.tap('支持');
    await game.see('200');
    await game.shot('tournament-support');
    await turnTo(Time.SECOND_FIGHT);
    await sitOutReplay(game);
    await game.shot('tournament-fight');
    await turnTo(Time.SECOND_END);
    await game.shot('tournament-end');
    await game.tap('BtnBack');
  });

  await test.step('see in the table who beat whom', async () => {
    // Phases between the last one and `OVER` are passed without a wait, which comes once, after
    // the loop.
    await turnTo(Time.OVER);
    await game.tap('活动');
    await game.tap('个人争霸赛');
    await game.see(/关闭时间/);
    await game.shot('tournament-over');
    await game.tap('赛程表');
    await game.see('CompetitionTablePanel');
    await game.shot('tournament-table');
    await game.tap('CompetitionTableItem');
    await game.see('第1局');
    await game.shot('tournament-records');
    await game.tap(['PersonalCompetitionRecordPanel', 'BtnClose']);
    await game.tap(['CompetitionTablePanel', 'BtnBack']);
  });

  await test.step('spend the points', async () => {
    await game.tap('积分兑换');
    await game.see('限购：10/10');
    await game.shot('tournament-store');
    // Index 2 is the third uncovered button in reading order.
    await game.tap(['Offer', '兑换'], 2);
    await game.see('ItemUseOrRecoveyPanel');
    await game.shot('tournament-store-count');
    await game.tap(['ItemUseOrRecoveyPanel', '兑换']);
    // One exchange takes the limit shown from 10 to 9.
    await game.see('限购：9/10');
    await game.shot('tournament-store-after');
  });
});
