import { Graphics } from 'pixi.js';
import { Component } from '../core/Component';

/** Shows the children, and lets them be touched, inside the node's box only. */
export class Mask extends Component {
  private readonly shape = new Graphics().rect(0, 0, 1, 1).fill(0xffffff);

  protected override onAttach(): void {
    this.node.addDrawing(this.shape);
    this.node.view.mask = this.shape;
    this.node.clipsTouches = true;
    this.node.on('resize', () => this.place());
    this.place();
  }

  protected override onDestroy(): void {
    this.shape.context.destroy();
  }

  private place(): void {
    const { x, y, width, height } = this.node.localBox;
    this.shape.position.set(x, -y - height);
    this.shape.scale.set(width, height);
  }
}
