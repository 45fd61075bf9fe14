import type { AccelerateRow } from '@/starship/tables';

/** The free troops of a level of the barracks. */
export interface BarracksRow {
  level: number;
  /** In a day. */
  sum: number;
  /** In a batch. */
  num: number;
  /** Seconds from one batch to the next. */
  cd: number;
}

declare module '@/runtime/config/Tables' {
  interface Tables {
    barracksCfg: BarracksRow;
    /** Its last bracket has no end: `timeUpper` is -1. */
    troopAccelerateCfg: AccelerateRow;
  }
}
