import { Component, ScrollView } from '@/engine';
import { Sign } from './Sign';
import { Shade } from './surfaces';

/** Less than this beneath the edge is no more than a margin. */
const MARGIN = 24;

/** Lies over the lower end of a vertical scroll view on the same node for as long as the content goes on there. */
export class ScrollHint extends Component {
  private readonly hint = (
    <Shade side="bottom" left={0} right={0} bottom={0} height={88} zIndex={1}>
      <Sign sign="down" size={36} bottom={4} />
    </Shade>
  );

  protected override onLoad(): void {
    const view = this.node.requireComponent(ScrollView);
    const draw = () => (this.hint.active = view.maxOffset.y - view.offset.y > MARGIN);
    this.node.addChild(this.hint);
    view.onScrolling.add(draw);
    view.content.on('resize', draw);
    this.node.on('resize', draw);
    draw();
  }
}
