import type { GoodsTriple } from '@/runtime/rules/goods';

export interface ExploreTaskRow {
  id: number;
  /** Text ids: its name, and the word that it has failed. */
  taskName: number;
  failure: number;
  /** The danger, from 1 to 4. */
  taskQuality: number;
  /** The `resourceCfg` id of a frame in the atlas `Explore`. */
  taskIcon: number;
  /** Seconds that it takes, and that it stays on offer. */
  exploreTime: number;
  effectiveTime: number;
  /** Without drones or a supporter, in ten-thousandths. */
  successRate: number;
  /** A success brings all four; some are empty. */
  reward1: GoodsTriple;
  reward2: GoodsTriple;
  reward3: GoodsTriple;
  reward4: GoodsTriple;
}

declare module '@/runtime/config/Tables' {
  interface Tables {
    exploreTaskCfg: ExploreTaskRow;
  }
}
