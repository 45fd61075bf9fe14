/*
 * Guards the layout of the world map: how many items a view can hold, the room between them, the
 * way from fortress to fortress, and the match with the painted areas. All but the last test work
 * on the lists of the atlas alone; the last also reads the frames of the drawn picture from the
 * assets.
 */
import { readFileSync } from 'node:fs';
import { expect, it } from 'vitest';
import { AREAS, FORTRESSES, LODES, SITES, WORLD_SIZE } from './atlas';

const VIEW = { width: 1650, height: 750 };
/** An item shows while its middle lies this far outside the view. */
const REACH = 150;

it('no view holds more items than the map has nodes for', () => {
  // A fullest view can be slid until an item touches its left edge and one its lower edge.
  const counts = SITES.flatMap(({ x: left }) =>
    SITES.map(({ y: bottom }) => {
      // The window is the view widened by the reach on both sides, 1950 by 1050. Taking every x as
      // left edge and every y as lower edge covers all windows that can be fullest.
      const [right, top] = [left + VIEW.width + 2 * REACH, bottom + VIEW.height + 2 * REACH];
      return SITES.filter(({ x, y }) => x >= left && x <= right && y >= bottom && y <= top).length;
    }),
  );
  expect(Math.max(...counts)).toBeLessThanOrEqual(25);
});

it('items keep clear of each other and of the edges', () => {
  // Compared by identity, so a site is not crowded by itself, but two at the same spot are.
  const crowded = SITES.filter((a) => SITES.some((b) => a !== b && Math.hypot(a.x - b.x, a.y - b.y) < 240));
  // The smallest of the four distances to the edges must be at least 330.
  const atEdge = SITES.filter(({ x, y }) => Math.min(x, y, WORLD_SIZE.width - x, WORLD_SIZE.height - y) < 330);
  expect([...crowded, ...atEdge]).toEqual([]);
});

it('a ship that outgrows its fortress finds a human one in an open area', () => {
  // Area ids count from 1 and the list from 0. An unknown area never opens.
  const opensAt = (area: number) => AREAS[area - 1]?.shipLevel ?? Infinity;
  // A ship at the upper limit of its fortress needs a human one that already admits it and still
  // leaves room to grow. At level 5 the first fortress hands over to 102, which takes levels 3 to
  // 12. Level 60 ends the search.
  const stranded = FORTRESSES.map(({ upgradeMaxLevel }) => upgradeMaxLevel).filter(
    (level) =>
      level < 60 &&
      !FORTRESSES.some(
        (next) =>
          next.camp === 'humans' &&
          Math.max(next.levelLower, opensAt(next.area)) <= level &&
          level < next.upgradeMaxLevel,
      ),
  );
  expect(stranded).toEqual([]);
});

it('lodes lie near their fortresses', () => {
  const strays = LODES.filter(({ x, y, fortressIds }) =>
    FORTRESSES.some(
      (fortress) => fortressIds.includes(fortress.id) && Math.hypot(fortress.x - x, fortress.y - y) > 800,
    ),
  );
  expect(strays).toEqual([]);
});

it('the painted areas hold their sites and their names', () => {
  interface Masks {
    frames: Partial<Record<string, { spriteSourceSize: { x: number; y: number; w: number; h: number } }>>;
    meta: { scale: string };
  }
  const { frames, meta }: Masks = JSON.parse(readFileSync('assets/Atlas/WorldAreas.json', 'utf8'));
  // The place of an area's name is tested like a site, with the area's own id.
  const places = [...SITES, ...AREAS.map((area) => ({ ...area, area: area.id }))];
  const outside = places.filter(({ area, x, y }) =>
    ['camp', 'lock'].some((kind) => {
      const box = frames[kind + area]?.spriteSourceSize;
      // The map counts y from below, the picture from above, so y is turned over before scaling:
      // 1200 becomes 800.
      const [across, down] = [x * Number(meta.scale), (WORLD_SIZE.height - y) * Number(meta.scale)];
      // Only the bounding box is compared, and a missing frame counts as outside.
      return !box || across < box.x || across > box.x + box.w || down < box.y || down > box.y + box.h;
    }),
  );
  expect(outside).toEqual([]);
});
