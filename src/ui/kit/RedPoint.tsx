import { Component, element, NineSlice, prefab, type Label } from '@/engine';
import { Body } from './texts';

const SIZE = 28;

/** Tells of something new. By default it sits on its parent's cut corner, and shows nothing at 0. */
export class RedPoint extends Component {
  label!: Label;
  /** The largest number that is shown. */
  most = 99;
  /** A point without a number. */
  plain = false;

  set count(count: number) {
    this.node.active = count > 0;
    this.write(count);
  }

  /** The number alone: the point stays shown or hidden. */
  write(count: number): void {
    this.label.text = this.plain ? '' : String(Math.min(count, this.most));
    this.node.scale = this.plain ? 0.64 : 1;
    this.node.width = Math.max(SIZE, this.label.node.width + 16);
  }
}

export const RedPointView = element(
  prefab(RedPoint, (point) => (
    <NineSlice frame="Kit/point" width={SIZE} height={SIZE} right={-8} top={-8} active={false} keepsColour>
      <Body ref={(label) => (point.label = label)} size={18} bold />
    </NineSlice>
  )),
);
