import { clamp } from '../core/geometry';

/** Per second: how fast a fling dies away, and how fast the content springs back from beyond an end. */
const FRICTION = 3.2;
const BRAKE_BEYOND = 28;
const SPRING = 14;
/** Beyond an end the content follows the finger this much. */
const GIVE = 0.4;
const REST_SPEED = 12;

/** The physics of scrolling in one direction: 0 is the start of the content, `max` its end. */
export class ScrollAxis {
  offset = 0;
  max = 0;
  velocity = 0;

  /** Negative before the start, positive after the end. */
  get overshoot(): number {
    return this.offset - clamp(this.offset, 0, this.max);
  }

  get isAtRest(): boolean {
    return this.velocity === 0 && this.overshoot === 0;
  }

  jumpTo(offset: number): void {
    this.offset = clamp(offset, 0, this.max);
    this.velocity = 0;
  }

  drag(way: number, elastic: boolean): void {
    if (!elastic) return this.jumpTo(this.offset + way);
    const pulled = this.offset - this.overshoot + this.overshoot / GIVE + way;
    const inside = clamp(pulled, 0, this.max);
    this.offset = inside + (pulled - inside) * GIVE;
  }

  coast(dt: number, elastic: boolean): void {
    const friction = this.overshoot === 0 ? FRICTION : BRAKE_BEYOND;
    const kept = Math.exp(-friction * dt);
    this.offset += (this.velocity * (1 - kept)) / friction;
    this.velocity = Math.abs(this.velocity * kept) < REST_SPEED ? 0 : this.velocity * kept;
    if (this.overshoot === 0) return;
    if (!elastic || (this.velocity === 0 && Math.abs(this.overshoot) < 0.5)) this.jumpTo(this.offset);
    else this.offset -= this.overshoot * (1 - Math.exp(-SPRING * dt));
  }
}
