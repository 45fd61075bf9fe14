import type { RewardType } from './CommonEnum';
import { ResTableNames, type TableName } from './ResTableNames';
import type { SoundKind } from './SoundEnum';

export interface TextRow {
  key: number;
  text: string;
  title: string;
}

export interface ConstValueRow {
  key: string;
  value: string;
}

export interface ResourceRow {
  key: number;
  /** A frame's name inside an atlas, or the path of an asset. */
  pic: string;
}

export interface ErrorCodeRow {
  id: number;
  /** Text id of the message. */
  description: number;
  ifDisplay: boolean;
}

export interface DropRow {
  dropId: number;
  itemType: RewardType;
  itemId: number;
  num: number;
}

export interface SoundRow {
  id: number;
  /** The file's name, without folder and ending. */
  sound: string;
  type: SoundKind;
  /** 1: the start waits for it. */
  priorityLoading: number;
}

export interface BgmRow {
  id: number;
  mainBgm: number;
  /** Ids of the ambient sounds to pick from while the track plays. */
  midSound: readonly string[];
  /** JSON list of [min, max] seconds: the waits before the first, second … ambient sound. */
  midSoundTime: string;
  /** Seconds between the track's end and its next start. */
  stopTime: number;
  stopSound: readonly string[];
  stopSoundTime: string;
}

/** Table name → row type. Whoever reads a table declares its row here by declaration merging. */
export interface Tables {
  textCfg: TextRow;
  constValueCfg: ConstValueRow;
  resourceCfg: ResourceRow;
  errorCodeCfg: ErrorCodeRow;
  dropCfg: DropRow;
  soundCfg: SoundRow;
  bgmCfg: BgmRow;
}

const ARRAY_TABLES = [
  ResTableNames.armsRestrainCfg,
  ResTableNames.recruitCfg,
  ResTableNames.recruitPoolCfg,
  ResTableNames.buffCfg,
  ResTableNames.dropCfg,
  ResTableNames.locationSetCfg,
  ResTableNames.resourceSetCfg,
  ResTableNames.fortressAboriginesGroundCfg,
  ResTableNames.fortressMonsterGroundCfg,
  ResTableNames.equipStrengthenCfg,
  ResTableNames.rankingRewardCfg,
  ResTableNames.outBattleSkillCfg,
  ResTableNames.leftSystemMsgCfg,
] as const;

/** The tables that are plain lists of rows; all others map a key to a row. */
export type ArrayTable = (typeof ARRAY_TABLES)[number];

export const isArrayTable = (name: TableName): name is ArrayTable => ARRAY_TABLES.some((table) => table === name);

/** A whole table, as it stands in its file. */
export type TableOf<T extends keyof Tables> = T extends ArrayTable ? Tables[T][] : Record<string, Tables[T]>;

export type AllTables = { [T in keyof Tables]: TableOf<T> };
