import type { Node } from '@/engine';
import { JointComponent } from './JointComponent';
import { LaserEffect } from './LaserEffect';

/** A beam that is laid out of links instead of being stretched. */
export class JointEffect extends LaserEffect {
  protected override stretch(node: Node, length: number): number {
    return node.getComponent(JointComponent)?.refreshJoint(length) ?? this.clipDuration;
  }
}
