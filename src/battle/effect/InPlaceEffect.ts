import { delay, type Motion, type Node } from '@/engine';
import { IEffect, type Course } from './IEffect';

/** Plays on one unit: a buff added, removed, raised or renewed, an order, or energy. The unit tells them apart. */
export class InPlaceEffect extends IEffect {
  protected onInit(node: Node, { start }: Course): Motion {
    node.position = start;
    return delay(this.clipDuration);
  }
}
