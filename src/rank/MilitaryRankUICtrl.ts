/*
 * Keeps the badge's content and its visibility apart. `refresh` takes the picture, name and red
 * point count from the rank model, and `refreshOn` names the events that call for it. A change of
 * root view goes to `showIn` instead, which switches the whole node on or off. A tap opens the
 * rank panel.
 */
import type { Label, Sprite } from '@/engine';
import { RootPanelType } from '@/runtime/config/ClientEnum';
import { FunctionUnlockType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { onEvent, whileAlive } from '@/runtime/wiring';
import type { RedPoint } from '@/ui/kit';
import { Piece } from '@/ui/Piece';
import { frames } from '@/ui/tools/frames';
import { UIManager } from '@/ui/UIManager';

/** The rank's badge on the home screen, in the world view only. */
export class MilitaryRankUICtrl extends Piece {
  ImgView!: Sprite;
  LabName!: Label;
  ImgRedPoint!: RedPoint;
  protected override readonly refreshOn = [CustomEvents.RefreshMilitaryRankRedPoint, CustomEvents.RoleDataTaken];

  protected override onAttach(): void {
    // The base class does its own set-up first; the view listener is added to it and ends with
    // this piece.
    super.onAttach();
    // It hides itself.
    whileAlive(
      this,
      onEvent(CustomEvents.MainuiRootPanelTypeChanged, (view) => this.showIn(view)),
    );
  }

  onBtnEventClick(): void {
    UIManager.showPanel(UIPanelType.MilitaryRankPanel);
  }

  protected override refresh(): void {
    const model = ModelMgr.MilitaryRankModel;
    const rankId = model.getMilitaryRankLevel();
    this.ImgView.frame = frames.getSpriteFrameOfMilitaryRankBadge(rankId).Small;
    this.LabName.text = model.getMilitaryRankName(rankId);
    this.ImgRedPoint.count = model.getTotalRedPointNum();
  }

  private showIn(view: RootPanelType): void {
    // The unlock is looked up again at each change of view, so one gained since the last change
    // counts. In any other view the node is off, unlocked or not.
    const isOpen = ModelMgr.UnlockModel.checkFunctionUnlock(FunctionUnlockType.MILITARY_RANK);
    this.node.active = isOpen && view === RootPanelType.WorldPanel;
  }
}
