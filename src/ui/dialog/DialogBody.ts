import { clamp, Component, ScrollView, type Node } from '@/engine';
import { grid } from '@/ui/kit';

export const DIALOG_WIDTH = 640;
export const DIALOG_TEXT_WIDTH = DIALOG_WIDTH - 2 * grid.padding;

const HEAD = 96;
const KEY_ROOM = grid.keyHeight + grid.margin;
const HEIGHT = { least: 360, most: 620 };

/** The dialog's scroll view. The box around it grows with the text; a short text sits in the middle. */
export class DialogBody extends Component {
  /** The one child of the scroll view's content. */
  text!: Node;
  private foot: number = grid.margin;

  showFromTop({ overKeys }: { overKeys: boolean }): void {
    this.foot = grid.margin + (overKeys ? 0 : KEY_ROOM);
    this.fit();
    this.node.requireComponent(ScrollView).scrollTo({ y: 0 });
  }

  protected override onLoad(): void {
    // A font that arrives late changes the text's height.
    this.text.on('resize', () => this.fit());
  }

  private fit(): void {
    const { node, text, foot } = this;
    if (node.parent) node.parent.height = clamp(HEAD + text.height + foot, HEIGHT.least, HEIGHT.most);
    node.insets = { left: grid.gap, right: grid.gap, top: HEAD, bottom: foot };
    const view = node.requireComponent(ScrollView);
    view.content.setSize(node.width, Math.max(node.height, text.height));
    view.enabled = text.height > node.height;
  }
}
