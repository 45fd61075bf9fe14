import { director } from '../core/director';
import { contains, type Point } from '../core/geometry';
import type { Node } from '../core/Node';
import { isHit, Touch } from './Touch';

const isTouchable = (node: Node) => node.hears('touchstart') || node.hears('touchmove') || node.hears('touchend');

function collectTargets(node: Node, inParent: Point, targets: Node[]): Node[] {
  if (!node.active || !node.visible) return targets;
  const local = node.parentToLocal(inParent);
  if (node.clipsTouches && !contains(node.localBox, local)) return targets;
  for (const child of node.children.toReversed()) collectTargets(child, local, targets);
  if (isTouchable(node) && isHit(node, local)) targets.push(node);
  return targets;
}

/** Where the platform hands in its fingers and its mouse. Places are in world space. */
class Touches {
  private readonly down = new Map<number, Touch>();

  constructor() {
    // The screen has moved under the fingers: where they lift says nothing of what the player meant.
    director.root.on('resize', () => this.down.forEach((_, id) => this.cancel(id)));
  }

  /** The listening nodes at a place, topmost first. */
  targetsAt(location: Point, within = director.root): Node[] {
    return collectTargets(within, within.parent?.toLocal(location) ?? location, []);
  }

  start(id: number, location: Point): void {
    this.cancel(id);
    const touch = new Touch(location);
    this.down.set(id, touch);
    touch.begin(this.targetsAt(location));
  }

  move(id: number, location: Point): void {
    this.down.get(id)?.advance('touchmove', location);
  }

  end(id: number, location: Point): void {
    this.release(id)?.advance('touchend', location);
  }

  cancel(id: number): void {
    this.release(id)?.cancelFor(() => true, 'system');
  }

  wheel(location: Point, delta: Point): void {
    const target = this.targetsAt(location).find((node) => node.swallowTouches);
    target?.lineage.find((node) => node.hears('wheel'))?.emit('wheel', delta);
  }

  private release(id: number): Touch | undefined {
    const touch = this.down.get(id);
    this.down.delete(id);
    return touch;
  }
}

export const touches = new Touches();
