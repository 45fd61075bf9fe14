import { boxAround, contains, type Point, type Rect } from '../core/geometry';
import type { Node } from '../core/Node';
import { TextView } from '../text/TextView';
import { isTouchable, touchBox } from './Touch';

/** What tells the player what a tap on a node will do. */
interface Meaning {
  node: Node;
  dataId: number | null;
  streak: string;
  words: string;
}

/** What lies under a finger, topmost first. */
export type Sight = readonly Meaning[];

/** A clock runs by itself. Any other figure, such as a price or a level, is part of what a thing says. */
const CLOCK = /\d+(:\d\d)+/g;

/** What stands on a key within a row belongs to the key. */
function wordsOn(node: Node): string {
  const parts = node.children.filter((child) => child.active && child.visible && !isTouchable(child));
  return [node.getComponent(TextView)?.plainText ?? '', ...parts.map(wordsOn)].filter(Boolean).join(' ');
}

/** The keys of a row act on what the row shows. */
const recordOf = (node: Node) => node.lineage.find(({ dataId }) => dataId !== null)?.dataId ?? null;

const meaningOf = (node: Node): Meaning => ({
  node,
  dataId: recordOf(node),
  streak: node.streak,
  words: wordsOn(node).replaceAll(CLOCK, ''),
});

export const sightOf = (nodes: readonly Node[]): Sight => nodes.map(meaningOf);

const isAlike = (one: Meaning, other?: Meaning) =>
  one.streak
    ? one.streak === other?.streak
    : one.node === other?.node && one.dataId === other.dataId && one.words === other.words;

/** Whether a finger that now meets `sight` would have met the same before, whatever lies beneath. */
export const hasLain = (sight: Sight, before: Sight): boolean =>
  sight.every((meaning, index) => isAlike(meaning, before[index]));

/** All that could be seen and touched at one moment, and where; or only what lies no lower than a node. */
export class Outlook {
  private readonly things: { meaning: Meaning; boxes: Rect[] }[] = [];

  constructor(
    root: Node,
    readonly time: number,
    lowest?: Node,
  ) {
    this.add(root, []);
    if (lowest) this.things.splice(1 + this.things.findIndex(({ meaning }) => meaning.node === lowest));
  }

  at(place: Point): Sight {
    const isMet = (box: Rect) => contains(box, place);
    return this.things.filter(({ boxes }) => boxes.every(isMet)).map(({ meaning }) => meaning);
  }

  /** Topmost first. A finger has to be within all `views` that clip the node. */
  private add(node: Node, views: Rect[]): void {
    if (!node.active || !node.visible || node.shownAt > this.time) return;
    const within = node.clipsTouches ? [...views, node.worldBox] : views;
    for (const child of node.children.toReversed()) this.add(child, within);
    if (!isTouchable(node)) return;
    const box = boxAround(touchBox(node), (corner) => node.toWorld(corner));
    this.things.push({ meaning: meaningOf(node), boxes: [box, ...within] });
  }
}
