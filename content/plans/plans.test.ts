import { expect, it } from 'vitest';
import type { Goal } from '@/player/goals';
import { FacilityType, UnlockConditionType } from '@/runtime/config/CommonEnum';
import { groupBy } from '@/runtime/rules/records';
import { FORTRESSES } from '@content/world/atlas';
import { loadContent } from '@content/load';
import { facilitiesAboard } from '@server/features/starship/facilities';

const tables = await loadContent();
const mainPlans = Object.values(tables.mainPlanCfg);
const sidePlans = Object.values(tables.secondaryPlanCfg);
const dailyPlans = Object.values(tables.dailyPlanCfg);
const aboard = facilitiesAboard({ tables });

const sizes = (rows: { planGroup: number }[]) =>
  [...groupBy(rows, (row) => row.planGroup).values()].map((g) => g.length);

it('has twenty chapters and 64 chains, each plan in its place', () => {
  expect(sizes(mainPlans)).toEqual([3, 6, ...Array<number>(18).fill(7)]);
  expect(mainPlans.map(({ suggestIndex }) => suggestIndex)).toEqual(mainPlans.map((_, index) => index + 1));
  expect(mainPlans.at(-1)).toMatchObject({ planId: 12007, isGroupRewardPlan: 1, skipId: '' });
  expect(sizes(sidePlans)).toHaveLength(64);
  expect(sizes(sidePlans).filter((size) => size === 1)).toHaveLength(40);
  // Players' records hold these ids: new chains follow the old ones (`secondary.ts`), and no chain grows.
  expect(sidePlans.at(-1)?.planId).toBe(20228);
  expect(dailyPlans.map(({ planId }) => planId).at(-1)).toBe(30044);
});

it('asks for no facility that nobody can build', () => {
  const goals = [...mainPlans, ...sidePlans, ...dailyPlans].flatMap(({ goal }) => goal ?? []);
  const facilities = goals.flatMap((goal) => (goal.kind === 'facility' ? goal.of : []));
  expect(facilities.filter((id) => !aboard.some(({ key }) => key === id))).toEqual([]);
});

it('leads along the main plans without asking for anything that is still closed', () => {
  /** All that somebody has who did no more than the plans before asked for. */
  const has = { ship: 1, dock: 5, dungeon: 0, facilities: new Set<number>() };
  const { STAR_SHIP } = FacilityType;
  const shipFor = (facility: number, level: number) =>
    Number(tables.facilityCfg[facility]?.facilityUpCfg[level]?.prepositionId[STAR_SHIP] ?? 1);
  const ship = () => tables.starshipLvCfg[has.ship];

  const isOpen = (functionId: number) =>
    (tables.functionUnlockCfg[functionId]?.unlockId ?? []).every((id) => {
      const { unlockCondition, parameter = [] } = tables.unlockCfg[id] ?? {};
      const [facility = 0, level = 0] = parameter.map(Number);
      // The storyline goes on without him.
      if (unlockCondition === UnlockConditionType.STRATEGY_CLOSED) return true;
      return facility === STAR_SHIP ? has.ship >= level : has.facilities.has(facility);
    });
  const can: Partial<Record<Goal['kind'], (count: number, of: number) => boolean>> = {
    dungeon: (_, id) => id > has.dungeon,
    facility: (level, id) =>
      id === STAR_SHIP ? level > has.ship && level <= has.dock : shipFor(id, level) <= has.ship,
    lineup: (count) => count <= (ship()?.maxLineupHeros ?? 0),
    crewAtLevel: (_, level) => level <= (ship()?.heroMaxLevel ?? 0),
    crewAtGene: (_, level) => (tables.geneLevelCfg[level]?.milicollegeLimit ?? Infinity) <= has.ship,
    strengthenedTo: (_, level) => shipFor(FacilityType.DEPOT, level) <= has.ship,
    dock: (level) =>
      FORTRESSES.some(
        ({ id, camp, upgradeMaxLevel, levelLower }) =>
          camp === 'humans' &&
          upgradeMaxLevel >= level &&
          levelLower <= has.ship &&
          (tables.mapFortressCfg[id]?.dungeonId ?? 0) <= has.dungeon,
      ),
  };

  const closed = mainPlans.filter(({ skipId, goal }) => {
    if (!goal) return false;
    const { kind, of = 0, count } = goal;
    const isClosed = !isOpen(tables.skipCfg[Number(skipId)]?.functionId ?? 0) || can[kind]?.(count, of) === false;
    if (kind === 'dungeon') has.dungeon = of;
    if (kind === 'dock') has.dock = count;
    if (kind === 'facility' && of === STAR_SHIP) has.ship = count;
    if (kind === 'facility') has.facilities.add(of);
    return isClosed;
  });
  expect(closed.map(({ planId, goal }) => [planId, goal, has.ship])).toEqual([]);
});
