import { EffectFlyTrack } from '@/battle/rules/effectKinds';
import { curveTo, directionOf, distance, ease, moveTo, shifted, type Motion, type Node } from '@/engine';
import { RotationChecker } from '@/ui/tools/RotationChecker';
import { IEffect, type Course } from './IEffect';

const ARC_FACTOR = 0.5;

/** A projectile on a straight or a curved track. */
export class BulletEffect extends IEffect {
  protected override readonly figuresOf = 'source';

  protected onInit(node: Node, { start, figure, aim, size }: Course): Motion {
    node.scale = size;
    const launch = (node.position = shifted(start, figure));
    const seconds = this.travelTime(distance(launch, aim));
    if (this.look.effectFlyParam === EffectFlyTrack.Line) {
      node.angle = directionOf(launch, aim);
      return moveTo(seconds, aim, ease.cubicIn);
    }
    const arc = ARC_FACTOR * Math.hypot(launch.x, launch.y);
    const crest = { x: (launch.x + aim.x) / 2, y: (launch.y + aim.y) / 2 + arc };
    node.angle = directionOf(launch, crest);
    if (!node.getComponent(RotationChecker)) node.addComponent(RotationChecker);
    return curveTo(seconds, launch, crest, aim, ease.cubicIn);
  }

  private travelTime(way: number): number {
    const { flySpeed: speed, addFlySpeed: acceleration } = this.look;
    if (acceleration > 0) return (Math.sqrt(speed ** 2 + 2 * acceleration * way) - speed) / acceleration;
    return speed > 0 ? way / speed : this.clipDuration;
  }
}
