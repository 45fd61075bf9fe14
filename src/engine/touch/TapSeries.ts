import { director } from '../core/director';
import type { Point } from '../core/geometry';
import type { Node } from '../core/Node';
import { steadyTime } from '../platform';
import { isAlike, sightOf, type Sight } from './sight';

/** Nobody looks at something new, decides and taps in less. A double tap takes no longer. */
export const QUICK_MS = 350;
/** A finger that taps twice comes down at most this far from where it was. */
const SAME_PLACE = 64;
/** Whoever taps later than this has seen what is there. */
const WATCH_MS = 3000;

/**
 * Quick taps at one place. The first counts, and each further one only while what the first has met still lies there
 * and says the same: what has just come under the finger is not meant.
 */
export class TapSeries {
  private place: Point = { x: -Infinity, y: -Infinity };
  private first: Sight = [];
  private lastTap = -Infinity;
  private lastChange = -Infinity;
  private lying: Sight = [];

  /** `lookAt` gives the nodes that a finger at a place would meet. */
  constructor(private readonly lookAt: (place: Point) => Node[]) {}

  /** Whether a tap at this moment can be meant for the nodes that it meets. If it can, it may begin a new series. */
  accepts(place: Point, nodes: readonly Node[], time: number): boolean {
    const sight = sightOf(nodes);
    const isNear = Math.hypot(place.x - this.place.x, place.y - this.place.y) < SAME_PLACE;
    const isQuick = isNear && time - Math.max(this.lastTap, this.lastChange) < QUICK_MS;
    if (isQuick) return isAlike(sight, this.first, true);
    this.first = sight;
    return true;
  }

  add(place: Point, time: number): void {
    this.place = place;
    this.lastTap = time;
    this.lying = sightOf(this.lookAt(place));
    this.watch(time);
  }

  /** An answer may take its time: what it brings under the finger has to be seen too. */
  private watch(tap: number): void {
    const now = steadyTime();
    if (tap !== this.lastTap || now - tap > WATCH_MS) return;
    const sight = sightOf(this.lookAt(this.place));
    if (!isAlike(sight, this.lying, false)) this.lastChange = now;
    this.lying = sight;
    director.afterNextDraw(() => this.watch(tap));
  }
}
