import type { Rect } from '@/engine';

const GAP = 20;

/** How far up (or, below 0, down) a box must go to leave the obstacle free. It stays where neither way has room. */
export function wayClear(box: Rect, obstacle: Rect, room: Rect): number {
  const overlaps = (at: 'x' | 'y', length: 'width' | 'height') =>
    box[at] < obstacle[at] + obstacle[length] + GAP && obstacle[at] < box[at] + box[length] + GAP;
  if (!overlaps('x', 'width') || !overlaps('y', 'height')) return 0;
  const ways = [obstacle.y + obstacle.height + GAP - box.y, obstacle.y - GAP - box.height - box.y];
  const hasRoom = (way: number) => box.y + way >= room.y && box.y + way + box.height <= room.y + room.height;
  return ways.filter(hasRoom).sort((a, b) => Math.abs(a) - Math.abs(b))[0] ?? 0;
}
