/*
 * Shows the legion's stage of daily work, the player's own points and a bar for each kind of task.
 * Opening marks the red point as read; every refresh draws anew from the model's task info and
 * then clears its stage update flag.
 */
import type { Label, ProgressBar, Sprite } from '@/engine';
import type { LegionTask } from '@/legion/messages';
import { RedDotType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { levelText } from '@/runtime/text';
import type { DataList } from '@/ui/list';
import { UIPanelBase } from '@/ui/UIPanelBase';

const CHEST = { closed: 'Common/Common_icon_tongyong_baoxiang', open: 'Common/Common_icon_tongyong_baoxiang01' };

/** How far the legion's work has come today, and what the player can add to it. */
export class LegionTaskPanel extends UIPanelBase {
  chest!: Sprite;
  LabScore!: Label;
  LabStage!: Label;
  LabProgress!: Label;
  ProgressBar!: ProgressBar;
  bars!: DataList<LegionTask>;

  protected override readonly refreshOn = [CustomEvents.LegionPushLegionTaskInfo, CustomEvents.GetLegionInfo];

  protected override onShow(): void {
    ModelMgr.RedPointModel.setReadRedPoint(RedDotType.LEGION_DAILY_TASK);
  }

  protected override refresh(): void {
    const work = ModelMgr.LegionModel.getLegionTaskInfo();
    // Until there is task info, the panel stays as it is and the flag isn't cleared.
    if (!work) return;
    const { currentStage, legionIntegral, stageMaxIntegral, personIntegral, tasks } = work;
    // The stage is the last when the table has no row after it: at stage 5, row 6 must be missing.
    const isLastStage = ResTableMgr.row(ResTableNames.legionTaskCfg, currentStage + 1) === undefined;
    // A full stage opens the chest only if it's the last one; on earlier stages it stays closed.
    this.chest.frame = isLastStage && legionIntegral >= stageMaxIntegral ? CHEST.open : CHEST.closed;
    this.LabScore.text = String(personIntegral);
    this.LabStage.text = levelText(currentStage);
    this.LabProgress.text = `${legionIntegral}/${stageMaxIntegral}`;
    this.ProgressBar.progress = legionIntegral / stageMaxIntegral;
    this.bars.fill(Object.values(tasks));
    ModelMgr.LegionModel.setUpdateLegionTaskStage(false);
  }
}
