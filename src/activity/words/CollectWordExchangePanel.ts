import { ResTableNames } from '@/runtime/config/ResTableNames';
import type { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import type { TemplateList } from '@/ui/list';
import { UIPanelBase } from '@/ui/UIPanelBase';
import { demandOf } from './rules/tasks';
import type { WordLook } from './WordItem';

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    /** A task's id. */
    [UIPanelType.CollectWordExchangePanel]: number;
  }
}

/** Asks before the task's words are handed in. */
export class CollectWordExchangePanel extends UIPanelBase<number> {
  words!: TemplateList<WordLook>;

  protected override onShow(taskId: number): void {
    const task = ResTableMgr.row(ResTableNames.wordCollectTaskCfg, taskId);
    this.words.fill(demandOf(task).map((id) => ({ id, num: 1 })));
  }

  onBtnEventConfirm(): void {
    ModelMgr.ActivityCollectWordModel.onReqMsgCollectWordTakeTaskReward();
    this.close();
  }
}
