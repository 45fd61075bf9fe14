import { Component, element, prefab, Sprite, type Label, type Node } from '@/engine';
import { Heading, OUTLINE } from '@/ui/kit';
import { STAR_FRAMES } from './StarRow';

type Arc = readonly (readonly [x: number, y: number])[];

/** Where the stars stand, by their number. */
export interface StarArcs {
  starSize: number;
  arcs: Partial<Record<number, Arc>> & { 5: Arc };
}

const MOST_SLOTS = 5;

// prettier-ignore
const SMALL: StarArcs = {
  starSize: 28,
  arcs: {
    1: [[-11, 52]],
    3: [[-36, 42], [0, 52], [36, 42]],
    4: [[-50, 34], [-18, 48], [18, 48], [50, 34]],
    5: [[-50, 29], [-26, 48], [0, 52], [26, 48], [50, 29]],
  },
};

// prettier-ignore
const BIG: StarArcs = {
  starSize: 48,
  arcs: {
    1: [[-20, 75]],
    3: [[-70, 60], [0, 70], [70, 60]],
    4: [[-108, 24], [-39, 70], [39, 70], [118, 24]],
    5: [[-103, 57], [-50, 68], [0, 79], [50, 68], [103, 57]],
  },
};

/** The stars of an arena title, on an arc above its node. More than five slots show as one star with the count. */
export class StarLevelShow extends Component {
  starList: Node[] = [];
  starLight: Node[] = [];
  maxStarNum!: Label;
  /** Stands before the count. */
  countPrefix = '';

  dealStarShow(slots: number, lit: number, big = false): void {
    this.arrange(slots, lit, big ? BIG : SMALL);
  }

  arrange(slots: number, lit: number, { starSize, arcs }: StarArcs): void {
    const arc = arcs[slots > MOST_SLOTS ? 1 : slots] ?? arcs[MOST_SLOTS];
    this.starLight.forEach((light, index) => (light.active = index < lit));
    this.starList.forEach((star, index) => {
      const place = arc[index];
      star.active = place !== undefined;
      star.setSize(starSize, starSize);
      if (place) star.setPosition(...place);
    });
    const [x = 0, y = 0] = arc[0] ?? [];
    this.maxStarNum.node.active = arc.length === 1;
    this.maxStarNum.node.setPosition(x + starSize / 2 + 4, y);
    this.maxStarNum.text = this.countPrefix + lit;
  }
}

export const StarArc = element(
  prefab(StarLevelShow, (show) => (
    <node>
      {Array.from({ length: MOST_SLOTS }, () => (
        <Sprite ref={({ node }) => show.starList.push(node)} frame={STAR_FRAMES.dark}>
          {/* On a picture, a dark star needs some light to be seen at all. */}
          <Sprite frame={STAR_FRAMES.dark} blend="add" fill />
          <Sprite ref={({ node }) => show.starLight.push(node)} name="light" frame={STAR_FRAMES.lit} fill />
        </Sprite>
      ))}
      <Heading ref={(label) => (show.maxStarNum = label)} outline={OUTLINE} anchorX={0} active={false} />
    </node>
  )),
);
