import { Component } from '../core/Component';
import { director } from '../core/director';
import { centreOf, lerp, type Point } from '../core/geometry';
import { hiddenBelow } from '../core/insets';
import { Node } from '../core/Node';
import { Signal } from '../core/Signal';
import { call, progress } from '../motion/motions';
import { tween } from '../motion/Tweens';
import type { Touch } from '../touch/Touch';
import { touches } from '../touch/touches';
import { Mask } from './Mask';
import { ScrollAxis } from './ScrollAxis';

/** A touch on content that moves faster than this stops it and taps nothing. */
const CATCH_SPEED = 240;
/** Seconds over which the finger's speed is averaged. */
const SPEED_MEMORY = 0.05;

/**
 * Shows a part of its first child, the content, and moves it with the finger. Offsets count from the content's
 * upper left corner, to the right and downwards. `enabled = false` switches scrolling off, also in mid-gesture.
 */
export class ScrollView extends Component {
  direction: 'vertical' | 'horizontal' | 'both' = 'vertical';
  /** Whether the content can be pulled beyond its ends, and springs back. */
  elastic = true;
  content!: Node;
  /** The offset changed, for whatever reason. */
  readonly onScrolling = new Signal();
  /** Content that the player moved has come to rest. */
  readonly onScrollEnded = new Signal();
  /** The content went beyond an end and starts to spring back. */
  readonly onBounce = new Signal<[edge: 'start' | 'end']>();
  private readonly axes = { x: new ScrollAxis(), y: new ScrollAxis() };
  /** Holds the content still, or drags it. */
  private touch: Touch | null = null;
  private state: 'resting' | 'dragging' | 'coasting' = 'resting';
  private draggedThisFrame: Point = { x: 0, y: 0 };
  private bounced = false;
  private stopGlide: (() => void) | null = null;

  get offset(): Point {
    return { x: this.axes.x.offset, y: this.axes.y.offset };
  }

  get maxOffset(): Point {
    return { x: this.axes.x.max, y: this.axes.y.max };
  }

  /** Dragged, or still moving after a drag. */
  get isScrolling(): boolean {
    return this.state !== 'resting';
  }

  /** Jumps, as far as the content goes. An axis that is left out keeps its offset. */
  scrollTo({ x = this.offset.x, y = this.offset.y }: Partial<Point>): void {
    this.stopGlide?.();
    this.jumpTo({ x, y });
  }

  /** Moves to an offset, as far as the content goes. A glide that something else ends never arrives. */
  glideTo(to: Point, seconds: number, onArrived?: () => void): void {
    const from = this.offset;
    this.stopGlide?.();
    this.stopGlide = tween(
      this.node,
      progress(seconds, (share) => this.jumpTo({ x: lerp(from.x, to.x, share), y: lerp(from.y, to.y, share) })),
      call(() => onArrived?.()),
    );
  }

  /** Moves up or down until a node of the content stands in the middle, as far as the content goes. */
  glideToMiddle(node: Node, seconds = 0.1): void {
    const { x, y } = this.offset;
    const way = centreOf(this.node.localBox).y - this.node.toLocal(centreOf(node.worldBox)).y;
    this.glideTo({ x, y: y + way }, seconds);
  }

  protected override onAttach(): void {
    const { node } = this;
    this.content = node.children[0] ?? node.addChild(new Node('Content'));
    // The graphics card then moves the content as one, and a recycled row leaves the rest of the screen as it is.
    this.content.view.enableRenderGroup();
    node.addComponent(Mask);
    node.on('resize', () => this.measure());
    this.content.on('resize', () => this.measure());
    this.keep('enabled', () => node.on('capture:touchstart', (touch) => this.grab(touch)));
    this.keep('enabled', () => node.on('capture:touchmove', (touch) => this.drag(touch)));
    this.keep('enabled', () => node.on('capture:touchend', (touch) => this.letGo(touch)));
    this.keep('enabled', () => node.on('capture:touchcancel', (touch) => this.letGo(touch)));
    this.keep('enabled', () => node.on('wheel', (delta) => this.wheel(delta)));
    // The gaps between the children scroll too.
    node.on('touchstart', () => {});
  }

  protected override onConfigured(): void {
    this.measure();
  }

  protected override onDisable(): void {
    this.touch = null;
    this.state = 'resting';
    if (this.isValid) this.scrollTo({});
  }

  protected override onDestroy(): void {
    this.content.view.disableRenderGroup();
  }

