import { delay, moveTo, shifted, type Motion, type Node } from '@/engine';
import { IEffect, type Course } from './IEffect';

/** Falls onto the target, or bursts on it where the row gives no height. */
export class BombEffect extends IEffect {
  protected override readonly figuresOf: 'target' | undefined = 'target';
  protected override readonly appliesAtBuild = true;

  protected onInit(node: Node, { target, aim, figure, size }: Course): Motion {
    const { effectFlyParam: height, flySpeed: speed } = this.look;
    node.setScale(-target.facing * size, size);
    node.position = shifted(aim, figure);
    node.y += height;
    return height > 0 ? moveTo(speed > 0 ? height / speed : this.clipDuration, aim) : delay(this.clipDuration);
  }
}
