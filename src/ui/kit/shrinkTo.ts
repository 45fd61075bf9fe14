import { Component, component } from '@/engine';

class Shrink extends Component {
  widest = Infinity;

  protected override onAttach(): void {
    const { node } = this;
    node.on('resize', () => (node.scale = Math.min(1, this.widest / node.width)));
  }
}

/** For a line of rich text in a layout, such as a player's name: one that is wider is drawn smaller. */
export const shrinkTo = (widest: number) => component(Shrink, { widest });
