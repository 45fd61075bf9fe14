import type { ActivityItemType } from '@/runtime/config/CommonEnum';

/** A thing that an activity gives out. */
export interface ActivityItemRow {
  id: number;
  activityId: number;
  type: ActivityItemType;
  wordText: number;
}

export interface WordCollectTaskRow {
  taskId: number;
  taskName: number;
  /** The story text above the words. */
  text: number;
  /** `activityItemCfg` ids. Read in order, their words make a sentence. */
  goodsDemand: readonly string[];
  promptText: number;
  /** What is left of the task once the day is done. */
  simpleText: number;
}

/** What a task pays, by its place in the day. */
export interface WordCollectRewardRow {
  id: number;
  name: number;
  rewardDrop: number;
}

declare module '@/runtime/config/Tables' {
  interface Tables {
    activityItemCfg: ActivityItemRow;
    wordCollectTaskCfg: WordCollectTaskRow;
    wordCollectRewardCfg: WordCollectRewardRow;
  }
}
