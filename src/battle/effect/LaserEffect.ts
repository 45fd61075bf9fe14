import { delay, directionOf, distance, shifted, Sprite, type Motion, type Node } from '@/engine';
import { IEffect, type Course } from './IEffect';

/** A beam that reaches from the source to the target at once. */
export class LaserEffect extends IEffect {
  protected override readonly figuresOf = 'source';

  protected onInit(node: Node, { start, figure, aim, size }: Course): Motion {
    node.position = shifted(start, figure);
    node.angle = directionOf(node.position, aim);
    node.scaleY = size;
    return delay(this.stretch(node, distance(node.position, aim)));
  }

  /** Returns the seconds that the beam lasts. */
  protected stretch(node: Node, length: number): number {
    for (const sprite of node.getComponentsInChildren(Sprite)) sprite.node.width = length;
    return this.clipDuration;
  }
}
