import { director } from '../core/director';
import { contains, type Point, type Rect } from '../core/geometry';
import type { Node, TouchPhase } from '../core/Node';
import type { Sight } from './sight';

/** `taken`: another node, such as a scroll view, took the drag over. `system`: a call, a dialog, a hidden node. */
type CancelReason = 'taken' | 'system';

export const isTouchable = (node: Node): boolean =>
  node.hears('touchstart') || node.hears('touchmove') || node.hears('touchend');

/** Where a finger meets a node, in the node's own space. */
export function touchBox(node: Node): Rect {
  const { x, y, width, height } = node.localBox;
  const [padX, padY] = [Math.max(0, node.minTouchSize - width) / 2, Math.max(0, node.minTouchSize - height) / 2];
  return { x: x - padX, y: y - padY, width: width + 2 * padX, height: height + 2 * padY };
}

export const isHit = (node: Node, local: Point): boolean => contains(touchBox(node), local);

/** One finger, from its start to its end. Places are in world space. */
export class Touch {
  location: Point;
  /** The way since the last move. */
  delta: Point = { x: 0, y: 0 };
  cancelReason: CancelReason | null = null;
  /** Ancestors that listen in the capture phase, outermost first. */
  private watchers: Node[] = [];
  /** @internal The nodes on which the touch began, topmost first. */
  holders: Node[] = [];
  /** @internal Of a quick tap: what lay there as its series began. */
  seen: Sight | null = null;
  private stopped = false;
  private wandered = false;

  constructor(readonly startLocation: Point) {
    this.location = startLocation;
  }

  /** The way since the start. */
  get offset(): Point {
    return { x: this.location.x - this.startLocation.x, y: this.location.y - this.startLocation.y };
  }

  /** Whether the finger has stayed where it came down. */
  get isStill(): boolean {
    return !this.wandered;
  }

  /** Whether a tap can be meant for a node. A quick one never is for what has come since its series began. */
  canMean(node: Node): boolean {
    return this.seen?.some((meaning) => meaning.node === node) ?? true;
  }

  /** Tells an end inside a node from an end outside it. */
  isInside(node: Node): boolean {
    return isHit(node, node.toLocal(this.location));
  }

  /** Keeps the present phase from everybody further on. Stopped at its start, the touch never reaches them. */
  stop(): void {
    this.stopped = true;
  }

  /** @internal Whether it began on the node or below it, and no other node has taken it over. */
  belongsTo(node: Node): boolean {
    return this.watchers.includes(node);
  }

  /** @internal Offers the start to the nodes under the finger, topmost first, until one keeps it. */
  begin(targets: readonly Node[]): void {
    for (const target of targets) {
      for (const ancestor of target.lineage.reverse()) {
        if (this.watchers.includes(ancestor)) continue;
        this.watchers.push(ancestor);
        ancestor.emit('capture:touchstart', this);
        if (this.stopped) return;
      }
      this.holders.push(target);
      target.emit('touchstart', this);
      if (this.stopped || target.swallowTouches) return;
    }
  }

  /** @internal */
  advance(phase: Exclude<TouchPhase, 'touchstart' | 'touchcancel'>, location: Point): void {
    this.delta = { x: location.x - this.location.x, y: location.y - this.location.y };
    this.location = location;
    this.stopped = false;
    this.wandered ||= Math.hypot(this.offset.x, this.offset.y) > director.tapTolerance;
    this.cancelFor((node) => !node.activeInHierarchy, 'system');
    for (const node of this.watchers) {
      if (!this.stopped && this.watchers.includes(node)) node.emit(`capture:${phase}`, this);
    }
    for (const node of this.holders) {
      if (!this.stopped && this.holders.includes(node)) node.emit(phase, this);
    }
    // Whoever was kept from the end must still let go.
    if (phase === 'touchend' && this.stopped) this.cancelFor(() => true, 'taken');
  }

  /** @internal */
  cancelFor(loses: (node: Node) => boolean, reason: CancelReason): void {
    const [watchers, holders] = [this.watchers.filter(loses), this.holders.filter(loses)];
    if (watchers.length + holders.length === 0) return;
    this.watchers = this.watchers.filter((node) => !watchers.includes(node));
    this.holders = this.holders.filter((node) => !holders.includes(node));
    this.cancelReason = reason;
    for (const node of watchers) node.emit('capture:touchcancel', this);
    for (const node of holders) node.emit('touchcancel', this);
    this.cancelReason = null;
  }
}
