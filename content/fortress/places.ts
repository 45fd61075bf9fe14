/** From the middle of a fortress's ground, y up. The scripts that draw the grounds keep these places clear. */
export type GroundPlace = readonly [x: number, y: number];

/** Ships and resources stand in three rows before the fortress's landmark. */
// prettier-ignore
export const CELL_PLACES: readonly GroundPlace[] = [
  [-440, 140], [-255, 160], [255, 160], [440, 140],
  [-480, -10], [-288, 5], [-96, 15], [96, 15], [288, 5], [480, -10],
  [-450, -165], [-270, -150], [-90, -140], [90, -140], [270, -150], [450, -165],
];

// prettier-ignore
export const MONSTER_PLACES: readonly GroundPlace[] = [
  [-450, 135], [-235, 160], [235, 160], [450, 135],
  [-330, -10], [0, 20], [330, -10],
  [-470, -140], [-165, -140], [165, -140], [470, -140],
];
