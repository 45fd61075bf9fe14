/*
 * Checks the pure rules for box contents and pass prices against small tables, without a server or
 * client.
 */
import { expect, it } from 'vitest';
import { dropsLeft, levelsLeft } from './boxes';
import { passPrice } from './passPrice';

const OWN = { personalReward: { 1: '11', 2: '12', 3: '13' }, legionReward: 0 };
const LEGIONS = { personalReward: {}, legionReward: 21 };

// An undefined record counts as empty. In a personal box it lists the levels taken; for a legion's
// box one entry of whatever level empties it.
it.each([
  ['untouched', OWN, undefined, 2, [11, 12]],
  ['opened before the pass rose', OWN, [1], 2, [12]],
  ['empty for this level', OWN, [1, 2], 2, []],
  ['a legion’s, with an empty record', LEGIONS, [], 3, [21]],
  ['a legion’s, taken', LEGIONS, [1], 3, []],
])('a box that is %s', (_, box, taken, passLevel, drops) => {
  expect(dropsLeft(box, taken, passLevel)).toEqual(drops);
});

it('a level above the player’s own is still in the box', () => {
  expect(levelsLeft(OWN, [1, 2], 3)).toEqual([3]);
});

// 398 × 95000 / 100000 = 378.1 becomes 379, and a bar of length 0 leaves the full price.
it.each([
  [398, 0, 100_000, 398],
  [398, 5000, 100_000, 379],
  [1980, 5000, 100_000, 1881],
  [1980, 0, 0, 1980],
])('of %i, with %i of %i experience, costs %i', (full, exp, max, price) => {
  expect(passPrice(full, exp, max)).toBe(price);
});
