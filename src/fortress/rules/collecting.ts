import type { FortressResourceRow, ResourceReserveRow } from '@/fortress/tables';
import type { ActorFortressInfo } from '@/player/messages';
import { FortressResBuffType, FortressResType } from '@/runtime/config/CommonEnum';

const WHOLE = 10_000;

/** What a free place has in place of a collector. */
export const UNCLAIMED = {
  uid: 0,
  actorName: '',
  legionId: 0,
  endTime: 0,
  selectEndTime: 0,
  buffType: FortressResBuffType.NONE,
};

/** How long after a victory its effect may be chosen. */
export const CHOICE_MS = 300_000;

/** The fields of the player's record that tell of his collection of each kind. */
export const COLLECT_FIELDS = {
  [FortressResType.ALLOY]: { index: 'alloyAreaIndex', resId: 'alloyResId', endTime: 'alloyCollectEndTime' },
  [FortressResType.ENERGY]: { index: 'energyAreaIndex', resId: 'energyResId', endTime: 'energyCollectEndTime' },
} as const;

/** Where a fortress's detail has the places of each kind. */
export const PLACES = { [FortressResType.ALLOY]: 'alloyResInfos', [FortressResType.ENERGY]: 'energyResInfos' } as const;

/** All 0 while he collects none of that kind. */
export function collectionOf(info: ActorFortressInfo, type: FortressResType) {
  const fields = COLLECT_FIELDS[type];
  return { index: info[fields.index], resId: info[fields.resId], endTime: info[fields.endTime] };
}

export const speedFactor = ({ param }: ResourceReserveRow): number => 1 / (1 - param / WHOLE);

export const savedMs = ({ param }: ResourceReserveRow, { maxTime }: FortressResourceRow): number =>
  Math.trunc((maxTime * param) / WHOLE);

export const yieldFactor = ({ param }: ResourceReserveRow): number => 1 + param / WHOLE;
