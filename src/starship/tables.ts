import type { PlayerState } from '@/player/messages';
import type { FacilityType as FacilityTab } from '@/runtime/config/ClientEnum';
import type { FacilityType, QueueType } from '@/runtime/config/CommonEnum';
import type { GoodsTriple } from '@/runtime/rules/goods';

/** What it takes to reach a level, and what the facility does there. */
export interface FacilityLevelRow {
  /** Seconds, before the build speed. */
  takeTime: number;
  energy: number;
  alloy: number;
  /** Facility id → the level that it must have. */
  prepositionId: Readonly<Record<string, string>>;
  /** The text id of an effect's name → its value as shown. All levels of a facility have the same keys. */
  basicProperty: Readonly<Record<string, string>>;
  /** What those effects add to the ship's properties. */
  props: Readonly<PlayerState['props']>;
  /** The first and the last level at which the extra effect works; empty without one. */
  extraLv: readonly string[];
  /** A `propertyCfg` id; 0 for none. */
  extraProperty: number;
}

export interface FacilityRow {
  key: FacilityType;
  /** Text ids. */
  name: number;
  description: number;
  /** `resourceCfg` ids of frames in the atlas `Facility`. */
  icon: number;
  selIcon: number;
  maxLv: number;
  /** By level, from 1. */
  facilityUpCfg: Readonly<Record<string, FacilityLevelRow>>;
}

/** Where a facility's tile stands. Groups, rows and columns count from 1. */
export interface Placement {
  type: FacilityTab;
  /** The facility id. */
  key: number;
  group: number;
  row: number;
  col: number;
}

/** A tab of the console. */
export interface FacilityUiRow {
  key: FacilityTab;
  /** A text id. */
  name: number;
  /** By facility id. */
  ShowCfg: Readonly<Record<string, Placement>>;
}

export interface QueueRow {
  queueType: QueueType;
  /** The slots that everybody has. */
  initQueueSize: number;
  /** The slots for sale. */
  costQueueSize: number;
  /** Their prices, the first slot's first. */
  costGems: GoodsTriple;
}

/** A bracket of the time that is left, in seconds. */
export interface AccelerateRow {
  id: number;
  timeLower: number;
  timeUpper: number;
  /** Blue gems for an hour inside the bracket. */
  cost: number;
}

declare module '@/runtime/config/Tables' {
  interface Tables {
    facilityCfg: FacilityRow;
    facilityUiCfg: FacilityUiRow;
    queueCfg: QueueRow;
    facilityAccelerateCfg: AccelerateRow;
  }
}
