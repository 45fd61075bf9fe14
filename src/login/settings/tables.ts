import type { GemCostTipType } from '@/runtime/config/CommonEnum';

export interface GemstoneRemindRow {
  id: GemCostTipType;
  position: number;
  text: number;
}

/** A class of the help, or a tag: an id and the text id of its words. */
export interface HelpNameRow {
  id: number;
  text: number;
}

export interface HelpSubclassRow extends HelpNameRow {
  MajorClassId: number;
}

export interface HelpEntryRow {
  id: number;
  subclassId: number;
  /** One caption: its title is the entry's title, its text the rich body. */
  text: number;
  tag: readonly number[];
}

export interface HelpJumpRow {
  id: number;
  entry: number;
}

declare module '@/runtime/config/Tables' {
  interface Tables {
    gemstoneRemindCfg: GemstoneRemindRow;
    helpMajorClassCfg: HelpNameRow;
    helpSubclassCfg: HelpSubclassRow;
    helpEntryCfg: HelpEntryRow;
    helpEntryTagCfg: HelpNameRow;
    helpJumpCfg: HelpJumpRow;
  }
}
