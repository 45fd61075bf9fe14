/*
 * Produces the reward tiers for total spending and for the two funds, one paid by chapters and one
 * by starship levels. Each list is mapped to a line with the columns that differ, and target()
 * adds the ids and returns the row, its drop and its text together. Ids follow from a tier's
 * position in its list.
 */
import type { ActivityTargetRow } from '@/activity/tables';
import { WelfareType } from '@/runtime/config/ClientEnum';
import { FacilityType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { keyed, listed, texts } from '@content/define';
import { blueGems, drop, hero, item, material, redGems, type Triple } from '@content/goods/notation';
import { known } from '@content/help/notation';
import { describe } from '@content/plans/tasks';
import { STOPS } from '@content/warroom/stops';

/**
 * Each group gives the first plan, drop and text id, and a tier adds its index to all three. The
 * plan ids have no room to spare: five amounts take 16 to 20, seven chapters 21 to 27 and five
 * levels 28 to 32, with plans.ts going on at 33. One more tier in any list needs a new range.
 */
const TARGETS = { plan: 16, drop: 80101, text: 421016 };
const ROAD = { plan: 21, drop: 80601, text: 421025 };
const SHIP = { plan: 28, drop: 80701, text: 421032 };

const ABENA = 1037;
const [COFFEE, RATION, SCHOOL_BOX, ELITE_LOCKER, OLD_KEY] = [133, 214, 220, 210, 218];
const [GENE_MAP, SERUM, STABILISER] = [101, 105, 1009];
const RECHARGE_LINK = '19';

// The red gems pay the two levels of the strategy pass: the first target one, all of them the other too.
const AMOUNTS: [yuan: number, ...goods: Triple[]][] = [
  [6, hero(ABENA), redGems(400), item(COFFEE, 5)],
  [50, redGems(200), item(RATION, 3), material(GENE_MAP, 20)],
  [200, redGems(600), item(SCHOOL_BOX, 2), material(STABILISER, 5)],
  [800, redGems(600), item(ELITE_LOCKER, 3), item(SCHOOL_BOX, 5)],
  [1200, redGems(600), item(OLD_KEY), material(SERUM, 10)],
];

// The last dungeon of a chapter, or the starship's level, and the gems for it.
const ROAD_TIERS: [dungeonId: number, gems: number][] = [
  [217, 200],
  [317, 200],
  [517, 300],
  [817, 300],
  [1017, 400],
  [1217, 400],
  [1517, 500],
];
const SHIP_TIERS: [level: number, gems: number][] = [
  [10, 200],
  [15, 300],
  [20, 400],
  [30, 600],
  [40, 800],
];

type Ids = typeof TARGETS;
/**
 * Leaves out the ids and the button on purpose, as line is spread last in target() and would
 * override them.
 */
type Line = Pick<ActivityTargetRow, 'activityId' | 'parameters' | 'skipId' | 'isShowProcess' | 'goal'>;

/**
 * Numbers one tier and builds its parts. The third chapter tier has index 2 and so gets plan 23,
 * drop 80603 and text 421027.
 */
function target(ids: Ids, index: number, line: Line, title: string, text: string, goods: Triple[]) {
  const [planId, dropId, words] = [ids.plan + index, ids.drop + index, ids.text + index];
  return [
    keyed(ResTableNames.activityTargetCfg, 'planId', [{ planId, dropId, describe: words, isShowBtnGoto: 1, ...line }]),
    listed(ResTableNames.dropCfg, drop(dropId, goods)),
    texts({ [words]: { title, text } }),
  ];
}

export default [
  ...AMOUNTS.flatMap(([yuan, ...goods], index) => {
    const line: Line = {
      activityId: WelfareType.Recharge,
      parameters: [yuan],
      skipId: RECHARGE_LINK,
      isShowProcess: 1,
    };
    return target(TARGETS, index, line, `累计${yuan}元`, `累计充值${yuan}元`, goods);
  }),
  ...ROAD_TIERS.flatMap(([dungeonId, gems], index) => {
    // This goal serves only to find the link to the dungeon; the row stores the road goal built
    // below.
    const { link } = describe({ kind: 'dungeon', of: dungeonId, count: 1 });
    // Every dungeon in ROAD_TIERS must occur in STOPS, since the title and text take their chapter
    // and step from it.
    const place = known(STOPS.find((stop) => stop.dungeonId === dungeonId));
    // The count here is a dungeon's id, not a number of wins, and the same id goes into
    // parameters.
    const goal = { kind: 'road', count: dungeonId } as const;
    const line: Line = {
      activityId: WelfareType.Achievement,
      parameters: [dungeonId],
      skipId: String(link.id),
      isShowProcess: 0,
      goal,
    };
    return target(ROAD, index, line, `第${place.chapter}章`, `打赢${place.chapter}-${place.step}`, [blueGems(gems)]);
  }),
  ...SHIP_TIERS.flatMap(([level, gems], index) => {
    const goal = { kind: 'facility', of: FacilityType.STAR_SHIP, count: level } as const;
    const { words, link } = describe(goal);
    // Unlike the other two groups, this one needs two parameters, the facility first and then its
    // level.
    const parameters = [FacilityType.STAR_SHIP, level];
    const line: Line = {
      activityId: WelfareType.AchieveInTime,
      parameters,
      skipId: String(link.id),
      isShowProcess: 1,
      goal,
    };
    return target(SHIP, index, line, `${level}级`, words, [blueGems(gems)]);
  }),
];
