/*
 * Manages the gene groups of a hero and the breakthroughs that raise his gene level. A drawn group
 * waits in reservedGroup without effect until replaceGenes makes it the current one, while
 * historyGroup keeps the group with the highest sum for restoreGenes. Both of these end in
 * putInForce, where the hero is refreshed from his new group. Breakthroughs leave the groups alone
 * and change his gene and soldier level.
 */
import { geneBounds, isEmptyGroup, nextBreach, optimizationPrice } from '@/crew/rules/genes';
import { byScience } from '@/crew/rules/heroProps';
import type { HeroGene, HeroInfo, PropMap } from '@/player/messages';
import { ActorCountType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { sumOf } from '@/runtime/rules/lists';
import { feature, GeneralError, handle, refuse, valueBody, type PlayerStep } from '@server/core';
import { ownedHero, raiseHero, refreshHero } from '@server/features/crew/heroes';
import { counterOf, spendUse } from '@server/features/player/counters';
import { takePrice } from '@server/features/player/goods';
import { CollegeError } from './CollegeError';
import { collegeRow } from './collegeRow';

declare module '@server/core/registries' {
  interface Deeds {
    genesOptimized: { heroId: number };
    genesReplaced: { heroId: number };
    genesRestored: { heroId: number };
    /** `geneLevel` is the one reached. */
    brokeThrough: { heroId: number; geneLevel: number };
  }
}

/**
 * An empty group ranks below any drawn one, even one whose sum is negative.
 */
const worthOf = (group: PropMap) => (isEmptyGroup(group) ? -Infinity : sumOf(Object.values(group), (bonus) => bonus));

/** Draws a group, which waits in the place of any earlier one. */
function optimizeGenes(ctx: PlayerStep, heroId: number): HeroGene {
  const { heroGene } = ownedHero(ctx, heroId);
  const { geneOptimizeMin, geneOptimizeMax } = collegeRow(ctx);
  const counter = ActorCountType.GENE_IMPROVED_COUNT;
  // The price goes by the count before this use, so it has to be worked out before spendUse.
  takePrice(ctx, optimizationPrice(ctx.tables, counterOf(ctx, counter).count));
  spendUse(ctx, counter, GeneralError.NotAllowed);

  const [least, most] = [geneBounds(geneOptimizeMin), geneBounds(geneOptimizeMax)];
  // Both ends can be drawn. From -5 to 12, a draw of 0.5 gives -5 + floor(0.5 * 18) = 4. A missing
  // bound counts as 0.
  const between = (low = 0, high = 0) => low + Math.floor(ctx.random() * (high - low + 1));
  heroGene.reservedGroup = byScience((science) => between(least[science], most[science]));
  // The current group is compared first and only a higher sum replaces the history, so on a tie
  // the older group stays. The copy keeps the history apart from the group it came from.
  for (const group of [heroGene.curGroup, heroGene.reservedGroup]) {
    if (worthOf(group) > worthOf(heroGene.historyGroup)) heroGene.historyGroup = { ...group };
  }
  ctx.emit('deed', { kind: 'genesOptimized', heroId });
  return heroGene;
}

/** Nothing waits afterwards, not even a group that the player has turned down without a word to the server. */
function putInForce(ctx: PlayerStep, hero: HeroInfo, group: PropMap): HeroGene {
  // The group is copied because it may be the history, which stays in place and can be restored
  // again later.
  Object.assign(hero.heroGene, { curGroup: { ...group }, reservedGroup: {} });
  // The new group has to be in place by now, as the refresh is what makes it count.
  refreshHero(ctx, hero);
  return hero.heroGene;
}

function replaceGenes(ctx: PlayerStep, heroId: number): HeroGene {
  const hero = ownedHero(ctx, heroId);
  // An empty group would otherwise come into force and wipe out the current bonuses.
  if (isEmptyGroup(hero.heroGene.reservedGroup)) refuse(CollegeError.NoGroupWaits);
  ctx.emit('deed', { kind: 'genesReplaced', heroId });
  return putInForce(ctx, hero, hero.heroGene.reservedGroup);
}

function restoreGenes(ctx: PlayerStep, heroId: number): HeroGene {
  const hero = ownedHero(ctx, heroId);
  if (isEmptyGroup(hero.heroGene.historyGroup)) refuse(CollegeError.NoHistory);
  ctx.emit('deed', { kind: 'genesRestored', heroId });
  return putInForce(ctx, hero, hero.heroGene.historyGroup);
}

function breakThrough(ctx: PlayerStep, heroId: number): HeroInfo {
  const hero = ownedHero(ctx, heroId);
  // No next breach means that the hero has reached the last gene level.
  const { needs, price, after } = nextBreach(ctx.tables, hero) ?? refuse(CollegeError.TopGeneLevel);
  // Levels are checked before the price, so a hero or college that is too low costs no material.
  if (hero.level < needs.heroLevel) refuse(CollegeError.HeroLevelTooLow, needs.heroLevel);
  if (collegeRow(ctx).level < needs.collegeLevel) refuse(CollegeError.CollegeLevelTooLow, needs.collegeLevel);
  takePrice(ctx, price);
  // Both levels are set before raiseHero, which is to work with the new ones.
  hero.geneLevel = after.geneLevel;
  hero.soldierLevel = after.soldierLevel;
  raiseHero(ctx, hero);
  ctx.emit('deed', { kind: 'brokeThrough', heroId, geneLevel: hero.geneLevel });
  return hero;
}

export default feature({
  routes: [
    handle(RoutoType.GenerateGeneGroup, valueBody, (ctx, { value }) => optimizeGenes(ctx, value)),
    handle(RoutoType.ReplaceGeneGroup, valueBody, (ctx, { value }) => replaceGenes(ctx, value)),
    handle(RoutoType.SetToHistoryGeneGroup, valueBody, (ctx, { value }) => restoreGenes(ctx, value)),
    handle(RoutoType.UpgradeGeneLevel, valueBody, (ctx, { value }) => breakThrough(ctx, value)),
  ],
});
