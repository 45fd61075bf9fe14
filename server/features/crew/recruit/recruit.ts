/*
 * Serves the request to recruit: `recruit` finds the table row for the type and number, and the
 * function that WAYS holds for that type checks, charges and pulls. What remembers earlier pulls
 * differs: a fixed offer is marked in the player's `recruitInfo`, a limited one counts up on its
 * running offer. The cards then go out twice, in a `recruited` deed for other features and in the
 * answer.
 */
import * as v from 'valibot';
import type { RecruitInfo, RecruitResult } from '@/crew/recruit/messages';
import { nextPrice } from '@/crew/recruit/rules/pulls';
import type { RecruitRow } from '@/crew/recruit/tables';
import type { HeroRecruitInfo } from '@/goods/messages';
import { RecruitType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { paresGameGoods } from '@/runtime/rules/goods';
import { feature, GeneralError, handle, integer, refuse, type PlayerStep } from '@server/core';
import { giveCard } from '@server/features/crew/doubles';
import { takePrice } from '@server/features/player/goods';
import { runningOffer } from './limitedOffers';
import { drawFrom, lotsOf } from './pools';
import { pullAtRandom } from './randomPulls';
import { RecruitError } from './RecruitError';

declare module '@server/core/registries' {
  interface Player {
    recruitInfo: RecruitInfo;
  }
  interface Deeds {
    recruited: { recruitType: RecruitType; cards: readonly HeroRecruitInfo[] };
  }
}

function takeFixed(ctx: PlayerStep, { number, recruitPoolId, cost }: RecruitRow): HeroRecruitInfo[] {
  const { fixRecruit } = ctx.player.recruitInfo;
  // An offer that was never taken has no entry, and a missing entry counts as free to take.
  if (fixRecruit[number]) refuse(RecruitError.AlreadyTaken);
  const hero = drawFrom(ctx, lotsOf(ctx, recruitPoolId));
  takePrice(ctx, paresGameGoods(cost));
  fixRecruit[number] = 1;
  return [giveCard(ctx, hero)];
}

function pullLimited(ctx: PlayerStep, { number, recruitPoolId, cost }: RecruitRow): HeroRecruitInfo[] {
  const offer = runningOffer(ctx, number);
  // With a `maxCount` of 10, the pull at count 9 still goes through and raises it to 10; the next
  // one is refused.
  if (offer.count >= offer.maxCount) refuse(RecruitError.NoPullsLeft);
  // The price depends on the pulls made before this one, so it is worked out while `count` is
  // still the old number. If there is no price for that count, the refusal comes before anything
  // is charged.
  takePrice(ctx, [nextPrice(paresGameGoods(cost), offer.count) ?? refuse(GeneralError.NotFound)]);
  offer.count++;
  ctx.push(RoutoType.pushPromptRecruitChange, offer);
  return [giveCard(ctx, drawFrom(ctx, lotsOf(ctx, recruitPoolId)))];
}

const WAYS = { [RecruitType.RANDOM]: pullAtRandom, [RecruitType.FIX]: takeFixed, [RecruitType.PROMPT]: pullLimited };

function recruit(ctx: PlayerStep, type: RecruitType, number: number): RecruitResult {
  const offer = ctx.tables.recruitCfg.find((row) => row.recruitType === type && row.number === number);
  // NONE has no entry in WAYS, so it is turned away even if a row should carry it.
  if (!offer || type === RecruitType.NONE) refuse(GeneralError.NotFound);
  const cards = WAYS[type](ctx, offer);
  ctx.emit('deed', { kind: 'recruited', recruitType: type, cards });
  return { type, number, heroRecruitInfos: cards };
}

export default feature({
  defaults: () => ({ recruitInfo: { fixRecruit: {}, promptRecruitInfos: [], promptClosed: [] } }),
  loginData: ({ player }) => ({ recruitInfo: player.recruitInfo }),
  routes: [
    handle(RoutoType.RecruitCrew, v.object({ recruitType: v.enum(RecruitType), number: integer }), (ctx, body) =>
      recruit(ctx, body.recruitType, body.number),
    ),
  ],
});
