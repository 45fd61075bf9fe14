import { call, moveBy, stopTweens, tween, type Insets, type Node, type RichText } from '@/engine';
import { ModelMgr } from '@/runtime/ModelMgr';
import { HoldsNews } from '@/ui/tips/HoldsNews';
import { Overlay } from '@/ui/tips/Overlay';
import { UIManager } from '@/ui/UIManager';

export const BANNER_WIDTH = 650;
/** Beneath the head of a screen; over a hover panel, whose title stands there, near the edge. */
const PLACES: Record<'usual' | 'overPopup', Insets> = { usual: { top: 66 }, overPopup: { top: 6 } };
const UNITS_PER_SECOND = 150;

/** The banner over every screen, across which the news scrolls, one piece after the other. */
export class BroastMessagePanel extends Overlay {
  /** It rests, text and all, while nothing may talk. */
  content!: Node;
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
    this.content.active = !HoldsNews.isAnyShown;
    const { hover, foremost } = UIManager.uiPanelManager;
    const place = foremost?.panel.bannerPlace ?? (hover.top ? PLACES.overPopup : PLACES.usual);
    if (place === this.node.insets) return;
    this.node.x = 0;
    this.node.insets = place;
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
