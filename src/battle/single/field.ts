import type { Point } from '@/engine';

/** A place, drawn over those of a lower `zIndex`. */
export interface Spot extends Point {
  zIndex: number;
}

export const spots = (...entries: [x: number, y: number, zIndex: number][]): readonly Readonly<Spot>[] =>
  entries.map(([x, y, zIndex]) => ({ x, y, zIndex }));

// prettier-ignore
const CELLS = spots(
  [-128, 66.5, 1], [-133, -68.5, 4], [-138, -203.5, 7],
  [-312, 66.5, 2], [-317, -68.5, 5], [-322, -203.5, 8],
  [-496, 66.5, 3], [-501, -68.5, 6], [-506, -203.5, 9],
);

// prettier-ignore
const FORMATIONS: Record<number, readonly Readonly<Spot>[]> = {
  1: spots([3, -4, 1]),
  2: spots([29, 25, 1], [-38, -32.5, 2]),
  4: spots([43, 37, 1], [-54, -34, 3], [26, -23, 4], [-38, 26, 2]),
  8: spots(
    [50, 44.5, 1], [-54, 45, 2], [47.5, -44.5, 7], [-55, -44.5, 8], [48, 0, 4], [-55, 0, 5], [0, 22.5, 3],
    [-1, -22.5, 6]),
  13: spots(
    [62.5, 44.5, 1], [-59, 44.5, 2], [58.5, -44.5, 11], [-60, -44.5, 12], [60.5, 0, 6], [1.25, 44.5, 3], [-59.5, 0, 7],
    [-1.25, -44.5, 13], [29, 22.5, 4], [-27.5, 22.5, 5], [-27.5, -22.5, 9], [29, -22.5, 10], [0, 0, 18]),
};

export const CAMP_MIDDLE: Readonly<Point> = { x: -317, y: -68.5 };

/** The lower left corner of a unit's tag: beside the formation, where it covers the least. */
export const TAG_CORNER: Readonly<Point> = { x: -92, y: -68 };

/** The spot of what belongs to a unit and not to one of its figures. */
export const WHOLE_UNIT: Readonly<Spot> = { x: 0, y: 0, zIndex: 0 };

/** In the left camp's layer. Cells count from 1, down the front column first. */
export const getCellDataByIndex = (index: number): Readonly<Spot> | undefined => CELLS[index - 1];

/** Around the unit's anchor, facing right, in the order in which the figures fall. */
export const getAllSoldierPosBySoldierNum = (count: number): readonly Readonly<Spot>[] => FORMATIONS[count] ?? [];
