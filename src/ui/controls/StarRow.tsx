import { Component, element, prefab, Sprite, type Label, type Node } from '@/engine';
import { Heading, Row } from '@/ui/kit';

const MOST_SLOTS = 5;
export const STAR_FRAMES = { lit: 'Common/Common_icon_xingxing01', dark: 'Common/Common_icon_xingxing02' };

export class StarRow extends Component {
  line!: Node;
  countLabel!: Label;

  get stars(): Sprite[] {
    return this.line.getComponentsInChildren(Sprite);
  }

  set starSize(size: number) {
    for (const { node } of this.stars) node.setSize(size, size);
  }

  /** More slots than a row holds show as one star with the count beside it. */
  show(lit: number, slots = MOST_SLOTS): void {
    const isCounted = slots > MOST_SLOTS;
    this.stars.forEach((star, index) => {
      star.node.active = index < (isCounted ? 1 : slots);
      star.frame = index < lit ? STAR_FRAMES.lit : STAR_FRAMES.dark;
    });
    this.countLabel.node.active = isCounted;
    this.countLabel.text = String(lit);
  }
}

export const Stars = element(
  prefab(StarRow, (row) => (
    <Row>
      <Row ref={(line) => (row.line = line)} gap={4}>
        {Array.from({ length: MOST_SLOTS }, () => (
          <Sprite frame={STAR_FRAMES.dark} width={32} height={32} fit="contain" />
        ))}
      </Row>
      <Heading ref={(label) => (row.countLabel = label)} active={false} />
    </Row>
  )),
);
