/*
 * Shows the rewards of the current stage, for the legion and for the member, from that stage's
 * table row.
 */
import type { Label } from '@/engine';
import { caption } from '@/runtime/text';
import type { GoodsRow } from '@/ui/goods';
import { UIPanelBase } from '@/ui/UIPanelBase';
import { currentStageRow } from './currentStageRow';
import { WorkText } from './WorkText';

/** What the present stage pays once it is full. */
export class LegionTaskRewardPanel extends UIPanelBase {
  LabPanelTitle!: Label;
  forLegion!: GoodsRow;
  forMember!: GoodsRow;

  protected override refresh(): void {
    const row = currentStageRow();
    // With no row for the stage, title and rewards are left untouched.
    if (!row) return;
    this.LabPanelTitle.text = caption(WorkText.StageRewards, row.stage);
    this.forLegion.showText(row.legionReward);
    this.forMember.showText(row.rewardShow);
  }
}
