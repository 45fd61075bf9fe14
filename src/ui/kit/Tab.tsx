import {
  element,
  NineSlice,
  prefab,
  Sprite,
  ToggleGroup,
  component,
  Layout,
  type Label,
  type Node,
  type Props,
} from '@/engine';
import { Choice } from './Choice';
import { grid, palette } from './palette';
import { RedPointView, type RedPoint } from './RedPoint';
import { Sign } from './Sign';
import { Row } from './surfaces';
import { Body, Name } from './texts';

export class Tab extends Choice {
  ground!: NineSlice;
  label!: Label;
  arrow!: Sprite;
  picture!: Sprite;
  picturePart!: Node;
  redPoint!: RedPoint;
  groundFrame = '';

  set text(text: string) {
    this.label.text = text;
  }

  /** Before the words: a frame of an atlas of signs. */
  set icon(frame: string) {
    this.picture.frame = frame;
    this.picturePart.active = frame !== '';
  }

  /** For a tab that sorts. */
  set direction(direction: 'down' | 'up' | null) {
    this.arrow.node.active = direction !== null;
    this.arrow.node.angle = direction === 'up' ? 180 : 0;
  }

  protected override onAttach(): void {
    super.onAttach();
    this.onLook.add((checked) => {
      this.ground.frame = checked ? `${this.groundFrame}-on` : this.groundFrame;
      this.label.color = checked ? palette.text : palette.soft;
      this.label.bold = checked;
    });
  }
}

const tabOf = (side: boolean) =>
  prefab(Tab, (tab) => {
    const Text = side ? Name : Body;
    tab.groundFrame = side ? 'Kit/side-tab' : 'Kit/top-tab';
    return (
      <NineSlice
        ref={(ground) => (tab.ground = ground)}
        streak="tab"
        width={side ? grid.sideTab : 132}
        height={side ? 72 : 56}
      >
        <Row gap={0} left={side ? 28 : undefined}>
          <node ref={(part) => (tab.picturePart = part)} width={40} height={44} active={false}>
            <Sprite ref={(picture) => (tab.picture = picture)} width={44} height={44} left={-8} />
          </node>
          <Text ref={(label) => (tab.label = label)} />
          <Sign ref={(arrow) => (tab.arrow = arrow)} sign="down" size={28} active={false} />
        </Row>
        <RedPointView ref={(point) => (tab.redPoint = point)} right={side ? -8 : 0} top={-8} />
      </NineSlice>
    );
  });

/** A section of a screen. */
export const SideTab = element(tabOf(true));
/** A view of one thing, or an order. */
export const TopTab = element(tabOf(false));

/** Lines up the `SideTab`s or `TopTab`s in it, of which one is chosen. Side tabs begin in the content's upper corner. */
export const Tabs = ({ side, ...props }: Props<ToggleGroup> & { side?: boolean }) =>
  side ? (
    <ToggleGroup left={0} top={0} with={component(Layout, { direction: 'column', gap: 4 })} {...props} />
  ) : (
    <ToggleGroup with={component(Layout, { gap: 2 })} {...props} />
  );
