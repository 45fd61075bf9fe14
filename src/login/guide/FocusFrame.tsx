import { Component, element, NineSlice, prefab, Solid, type Node, type Props, type Rect } from '@/engine';
import type { Frozen } from '@/runtime/rules/records';
import { palette, Sign, sway } from '@/ui/kit';
import { ClickIncidentType } from './rules/guideEnums';
import type { GuideApertureRow } from './tables';

/** Farther than any screen reaches. */
const FAR = 4000;
const DARKNESS = 0.45;

const Shadow = (props: Props<Solid>) => <Solid color={palette.night} opacity={255 * DARKNESS} {...props} />;

/** The light around what a step points at, in a darkened screen, with the hand that points. */
export class FocusFrame extends Component {
  shade!: Node;
  OperationHand!: Node;

  show({ reversal, clickDirection, clickLocation: [x, y], clickIncident }: Frozen<GuideApertureRow>): void {
    this.node.scaleX = reversal === 1 ? -1 : 1;
    this.OperationHand.angle = clickDirection;
    this.OperationHand.setPosition(Number(x), Number(y));
    // Where every touch counts, nothing is dark.
    this.shade.active = clickIncident !== ClickIncidentType.Blank;
    this.node.active = true;
  }

  /** The box is in the space of the frame's parent. */
  surround({ x, y, width, height }: Rect): void {
    this.node.setSize(width, height);
    this.node.setPosition(x + width / 2, y + height / 2);
  }
}

export const FocusFrameView = element(
  prefab(FocusFrame, (frame) => (
    <node active={false}>
      <node ref={(shade) => (frame.shade = shade)} fill>
        <Shadow left={-FAR} width={FAR} top={-FAR} bottom={-FAR} />
        <Shadow right={-FAR} width={FAR} top={-FAR} bottom={-FAR} />
        <Shadow top={-FAR} height={FAR} left={0} right={0} />
        <Shadow bottom={-FAR} height={FAR} left={0} right={0} />
      </node>
      <NineSlice name="Light" frame="Kit/cell-on" fill with={sway('opacity', 1.2, 255, 120)} />
      <node ref={(hand) => (frame.OperationHand = hand)} name="OperationHand">
        <Sign sign="next" size={56} tone="warm" />
      </node>
    </node>
  )),
);
