import type { Rect, Size } from '@/engine';

/** Where the finger, which points up, touches the rim of the target, and how it is turned. */
export interface Approach {
  x: number;
  y: number;
  angle: number;
}

const SIDES: readonly Approach[] = [
  { x: 0, y: -1, angle: 0 },
  { x: 1, y: 0, angle: 90 },
  { x: -1, y: 0, angle: -90 },
  { x: 0, y: 1, angle: 180 },
];
/** How near to a corner the finger still means the target. */
const FROM_CORNER = 20;
/** Better cover ten things than leave the screen. */
const CUT_OFF = 10;

/** The share of a box that lies within another. */
function shareIn(other: Rect, { x, y, width, height }: Rect): number {
  const inX = Math.min(x + width, other.x + other.width) - Math.max(x, other.x);
  const inY = Math.min(y + height, other.y + other.height) - Math.max(y, other.y);
  return inX > 0 && inY > 0 ? (inX * inY) / (width * height) : 0;
}

/** The middle of each side comes first. */
function approachesTo({ width, height }: Rect): Approach[] {
  const near = { x: 1 - (2 * FROM_CORNER) / width, y: 1 - (2 * FROM_CORNER) / height };
  return [0, 1, -1].flatMap((end) =>
    SIDES.map(({ x, y, angle }) => ({ x: x || end * near.x, y: y || end * near.y, angle })),
  );
}

/** The place of a hand of this size, measured as it points up, beside its target. */
export function handBox({ x, y, angle }: Approach, target: Rect, hand: Size): Rect {
  const isUpright = Math.abs(angle) !== 90;
  const size = isUpright ? hand : { width: hand.height, height: hand.width };
  return {
    x: target.x + ((1 + x) * target.width - size.width + (isUpright ? 0 : x * size.width)) / 2,
    y: target.y + ((1 + y) * target.height - size.height + (isUpright ? y * size.height : 0)) / 2,
    ...size,
  };
}

/** From beneath, unless the hand covers less of what must stay in sight when it comes from elsewhere. */
export function pointAt(target: Rect, hand: Size, screen: Rect, inSight: readonly Rect[]): Approach {
  const harm = (approach: Approach) => {
    const box = handBox(approach, target, hand);
    const covered = inSight.reduce((sum, other) => sum + shareIn(box, other), 0);
    return covered + CUT_OFF * (1 - shareIn(screen, box));
  };
  return approachesTo(target).reduce((best, approach) => (harm(approach) < harm(best) ? approach : best));
}
