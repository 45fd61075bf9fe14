import type { Rect, Size } from '@/engine';

/** Where the finger, which points up, touches the target, in halves of its size from the middle, and how it is turned. */
export interface Approach {
  x: number;
  y: number;
  angle: number;
}

export interface Surroundings {
  /** What must stay in sight around the target. */
  others: readonly Rect[];
  /** What is written on it. */
  words: Rect | null;
}

const SIDES: readonly Approach[] = [
  { x: 0, y: -1, angle: 0 },
  { x: 1, y: 0, angle: 90 },
  { x: -1, y: 0, angle: -90 },
  { x: 0, y: 1, angle: 180 },
];
/** How near to a corner the finger still means the target. */
const FROM_CORNER = 20;
/** How near the finger comes to what is written on the target. */
const FROM_WORDS = 8;
/** Better cover ten things than leave the screen, which only the end of the sleeve may. */
const CUT_OFF = 10;
const SLEEVE = 16;

/** The share of a box that lies within another. */
function shareIn(other: Rect, { x, y, width, height }: Rect): number {
  const inX = Math.min(x + width, other.x + other.width) - Math.max(x, other.x);
  const inY = Math.min(y + height, other.y + other.height) - Math.max(y, other.y);
  return inX > 0 && inY > 0 ? (inX * inY) / (width * height) : 0;
}

/** The middle of each side comes first, and last the blank ends of what is written on the target. */
function approachesTo({ x, width, height }: Rect, words: Rect | null): Approach[] {
  const near = { x: 1 - (2 * FROM_CORNER) / width, y: 1 - (2 * FROM_CORNER) / height };
  const rim = [0, 1, -1].flatMap((end) =>
    SIDES.map(({ x, y, angle }) => ({ x: x || end * near.x, y: y || end * near.y, angle })),
  );
  if (!words) return rim;
  const share = (end: number) => (2 * (end - x)) / width - 1;
  const [left, right] = [share(words.x - FROM_WORDS), share(words.x + words.width + FROM_WORDS)];
  return [...rim, { x: right, y: 0, angle: 90 }, { x: left, y: 0, angle: -90 }];
}

/** The place of a hand of this size, measured as it points up, beside its target. */
export function handBox({ x, y, angle }: Approach, target: Rect, hand: Size): Rect {
  const isUpright = Math.abs(angle) !== 90;
  const size = isUpright ? hand : { width: hand.height, height: hand.width };
  const arm = isUpright ? { x: 0, y: angle === 0 ? -1 : 1 } : { x: Math.sign(angle), y: 0 };
  return {
    x: target.x + ((1 + x) * target.width - (1 - arm.x) * size.width) / 2,
    y: target.y + ((1 + y) * target.height - (1 - arm.y) * size.height) / 2,
    ...size,
  };
}

/** From beneath, unless the hand covers less of what must stay in sight when it comes from elsewhere. */
export function pointAt(target: Rect, hand: Size, screen: Rect, { others, words }: Surroundings): Approach {
  const harm = (approach: Approach) => {
    const box = handBox(approach, target, hand);
    const fist = handBox(approach, target, { ...hand, height: hand.height - SLEEVE });
    const covered = others.reduce((sum, other) => sum + shareIn(box, other), 0);
    return covered + CUT_OFF * (1 - shareIn(screen, fist));
  };
  return approachesTo(target, words).reduce((best, approach) => (harm(approach) < harm(best) ? approach : best));
}
