import { clamp, delay, moveTo, shifted, type Motion, type Node } from '@/engine';
import { IEffect, type Course } from './IEffect';

/** The blast shows what share of its target the blow takes. */
const sizeBy = (loss: number) => clamp(0.75 + 1.5 * loss, 0.75, 1.4);

/** Falls onto the target, or bursts on it where the row gives no height. */
export class BombEffect extends IEffect {
  protected override readonly figuresOf: 'target' | undefined = 'target';
  protected override readonly appliesAtBuild = true;

  protected onInit(node: Node, { target, aim, figure, size }: Course): Motion {
    const { effectFlyParam: height, flySpeed: speed } = this.look;
    const weight = size * sizeBy(target.lossBy(this.record));
    node.setScale(-target.facing * weight, weight);
    node.position = shifted(aim, figure);
    node.y += height;
    return height > 0 ? moveTo(speed > 0 ? height / speed : this.clipDuration, aim) : delay(this.clipDuration);
  }
}
