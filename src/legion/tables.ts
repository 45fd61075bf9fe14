import type { LegionPositionType } from '@/runtime/config/CommonEnum';

export interface LegionPositionRow {
  positionType: LegionPositionType;
  /** A text id. */
  name: number;
  color: string;
}

declare module '@/runtime/config/Tables' {
  interface Tables {
    legionPositionCfg: LegionPositionRow;
  }
}
