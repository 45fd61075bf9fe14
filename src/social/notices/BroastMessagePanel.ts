import { call, moveBy, stopTweens, tween, type RichText } from '@/engine';
import { ModelMgr } from '@/runtime/ModelMgr';
import { Overlay } from '@/ui/tips/Overlay';
import { UIManager } from '@/ui/UIManager';

export const BANNER_WIDTH = 650;
/** Beneath the head of a screen; over a hover panel, whose title stands there, near the edge. */
const TOP = { usual: 66, overPopup: 6 };
const UNITS_PER_SECOND = 150;

/** The banner over every screen, across which the news scrolls, one piece after the other. */
export class BroastMessagePanel extends Overlay {
  text!: RichText;

  show(): void {
    if (this.node.active) return;
    this.node.active = true;
    this.showLabel();
  }

  /** The piece that was scrolling is lost. */
  override hide(): void {
    stopTweens(this.text.node);
    super.hide();
  }

  override lateUpdate(): void {
    const top = UIManager.uiPanelManager.hover.top ? TOP.overPopup : TOP.usual;
    if (top !== this.node.insets?.top) this.node.insets = { top };
  }

  private showLabel(): void {
    const news = ModelMgr.BroastMessageModel.popMessageData();
    if (news === undefined) return this.hide();
    const { node } = this.text;
    this.text.text = news;
    node.x = BANNER_WIDTH / 2;
    const way = node.width + BANNER_WIDTH;
    tween(
      node,
      moveBy(way / UNITS_PER_SECOND, { x: -way, y: 0 }),
      call(() => this.showLabel()),
    );
  }
}
