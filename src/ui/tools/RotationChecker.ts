import { Component, type Point } from '@/engine';

/** Turns its node to face the way it moves. */
export class RotationChecker extends Component {
  private before: Point = { x: 0, y: 0 };

  protected override onEnable(): void {
    this.before = this.node.position;
  }

  // Measured from one late update to the next, so it doesn't matter whether tweens run before or after this.
  override lateUpdate(): void {
    const { x, y } = this.node;
    this.node.angle = (Math.atan2(y - this.before.y, x - this.before.x) * 180) / Math.PI;
    this.before = { x, y };
  }
}
