import { CAMP_MIDDLE } from '@/battle/single/field';
import type { Motion, Node } from '@/engine';
import { BombEffect } from './BombEffect';
import type { Course } from './IEffect';

/** Falls onto the middle of the target's camp. */
export class CampBombEffect extends BombEffect {
  protected override readonly figuresOf = undefined;

  protected override onInit(node: Node, course: Course): Motion {
    return super.onInit(node, { ...course, aim: { x: CAMP_MIDDLE.x * course.target.facing, y: CAMP_MIDDLE.y } });
  }
}
