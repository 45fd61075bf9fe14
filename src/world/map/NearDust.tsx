import { Component, lerp, Solid, type Node, type Rect } from '@/engine';
import { palette } from '@/ui/kit';

const MOTES = 48;
/** Against the map's own speed. */
const PACE = { far: 1.15, near: 1.9 };

/** From 0 up to 1, evenly spread without a pattern that shows. */
const scatter = (index: number, stride: number) => (index * index * stride) % 1;

/** From 0 up to 1: what leaves at one edge comes in at the other. */
const wrap = (share: number) => share - Math.floor(share);

/** Motes between the eye and the map. They pass faster than it does, which gives a drag its depth. */
export class NearDust extends Component {
  private motes: { node: Node; pace: number }[] = [];

  protected override onLoad(): void {
    this.motes = Array.from({ length: MOTES }, (_, index) => {
      const nearness = (index / MOTES) ** 2;
      const size = lerp(1.5, 4, nearness);
      const mote = (
        <Solid color={palette.glow} width={size} height={size} angle={45} opacity={lerp(170, 90, nearness)} />
      );
      return { node: this.node.addChild(mote), pace: lerp(PACE.far, PACE.near, nearness) };
    });
  }

  /** With the part of the map that is in view. */
  follow({ x, y, width, height }: Rect): void {
    for (const [index, { node, pace }] of this.motes.entries()) {
      node.x = x + width * wrap(scatter(index, Math.SQRT2) - (pace * x) / width);
      node.y = y + height * wrap(scatter(index, Math.E) - (pace * y) / height);
    }
  }
}
