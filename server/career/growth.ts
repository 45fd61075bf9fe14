import { FacilityType, ItemType, ParticipateType, ResourceId, RewardType } from '@/runtime/config/CommonEnum';
import type { HeroInfo } from '@/player/messages';
import { prerequisitesOf } from '@/starship/rules/upgrades';
import type { PlayerStep } from '@server/core';
import { addHeroExp, lifetimeExp } from '@server/features/crew/heroes';
import { armyOf } from '@server/features/people/people';
import { giveGoods } from '@server/features/player/goods';
import { raiseLevel } from '@server/features/player/profile';
import { resourceGoods } from '@server/features/player/resources';
import { facilitiesAboard, facilityLevel, setFacilityLevel } from '@server/features/starship/facilities';
import { mayResearch, setTechnologyLevel, technologyLevel } from '@server/features/starship/research';
import { fightForTheRecord, historyOf } from '@server/features/warroom/chronicle';
import { clearRoadThrough } from '@server/features/warroom/dungeons';
import { dress, strengthenWorn } from './bag';
import { improveGenes } from './college';
import { field, strongest } from './lineup';

const MATURE_LEVEL = 40;
/** Where research and builds have stopped, so that there is more to come. */
const [RESEARCHED_AT, BUILT_AT] = [30, 37];
const LAST_DUNGEON = 1217;
/** Half of them have come along the road. */
const CREW = 32;
/** The best of them still have something to learn. */
const HERO_LEVEL = 38;
/** Each breaks through one gene level at most. */
const TERMS_AT_COLLEGE = 4;
const STRENGTHENINGS = 7;

/** Of each kind. */
const SPARE = { items: 5, materials: 900, pieces: 1 };

const PURSE: [ResourceId, number][] = [
  [ResourceId.RED_GEM, 3000],
  [ResourceId.BLUE_GEM, 20_000],
  [ResourceId.ENERGY, 6_000_000],
  [ResourceId.ALLOY, 6_000_000],
  [ResourceId.PARTICLE, 500],
  [ResourceId.DRONE, 60],
  [ResourceId.MILITARY_ORDERS, 300],
  [ResourceId.EXPLOIT, 60_000],
  [ResourceId.ACTOR_CONTRIBUTION, 5000],
];

/** As far as the ship's level lets each facility rise. */
function buildOut(ctx: PlayerStep): void {
  const next = () =>
    facilitiesAboard(ctx).find(({ key, facilityUpCfg }) => {
      const row = facilityUpCfg[facilityLevel(ctx, key) + 1];
      return (
        key !== FacilityType.STAR_SHIP &&
        row &&
        prerequisitesOf(row).every(({ facilityId, level }) => facilityLevel(ctx, facilityId) >= level)
      );
    })?.key;
  for (let id = next(); id; id = next()) setFacilityLevel(ctx, id, facilityLevel(ctx, id) + 1);
}

function researchOut(ctx: PlayerStep): void {
  const next = () =>
    Object.values(ctx.tables.techCfg).find(({ technologyId, techLevelCfg }) => {
      const row = techLevelCfg[technologyLevel(ctx, technologyId) + 1];
      return row && mayResearch(ctx, row);
    })?.technologyId;
  for (let id = next(); id; id = next()) setTechnologyLevel(ctx, id, technologyLevel(ctx, id) + 1);
}

/** The heroes who are among the first of the list and not aboard yet. */
function recruitUpTo(ctx: PlayerStep, count: number): void {
  const missing = Object.values(ctx.tables.heroCfg)
    .slice(0, count)
    .filter(({ heroId }) => !ctx.player.heroInfos[heroId]);
  giveGoods(
    ctx,
    missing.map(({ heroId: id }) => ({ type: RewardType.HERO, id, num: 1 })),
  );
}

/** A ship of the middle of the game, and the road that has led there. */
export function growShip(ctx: PlayerStep): void {
  if (ctx.player.basicInfo.level >= RESEARCHED_AT) return;
  raiseLevel(ctx, RESEARCHED_AT);
  buildOut(ctx);
  researchOut(ctx);
  raiseLevel(ctx, BUILT_AT);
  buildOut(ctx);
  raiseLevel(ctx, MATURE_LEVEL);
  recruitUpTo(ctx, CREW / 2);
  clearRoadThrough(ctx, LAST_DUNGEON);
}

/** Something of everything, and much of what is spent. */
export function fillStores(ctx: PlayerStep): void {
  const { itemCfg, equipCfg } = ctx.tables;
  const stacks = Object.values(itemCfg).flatMap(({ itemId: id, type }) =>
    type === ItemType.ITEM
      ? { type: RewardType.ITEM, id, num: SPARE.items }
      : type === ItemType.MATERIAL
        ? { type: RewardType.EQUIP_MATERIAL, id, num: SPARE.materials }
        : [],
  );
  giveGoods(ctx, [
    ...PURSE.map(([id, num]) => resourceGoods(id, num)),
    ...stacks,
    ...Object.values(equipCfg).map(({ equipId: id }) => ({ type: RewardType.EQUIP, id, num: SPARE.pieces })),
  ]);
}

/** He is among the victors of each dungeon on his road. */
export function leaveRecords({ step, player }: PlayerStep): void {
  for (const dungeon of Object.values(step.tables.dungeonCfg)) {
    const { dungeonId, participation } = dungeon;
    const isKnown = historyOf(step, dungeonId).some(({ leaderUid }) => leaderUid === player.uid);
    if (player.dungeons[dungeonId]?.pass && participation === ParticipateType.SINGLE && !isKnown)
      fightForTheRecord(step, dungeon, player.basicInfo, armyOf(step, player.uid));
  }
}

export function trainCrew(ctx: PlayerStep): void {
  recruitUpTo(ctx, CREW);
  const lacks = (hero: HeroInfo) => lifetimeExp(ctx, { ...hero, level: HERO_LEVEL, exp: 0 }) - lifetimeExp(ctx, hero);
  for (let term = 0; term < TERMS_AT_COLLEGE; term++) {
    for (const hero of strongest(ctx)) addHeroExp(ctx, hero, Math.max(0, lacks(hero)));
    improveGenes(ctx);
  }
  field(ctx, strongest(ctx));
  dress(ctx);
  for (let tries = 0; tries < STRENGTHENINGS; tries++) strengthenWorn(ctx);
}
