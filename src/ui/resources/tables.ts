/** Which resources a screen shows: 1 shows one, any other value hides it. */
export interface ResourcesShowRow {
  id: number;
  /** The screen's node name. */
  panel: string;
  /** The screen's mode as a number text; empty for any. */
  param: string;
  redGems: number;
  blueGems: number;
  alloy: number;
  energy: number;
  troops: number;
  militaryOrders: number;
  physical: number;
}

export type ResourceColumn = Exclude<keyof ResourcesShowRow, 'id' | 'panel' | 'param'>;

declare module '@/runtime/config/Tables' {
  interface Tables {
    resourcesShowCfg: ResourcesShowRow;
  }
}
