/*
 * Runs the college for the lineup: improves genes, breaks through gene levels and fills the
 * training seats. Nothing happens until the academy has been built. Improvement comes first and
 * spends as long as the price can be met, so breakthroughs work with what remains, topped up by
 * vouchers. Breakthroughs and training both begin with the hero of the lowest level.
 */
import { nextBreach, optimizationPrice } from '@/crew/rules/genes';
import { SEATS, trainingPrice } from '@/crew/rules/training';
import type { HeroInfo, PropMap } from '@/player/messages';
import { ActorCountType, FacilityType, HeroTrainWay, PropType, QueueType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { paresGameGoods } from '@/runtime/rules/goods';
import { sumOf } from '@/runtime/rules/lists';
import type { PlayerStep } from '@server/core';
import { collegeRow } from '@server/features/crew/college/collegeRow';
import { levelCaps } from '@server/features/crew/heroes';
import { counterOf } from '@server/features/player/counters';
import type { Goods } from '@server/features/player/goods';
import { facilityLevel } from '@server/features/starship/facilities';
import { runningQueues } from '@server/features/starship/queues';
import { ask } from './ask';
import { strongest } from './lineup';
import { canPay } from './means';

const GENE_VOUCHER = 215;

const hasCollege = (ctx: PlayerStep) => facilityLevel(ctx, FacilityType.MILITARY_ACADEMY) > 0;

/** Command brings troops, so it counts for more. */
const worthOf = (genes: PropMap) => sumOf(Object.values(genes), Number) + 4 * (genes[PropType.COMMAND_SCIENCE] ?? 0);

/** Always for the hero whose genes are the poorest. */
function optimise(ctx: PlayerStep): void {
  // A function, because the count is read afresh for the price of each round.
  const done = () => counterOf(ctx, ActorCountType.GENE_IMPROVED_COUNT).count;
  while (canPay(ctx, optimizationPrice(ctx.tables, done()))) {
    // Genes are valued by their sum plus four times the command gene, so command counts fivefold:
    // 10 command and 20 of others make 70. On a tie the earlier hero in the lineup is taken. The
    // reduce has no starting value, so the lineup must not be empty.
    const { heroId, heroGene } = strongest(ctx).reduce((a, b) =>
      worthOf(b.heroGene.curGroup) < worthOf(a.heroGene.curGroup) ? b : a,
    );
    ask(ctx, RoutoType.GenerateGeneGroup, { value: heroId });
    // Read after the request, so that the reserved group is the one just generated. This relies on
    // the handler writing into the same heroGene object. The new group replaces the current one
    // only if it is worth strictly more.
    const { curGroup, reservedGroup } = heroGene;
    if (worthOf(reservedGroup) > worthOf(curGroup)) ask(ctx, RoutoType.ReplaceGeneGroup, { value: heroId });
  }
}

/** Whether the vouchers were enough. */
function redeemFor(ctx: PlayerStep, price: Goods[]): boolean {
  const choices = paresGameGoods(ctx.tables.itemCfg[GENE_VOUCHER]?.effectValue);
  // The first entry of the price decides which of the voucher's choices is taken.
  const selectIndex = choices.findIndex(({ id }) => id === price[0]?.id);
  // Vouchers go one at a time, and the means are checked after each, so no more are used than
  // needed. Those already used stay used even if the result is false.
  while (!canPay(ctx, price)) {
    const vouchers = Object.values(ctx.player.itemInfos).find(({ itemId }) => itemId === GENE_VOUCHER);
    if (!vouchers) return false;
    ask(ctx, RoutoType.UseItems, { itemUuid: vouchers.uuid, num: 1, selectIndex });
  }
  return true;
}

function breakThroughIfDue(ctx: PlayerStep, hero: HeroInfo): void {
  const breach = nextBreach(ctx.tables, hero);
  // Both level requirements are checked before redeemFor, so that no voucher is spent on a
  // breakthrough that can't happen yet.
  if (!breach || hero.level < breach.needs.heroLevel || collegeRow(ctx).level < breach.needs.collegeLevel) return;
  if (redeemFor(ctx, breach.price)) ask(ctx, RoutoType.UpgradeGeneLevel, { value: hero.heroId });
}

/**
 * Sorting in place is harmless here, as strongest returns a new array with each call.
 */
const lowestFirst = (ctx: PlayerStep) => strongest(ctx).sort((a, b) => a.level - b.level);

export function improveGenes(ctx: PlayerStep): void {
  if (!hasCollege(ctx)) return;
  optimise(ctx);
  for (const hero of lowestFirst(ctx)) breakThroughIfDue(ctx, hero);
}

/** When all seats are idle, they go to the lowest of the lineup. */
export function train(ctx: PlayerStep): void {
  if (!hasCollege(ctx) || runningQueues(ctx, QueueType.HERO_TRAINING).length > 0) return;
  // The seats are cleared first, so that the choice below starts from empty ones.
  for (const { cell } of Object.values(ctx.player.trainingSeats))
    ask(ctx, RoutoType.RemoveTrainCellHero, { value: cell });
  // The lowest cap decides: with caps of 30 and 25, a hero of level 24 is admitted and one of
  // level 25 is not.
  const pupils = lowestFirst(ctx).filter((hero) => hero.level < Math.min(...Object.values(levelCaps(ctx, hero))));
  for (const [index, cell] of SEATS.entries()) {
    const pupil = pupils[index];
    // The price is checked for each seat, because the training before it may have used up the
    // means. Too few pupils or means end the whole round, not just this seat.
    if (!pupil || !canPay(ctx, trainingPrice(collegeRow(ctx), HeroTrainWay.NORMAL))) return;
    const { heroId } = pupil;
    ask(ctx, RoutoType.PutHeroOnTrainingCell, { heroId, cell });
    ask(ctx, RoutoType.TrainHero, { heroId, trainWay: HeroTrainWay.NORMAL });
  }
}
