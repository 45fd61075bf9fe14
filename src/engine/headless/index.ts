import './navigator';
import { AssetKind } from '../assets/AssetKind';
import { audio } from '../audio';
import { director } from '../core/director';
import { centreOf, lerp, type Point } from '../core/geometry';
import { Node } from '../core/Node';
import { scheduler } from '../core/scheduler';
import { DESIGN_SIZE } from '../core/viewport';
import { installPlatform, type KeyValueStore } from '../platform';
import { touches } from '../touch/touches';
import { HeadlessPlatform } from './HeadlessPlatform';

export type { HeadlessPlatform };

export const FRAME = 1 / 60;
/** What a calm player takes to look at the screen before each touch. */
const LOOK_MS = 1000;

/** Starts the engine in Node, with an empty tree and empty caches. Pass a storage to go on as the same device. */
export function startHeadless(storage?: KeyValueStore): HeadlessPlatform {
  const platform = new HeadlessPlatform(storage);
  installPlatform(platform);
  director.reset();
  director.visibleSize = DESIGN_SIZE;
  director.safeArea = { left: 0, right: 0, top: 0, bottom: 0 };
  audio.stopAll();
  AssetKind.releaseEverything();
  return platform;
}

/** Runs the frames of a span of time, without waiting for it; at least one. */
export function runFrames(seconds = FRAME): void {
  for (let frames = Math.max(1, Math.round(seconds / FRAME)); frames > 0; frames--) {
    HeadlessPlatform.clock += FRAME * 1000;
    director.tick(FRAME);
  }
}

/** Lets the time pass that a calm player takes, but no frame. */
export function lookAround(): void {
  scheduler.finishDrawing();
  HeadlessPlatform.clock += LOOK_MS;
}

const placeOf = (target: Node | Point): Point => (target instanceof Node ? centreOf(target.worldBox) : target);

const FINGER = 1;
let at: Point = { x: 0, y: 0 };

/** A simulated finger. A node stands for its middle; the touch goes to whatever lies on top there. */
export const finger = {
  down(target: Node | Point): void {
    lookAround();
    touches.start(FINGER, (at = placeOf(target)));
  },
  /** Moves in steps, with a frame after each. */
  moveTo(target: Node | Point, steps = 8): void {
    const [from, to] = [at, placeOf(target)];
    for (let step = 1; step <= steps; step++) {
      touches.move(FINGER, (at = { x: lerp(from.x, to.x, step / steps), y: lerp(from.y, to.y, step / steps) }));
      runFrames();
    }
  },
  moveBy({ x, y }: Point, steps?: number): void {
    finger.moveTo({ x: at.x + x, y: at.y + y }, steps);
  },
  up: (): void => touches.end(FINGER, at),
  cancel: (): void => touches.cancel(FINGER),
  tap(target: Node | Point): void {
    finger.down(target);
    finger.up();
  },
  /** At the same place, unless another is given, and without a look: how the second half of a double tap begins. */
  touchAgain: (target: Node | Point = at): void => touches.start(FINGER, (at = placeOf(target))),
  tapAgain(target?: Node | Point): void {
    finger.touchAgain(target);
    finger.up();
  },
  drag(from: Node | Point, to: Node | Point): void {
    finger.down(from);
    finger.moveTo(to);
    finger.up();
  },
};
