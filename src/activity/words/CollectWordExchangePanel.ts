/*
 * Shows the words of one task and, once confirmed, asks the server for the reward through the
 * model. The request carries no task id, so the panel must not outlive its task: when a reset
 * brings another one, it says so and closes.
 */
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import type { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { showTip } from '@/runtime/text';
import { onEvent } from '@/runtime/wiring';
import type { TemplateList } from '@/ui/list';
import { UIPanelBase } from '@/ui/UIPanelBase';
import { demandOf } from './rules/tasks';
import type { WordLook } from './WordItem';
import { WordText } from './WordText';

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    /** A task's id. */
    [UIPanelType.CollectWordExchangePanel]: number;
  }
}

/** Asks before the task's words are handed in. */
export class CollectWordExchangePanel extends UIPanelBase<number> {
  words!: TemplateList<WordLook>;

  /** A day has begun, and has other words to hand in. */
  protected override readonly wiring = [
    onEvent(CustomEvents.CollectWordPushWordCollectReset, () => {
      // The model has stored the new taskInfo before this event goes out. A reset that keeps the
      // same task leaves the panel open.
      if (ModelMgr.ActivityCollectWordModel.SubModelData.taskInfo.taskId === this.cachedParms) return;
      showTip(WordText.OtherTask);
      this.close();
    }),
  ];

  protected override onShow(taskId: number): void {
    const task = ResTableMgr.row(ResTableNames.wordCollectTaskCfg, taskId);
    // Each demanded id becomes an entry of its own with the number 1.
    this.words.fill(demandOf(task).map((id) => ({ id, num: 1 })));
  }

  onBtnEventConfirm(): void {
    ModelMgr.ActivityCollectWordModel.onReqMsgCollectWordTakeTaskReward();
    this.close();
  }
}
