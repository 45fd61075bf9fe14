import {
  changeBy,
  Component,
  component,
  delay,
  director,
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

/** A short wait shows nothing at all. One that follows at once upon another goes on with its sign. */
class Spin extends Component {
  private hasEnded = true;

  protected override onEnable(): void {
    if (!this.hasEnded) return;
    this.hasEnded = false;
    stopTweens(this.node);
    this.node.visible = false;
    tween(
      this.node,
      delay(SPINNER.after),
      show(),
      repeat(sequence(delay(SPINNER.step), changeBy('angle', 0, -360 / SPINNER.spokes))),
    );
  }

  protected override onDisable(): void {
    director.afterNextDraw(() => (this.hasEnded = !this.isRunning));
  }
}

export const Spinner = (props: NodeProps) => (
  <Sprite frame="Kit/spinner" width={64} height={64} with={component(Spin)} {...props} />
);

/** For a picture, on which the spokes alone would be lost. */
export const ShadedSpinner = () => (
  <Sprite frame="Kit/shadow" width={160} height={160} with={component(Spin)}>
    <Sprite frame="Kit/spinner" width={64} height={64} />
  </Sprite>
);
