import { Component, director } from '@/engine';

/** Keeps its node as wide as the visible area, whatever the node's parent. */
export class NodeWidthSetter extends Component {
  protected override onAttach(): void {
    this.keep('enabled', () => director.root.on('resize', () => this.follow()));
  }

  protected override onEnable(): void {
    this.follow();
  }

  private follow(): void {
    this.node.width = director.visibleSize.width;
  }
}
