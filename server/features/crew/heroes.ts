import { isDeepStrictEqual } from 'node:util';
import { byScience, heroProps } from '@/crew/rules/heroProps';
import type { HeroInfo, PlayerState, PropMap } from '@/player/messages';
import { LineupType, PropType, ResourceId, RewardType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { sumOf } from '@/runtime/rules/lists';
import { constantOf } from '@/runtime/rules/lookUps';
import { feature, GeneralError, handle, integerArg, refuse, valueBody, type PlayerStep } from '@server/core';
import { giveGoods, handOver, withhold, type Goods } from '@server/features/player/goods';
import { resourceGoods } from '@server/features/player/resources';
import { CrewError } from './CrewError';
import { materialFor } from './doubles';

declare module '@server/core/registries' {
  interface Player {
    heroInfos: PlayerState['heroInfos'];
  }
  interface Happenings {
    /** By troops that a hero can no longer lead. */
    reserveGrew: undefined;
  }
}

declare module '@server/core/feature' {
  interface Feature {
    /** What it adds to this hero's numbers now. It calls `refreshHero`, `raiseHero` or `raiseHeroes` when that changes. */
    heroBonuses?(ctx: PlayerStep, hero: HeroInfo): readonly PropMap[];
  }
}

export const ownedHero = ({ player }: PlayerStep, heroId: number): HeroInfo =>
  player.heroInfos[heroId] ?? refuse(CrewError.HeroNotOwned);

/** The ship's own properties count for every hero, as far as they are a hero's. */
function propsOf(ctx: PlayerStep, info: HeroInfo) {
  const { heroCfg, soldiersCfg } = ctx.tables;
  const hero = heroCfg[info.heroId] ?? refuse(GeneralError.NotFound);
  const soldier = soldiersCfg[hero.soldierId] ?? refuse(GeneralError.NotFound);
  const { level, soldierLevel, heroGene } = info;
  const granted = ctx.step.world.features.flatMap(({ heroBonuses }) => heroBonuses?.(ctx, info) ?? []);
  const bonuses = [ctx.player.props, ...granted];
  const squad = { hero, soldier, level, soldierLevel, genes: heroGene.curGroup, bonuses };
  return heroProps(squad, constantOf(ctx.tables, 'CommandConversionArmy'));
}

/** Works the hero's numbers out anew. Returns how many more troops he can lead, or 0. */
function recount(ctx: PlayerStep, info: HeroInfo): number {
  const before = info.troopsMax;
  info.mainProps = propsOf(ctx, info);
  info.troopsMax = info.mainProps[PropType.TROOPS_MAX] ?? 0;
  return Math.max(0, info.troopsMax - before);
}

/** Follows a change that can be taken back, such as other equipment: troops come from the reserve, and return there. */
export function refreshHero(ctx: PlayerStep, info: HeroInfo): void {
  const called = Math.min(recount(ctx, info), ctx.player.resources[ResourceId.TROOPS].cur);
  const sentBack = Math.max(0, info.troops - info.troopsMax);
  withhold(ctx, [resourceGoods(ResourceId.TROOPS, called)]);
  handOver(ctx, [resourceGoods(ResourceId.TROOPS, sentBack)]);
  info.troops += called - sentBack;
  ctx.push(RoutoType.HeroInfoChange, info);
  if (sentBack > 0) ctx.emit('reserveGrew');
}

/** Follows a gain for good, such as a level, which brings its own troops. */
export function raiseHero(ctx: PlayerStep, info: HeroInfo): void {
  info.troops += recount(ctx, info);
  info.troops = Math.min(info.troops, info.troopsMax);
  ctx.push(RoutoType.HeroInfoChange, info);
}

/** The heroes whose numbers are out of date. */
const outdated = (ctx: PlayerStep): HeroInfo[] =>
  Object.values(ctx.player.heroInfos).filter((hero) => !isDeepStrictEqual(propsOf(ctx, hero), hero.mainProps));

/** `refreshHero` for the crew. The lineup comes first, since the reserve may not last for all. */
function refreshHeroes(ctx: PlayerStep): void {
  const fielded = Object.values(ctx.player.lineupInfos[LineupType.NORMAL]?.cells ?? {});
  const isOnBench = ({ heroId }: HeroInfo) => Number(!fielded.includes(heroId));
  for (const hero of outdated(ctx).sort((a, b) => isOnBench(a) - isOnBench(b))) refreshHero(ctx, hero);
}

/** `raiseHero` for the crew. */
export function raiseHeroes(ctx: PlayerStep): void {
  for (const hero of outdated(ctx)) raiseHero(ctx, hero);
}

/** All the experience that has gone into the hero's levels and bar. */
export const lifetimeExp = ({ tables }: PlayerStep, { level, exp }: HeroInfo): number =>
  exp + sumOf(Object.values(tables.heroLevelCfg), (row) => (row.level < level ? row.exp : 0));

/** The highest level that the hero's genes allow, and the highest that the starship does. */
export const levelCaps = ({ tables, player }: PlayerStep, hero: HeroInfo) => ({
  gene: tables.geneLevelCfg[hero.geneLevel]?.heroLevelLimit ?? 0,
  starship: tables.starshipLvCfg[player.basicInfo.level]?.heroMaxLevel ?? 0,
});

/** At the lower of his two caps, experience stops at a full bar. */
export function addHeroExp(ctx: PlayerStep, hero: HeroInfo, exp: number): void {
  const levelCap = Math.min(...Object.values(levelCaps(ctx, hero)));
  const fullBar = () => ctx.tables.heroLevelCfg[hero.level]?.exp ?? 0;
  hero.exp += exp;
  while (hero.level < levelCap && hero.exp >= fullBar()) {
    hero.exp -= fullBar();
    hero.level++;
  }
  hero.exp = Math.min(hero.exp, fullBar());
  raiseHero(ctx, hero);
}

/** A hero who is aboard already stays as he is, and his double becomes gene material. */
function giveHero(ctx: PlayerStep, heroId: number): void {
  const { heroInfos } = ctx.player;
  if (heroInfos[heroId]) return handOver(ctx, [materialFor(ctx, heroId)]);
  const hero: HeroInfo = {
    heroId,
    level: 1,
    exp: 0,
    new: true,
    geneLevel: 1,
    soldierLevel: 1,
    troops: 0,
    troopsMax: 0,
    mainProps: {},
    heroGene: { heroId, curGroup: byScience(() => 0), reservedGroup: {}, historyGroup: {} },
    equips: {},
  };
  heroInfos[heroId] = hero;
  raiseHero(ctx, hero);
}

function giveHeroes(ctx: PlayerStep, heroes: readonly Goods[]): void {
  for (const { id, num } of heroes) for (let given = 0; given < num; given++) giveHero(ctx, id);
}

export default feature({
  defaults: () => ({ heroInfos: {} }),
  loginData: ({ player }) => ({ heroInfos: player.heroInfos }),
  goods: { [RewardType.HERO]: { give: giveHeroes } },
  on: {
    // Changed tables reach a stored hero only when his own numbers or the ship's change next.
    propsChanged: (ctx, { isForGood }) => (isForGood ? raiseHeroes : refreshHeroes)(ctx),
    firstHeroChosen: giveHero,
  },
  routes: [
    handle(RoutoType.SetHeroRead, valueBody, (ctx, { value }) => Object.assign(ownedHero(ctx, value), { new: false })),
  ],
  commands: {
    exp: {
      usage: '<amount>',
      about: 'give experience to every hero aboard',
      run: (ctx, amount) =>
        Object.values(ctx.player.heroInfos).forEach((hero) => addHeroExp(ctx, hero, integerArg(amount))),
    },
    crew: {
      usage: '[count]',
      about: 'give heroes who are not aboard yet, all of them unless a count is given',
      run(ctx, count) {
        const missing = Object.values(ctx.tables.heroCfg).filter(({ heroId }) => !ctx.player.heroInfos[heroId]);
        const chosen = count ? missing.slice(0, integerArg(count)) : missing;
        giveGoods(
          ctx,
          chosen.map(({ heroId }) => ({ type: RewardType.HERO, id: heroId, num: 1 })),
        );
      },
    },
  },
});
