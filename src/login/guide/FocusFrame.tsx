import { Component, element, NineSlice, prefab, type Node, type Rect } from '@/engine';
import type { Frozen } from '@/runtime/rules/records';
import { Night, Sign, sway } from '@/ui/kit';
import { ClickIncidentType } from './rules/guideEnums';
import type { GuideApertureRow } from './tables';

/** Farther than any screen reaches. */
const FAR = 4000;
const DARKNESS = 0.45;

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
        <Night share={DARKNESS} left={-FAR} right={undefined} width={FAR} top={-FAR} bottom={-FAR} />
        <Night share={DARKNESS} left={undefined} right={-FAR} width={FAR} top={-FAR} bottom={-FAR} />
        <Night share={DARKNESS} top={-FAR} bottom={undefined} height={FAR} />
        <Night share={DARKNESS} top={undefined} bottom={-FAR} height={FAR} />
      </node>
      <NineSlice name="Light" frame="Kit/cell-on" fill with={sway('opacity', 1.2, 255, 120)} />
      <node ref={(hand) => (frame.OperationHand = hand)} name="OperationHand">
        <Sign sign="next" size={56} tone="warm" />
      </node>
    </node>
  )),
);
