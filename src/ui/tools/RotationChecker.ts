import { Component, directionOf, distance, type Point } from '@/engine';

/** Turns its node the way it moves. A node at rest keeps its angle. */
export class RotationChecker extends Component {
  private last: Point | null = null;

  protected override onDisable(): void {
    this.last = null;
  }

  override lateUpdate(): void {
    const { position } = this.node;
    if (this.last && distance(this.last, position) > 0) this.node.angle = directionOf(this.last, position);
    this.last = position;
  }
}
