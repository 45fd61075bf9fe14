import { Component, type Label, type Sprite } from '@/engine';
import { RootPanelType } from '@/runtime/config/ClientEnum';
import { FunctionUnlockType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { onAnyEvent, onEvent, whileAlive } from '@/runtime/wiring';
import type { RedPoint } from '@/ui/kit';
import { frames } from '@/ui/tools/frames';
import { UIManager } from '@/ui/UIManager';

/** The rank's badge on the home screen, in the world view only. */
export class MilitaryRankUICtrl extends Component {
  ImgView!: Sprite;
  LabName!: Label;
  ImgRedPoint!: RedPoint;

  protected override onConfigured(): void {
    whileAlive(
      this,
      onAnyEvent([CustomEvents.RefreshMilitaryRankRedPoint, CustomEvents.RoleDataTaken], () => this.refresh()),
      onEvent(CustomEvents.MainuiRootPanelTypeChanged, (view) => this.showIn(view)),
    );
  }

  onBtnEventClick(): void {
    UIManager.showPanel(UIPanelType.MilitaryRankPanel);
  }

  private showIn(view: RootPanelType): void {
    const isOpen = ModelMgr.UnlockModel.checkFunctionUnlock(FunctionUnlockType.MILITARY_RANK);
    this.node.active = isOpen && view === RootPanelType.WorldPanel;
    this.refresh();
  }

  private refresh(): void {
    const model = ModelMgr.MilitaryRankModel;
    const rankId = model.getMilitaryRankLevel();
    this.ImgView.frame = frames.getSpriteFrameOfMilitaryRankBadge(rankId).Small;
    this.LabName.text = model.getMilitaryRankName(rankId);
    this.ImgRedPoint.count = model.getTotalRedPointNum();
  }
}
