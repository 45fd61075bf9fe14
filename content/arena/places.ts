/*
 * Defines what an arena season pays by final place, with one more reward for the unlisted and one
 * for show. BRACKETS feeds both the ranking rows and the drops, which meet again through rewardId.
 */
import { LAST_LISTED_PLACE } from '@/arena/rules/ladder';
import type { RankingRewardRow } from '@/arena/tables';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { constants, listed } from '@content/define';
import { alloy, blueGems, drop, material } from '@content/goods/notation';
import { references, to } from '@content/references';

/**
 * A titleId, so it must move along when titles are inserted before it; the arena guide names this
 * title too.
 */
export const FIRST_LISTED_TITLE = 4;

/**
 * These follow directly on the ten bracket rewards, 41001 to 41010, so an eleventh bracket would
 * collide with the first of them.
 */
const [NOT_LISTED, ON_SHOW] = [41011, 41012];
const MEMORY_CHIP = 114;

// prettier-ignore
const BRACKETS: [lastPlace: number, gems: number, chips: number][] = [
  [1, 1500, 20], [2, 1200, 16], [3, 1000, 14], [10, 800, 12], [50, 600, 9],
  [100, 450, 6], [500, 300, 4], [1000, 200, 3], [5000, 150, 2], [LAST_LISTED_PLACE, 100, 1],
];

const rewardId = (index: number) => 41001 + index;

/**
 * A bracket starts one place after the end of the one before: the fourth covers 4 to 10, the fifth
 * 11 to 50. The last places must therefore keep rising.
 */
const rows = BRACKETS.map(([lastPlace], index): RankingRewardRow => ({
  rankingId: index + 1,
  startRanking: (BRACKETS[index - 1]?.[0] ?? 0) + 1,
  destinationRanking: lastPlace,
  rankingReward: rewardId(index),
}));
/**
 * Alloy grows with the gems: 1500 gems for the first place bring 300000 alloy.
 */
const rewards = BRACKETS.map(([, gems, chips]) => [blueGems(gems), material(MEMORY_CHIP, chips), alloy(gems * 200)]);

export default [
  listed(ResTableNames.rankingRewardCfg, rows),
  listed(ResTableNames.dropCfg, [
    ...rewards.flatMap((goods, index) => drop(rewardId(index), goods)),
    ...drop(NOT_LISTED, [blueGems(50), alloy(10000)]),
    ...drop(ON_SHOW, rewards[0] ?? []),
  ]),
  constants({
    ArenaRankinglimit: String(FIRST_LISTED_TITLE),
    ArenaNotListed: String(NOT_LISTED),
    ArenaRewardShow: String(ON_SHOW),
  }),
  references(ResTableNames.rankingRewardCfg, { rankingReward: to.row(ResTableNames.dropCfg, 'dropId') }),
];
