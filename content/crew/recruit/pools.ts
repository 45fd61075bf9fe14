/*
 * Decides who and what can be drawn from each recruiting pool, and how likely each lot is. The
 * cast is narrowed in steps: heroes reserved for rank are removed first, then, for the ordinary
 * pools, those met early. What remains is turned into weighted lots by the hero's quality. Squads
 * and rank offers build their own lots through the same helpers.
 */
import { FIRST_PULL_POOL } from '@/crew/recruit/rules/pulls';
import type { RecruitPoolRow } from '@/crew/recruit/tables';
import { HeroQuality } from '@/runtime/config/CommonEnum';
import { CAST } from '@content/crew/cast';
import { goodsText, hero, item, material, type Triple } from '@content/goods/notation';

const { NORMAL, RARE, EPIC, LEGEND } = HeroQuality;

/** The condition that is always met. */
export const ALWAYS = 101;

/** Those who come for the player's rank, and in no other way. */
export const BY_RANK = [
  { heroId: 1007, rank: 3 },
  { heroId: 1039, rank: 5 },
  { heroId: 1029, rank: 7 },
  { heroId: 1009, rank: 9 },
  { heroId: 1031, rank: 11 },
  { heroId: 1034, rank: 14 },
  { heroId: 1047, rank: 16 },
  { heroId: 1003, rank: 18 },
  { heroId: 1021, rank: 19 },
];

/** A squad for each kind of troops, its leader first. It calls once the dungeon is won. */
export const SQUADS = [
  { name: '铁壁集结', dungeonId: 103, heroIds: [1011, 1050, 1010, 1043, 1036] },
  { name: '锋刃出鞘', dungeonId: 205, heroIds: [1046, 1054, 1045, 1028, 1042] },
  { name: '万炮齐鸣', dungeonId: 305, heroIds: [1052, 1048, 1013, 1038, 1026] },
  { name: '长夜灯火', dungeonId: 405, heroIds: [1005, 1037, 1006, 1027, 1030] },
];

/** They call one by one as the ship grows. */
// prettier-ignore
export const VISITORS = [
  1033, 1044, 1051, 1041, 1013, 1055, 1010, 1053, 1050, 1011, 1048, 1037, 1046, 1045, 1054, 1052,
].map((heroId, index) => ({ heroId, shipLevel: 5 + 3 * index }));

/**
 * Left out of the first pull's pool only; the ordinary pools may still hold them.
 */
const FIRST_HEROES = [1005, 1018, 1023];
/** The war room soon brings these anyway. */
const MET_EARLY = [1001, 1004, 1008, 1020, 1022, 1024, 1025, 1035];

type Weights = Record<HeroQuality, number>;

/**
 * Weights count per hero, not per quality, so a quality's share grows with the number of its
 * heroes. The goods add 504 to the ordinary pool, and an item of weight 40 comes up as often as
 * five A-class heroes of weight 8 together.
 */
const RANDOM_WEIGHTS: Weights = { [NORMAL]: 22, [RARE]: 16, [EPIC]: 8, [LEGEND]: 3 };
/**
 * An A-class hero is 60 times as likely as a C-class one here, and this pool holds no goods.
 */
const FIRST_PULL_WEIGHTS: Weights = { [NORMAL]: 1, [RARE]: 4, [EPIC]: 60, [LEGEND]: 10 };
const SQUAD_WEIGHTS: Weights = { [NORMAL]: 35, [RARE]: 25, [EPIC]: 12, [LEGEND]: 3 };

// prettier-ignore
const GOODS: [Triple, weight: number][] = [
  [item(122, 2), 40], [item(126, 2), 40], [item(129, 3), 35], [item(130), 15], [item(132, 2), 35], [item(134, 2), 35],
  [item(203, 2), 40], [item(207, 2), 30], [item(208, 2), 30], [item(209, 2), 30], [item(212, 5), 35], [item(213, 2), 30],
  [item(214, 2), 35], [item(215), 14], [item(220), 25], [item(221), 15], [material(114, 2), 20],
];

/**
 * Throws on an unknown id, so a mistyped hero in the lists stops the content from loading instead
 * of yielding a broken lot.
 */
export function castMember(heroId: number) {
  const member = CAST.find((candidate) => candidate.heroId === heroId);
  if (!member) throw new Error(`There is no hero ${heroId} to recruit`);
  return member;
}

/**
 * Every lot starts out unconditional and without a caption; the rank offers override both fields
 * afterwards.
 */
const lot = (poolId: number, reward: Triple, weight: number): RecruitPoolRow => ({
  poolId,
  unlockId: [ALWAYS],
  text: 0,
  weight,
  reward: goodsText(reward),
});

/**
 * Quality is read from the cast, so changing a hero's quality there changes the odds here as well.
 */
export const heroLot = (poolId: number, heroId: number, weights = RANDOM_WEIGHTS): RecruitPoolRow =>
  lot(poolId, hero(heroId), weights[castMember(heroId).quality]);

export const squadLots = (poolId: number, heroIds: readonly number[]): RecruitPoolRow[] =>
  heroIds.map((heroId) => heroLot(poolId, heroId, SQUAD_WEIGHTS));

/**
 * Keeps the heroes whose id matches no rank offer. Both the ordinary pools and the first pull draw
 * from this list, which is what keeps rank heroes exclusive.
 */
const drawable = CAST.filter(({ heroId }) => BY_RANK.every((offer) => offer.heroId !== heroId));
const sleepers = drawable.filter(({ heroId }) => !MET_EARLY.includes(heroId));

/**
 * The comparison needs the HeroQuality values to rise from NORMAL to LEGEND.
 */
const sleepersFrom = (poolId: number, least: HeroQuality) =>
  sleepers.filter(({ quality }) => quality >= least).map(({ heroId }) => heroLot(poolId, heroId));

/**
 * The second pool holds A and S class heroes, the third S class alone, matching the two guarantees
 * in the help text.
 */
export const RANDOM_POOLS = { recruitPoolId: 101, recruitPoolId2: 102, recruitPoolId3: 103 };

/**
 * The first pull draws from drawable rather than sleepers, so heroes met early can appear there
 * but not in the ordinary pools.
 */
export const RANDOM_LOTS: RecruitPoolRow[] = [
  ...sleepersFrom(RANDOM_POOLS.recruitPoolId, NORMAL),
  ...GOODS.map(([goods, weight]) => lot(RANDOM_POOLS.recruitPoolId, goods, weight)),
  ...sleepersFrom(RANDOM_POOLS.recruitPoolId2, EPIC),
  ...sleepersFrom(RANDOM_POOLS.recruitPoolId3, LEGEND),
  ...drawable
    .filter(({ heroId }) => !FIRST_HEROES.includes(heroId))
    .map(({ heroId }) => heroLot(FIRST_PULL_POOL, heroId, FIRST_PULL_WEIGHTS)),
];
