import { ResourceId, RewardType } from '@/runtime/config/CommonEnum';
import { getCommonGoodsInfo, type CommonGoodsInfo } from '@/runtime/rules/goods';
import type { FacilityLevelRow } from '@/starship/tables';

/** The share of its cost that a cancelled build, research or conscription gives back. */
export const BUILD_REFUND = 0.8;

interface Prerequisite {
  facilityId: number;
  level: number;
}

/** By facility id, the lowest first. */
export const prerequisitesOf = ({ prepositionId }: FacilityLevelRow): Prerequisite[] =>
  Object.entries(prepositionId).map(([id, level]) => ({ facilityId: Number(id), level: Number(level) }));

/** Energy, then alloy. */
export const costOf = ({ energy, alloy }: Pick<FacilityLevelRow, 'energy' | 'alloy'>): CommonGoodsInfo[] => [
  getCommonGoodsInfo(RewardType.RESOURCE, ResourceId.ENERGY, energy),
  getCommonGoodsInfo(RewardType.RESOURCE, ResourceId.ALLOY, alloy),
];

export const refundOf = (cost: readonly CommonGoodsInfo[]): CommonGoodsInfo[] =>
  cost.map(({ type, id, num }) => getCommonGoodsInfo(type, id, Math.floor(num * BUILD_REFUND)));

export function isExtraActive({ extraLv: [from, to] }: FacilityLevelRow, level: number): boolean {
  return Number(from) <= level && level <= Number(to);
}
