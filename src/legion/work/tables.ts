import type { LegionTaskIntegralType } from '@/runtime/config/CommonEnum';
import type { Some } from '@/runtime/rules/records';

export interface LegionShopRow {
  id: number;
  /** One goods each, "[type,id,num]": what a purchase brings, and what it costs. */
  item: string;
  cost: string;
  /** Purchases a week; -1 for any number. */
  limit: number;
  /** The legion level from which it is offered, if any. */
  unlock: readonly [] | readonly [level: number];
}

/** A stage of the legion's daily work. */
export interface LegionTaskRow {
  stage: number;
  /** The text id of each kind's bar. */
  title: Some<LegionTaskIntegralType, number>;
  /** The points that fill it. */
  score: number;
  /** Goods texts: for the legion, and for each member who has scored. */
  legionReward: string;
  rewardShow: string;
}

declare module '@/runtime/config/Tables' {
  interface Tables {
    legionShopCfg: LegionShopRow;
    legionTaskCfg: LegionTaskRow;
  }
}
