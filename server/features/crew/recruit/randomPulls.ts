import { discounted, FIRST_PULL_POOL, Pull, PULL_COUNTERS } from '@/crew/recruit/rules/pulls';
import type { RecruitPoolRow, RecruitRow } from '@/crew/recruit/tables';
import type { HeroRecruitInfo } from '@/goods/messages';
import { ActorCountType, ActorStaticsType, HeroQuality, RewardType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { hasUsesLeft } from '@/runtime/rules/counters';
import { paresGameGoods } from '@/runtime/rules/goods';
import { GeneralError, type PlayerStep } from '@server/core';
import { giveCard } from '@server/features/crew/doubles';
import { counterOf, spendUse } from '@server/features/player/counters';
import { takePrice } from '@server/features/player/goods';
import { countStatic } from '@server/features/player/statics';
import { drawFrom, lotsOf, prizeOf } from './pools';

const {
  RECRUIT_TOTAL_COUNT: CARDS,
  NOT_HIT_AS_HERO_COUNT: SINCE_EPIC,
  NOT_HIT_S_HERO_COUNT: SINCE_LEGEND,
} = ActorCountType;

export function pullAtRandom(ctx: PlayerStep, offer: RecruitRow): HeroRecruitInfo[] {
  const pull: Pull = offer.number;
  pay(ctx, offer, pull);
  const cards = Array.from({ length: offer.count }, () => drawCard(ctx, offer));
  const counters = [CARDS, SINCE_EPIC, SINCE_LEGEND].map((type) => [type, counterOf(ctx, type)]);
  ctx.push(RoutoType.PushActorCountChange, Object.fromEntries(counters));
  if (pull === Pull.Single) countStatic(ctx, ActorStaticsType.HAD_USE_RANDOM_ONE_RECRUIT);
  return cards;
}

/** The free pull goes first, then the discounted one. */
function pay(ctx: PlayerStep, offer: RecruitRow, pull: Pull): void {
  const { free, discount, made } = PULL_COUNTERS[pull];
  const favour = [free, discount].find((type) => hasUsesLeft(counterOf(ctx, type)));
  const percent = favour === free ? 0 : favour === discount ? offer.discount : 100;
  const price = paresGameGoods(offer.cost).map((goods) => discounted(goods, percent));
  takePrice(ctx, price);
  if (favour) spendUse(ctx, favour, GeneralError.NotAllowed);
  spendUse(ctx, made, GeneralError.NotAllowed);
}

function drawCard(ctx: PlayerStep, offer: RecruitRow): HeroRecruitInfo {
  const prize = drawFrom(ctx, nextLots(ctx, offer));
  const quality = (prize.type === RewardType.HERO && ctx.tables.heroCfg[prize.id]?.quality) || 0;
  const [sinceEpic, sinceLegend] = [counterOf(ctx, SINCE_EPIC), counterOf(ctx, SINCE_LEGEND)];
  counterOf(ctx, CARDS).count++;
  sinceEpic.count = quality >= HeroQuality.EPIC ? 0 : sinceEpic.count + 1;
  sinceLegend.count = quality >= HeroQuality.LEGEND ? 0 : sinceLegend.count + 1;
  return giveCard(ctx, prize);
}

function nextLots(ctx: PlayerStep, offer: RecruitRow): RecruitPoolRow[] {
  if (counterOf(ctx, CARDS).count === 0) {
    const strangers = lotsOf(ctx, FIRST_PULL_POOL).filter((row) => !ctx.player.heroInfos[prizeOf(row).id]);
    if (strangers.length > 0) return strangers;
  }
  const isOwed = (drought: ActorCountType) => !hasUsesLeft(counterOf(ctx, drought));
  if (isOwed(SINCE_LEGEND)) return lotsOf(ctx, offer.recruitPoolId3);
  return lotsOf(ctx, isOwed(SINCE_EPIC) ? offer.recruitPoolId2 : offer.recruitPoolId);
}
