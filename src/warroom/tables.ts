import type { DungeonDifficultyType, DungeonType } from '@/runtime/config/ClientEnum';
import type { DungeonTrackType, ParticipateType } from '@/runtime/config/CommonEnum';

export interface DungeonRow {
  /** The chapter times 100, plus a running number. */
  dungeonId: number;
  chapter: number;
  /** A side dungeon opens when the first of these is complete. */
  unlock: readonly number[];
  /** The first of these `unlockCfg` conditions is tested before the first clear. */
  unlockId: readonly number[];
  /** The place on the main line, from 1 and across chapters; 0 for a side dungeon. */
  serial: number;
  type: DungeonType;
  participation: ParticipateType;
  /** Seconds that a timed dungeon stays open. */
  timeLimit: number;
  difficulty: DungeonDifficultyType;
  serialNumber: string;
  name: number;
  describe: number;
  icon: number;
  /** x from the page's left edge, y upwards from its middle. */
  coordinate: readonly [string, string];
  scene: string;
  /** One goods: "[type,id,num]". */
  cost: string;
  /** A `monsterArmyCfg` key; for a team dungeon a `monsterForcesCfg` key. */
  monsterArmyId: number;
  heroExp: number;
  /** Goods: "[[type,id,num],…]". */
  rewardShow: string;
  /** "1" where the goods of `rewardShow` at the same place comes with the first clear only. */
  firstSign: readonly ('0' | '1')[];
  /** Drop lists: "[[dropId,weight],…]". */
  dropFirst: string;
  drop: string;
  dropRandom: string;
  groupDropRandom: string;
  /** The special rules, as opening buffs. */
  buff: string;
  buffDes: readonly number[];
  /** How often the dungeon can be won. */
  num: number;
}

export interface ChapterRow {
  chapter: number;
  name: number;
  icon: number;
  /** The picture id of the page's tiled map. */
  bg: number;
  unlock: readonly number[];
  /** `unlockCfg` conditions that must all hold before the main line enters the chapter. */
  specialUnlock: readonly number[];
  bgm: number;
  /** The chapter's last main-line dungeon. */
  dungeonId: number;
}

export interface DungeonMessageRow {
  trackId: DungeonTrackType;
  text: number;
}

declare module '@/runtime/config/Tables' {
  interface Tables {
    dungeonCfg: DungeonRow;
    chapterCfg: ChapterRow;
    dungeonMessageCfg: DungeonMessageRow;
  }
}
