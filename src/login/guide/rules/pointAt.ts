import type { Rect } from '@/engine';

/** Where the hand comes from: the side of the target that it touches, and the turn of its finger, which points up. */
export interface Approach {
  x: number;
  y: number;
  angle: number;
}

const BENEATH: Approach = { x: 0, y: -1, angle: 0 };
const OTHERS: readonly Approach[] = [
  { x: 1, y: 0, angle: 90 },
  { x: -1, y: 0, angle: -90 },
  { x: 0, y: 1, angle: 180 },
];
/** Better cover ten things than leave the screen. */
const CUT_OFF = 10;

/** The share of a box that lies within another. */
function shareIn(other: Rect, { x, y, width, height }: Rect): number {
  const inX = Math.min(x + width, other.x + other.width) - Math.max(x, other.x);
  const inY = Math.min(y + height, other.y + other.height) - Math.max(y, other.y);
  return inX > 0 && inY > 0 ? (inX * inY) / (width * height) : 0;
}

/** The place of a hand of this length and width beside its target. */
export function handBox({ x, y }: Approach, target: Rect, length: number, width: number): Rect {
  const size = x === 0 ? { width, height: length } : { width: length, height: width };
  return {
    x: target.x + (target.width - size.width + x * (target.width + length)) / 2,
    y: target.y + (target.height - size.height + y * (target.height + length)) / 2,
    ...size,
  };
}

/** From beneath, unless the hand covers less of what must stay in sight when it comes from elsewhere. */
export function pointAt(boxFrom: (approach: Approach) => Rect, screen: Rect, inSight: readonly Rect[]): Approach {
  const harm = (approach: Approach) => {
    const box = boxFrom(approach);
    const covered = inSight.reduce((sum, other) => sum + shareIn(box, other), 0);
    return covered + CUT_OFF * (1 - shareIn(screen, box));
  };
  return OTHERS.reduce((best, approach) => (harm(approach) < harm(best) ? approach : best), BENEATH);
}
