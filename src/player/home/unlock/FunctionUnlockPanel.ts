import {
  call,
  ease,
  moveTo,
  parallel,
  scaleTo,
  tween,
  type Animation,
  type Label,
  type Node,
  type Sprite,
} from '@/engine';
import type { FunctionUnlockType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption } from '@/runtime/text';
import { onEvent } from '@/runtime/wiring';
import { UIManager } from '@/ui/UIManager';
import { UIPanelBase } from '@/ui/UIPanelBase';
import { FunctionUnlockCtrl } from './FunctionUnlockCtrl';
import { HomeText } from '@/player/home/HomeText';

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    [UIPanelType.FunctionUnlockPanel]: FunctionUnlockType;
  }
}

const SHOW_SECONDS = 3;
const FLIGHT = { seconds: 0.5, scale: 0.3 };
/** How long a landed icon waits for somebody to finish animating its button. */
const PATIENCE_SECONDS = 2;

/** Announces a new function. Its icon flies to the function's button, and from then on the function is open. */
export class FunctionUnlockPanel extends UIPanelBase<FunctionUnlockType> {
  override isPanelTranparent = true;
  Floor!: Node;
  title!: Label;
  icon!: Sprite;
  iconShow!: Animation;
  protected override readonly wiring = [onEvent(CustomEvents.AnimFunctionUnlockOver, () => this.close())];
  private announced: FunctionUnlockType | null = null;

  override onPanelCreate(id: FunctionUnlockType): void {
    this.announced = id;
    ModelMgr.UnlockModel.removeFunctionUnlock(id);
    super.onPanelCreate(id);
    // Set after the opening is announced: the guide reacts to this panel's close.
    this.setGuideValue(id);
  }

  protected override onShow(id: FunctionUnlockType): void {
    const row = ResTableMgr.row(ResTableNames.functionUnlockCfg, id);
    this.icon.frame = `FunctionUnlock/${ResTableMgr.GetResourceNameByID(row?.icon)}`;
    this.title.text = caption(HomeText.Unlocked, ModelMgr.UnlockModel.getFunctionName(id).Unlock);
    this.iconShow.play();
    this.scheduleOnce(() => this.onBtnEventClosed(), SHOW_SECONDS);
  }

  onBtnEventClosed(): void {
    const icon = this.icon.node;
    const home = UIManager.getPanelNodeInList(UIPanelType.MainUI)?.getComponent(FunctionUnlockCtrl);
    const goal = this.node.toLocal(home?.placeOf(this.cachedParms) ?? icon.toWorld());
    this.unscheduleAll();
    this.iconShow.stop();
    this.Floor.active = false;
    tween(
      icon,
      parallel(moveTo(FLIGHT.seconds, goal, ease.sineInOut), scaleTo(FLIGHT.seconds, FLIGHT.scale, ease.sineInOut)),
      call(() => this.land()),
    );
  }

  override onPanelDestroy(remove?: () => void): void {
    this.openFunction();
    super.onPanelDestroy(remove);
  }

  /** A covered panel is swept away without a word. */
  protected override onDestroy(): void {
    this.openFunction();
  }

  private land(): void {
    this.icon.node.active = false;
    this.scheduleOnce(() => this.close(), PATIENCE_SECONDS);
    EventMgr.emit(CustomEvents.AnimFunctionUnlockPanelOver, this.cachedParms);
  }

  private openFunction(): void {
    const id = this.announced;
    this.announced = null;
    if (id !== null) ModelMgr.UnlockModel.updateFunctionUnlock(id);
  }
}
