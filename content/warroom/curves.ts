import { STEPS } from './atlas';

type Knot = readonly [at: number, value: number];

/** Straight lines between the knots, level before the first and after the last. */
export const curve =
  (...knots: [Knot, ...Knot[]]) =>
  (at: number): number => {
    let [fromAt, from] = knots[0];
    for (const [toAt, to] of knots) {
      if (at < toAt) return at <= fromAt ? from : from + ((to - from) * (at - fromAt)) / (toAt - fromAt);
      [fromAt, from] = [toAt, to];
    }
    return from;
  };

/** The mile of a chapter's boss. */
const end = (chapter: number) => chapter * STEPS;

// The crew that the road expects: that of a player who builds, trains and wears what he finds.
// `newPlayer.test.ts` plays him, and tells when a change elsewhere has made these curves wrong.

/** The ship's level, with which the college keeps step. */
export const shipLevel = curve([end(1), 1], [end(2), 2], [end(3), 4], [end(4), 8], [end(8), 30], [end(20), 55]);

/** It reaches 30 with the college, which then allows the first breakthrough, and rises with it from there. */
export const heroLevelAfter = curve(
  [0, 1],
  [1, 2],
  [end(1), 8],
  [end(4), 12],
  [end(8), 30],
  [end(13), 38],
  [end(20), 55],
);

/** The experience of a victory. With what the college teaches, the crew grows by about a level a day. */
export const lesson = curve([1, 400], [end(1), 1200], [end(8), 1200], [end(10), 2500], [end(20), 9000]);

const firstHeroes = curve([1, 1], [3, 3], [4, 3], [5, 4], [6, 4], [7, 5]);
/** One with every tenth ship level; but the road grows evenly, so each is spread over the levels around it. */
const furtherHeroes = curve([8, 0], [40, 4]);

export const crewSize = (mile: number): number => firstHeroes(mile) + furtherHeroes(shipLevel(mile));

const bonusByCollege = curve([1, 0], [10, 25], [60, 180]);

/** What genes, rank and research add to each of a hero's sciences. */
export const scienceBonus = (mile: number): number => Math.round(bonusByCollege(shipLevel(mile)));

// What the road sets against that crew, and what it pays.

export const armySize = curve([1, 1], [3, 3], [6, 4], [10, 5], [end(3), 5], [end(5), 6], [end(8), 8], [end(12), 9]);

/** The enemy's might as a share of the crew's. It rises with all that the curves above leave out, such as equipment. */
export const pressure = curve(
  // Whoever does just what the guide says must win the first two, whatever the dice.
  [1, 0.5],
  [2, 0.57],
  [4, 0.72],
  [8, 0.78],
  [end(1), 0.83],
  // Hazards begin here, and the crew must still get by without any help from the ship.
  [end(2), 0.77],
  [end(3), 1],
  [end(4), 1.12],
  [end(8), 1.33],
  [end(10), 1.55],
  [end(15), 2.05],
  [end(20), 2.25],
);

/** The alloy that a common victory brings; all other amounts are multiples of it. */
export const bounty = curve([1, 2000], [end(1), 4500], [end(4), 10_000], [end(20), 40_000]);
