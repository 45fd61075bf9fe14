import {
  changeBy,
  Component,
  component,
  delay,
  repeat,
  sequence,
  show,
  Sprite,
  stopTweens,
  tween,
  type Label,
  type NodeProps,
  type Ref,
} from '@/engine';
import { Sign } from './Sign';
import { Column, type BoxProps } from './surfaces';
import { Body } from './texts';

const SPINNER = { after: 0.4, spokes: 12, step: 0.08 };

/** Stands in the middle of a list that has nothing to show. */
export const EmptyHint = ({ text, labelRef, ...props }: BoxProps & { text?: string; labelRef?: Ref<Label>['ref'] }) => (
  <Column gap={12} {...props}>
    <Sign sign="empty" size={56} tone="muted" />
    <Body ref={labelRef} text={text} tone="muted" />
  </Column>
);

/** A short wait shows nothing at all. */
class Spin extends Component {
  protected override onEnable(): void {
    stopTweens(this.node);
    this.node.visible = false;
    tween(
      this.node,
      delay(SPINNER.after),
      show(),
      repeat(sequence(delay(SPINNER.step), changeBy('angle', 0, -360 / SPINNER.spokes))),
    );
  }
}

export const Spinner = (props: NodeProps) => (
  <Sprite frame="Kit/spinner" width={64} height={64} with={component(Spin)} {...props} />
);
