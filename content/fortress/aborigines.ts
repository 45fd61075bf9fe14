/*
 * Lays out the insect nests in every fortress and the fights, rewards and pictures behind them.
 * Each fortress gets its own group row, enemy army and alloy drop for each of the five kinds, so
 * strength and reward can differ by fortress. Nests are then placed by page and index and point to
 * those groups by a computed id. Human fortresses get a few intruders, the others a full hive.
 */
import { keyed, listed, texts } from '@content/define';
import { alloy } from '@content/goods/notation';
import { references, to } from '@content/references';
import { enemyRows } from '@content/warroom/armies';
import { bounty } from '@content/warroom/curves';
import { heroExpOf, tens } from '@content/warroom/rewards';
import type { Rank } from '@content/warroom/stops';
import { FORTRESSES } from '@content/world/atlas';
import { insectsAt } from '@content/world/npcLegions';
import { BLOW } from '@/fortress/rules/durability';
import type { AboriginesGroupRow } from '@/fortress/tables';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { oneTo } from '@/runtime/rules/lists';
import { MINUTE_MS } from '@/runtime/rules/time';
import { dropRows, FIGHT_POINTERS, Find, foeOf, idIn } from './fights';
import { numberOf, type Fortress } from './inside';

export const NEST_MINUTES = 15;
/**
 * One name per kind, 9820040 to 9820044, shared by all fortresses; the captions are therefore
 * written once, in the default export.
 */
const NAME_TEXTS = 9820040;
/**
 * Serials within a fortress, with the kind added: armies take 50 to 54 and alloy drops 60 to 64.
 * More than ten kinds would make armies run into the drops.
 */
const SERIALS = { armies: 50, alloy: 60 };

/** One for each level of evolution. */
// prettier-ignore
const KINDS: [name: string, art: number, points: number, rank: Rank, stay: number, lives: number, exploit: number][] = [
  ['掘地蠕虫', 1, 50, 'normal', 0, 1, 15000],
  ['噬群斥候', 2, 200, 'normal', 0.2, 1, 18000],
  ['酸囊伏兵', 3, 600, 'normal', 0.45, 2, 22000],
  ['筑巢母虫', 4, 900, 'elite', 0.6, 2, 26000],
  ['暗巢主母', 4, 1500, 'boss', 0.8, 3, 30000],
];

/**
 * The kind is a position in KINDS, counted from 0.
 */
type Nest = [page: number, index: number, kind: number];

/** Among the houses a few have dug in at the rims, the worst furthest out. */
// prettier-ignore
const INTRUDERS: Nest[] = [[1, 11, 0], [1, 4, 1], [2, 16, 0], [2, 1, 2], [3, 5, 3], [3, 10, 4]];

/** Where the insects rule they fill three pages, around their worst in the middle. */
const HIVE: Nest[] = oneTo(3).flatMap((page) =>
  [1, 2, 3, 4, 6, 7, 8, 9, 12, 13, 14, 15].map((index): Nest => {
    const isMiddle = index === 7 || index === 8;
    // Page 1 has kind 2 in the middle and kinds 0 and 1 around it; page 3 has 4 in the middle and
    // 2 and 3 around it. That is the last kind, so a fourth page would need a sixth.
    return [page, index, page - 1 + (isMiddle ? 2 : index % 2)];
  }),
);

/**
 * Fortress 1 owns groups 1 to 5 and fortress 2 owns 6 to 10. Adding a kind renumbers the groups of
 * every fortress after the first.
 */
const groupIdOf = (fortress: Fortress, kind: number) => (numberOf(fortress) - 1) * KINDS.length + kind + 1;

const groupRows = (fortress: Fortress) =>
  KINDS.flatMap(([, art, evolvePoint, rank, stay, lives, exploit], kind) => {
    const foe = foeOf(fortress, SERIALS.armies + kind, rank, stay);
    const alloyDrop = idIn(fortress, SERIALS.alloy + kind);
    // Durability is a whole number of blows, so three lives are worn down by three times BLOW. The
    // drop weights 60, 25 and 15 add up to 100, with this fortress's own alloy the likeliest.
    const row: AboriginesGroupRow = {
      aboriginesId: groupIdOf(fortress, kind),
      aboriginesGroupId: groupIdOf(fortress, kind),
      npcLegionId: insectsAt(numberOf(fortress) / FORTRESSES.length),
      monsterArmyId: foe.dungeonId,
      picture: `Fortress_icon_chongzu0${art}`,
      evolvePoint,
      durability: lives * BLOW,
      exploit,
      costMilitaryOrders: 2,
      scene: fortress.camp === 'humans' ? 'field-city' : 'field-hive',
      heroExp: heroExpOf(foe),
      dropRandom: `[[${alloyDrop},60],[${Find.Patch},25],[${Find.Sting},15]]`,
    };
    // The group row goes out together with the army and the drop it names. The alloy amount starts
    // from half the bounty for the foe's mile, so it follows the strength of the fight.
    return [
      keyed(ResTableNames.fortressAboriginesGroupCfg, 'aboriginesId', [row]),
      ...enemyRows(foe, NAME_TEXTS + kind),
      dropRows(alloyDrop, alloy(tens(bounty(foe.mile) / 2))),
    ];
  });

/**
 * A human fortress gets 6 nests, any other 36, which is 12 on each of three pages. The refresh
 * time is stored in milliseconds.
 */
const nests = FORTRESSES.flatMap((fortress) =>
  (fortress.camp === 'humans' ? INTRUDERS : HIVE).map(([page, index, kind]) => ({
    groundId: numberOf(fortress),
    page,
    index,
    aboriginesGroupId: groupIdOf(fortress, kind),
    refreshTime: NEST_MINUTES * MINUTE_MS,
  })),
);

// prettier-ignore
const EVOLUTION = [[0, 100], [100, 300], [500, 800], [800, 1000], [1000, 10000]] as const;

/**
 * Ground ids follow the position in the joined list, so adding a nest or a fortress shifts the ids
 * of all nests after it.
 */
export default [
  ...FORTRESSES.flatMap(groupRows),
  ...KINDS.map(([name], kind) => texts({ [NAME_TEXTS + kind]: name })),
  listed(
    ResTableNames.fortressAboriginesGroundCfg,
    nests.map((nest, index) => ({ id: index + 1, ...nest })),
  ),
  keyed(
    ResTableNames.evolvePointsCfg,
    'id',
    EVOLUTION.map(([pointsLower, pointsUpper], index) => ({ id: index + 1, pointsLower, pointsUpper })),
  ),
  references(ResTableNames.fortressAboriginesGroundCfg, {
    aboriginesGroupId: to.row(ResTableNames.fortressAboriginesGroupCfg),
  }),
  references(ResTableNames.fortressAboriginesGroupCfg, {
    ...FIGHT_POINTERS,
    npcLegionId: to.row(ResTableNames.npcLegionCfg),
    picture: to.frame('Atlas/Fortress'),
  }),
];
