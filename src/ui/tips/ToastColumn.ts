import { Component, ease, moveTo, stopTweens, tween, type Markup } from '@/engine';
import { ItemPool } from '@/ui/list/ItemPool';
import { toastPrefab, type CommonSystemTips } from './CommonSystemTips';
import { HoldsNews } from './HoldsNews';

const MOST_TOASTS = 50;
const GAP = 10;
const RISE_SECONDS = 0.5;
/** Beneath the banner of news, or in its place while that rests. */
const TOP = { usual: 216, withoutBanner: 166 };

/** A new toast appears at the foot of the column, and the older ones move up. */
export class ToastColumn extends Component {
  private readonly pool = new ItemPool<CommonSystemTips>();

  /** A text that is still shown is shown anew, not twice. With all toasts on screen it is dropped. */
  add(text: Markup): void {
    this.remove(text);
    this.node.insets = { top: HoldsNews.isAnyShown ? TOP.withoutBanner : TOP.usual };
    const shown = this.pool.GetOutsideList();
    const toast = this.pool.Pop();
    if (!toast) return;
    toast.show(text, () => this.pool.RecoverySingle(toast));
    let [y, below] = [0, toast];
    for (const older of shown.toReversed()) {
      y += (below.Body.height + older.Body.height) / 2 + GAP;
      below = older;
      stopTweens(older.node);
      tween(older.node, moveTo(RISE_SECONDS, { x: 0, y }, ease.cubicOut));
    }
  }

  remove(text: Markup): void {
    const toast = this.pool.GetOutsideList().find(({ RTContent }) => RTContent.text === text);
    if (toast) this.pool.RecoverySingle(toast);
  }

  clear(): void {
    for (const toast of this.pool.GetOutsideList()) this.pool.RecoverySingle(toast);
  }

  protected override onLoad(): void {
    this.pool.init({ Size: MOST_TOASTS, ItemPrefab: toastPrefab, ItemParent: this.node });
  }
}
