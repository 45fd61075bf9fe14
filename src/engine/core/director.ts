import type { Rect, Size } from './geometry';
import { AT_ALL_EDGES } from './insets';
import { Node } from './Node';
import { scheduler } from './scheduler';
import { Signal } from './Signal';
import { DESIGN_SIZE, safeArea } from './viewport';

/** After a stall the game goes on from where it stood instead of leaping ahead. */
const LONGEST_FRAME = 0.25;

export const LEAST_TAP_TOLERANCE = 12;

/** Runs the frames and owns the root of the tree. */
class Director {
  /** As large as the visible area, its anchor in the middle of it. Scenes and what outlives them hang here. */
  readonly root = Node.createRoot();
  /** How far a finger may wander and still tap, in design units. */
  tapTolerance = LEAST_TAP_TOLERANCE;
  /** Drives updates, timers, tweens and clips. */
  timeScale = 1;
  /** While set, nothing updates; frames are still drawn. */
  paused = false;
  /** The present frame's length in seconds, whatever the time scale. */
  realDelta = 0;
  /** A key went down outside any edit box; the value is that of `KeyboardEvent.key`. */
  readonly keyPressed = new Signal<[key: string]>();
  /** The page was hidden (false) or is back in view (true). */
  readonly visibilityChanged = new Signal<[visible: boolean]>();
  private readonly drawn = new Signal();

  constructor() {
    this.visibleSize = DESIGN_SIZE;
  }

  get visibleSize(): Size {
    return { width: this.root.width, height: this.root.height };
  }

  set visibleSize({ width, height }: Size) {
    this.root.setPosition(width / 2, height / 2);
    this.root.setSize(width, height);
  }

  /** From each edge of the visible area, in design units. */
  set safeArea(area: typeof safeArea) {
    Object.assign(safeArea, area);
    this.root.holds = Object.values(area).some(Boolean) ? AT_ALL_EDGES : null;
    // A turned phone has its notch on the other side of a screen of the same size.
    for (const node of this.root.findAll(({ insets }) => insets !== null)) node.insets = { ...node.insets };
  }

  /** The part of the visible area that notch and home bar leave free. */
  get clearBox(): Rect {
    const { left, right, top, bottom } = safeArea;
    const { width, height } = this.visibleSize;
    return { x: left, y: bottom, width: width - left - right, height: height - top - bottom };
  }

  afterNextDraw(callback: () => void): void {
    this.drawn.once(callback);
  }

  /** One frame, `dt` real seconds after the last. A component's failure is thrown once the frame is drawn. */
  tick(dt: number, draw?: () => void): void {
    this.realDelta = dt;
    if (!this.paused) scheduler.update(Math.min(dt, LONGEST_FRAME) * this.timeScale);
    scheduler.finishFrame();
    draw?.();
    scheduler.finishDrawing();
    this.drawn.emit();
    scheduler.throwFailure();
  }

  /** Destroys the whole tree and returns to the state before the first frame. */
  reset(): void {
    this.root.destroyChildren();
    scheduler.finishFrame();
    this.drawn.clear();
    this.timeScale = 1;
    this.paused = false;
  }
}

export const director = new Director();
