import { Component, ease, moveTo, stopTweens, tween, type Markup } from '@/engine';
import { toastPrefab, type CommonSystemTips } from './CommonSystemTips';

const MOST_TOASTS = 50;
const GAP = 10;
const RISE_SECONDS = 0.5;

/** A new toast appears at the foot of the column, and the older ones move up. */
export class ToastColumn extends Component {
  private readonly free: CommonSystemTips[] = [];
  /** Newest first. */
  private shown: CommonSystemTips[] = [];

  /** With all toasts on screen the text is dropped. */
  add(text: Markup): void {
    const toast = this.free.pop();
    if (!toast) return;
    toast.show(text, () => this.takeBack(toast));
    let [y, below] = [0, toast];
    for (const older of this.shown) {
      y += (below.Body.height + older.Body.height) / 2 + GAP;
      below = older;
      stopTweens(older.node);
      tween(older.node, moveTo(RISE_SECONDS, { x: 0, y }, ease.cubicOut));
    }
    this.shown.unshift(toast);
  }

  protected override onLoad(): void {
    this.free.push(...Array.from({ length: MOST_TOASTS }, () => toastPrefab.instantiate()));
    for (const toast of this.free) this.node.addChild(toast.node);
  }

  private takeBack(toast: CommonSystemTips): void {
    toast.node.active = false;
    this.shown = this.shown.filter((other) => other !== toast);
    this.free.push(toast);
  }
}
