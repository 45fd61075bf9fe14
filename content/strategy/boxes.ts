/*
 * Makes the contribution boxes of the strategy events, each with the drops it hands out. Every
 * plan is crossed with its opening points, and each point yields a reward row and its drop rows.
 * Goods grow with the point and with the event's phase. Box ids are built from event ids and drop
 * ids from box ids, so the tables agree without a list of their own.
 */
import { EventContributionType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import type { ContributionRewardRow } from '@/strategy/tables';
import { keyed, listed } from '@content/define';
import { alloy, blueGems, drop, energy, material, orders, type Triple } from '@content/goods/notation';
import { references, to } from '@content/references';
import { PLANS, phaseOf } from './events';

/**
 * For events without an entry in OPEN_POINTS.
 */
const USUAL = [20, 60, 100];
/** In the order of their ids, which is not always that of the bar. */
const OPEN_POINTS: Record<number, number[]> = {
  10401: [20, 40, 60, 100],
  20401: [20, 40, 60, 100],
  30101: [40, 60, 100],
  30601: [20, 60, 100, 20],
  40101: [60, 100, 20, 40],
  40201: [60, 100, 20],
  40301: [60, 100, 20],
  40302: [60, 100, 20],
};
const [GENE_MAP, MEMORY_CHIP] = [101, 114];

/** By pass level. */
const personalGoods = (point: number, phase: number): Record<number, Triple[]> => ({
  1: [alloy(100 * point * phase), energy(60 * point * phase)],
  2: [material(GENE_MAP, Math.ceil((point * phase) / 20)), orders(1 + Math.floor(point / 50))],
  3: [blueGems((point * (phase + 1)) / 4), material(MEMORY_CHIP, Math.ceil(point / 50))],
});

/**
 * Point 20 in phase 1 gives 20 * 2 / 4 = 10 blue gems and 3000 alloy. Points in steps of 20 keep
 * the gems whole.
 */
const legionGoods = (point: number, phase: number): Triple[] => [
  blueGems((point * (phase + 1)) / 4),
  alloy(150 * point * phase),
];

function boxRows(eventId: number, type: EventContributionType, openPoint: number, place: number) {
  // Event 10101 at place 0 gets box 101011, and its level 1 drop is 1010111. One digit is left for
  // the place and one for the level, so neither may pass 9.
  const boxId = eventId * 10 + place + 1;
  const dropId = (level: number) => boxId * 10 + level;
  const isLegions = type === EventContributionType.LEGION;
  const phase = phaseOf(eventId);
  // Legion goods use the same shape with level 1 alone, so the drops below are made in one way for
  // both kinds.
  const goods = isLegions ? { 1: legionGoods(openPoint, phase) } : personalGoods(openPoint, phase);
  const levels = Object.keys(goods).map(Number);
  // Just one of the two rewards is filled: a personal box maps pass levels to drop ids, a legion
  // box names a single drop.
  const row: ContributionRewardRow = {
    boxId,
    rewardGroup: eventId,
    openPoint,
    personalReward: isLegions ? {} : Object.fromEntries(levels.map((level) => [level, String(dropId(level))])),
    legionReward: isLegions ? dropId(1) : 0,
  };
  return [
    keyed(ResTableNames.contributionRewardCfg, 'boxId', [row]),
    listed(
      ResTableNames.dropCfg,
      Object.entries(goods).flatMap(([level, held]) => drop(dropId(Number(level)), held)),
    ),
  ];
}

export default [
  ...PLANS.flatMap(({ eventId, type }) =>
    (OPEN_POINTS[eventId] ?? USUAL).flatMap((point, place) => boxRows(eventId, type, point, place)),
  ),
  references(ResTableNames.contributionRewardCfg, {
    rewardGroup: to.row(ResTableNames.strategyEventCfg),
    legionReward: to.row(ResTableNames.dropCfg, 'dropId'),
  }),
];
