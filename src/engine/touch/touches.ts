import { director } from '../core/director';
import { centreOf, contains, type Point } from '../core/geometry';
import type { Node } from '../core/Node';
import { steadyTime } from '../platform';
import { hasLain, sightOf } from './sight';
import { TapSeries } from './TapSeries';
import { isHit, isTouchable, Touch } from './Touch';

/** Whoever keeps a finger down longer means what lies under it. */
const LONGEST_TAP_MS = 400;
/** Whoever leaves the screen alone for so long has seen what his last touch has brought. */
const REST_MS = 1000;

function collectTargets(node: Node, inParent: Point, targets: Node[]): Node[] {
  if (!node.active || !node.visible) return targets;
  const local = node.parentToLocal(inParent);
  if (node.clipsTouches && !contains(node.localBox, local)) return targets;
  for (const child of node.children.toReversed()) collectTargets(child, local, targets);
  if (isTouchable(node) && isHit(node, local)) targets.push(node);
  return targets;
}

/** Whether one node is drawn over another that neither holds it nor is a part of it. */
export function liesOver(upper: Node, lower: Node): boolean {
  const [above, below] = [upper.lineage, lower.lineage];
  const fork = above.find((node) => below.includes(node));
  const childOn = (lineage: readonly Node[]) => fork?.children.findIndex((child) => lineage.includes(child)) ?? -1;
  return upper !== fork && lower !== fork && childOn(above) > childOn(below);
}

/** Where the platform hands in its fingers and its mouse. Places are in world space. */
class Touches {
  private readonly down = new Map<number, { touch: Touch; since: number; isMeant: boolean }>();
  private lastLift = -Infinity;
  private readonly taps = new TapSeries((place) => this.layersAt(place));

  constructor() {
    // The screen has moved under the fingers: where they lift says nothing of what the player meant.
    director.root.on('resize', () => this.down.forEach((_, id) => this.cancel(id)));
  }

  /** Whether no finger has been on the screen for a second. */
  get isResting(): boolean {
    return this.down.size === 0 && steadyTime() - this.lastLift >= REST_MS;
  }

  /** For what a player who taps on has seen by now: everything, or only down to a node. */
  beginSeries(lowest?: Node): void {
    this.taps.beginAnew(lowest);
  }

  /** The fingers on a node or below it, but for those that another node has taken over. */
  on(node: Node): Touch[] {
    return [...this.down.values()].map(({ touch }) => touch).filter((touch) => touch.belongsTo(node));
  }

  /** Makes every finger on a node the node's alone, since none taps what another drags. Everybody else gets a cancel. */
  takeOver(node: Node): void {
    for (const touch of this.on(node)) touch.cancelFor((other) => other !== node, 'taken');
  }

  /** The listening nodes at a place, topmost first. */
  targetsAt(location: Point, within = director.root): Node[] {
    return collectTargets(within, within.parent?.toLocal(location) ?? location, []);
  }

  /** What keeps a touch at this place from all that lies beneath. */
  keeperAt(location: Point, within = director.root): Node | undefined {
    return this.targetsAt(location, within).find((node) => node.swallowTouches);
  }

  /** Whether something that lies over a node keeps touches from its middle. */
  isCovered(node: Node, within = director.root): boolean {
    const keeper = this.keeperAt(centreOf(node.worldBox), within);
    return keeper !== undefined && liesOver(keeper, node);
  }

  start(id: number, location: Point, time = steadyTime()): void {
    this.cancel(id);
    const touch = new Touch(location);
    const finger = { touch, since: time, isMeant: true };
    this.down.set(id, finger);
    const wasShown = this.layersAt(location).every(({ shownAt }) => shownAt <= time);
    touch.seen = this.taps.seenAt(location, time);
    touch.begin(this.targetsAt(location));
    finger.isMeant = touch.seen ? hasLain(sightOf(touch.holders), touch.seen) : wasShown;
  }

  move(id: number, location: Point): void {
    this.down.get(id)?.touch.advance('touchmove', location);
  }

  end(id: number, location: Point, time = steadyTime()): void {
    const finger = this.down.get(id);
    if (!finger) return;
    const { touch, since, isMeant } = finger;
    this.lastLift = time;
    const isTap = touch.isStill && time - since < LONGEST_TAP_MS;
    if (isTap) this.taps.add(touch.startLocation, time);
    if (isTap && !isMeant) return this.cancel(id);
    this.down.delete(id);
    touch.advance('touchend', location);
  }

  cancel(id: number): void {
    const finger = this.down.get(id);
    this.down.delete(id);
    finger?.touch.cancelFor(() => true, 'system');
  }

  wheel(location: Point, delta: Point): void {
    this.keeperAt(location)
      ?.lineage.find((node) => node.hears('wheel'))
      ?.emit('wheel', delta);
  }

  /** Those that a touch at this place would reach. */
  private layersAt(location: Point): Node[] {
    const targets = this.targetsAt(location);
    return targets.slice(0, targets.findIndex((node) => node.swallowTouches) + 1 || undefined);
  }
}

export const touches = new Touches();
