import type { RecruitType } from '@/runtime/config/CommonEnum';
import type { GoodsTriple } from '@/runtime/rules/goods';

/** An offer. Those of one type are numbered from 1, in the table's order. */
export interface RecruitRow {
  recruitType: RecruitType;
  number: number;
  /** For a limited offer the price of each pull; the last one holds for the rest. */
  cost: GoodsTriple;
  /** Picture and caption of a limited offer's poster. */
  bg: number;
  name: number;
  /** Cards per pull. */
  count: number;
  recruitPoolId: number;
  /** What a random offer draws from after too long without an epic hero, and without a legend. */
  recruitPoolId2: number;
  recruitPoolId3: number;
  /** The percentage of the price that a discounted pull costs. */
  discount: number;
  limit: number;
  /** Seconds. */
  timeLimit: number;
  /** What opens a limited offer. */
  unlockId: readonly number[];
  /** The text id of a limited offer's time left. */
  prompt: number;
}

export interface RecruitPoolRow {
  poolId: number;
  unlockId: readonly number[];
  /** The id of the text that says how to unlock it. */
  text: number;
  weight: number;
  reward: GoodsTriple;
}

declare module '@/runtime/config/Tables' {
  interface Tables {
    recruitCfg: RecruitRow;
    recruitPoolCfg: RecruitPoolRow;
  }
}
