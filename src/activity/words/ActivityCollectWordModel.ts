/*
 * Keeps the content of the word activity and turns the server's messages into changes of it and
 * into events for the panels. Requests change nothing here: held words, task and totals change
 * when a push or new content arrives. For a route that does both, the change comes before the
 * announcement, so that whoever counts the red points anew sees the new state. Task and totals are
 * replaced as whole objects, so read them from SubModelData each time instead of keeping them.
 */
import { IActitvitySubModel } from '@/activity/IActitvitySubModel';
import type { ActivityContent, SentContent } from '@/activity/messages';
import { ActivityAchievementType, RedDotType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ModelMgr } from '@/runtime/ModelMgr';
import { askOnce } from '@/runtime/net/askOnce';
import { NetworkMgr } from '@/runtime/net/NetworkMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption, richCaption, showTip } from '@/runtime/text';
import { nothing, onEvent, onRoute, passOn } from '@/runtime/wiring';
import { UIManager } from '@/ui/UIManager';
import type { HeldWord, WordCollectInfo, WordGivingRecord } from './messages';
import { lackingWords } from './rules/tasks';
import { WordText } from './WordText';

declare module '@/runtime/Models' {
  interface Models {
    ActivityCollectWordModel: ActivityCollectWordModel;
  }
}

declare module '@/runtime/config/CustomEvents' {
  interface Events {
    CollectWordGetItemGivingHistory: WordGivingRecord[];
    CollectWordPushGivingItemHistory: WordGivingRecord;
  }
}

type Words = ActivityContent<ActivityAchievementType.WORD_COLLECTION>;

/** The words that the player has found, and the day's tasks that ask for them. */
export class ActivityCollectWordModel extends IActitvitySubModel<ActivityAchievementType.WORD_COLLECTION> {
  readonly activityAchievementType = ActivityAchievementType.WORD_COLLECTION;
  /**
   * A function, so that each use gets its own objects: renewCounts writes into items, and a shared
   * blank would carry words over. It must stand above words, whose initial value calls it.
   */
  protected readonly blank = (): WordCollectInfo => ({
    taskInfo: { taskId: 0, taskIds: [], nextRefreshTime: 0 },
    itemInfo: { itemTypeCollectCount: 0, itemTotalCount: 0, itemCollectCount: 0, itemGivingCount: 0 },
    items: {},
  });

  /**
   * A history answer without records becomes an empty list, so a listener can fill its list
   * unchecked. New totals in itemInfo are not announced, as the red point count does not read
   * them; a change of the red dots is, since two of them are counted.
   */
  override readonly wiring = [
    onRoute(RoutoType.CollectWordTakeTaskReward, nothing, CustomEvents.CollectWordTakeTaskReward),
    onRoute(RoutoType.CollectWordGivingItem, () => showTip(WordText.Given), CustomEvents.CollectWordGivingItem),
    onRoute(
      RoutoType.CollectWordGetItemGivingHistory,
      (records = []) => records,
      CustomEvents.CollectWordGetItemGivingHistory,
    ),
    onRoute(
      RoutoType.CollectWordPushWordCollectReset,
      (taskInfo) => void (this.words.taskInfo = taskInfo),
      CustomEvents.CollectWordPushWordCollectReset,
    ),
    onRoute(
      RoutoType.CollectWordPushWordCollectItem,
      (itemInfo) => void (this.words.itemInfo = itemInfo),
      CustomEvents.CollectWordPushWordCollectItem,
    ),
    onRoute(RoutoType.CollectWordPushGivingItemHistory, passOn, CustomEvents.CollectWordPushGivingItemHistory),
    onRoute(
      RoutoType.CollectWordPushActivityItems,
      (words) => this.renewCounts(words),
      CustomEvents.CollectWordPushActivityItems,
    ),
    onRoute(RoutoType.CollectWordPushGotWordItemTip, ({ value }) =>
      UIManager.CommonTipsManager.showNews(richCaption(WordText.Found, this.getItemName(value))),
    ),
    // After their own events.
    ...[
      RoutoType.CollectWordTakeTaskReward,
      RoutoType.CollectWordPushWordCollectReset,
      RoutoType.CollectWordPushActivityItems,
    ].map((route) => onRoute(route, () => this.announceWords())),
    onEvent(CustomEvents.ChangeRedDot, () => this.announceWords()),
  ];

  private words: Words = { activityId: 0, ...this.blank() };

  /** Only one such activity runs at a time, so this is its content. */
  override get SubModelData(): Readonly<Words> {
    return this.words;
  }

  override addActivityContent(content: SentContent<ActivityAchievementType.WORD_COLLECTION>): void {
    this.words = this.complete(content);
  }

  /**
   * A word that is not held has no entry and counts as 0.
   */
  getWordItemNumByItemID(wordId: number): number {
    return this.words.items[wordId]?.num ?? 0;
  }

  getItemName(wordId: number): string {
    return caption(ResTableMgr.row(ResTableNames.activityItemCfg, wordId)?.wordText);
  }

  /**
   * The task must be known, ask for something and lack nothing. Without the check of the length, a
   * task with no demand could pass as ready, as there is nothing to lack.
   */
  checkCanExchange(): boolean {
    const task = ResTableMgr.row(ResTableNames.wordCollectTaskCfg, this.words.taskInfo.taskId);
    return task !== undefined && task.goodsDemand.length > 0 && lackingWords(task, this.words.items).length === 0;
  }

  /**
   * Adds one for each of the two server dots that is set and one for a task that can be handed in:
   * one dot and a complete task give 2, and 3 is the most.
   */
  override isShowRedPointByID(): number {
    const { WORD_COLLECT_ITEM_GIVING_HISTORY, DAILY_WORD_COLLECT } = RedDotType;
    const dots = [WORD_COLLECT_ITEM_GIVING_HISTORY, DAILY_WORD_COLLECT].filter((type) =>
      ModelMgr.RedPointModel.isHasServerRedDotByType(type),
    );
    return dots.length + Number(this.checkCanExchange());
  }

  onReqMsgCollectWordTakeTaskReward(): void {
    askOnce(RoutoType.CollectWordTakeTaskReward, undefined);
  }

  onReqMsgCollectWordGivingItem(receiver: number, itemId: number, num: number): void {
    askOnce(RoutoType.CollectWordGivingItem, { receiver, itemId, num });
  }

  onReqMsgCollectWordGetItemGivingHistory(): void {
    NetworkMgr.SendSocketMsg(RoutoType.CollectWordGetItemGivingHistory);
  }

  /**
   * The counts are new totals, not differences, and words that are not named keep theirs. A word
   * at 0 is deleted rather than stored, so that the values of items list held words: with three of
   * word 5, a push of { id: 5, num: 0 } removes the entry.
   */
  private renewCounts(words: readonly HeldWord[]): void {
    for (const word of words) {
      if (word.num > 0) this.words.items[word.id] = word;
      else delete this.words.items[word.id];
    }
  }

  private announceWords(): void {
    this.announce(this.words.activityId);
  }
}
