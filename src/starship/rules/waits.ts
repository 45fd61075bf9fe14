import { QueueSrcType, type QueueType } from '@/runtime/config/CommonEnum';
import { paresGameGoods, type CommonGoodsInfo } from '@/runtime/rules/goods';
import { sumOf } from '@/runtime/rules/lists';
import { HOUR, MINUTE } from '@/runtime/rules/time';
import type { QueueInfo, QueueSlots } from '@/starship/messages';
import type { AccelerateRow, QueueRow } from '@/starship/tables';

const WHOLE = 10_000;

export const idleQueue = (queueType: QueueType, functionId: number): QueueInfo => ({
  queueId: 0,
  queueType,
  queueSrcType: QueueSrcType.NONE,
  functionId,
  startTime: 0,
  endTime: 0,
});

/** Also between its end and the server's word of it. */
export const isRunning = ({ endTime }: Pick<QueueInfo, 'endTime'>): boolean => endTime > 0;

/** The seconds of a job under a speed bonus in ten-thousandths. */
export const spedUp = (takeTime: number, bonus = 0): number => Math.ceil((takeTime * WHOLE) / (WHOLE + bonus));

/** Each bracket is rounded up by itself. Time beyond the last one is free. */
export const gemsToSkip = (brackets: readonly Omit<AccelerateRow, 'id'>[], secondsLeft: number): number =>
  sumOf(
    brackets.filter(({ timeLower }) => secondsLeft > timeLower),
    ({ timeLower, timeUpper, cost }) => Math.ceil((cost * (Math.min(secondsLeft, timeUpper) - timeLower)) / HOUR),
  );

/** One for each minute that has begun. */
export const particlesToSkip = (secondsLeft: number): number => (secondsLeft > 0 ? Math.ceil(secondsLeft / MINUTE) : 0);

/** Nothing once all are sold. */
export const nextSlotPrice = (row: QueueRow, { buyQueueCount }: QueueSlots): CommonGoodsInfo | undefined =>
  buyQueueCount > 0 ? paresGameGoods(row.costGems)[row.costQueueSize - buyQueueCount] : undefined;
