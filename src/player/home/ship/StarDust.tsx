import { Component, lerp, Solid, type Node } from '@/engine';
import { palette } from '@/ui/kit';

const MOTES = 28;
const SPEED = { far: 14, near: 150 };

/** Dust that streams through its node from right to left; what is nearer is faster, longer and brighter. */
export class StarDust extends Component {
  private motes: { node: Node; speed: number }[] = [];

  protected override onAttach(): void {
    const { width, height } = this.node;
    this.motes = Array.from({ length: MOTES }, (_, index) => {
      const nearness = (index / MOTES) ** 3;
      const node = this.node.addChild(
        <Solid
          color={palette.glow}
          x={(Math.random() - 0.5) * width}
          y={(Math.random() - 0.5) * height}
          width={lerp(2, 30, nearness)}
          height={1.5}
          opacity={lerp(130, 70, nearness)}
        />,
      );
      return { node, speed: lerp(SPEED.far, SPEED.near, nearness) };
    });
  }

  override update(dt: number): void {
    const { width, height } = this.node;
    for (const { node, speed } of this.motes) {
      node.x -= speed * dt;
      if (node.x < -width / 2) node.setPosition(width / 2, (Math.random() - 0.5) * height);
    }
  }
}
