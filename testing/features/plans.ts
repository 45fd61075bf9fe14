/*
 * Builds a small, fixed set of plan tables on top of the loaded content, so that tests of plans
 * don't depend on the real rows. The goal helpers feed the row builders main, step and daily,
 * which share their looks, and byId keys the rows by planId. The two drops that the rows point to
 * are added to the content's own.
 */
import type { DailyPlanRow, MainPlanRow, SecondaryPlanRow } from '@/plans/tables';
import type { Goal } from '@/player/goals';
import { FacilityType, ResourceId, RewardType, type FunctionUnlockType } from '@/runtime/config/CommonEnum';
import { oneTo } from '@/runtime/rules/lists';
import { loadContent } from '@content/load';

const content = await loadContent();

// Ids that the game has no drops for.
const [ALLOY, GEMS] = [1_000_000_001, 1_000_000_002];
const [NAME, TARGET, ABOUT, CHAPTER] = [15003, 15004, 15005, 15006];

/**
 * Met by one victory, in the dungeon with this id.
 */
const won = (of: number): Goal => ({ kind: 'dungeon', of, count: 1 });
const level = (count: number): Goal => ({ kind: 'facility', of: FacilityType.STAR_SHIP, count });
const wins = (count: number): Goal => ({ kind: 'wins', count });

/**
 * Spread first in each row, so that a row can still replace a value, as plan 10102 does with its
 * drop.
 */
const looks = { name: NAME, describe: ABOUT, dropId: ALLOY, isShowProcess: 1, icon: 19006 } as const;

/**
 * Without a goal the row becomes its chapter's reward, with index 0 and no place to skip to. The
 * id holds the rest: 10102 gives group 1 and index 2, 10201 group 2 and index 1.
 */
const main = (planId: number, suggestIndex: number, goal?: Goal, skipId = '201'): MainPlanRow => ({
  ...looks,
  planId,
  targetStr: TARGET,
  suggestIndex,
  planGroupName: CHAPTER,
  isGroupRewardPlan: goal ? 0 : 1,
  skipId: goal ? skipId : '0',
  planGroup: Math.floor((planId - 10000) / 100),
  index: goal ? planId % 100 : 0,
  dependGroupId: 0,
  goal,
});

/**
 * The id doubles as the index, so plans of one chain, such as 20002 and 20003, are ordered by id.
 */
const step = (planId: number, planGroup: number, goal: Goal, skipId = '201', shipLevel = 1): SecondaryPlanRow => ({
  ...looks,
  planId,
  skipId,
  shipLevel,
  planGroup,
  index: planId,
  goal,
});

/**
 * The quality runs from 1 to 4 with the id: 30001 gets 2, 30003 gets 4 and 30004 gets 1.
 */
const daily = (planId: number, functions: FunctionUnlockType[] = []): DailyPlanRow => ({
  ...looks,
  planId,
  targetStr: TARGET,
  skipId: 201,
  quality: (planId % 4) + 1,
  functions,
  goal: wins(1),
});

const byId = <Row extends { planId: number }>(rows: Row[]) => Object.fromEntries(rows.map((row) => [row.planId, row]));

/** Two short chapters, four chains and eleven daily plans, in place of the game's own. */
export const planTables = {
  ...content,
  dropCfg: [
    ...content.dropCfg,
    { dropId: ALLOY, itemType: RewardType.RESOURCE, itemId: ResourceId.ALLOY, num: 10 },
    { dropId: GEMS, itemType: RewardType.RESOURCE, itemId: ResourceId.BLUE_GEM, num: 1 },
  ],
  mainPlanCfg: byId([
    main(10101, 1, won(101)),
    { ...main(10102, 2, level(2), '102'), dropId: GEMS },
    main(10103, 3),
    main(10201, 4, wins(2)),
    main(10202, 5),
  ]),
  secondaryPlanCfg: byId([
    step(20002, 1, won(101)),
    step(20003, 1, wins(2)),
    step(20004, 2, level(9)),
    step(20005, 3, wins(1), '1'),
    step(20006, 4, wins(1), '201', 3),
  ]),
  dailyPlanCfg: byId([...oneTo(8).map((n) => daily(30000 + n)), ...oneTo(3).map((n) => daily(30010 + n, [2]))]),
};
