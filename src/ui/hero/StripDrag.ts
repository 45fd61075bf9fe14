import { Component, Signal, touches, type Point, type Touch } from '@/engine';
import type { StripHero } from './HeroUtil';

/** A move within 60° of the horizontal is a sideways one. */
const STEEPEST = 1.732;

interface Grab {
  touch: Touch;
  rows: readonly StripHero[];
  position: number;
  isDrag: boolean;
}

/**
 * Follows a finger that went down on an entry. It sits above the scroll view, to have the first word on a slanted
 * move, and holds the touch itself, so that no redraw of the entries changes or loses whom the finger holds.
 */
export class StripDrag extends Component {
  readonly onStart = new Signal<[horizontal: boolean, rows: readonly StripHero[], position: number]>();
  readonly onMove = new Signal<[location: Point]>();
  /** Every end of a drag. There is no location when the touch was cancelled or went to the scroll view. */
  readonly onEnd = new Signal<[location: Point | null, heroId: number]>();
  private grab: Grab | null = null;

  protected override onAttach(): void {
    this.node.on('capture:touchmove', (touch) => this.move(touch));
    this.node.on('capture:touchend', (touch) => this.end(touch, touch.location));
    this.node.on('capture:touchcancel', (touch) => this.end(touch, null));
  }

  begin(touch: Touch, rows: readonly StripHero[], position: number): void {
    this.grab ??= { touch, rows, position, isDrag: false };
  }

  protected override onDisable(): void {
    if (this.grab) this.end(this.grab.touch, null);
  }

  private move(touch: Touch): void {
    const { grab } = this;
    if (grab?.touch !== touch) return;
    if (!grab.isDrag) {
      if (touch.isStill) return;
      const { x, y } = touch.offset;
      const horizontal = STEEPEST * Math.abs(x) > Math.abs(y);
      grab.isDrag = true;
      if (horizontal) touches.takeOver(this.node);
      this.onStart.emit(horizontal, grab.rows, grab.position);
    }
    this.onMove.emit(touch.location);
  }

  private end(touch: Touch, location: Point | null): void {
    const { grab } = this;
    if (grab?.touch !== touch) return;
    this.grab = null;
    if (grab.isDrag) this.onEnd.emit(location, grab.rows[grab.position]?.heroId ?? 0);
  }
}
