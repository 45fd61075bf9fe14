import type { PlayerBrief } from '@/player/messages';
import type { ActivityAchievementType } from '@/runtime/config/CommonEnum';

export interface WordTaskInfo {
  /** The task in hand; 0 when all of the day's are done. */
  taskId: number;
  /** The day's, in order. */
  taskIds: number[];
  nextRefreshTime: number;
}

export interface WordItemInfo {
  /** How many different words the player has found, of how many. */
  itemTypeCollectCount: number;
  itemTotalCount: number;
  itemCollectCount: number;
  itemGivingCount: number;
}

export interface HeldWord {
  id: number;
  num: number;
}

export interface WordCollectInfo {
  taskInfo: WordTaskInfo;
  itemInfo: WordItemInfo;
  /** Those of which he holds at least one. */
  items: Record<number, HeldWord>;
}

export interface WordGivingRecord {
  time: number;
  /** The other player. */
  basicInfo: Pick<PlayerBrief, 'name' | 'legionCodeName'>;
  /** The player got the word; else he gave it. */
  ifReceiver: boolean;
  ifRead: boolean;
  itemId: number;
}

declare module '@/activity/messages' {
  interface ActivityContents {
    [ActivityAchievementType.WORD_COLLECTION]: WordCollectInfo;
  }
}

declare module '@/runtime/net/Messages' {
  interface Messages {
    /** Hands in one of each word that the task demands. The new state comes in pushes. */
    CollectWordTakeTaskReward: { request: undefined; reply: undefined };
    CollectWordGivingItem: { request: { receiver: number; itemId: number; num: number }; reply: undefined };
    /** The newest first. */
    CollectWordGetItemGivingHistory: { request: undefined; reply: WordGivingRecord[] | undefined };
    CollectWordPushWordCollectReset: { push: WordTaskInfo };
    CollectWordPushWordCollectItem: { push: WordItemInfo };
    CollectWordPushGivingItemHistory: { push: WordGivingRecord };
    /** The new counts, 0 for a word of which none is left. */
    CollectWordPushActivityItems: { push: HeldWord[] };
    CollectWordPushGotWordItemTip: { push: { value: number } };
  }
}
