type Knot = readonly [mile: number, value: number];

/** Straight lines between the knots, level before the first and after the last. */
const curve =
  (...knots: [Knot, ...Knot[]]) =>
  (mile: number): number => {
    let [fromMile, from] = knots[0];
    for (const [toMile, to] of knots) {
      if (mile < toMile)
        return mile <= fromMile ? from : from + ((to - from) * (mile - fromMile)) / (toMile - fromMile);
      [fromMile, from] = [toMile, to];
    }
    return from;
  };

/** The level of a hero who has won every battle up to and including this mile. */
export const heroLevelAfter = curve([0, 1], [1, 2], [16, 9], [64, 27], [320, 60]);

/** How many heroes the player can field. */
export const crewSize = curve([1, 1], [2, 2], [3, 3], [4, 3], [5, 4], [6, 4], [7, 5], [64, 5], [320, 9]);

export const armySize = curve([1, 1], [3, 3], [6, 4], [10, 5], [48, 5], [64, 6], [320, 9]);

/** The enemy's might as a share of the crew's. */
export const pressure = curve(
  [1, 0.7],
  [4, 0.72],
  [8, 0.78],
  [16, 0.86],
  [20, 0.91],
  [32, 0.94],
  [44, 1.02],
  [64, 1.02],
  [320, 1.25],
);

/** The alloy that a common victory brings; all other amounts are multiples of it. */
export const bounty = curve([1, 1000], [16, 1600], [64, 4000], [320, 30_000]);
