import { trustMarkup, type Label, type Node, type RichText, type Sprite } from '@/engine';
import { CommonActivityViewBase } from '@/activity/CommonActivityViewBase';
import type { ActivityHead } from '@/activity/panel/ActivityHead';
import type { Banner } from '@/activity/panel/Banner';
import { RedDotType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption } from '@/runtime/text';
import type { GoodsRow } from '@/ui/goods';
import type { Key, RedPoint } from '@/ui/kit';
import type { TemplateList } from '@/ui/list';
import type { CountdownLabel } from '@/ui/time';
import { UIManager } from '@/ui/UIManager';
import { demandOf } from './rules/tasks';
import { stoneFrame, type WordLook } from './WordItem';
import { WordText } from './WordText';

const { DAILY_WORD_COLLECT, WORD_COLLECT_ITEM_GIVING_HISTORY } = RedDotType;

const model = () => ModelMgr.ActivityCollectWordModel;

/** The words that the task in hand asks for, or what came of the day. */
export class CollectWordView extends CommonActivityViewBase {
  ImgBanner!: Banner;
  head!: ActivityHead;
  renewal!: CountdownLabel;
  /** One for each task of the day; it is whole once that is done. */
  readonly stageMarks: Sprite[] = [];
  taskPart!: Node;
  taskName!: Label;
  about!: Label;
  words!: TemplateList<WordLook>;
  hint!: Label;
  rewardName!: Label;
  rewards!: GoodsRow;
  exchangeKey!: Key;
  finishedPart!: Node;
  done!: Label;
  kinds!: RichText;
  found!: Label;
  given!: Label;
  givePoint!: RedPoint;

  /** Of all other changes the activity tells itself. */
  protected override readonly refreshOn = [CustomEvents.CollectWordPushWordCollectItem];

  protected override refresh(): void {
    const activity = ModelMgr.ActivityModel.getActivityDataByID(this.activityId);
    if (!activity) return;
    this.ImgBanner.image = activity.Config.image;
    this.head.show(activity);
    this.renewal.countTo(model().SubModelData.taskInfo.nextRefreshTime);
    ModelMgr.RedPointModel.setReadRedPoint(DAILY_WORD_COLLECT);
    this.drawContent();
    this.givePoint.count = ModelMgr.RedPointModel.getServerRedDotCount(WORD_COLLECT_ITEM_GIVING_HISTORY);
  }

  onBtnEventPreview(): void {
    UIManager.showHoverPanel(UIPanelType.CollectWordPreviewRewardPanel);
  }

  onBtnEventExchange(): void {
    UIManager.showHoverPanel(UIPanelType.CollectWordExchangePanel, model().SubModelData.taskInfo.taskId);
  }

  onBtnEventMyWord(): void {
    UIManager.showHoverPanel(UIPanelType.CollectWordMyWordPanel);
  }

  onBtnEventGive(): void {
    UIManager.showHoverPanel(UIPanelType.CollectWordGivePanel);
  }

  private drawContent(): void {
    const { taskId, taskIds } = model().SubModelData.taskInfo;
    const isFinished = taskId === 0;
    const stage = taskIds.indexOf(taskId) + 1;
    this.taskPart.active = !isFinished;
    this.finishedPart.active = isFinished;
    if (isFinished) this.drawFinished(taskIds);
    else this.drawTask(taskId, stage);
    this.stageMarks.forEach((mark, index) => {
      mark.frame = stoneFrame(index + 1, isFinished || index + 1 < stage);
    });
  }

  private drawTask(taskId: number, stage: number): void {
    const task = ResTableMgr.row(ResTableNames.wordCollectTaskCfg, taskId);
    const isComplete = model().checkCanExchange();
    this.taskName.text = caption(task?.taskName);
    this.about.text = caption(task?.text);
    this.hint.text = caption(task?.promptText);
    this.words.fill(
      demandOf(task).map((id) => {
        const isGot = model().getWordItemNumByItemID(id) > 0;
        return { id, isGot, isMissing: !isGot };
      }),
    );
    this.exchangeKey.closed = !isComplete;
    this.exchangeKey.text = caption(isComplete ? WordText.HandIn : WordText.NotComplete);
    const reward = ResTableMgr.row(ResTableNames.wordCollectRewardCfg, stage);
    if (!reward) return;
    this.rewardName.text = caption(reward.name);
    this.rewards.showDrop(reward.rewardDrop);
  }

  private drawFinished(taskIds: readonly number[]): void {
    const { itemTypeCollectCount, itemTotalCount, itemCollectCount, itemGivingCount } = model().SubModelData.itemInfo;
    this.done.text = taskIds
      .map((taskId) => caption(ResTableMgr.row(ResTableNames.wordCollectTaskCfg, taskId)?.simpleText))
      .join('\n');
    this.kinds.text = trustMarkup(
      `<color=#ffda93>${itemTypeCollectCount}</c><color=#f8f8f8>/${itemTotalCount}</color>`,
    );
    this.found.text = String(itemCollectCount);
    this.given.text = String(itemGivingCount);
  }
}