  override update(): void {
    const dt = director.realDelta;
    if (this.touch && dt > 0) this.trackSpeed(dt);
    else if (this.state === 'coasting' && !this.touch) this.coast(dt);
  }

  private get freeAxes(): (keyof Point)[] {
    return this.direction === 'both' ? ['x', 'y'] : [this.direction === 'vertical' ? 'y' : 'x'];
  }

  private jumpTo({ x, y }: Point): void {
    this.axes.x.jumpTo(x);
    this.axes.y.jumpTo(y);
    this.moveContent();
  }

  private measure(): void {
    const box = this.content.uprightBox;
    // The last row of a list comes out from beneath a home bar. A map ends where it ends.
    const hidden = this.direction === 'vertical' ? hiddenBelow(this.node) : 0;
    const spare = { x: box.width - this.node.width, y: box.height - this.node.height + hidden };
    for (const axis of this.freeAxes) this.axes[axis].max = Math.max(0, spare[axis]);
    if (this.isScrolling) this.moveContent();
    else this.scrollTo({});
  }

  private moveContent(): void {
    const [frame, box] = [this.node.localBox, this.content.uprightBox];
    const dx = frame.x - this.axes.x.offset - box.x;
    const dy = frame.y + frame.height + this.axes.y.offset - box.height - box.y;
    if (Math.abs(dx) + Math.abs(dy) < 1e-6) return;
    this.content.setPosition(this.content.x + dx, this.content.y + dy);
    this.onScrolling.emit();
  }

  private grab(touch: Touch): void {
    // A second finger neither takes a drag away from the first nor taps what moves beneath it.
    if (this.state === 'dragging') return touch.stop();
    this.touch = touch;
    // Two thumbs don't come down at once: the speed fades under the first, so that the second taps nothing either.
    if (Math.hypot(this.axes.x.velocity, this.axes.y.velocity) > CATCH_SPEED) touch.stop();
  }

  private drag(touch: Touch): void {
    if (this.state !== 'dragging') {
      if (!this.isMeant(touch.offset)) return;
      this.state = 'dragging';
      this.bounced = false;
      this.touch = touch;
      this.halt();
      touches.takeOver(this.node);
    }
    if (touch !== this.touch) return;
    const { location, delta } = touch;
    const [to, from] = [
      this.node.toLocal(location),
      this.node.toLocal({ x: location.x - delta.x, y: location.y - delta.y }),
    ];
    const way = { x: from.x - to.x, y: to.y - from.y };
    for (const axis of this.freeAxes) {
      this.axes[axis].drag(way[axis], this.elastic);
      this.draggedThisFrame[axis] += way[axis];
    }
    this.moveContent();
  }

  /** A drag across the view's direction is left to the children. */
  private isMeant({ x, y }: Point): boolean {
    const way = { x: Math.abs(x), y: Math.abs(y) };
    return this.freeAxes.some((axis) => way[axis] > director.tapTolerance && way[axis] === Math.max(way.x, way.y));
  }

  private letGo(touch: Touch): void {
    if (touch !== this.touch) return;
    // Another that has dragged along leads on.
    this.touch = touches.on(this.node).find(({ offset }) => this.isMeant(offset)) ?? null;
    if (this.touch) return;
    this.draggedThisFrame = { x: 0, y: 0 };
    if (this.state === 'dragging') this.state = 'coasting';
    else this.halt();
  }

  private halt(): void {
    this.axes.x.velocity = this.axes.y.velocity = 0;
  }

  private wheel({ x, y }: Point): void {
    const way = this.direction === 'horizontal' ? { x: x + y, y: 0 } : { x, y };
    this.scrollTo({ x: this.offset.x + way.x, y: this.offset.y + way.y });
    this.state = 'coasting';
  }

  private trackSpeed(dt: number): void {
    for (const axis of this.freeAxes) {
      const physics = this.axes[axis];
      physics.velocity = lerp(this.draggedThisFrame[axis] / dt, physics.velocity, Math.exp(-dt / SPEED_MEMORY));
      this.draggedThisFrame[axis] = 0;
    }
  }

  private coast(dt: number): void {
    const { x, y } = this.axes;
    const overshoot = x.overshoot || y.overshoot;
    x.coast(dt, this.elastic);
    y.coast(dt, this.elastic);
    this.moveContent();
    if (overshoot !== 0 && !this.bounced) {
      this.bounced = true;
      this.onBounce.emit(overshoot < 0 ? 'start' : 'end');
    }
    if (!x.isAtRest || !y.isAtRest) return;
    this.state = 'resting';
    this.onScrollEnded.emit();
  }
}
