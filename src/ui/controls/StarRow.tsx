import { Component, element, prefab, Sprite } from '@/engine';
import { Row } from '@/ui/kit';

const SLOTS = 5;
export const STAR_FRAMES = { lit: 'Common/Common_icon_xingxing01', dark: 'Common/Common_icon_xingxing02' };

export class StarRow extends Component {
  get stars(): Sprite[] {
    return this.node.getComponentsInChildren(Sprite);
  }

  set starSize(size: number) {
    for (const { node } of this.stars) node.setSize(size, size);
  }

  show(lit: number): void {
    this.stars.forEach((star, index) => (star.frame = index < lit ? STAR_FRAMES.lit : STAR_FRAMES.dark));
  }
}

export const Stars = element(
  prefab(StarRow, () => (
    <Row gap={4}>
      {Array.from({ length: SLOTS }, () => (
        <Sprite frame={STAR_FRAMES.dark} width={32} height={32} fit="contain" />
      ))}
    </Row>
  )),
);
