/*
 * Checks the skip prices and the shortened times against the real queue tables, so a change to
 * those brackets can change the gems expected here.
 */
import { expect, it } from 'vitest';
import { assemble } from '@content/load';
import queues from '@content/starship/queues';
import { gemsToSkip, particlesToSkip, spedUp } from './waits';

const brackets = Object.values(assemble({ queues }).facilityAccelerateCfg);

// NaN fails each comparison and costs nothing. Past 172,800 seconds gems stay at 804 while
// particles keep rising.
it.each([
  [NaN, 0, 0],
  [-5, 0, 0],
  [1, 1, 1],
  [60, 1, 1],
  [60.2, 1, 2],
  [1800, 10, 30],
  [1800.5, 11, 31],
  [3600, 20, 60],
  [3600.5, 21, 61],
  [7200, 39, 120],
  [100_000, 481, 1667],
  [172_800, 804, 2880],
  [600_000, 804, 10_000],
])('%d seconds cost %d gems or %d particles', (seconds, gems, particles) => {
  expect([gemsToSkip(brackets, seconds), particlesToSkip(seconds)]).toEqual([gems, particles]);
});

it('rounds a shortened time up, but not past an exact result', () => {
  // 140 at a bonus of 500 gives 133.33, so 134; 115 at 1500 is exactly 100.
  expect([spedUp(140), spedUp(140, 500), spedUp(115, 1500)]).toEqual([140, 134, 100]);
});
