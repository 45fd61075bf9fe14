import { moveBy, rotate, type Motion, type Node } from '@/engine';
import { IEffect, type Course } from './IEffect';

const SECONDS = 0.25;
const DEFAULT = { speed: 1000, angle: 65 };

/** A spray that leaves the source at an angle, wherever the target stands. */
export class WaterEffect extends IEffect {
  protected override readonly appliesAtBuild = true;

  protected onInit(node: Node, { source: { facing }, start }: Course): Motion {
    const { flySpeed, effectFlyParam } = this.look;
    const angle = effectFlyParam > 0 ? effectFlyParam : DEFAULT.angle;
    const way = rotate({ x: SECONDS * (flySpeed > 0 ? flySpeed : DEFAULT.speed), y: 0 }, angle);
    node.position = start;
    node.scaleX = facing;
    node.angle = angle * facing;
    return moveBy(SECONDS, { x: way.x * facing, y: way.y });
  }
}
