import { expect, test } from 'vitest';
import { CHAPTER_PAGE, DUNGEON_SPOT, MAX_DUNGEONS_ON_PAGE } from '@/warroom/rules/chapterPage';
import { CHAPTERS, placesOf } from './atlas';

// What the panel's head and foot bars leave free of the screen's 750 units.
const [TOP, BOTTOM] = [375 - 104, -375 + 96];

test.each(CHAPTERS)('the dungeons of chapter $chapter stand on their page, clear of each other', ({ chapter }) => {
  const { width, height } = DUNGEON_SPOT;
  const places = placesOf(chapter);
  const outside = places.filter(
    ({ x, y }) =>
      x < width / 2 || x > CHAPTER_PAGE.width - width / 2 || y > TOP - height / 2 || y < BOTTOM + height / 2,
  );
  const overlapping = places.filter((a) =>
    places.some((b) => a !== b && Math.abs(a.x - b.x) < width && Math.abs(a.y - b.y) < height),
  );
  expect({ outside, overlapping }).toEqual({ outside: [], overlapping: [] });
  expect(places.length).toBeLessThanOrEqual(MAX_DUNGEONS_ON_PAGE);
});

test.each(CHAPTERS.slice(1))('the road of chapter $chapter begins unlike the one before', ({ chapter }) => {
  const firstScreen = (number: number) => placesOf(number).slice(0, 5);
  const before = firstScreen(chapter - 1);
  const gaps = firstScreen(chapter).map(({ y }, index) => Math.abs(y - (before[index]?.y ?? y)));
  expect(Math.max(...gaps)).toBeGreaterThan(DUNGEON_SPOT.height);
});
