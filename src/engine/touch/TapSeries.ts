import { director } from '../core/director';
import { distance, type Point } from '../core/geometry';
import type { Node } from '../core/Node';
import { steadyTime } from '../platform';
import { hasLain, Outlook, sightOf, type Sight } from './sight';

/** Nobody looks at something new, decides and taps in less. A double tap takes no longer. */
export const QUICK_MS = 350;
/** Somebody who taps on to a beat takes no longer. */
const BEAT_MS = 1000;
/** A finger that taps twice comes down at most this far from where it was. */
const SAME_PLACE = 64;
/** Whoever taps later than this has seen what is there. */
const WATCH_MS = 3000;
/** How often the place of the last tap is looked at meanwhile. */
const LOOK_MS = 50;

/**
 * Quick taps around one place. Each counts for what lay at its very spot when the series began and still says the
 * same. What has come or changed since is not meant before it has been shown, and the finger has rested, for a glance.
 */
export class TapSeries {
  private place: Point = { x: -Infinity, y: -Infinity };
  private lastTap = -Infinity;
  private lastChange = -Infinity;
  private lastLook = -Infinity;
  private outlook: Outlook | null = null;
  private lying: Sight = [];

  /** `layersAt` gives the nodes that a finger at a place would meet. */
  constructor(private readonly layersAt: (place: Point) => Node[]) {}

  /** For a quick tap what lay there as its series began. Any other tap, for which this gives null, begins a new one. */
  seenAt(place: Point, time: number): Sight | null {
    const isNear = distance(place, this.place) < SAME_PLACE;
    // What has come since the last look has not been drawn yet. An old look says nothing of when it came.
    if (isNear && time - this.lastLook < QUICK_MS) this.look();
    const isQuick = time - Math.max(this.lastTap, this.lastChange) < QUICK_MS;
    if (isNear && (isQuick || this.isRash(place, time))) return this.outlook?.at(place) ?? null;
    this.outlook = new Outlook(director.root, time);
    return null;
  }

  /** He has had time to look: from now on a tap means what is there, however quickly he taps on. */
  beginAnew(lowest?: Node): void {
    // Whoever began with that in view has seen as well what lies beneath it.
    if (lowest && this.outlook && this.outlook.time >= lowest.shownAt) return;
    this.outlook = new Outlook(director.root, steadyTime(), lowest);
  }

  add(place: Point, time: number): void {
    // What has come while the finger was down has not lain there before.
    this.look();
    this.place = place;
    this.lastTap = time;
    this.lying = this.sight();
    this.watch(time);
  }

  private isRash(place: Point, time: number): boolean {
    return time - this.lastChange < BEAT_MS && this.layersAt(place).some(({ irrevocable }) => irrevocable);
  }

  /** An answer may take its time: what it brings under the finger has to be seen too. */
  private watch(tap: number): void {
    const now = steadyTime();
    if (tap !== this.lastTap || now - tap > WATCH_MS) return;
    if (now - this.lastLook >= LOOK_MS) this.look();
    director.afterNextDraw(() => this.watch(tap));
  }

  private look(): void {
    const now = steadyTime();
    const sight = this.sight();
    if (!hasLain(sight, this.lying)) this.lastChange = now;
    this.lying = sight;
    this.lastLook = now;
  }

  private sight(): Sight {
    return sightOf(this.layersAt(this.place));
  }
}
