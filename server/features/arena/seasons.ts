/*
 * Runs the arena's season cycle. A timer set when the world is seeded falls due at the season's
 * end, and its handler brings the ladder up to date, settles with the seated people, opens the
 * next season and sets the timer again. Two routes read the ladder, one for the running season and
 * one for the last.
 */
import { bracketOf, dropOfBracket, SEASON, SETTLEMENT } from '@/arena/rules/ladder';
import { MailTemplateId } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { feature, handle, noBody, type PlayerStep, type Step } from '@server/core';
import { goodsOfDrop } from '@server/features/goods/rewards';
import { isBot } from '@server/features/people/bots';
import { sendLetter } from '@server/features/social/mail/letters';
import { Ladder } from './Ladder';
import { arenaInfoOf, payPromotion, pushArenaInfo } from './standing';

declare module '@server/core/registries' {
  interface WorldDues {
    arenaSettled: undefined;
  }
}

/** It recurs, so that one settlement that fails is not the last. */
const awaitSettlement = (step: Step) =>
  step.repeat(new Ladder(step).season.endTime, (SEASON + SETTLEMENT) * 1000, 'arenaSettled');

function mailReward(ctx: PlayerStep): void {
  const { step, tables, player } = ctx;
  const info = arenaInfoOf(ctx);
  const bracket = bracketOf(tables, info);
  // A bracket past the end of rankingRewardCfg has no ranking row: with 10 rows, bracket 9 still
  // gets the ranking letter and 10 the sympathy letter.
  const isPlaced = bracket < tables.rankingRewardCfg.length;
  sendLetter(step, player.uid, isPlaced ? MailTemplateId.ARENA_RANKING_REWARD : MailTemplateId.ARENA_SYMPATHY_REWARD, {
    params: [info.arenaId, info.rank],
    goods: goodsOfDrop(ctx, dropOfBracket(tables, bracket)),
  });
}

function endSeason(step: Step): void {
  const ladder = new Ladder(step);
  ladder.catchUp();
  const people = ladder.season.seats.filter(({ uid }) => !isBot(uid)).map(({ uid }) => step.player(uid));
  for (const ctx of people) {
    // Both calls read the seat of the season that is ending, so they must come before
    // openNextSeason.
    payPromotion(ctx);
    mailReward(ctx);
  }
  ladder.openNextSeason();
  people.forEach(pushArenaInfo);
  // The next due time is the new season's endTime, so this follows openNextSeason.
  awaitSettlement(step);
}

export default feature({
  world: { seed: { arena: awaitSettlement }, due: { arenaSettled: endSeason } },
  routes: [
    handle(RoutoType.GetCurrentArena, noBody, (ctx) => {
      const ladder = new Ladder(ctx.step);
      ladder.catchUp();
      // Others may have passed him since he last heard of his place.
      pushArenaInfo(ctx);
      const { arenaId, seats, clearTime, endTime } = ladder.season;
      return { arenaId, actorRankInfos: ladder.rankingOf(seats), clearTime, endTime };
    }),
    handle(RoutoType.GetLastArena, noBody, ({ step }) => {
      const ladder = new Ladder(step);
      return { actorRankInfos: ladder.rankingOf(ladder.season.last) };
    }),
  ],
});
