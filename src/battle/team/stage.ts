import { spots, type Spot } from '@/battle/single/field';
import type { Point } from '@/engine';
import { columnOfCell, rowOfCell } from '@/runtime/rules/cells';

/** The size of the battlefield's picture. */
export const TEAM_GROUND = { width: 1760, height: 1000 };

/** Where the squads stand: face to face, on the picture's two decks. */
export const HOMES = {
  Left1: { x: -271, y: 34 },
  Right1: { x: -55, y: 166 },
  Left2: { x: 55, y: -166 },
  Right2: { x: 271, y: -34 },
};

/** The origins of the queues, drawn in so far that the outermost names stay in the window. */
export const QUEUE_ORIGINS = { left: { x: 16, y: 18 }, right: { x: -44, y: -56 } };

/** Of the left queue, in its order. The right one is its mirror image through the origin. */
// prettier-ignore
export const WAITING_PLACES: readonly Point[] = ([
  [-618, -16], [-561, -64.6], [-504, -113.2], [-447, -161.8], [-390, -210.4], [-333, -259], [-276, -307.6], [-219, -356.2],
  [-628, -112], [-571, -160.6], [-514, -209.2], [-457, -257.8], [-400, -306.4], [-343, -355],
  [-638, -208], [-580, -260], [-522, -312], [-464, -364],
] as const).map(([x, y]) => ({ x, y }));

/** The places of a queue's first row. Names in the rows behind it would bury the figures and each other. */
export const NAMED_PLACES = 8;

/** From one slot of a squad to the next, towards the right camp. Across the line, x is negated. */
const SLOT_STEP = { x: 55, y: 34 };

/** In a left squad: the first column in front, the first row on the far side. */
export function slotOf(cell: number): Spot {
  const [ahead, aside] = [1 - columnOfCell(cell), 1 - rowOfCell(cell)];
  return { x: (ahead - aside) * SLOT_STEP.x, y: (ahead + aside) * SLOT_STEP.y, zIndex: -(ahead + aside) };
}

const PAIR = spots([-15, 8, 1], [12, -10, 2]);

// prettier-ignore
const FORMATIONS: Record<'left' | 'right', Record<number, readonly Readonly<Spot>[]>> = {
  left: {
    1: spots([0, 0, 1]),
    2: PAIR,
    4: spots([6, 18, 1], [25, -1, 3], [-22, 0, 2], [-2, -19, 4]),
    8: spots([2, 26, 1], [18, 13, 2], [38, 0, 4], [-9, 6, 3], [12, -9, 6], [-37, -1, 5], [-19, -15, 7], [-1, -28, 8]),
    13: spots(
      [2.5, 30, 1], [16.5, 21, 2], [30.5, 12, 4], [44.5, 2, 7], [-16, 16, 3], [7, 3, 5], [26, -11, 10], [-17.5, 3, 6],
      [4.5, -13, 11], [-43.5, -1, 8], [-29.5, -10, 9], [-15.5, -20, 12], [-1.5, -30, 13]),
  },
  right: {
    1: spots([0, 0, 0]),
    2: PAIR,
    4: spots([-2, -18, 4], [-21.5, 1, 2], [24, 0, 3], [5, 19, 1]),
    8: spots([-39, 0, 5], [-20.5, -14, 7], [-2, -27, 8], [-10, 7, 3], [11, -8, 6], [1, 27, 1], [17, 13.5, 2], [37, 1, 4]),
    13: spots(
      [-43.5, -1, 7], [-28.5, -10, 9], [-16, -20, 12], [-3, -30, 13], [-18.5, 3, 5], [3.5, -13, 11], [-16.5, 17, 3],
      [6, 3, 2], [34.5, -11, 10], [1.5, 31, 1], [16, 21, 2], [28.5, 12, 4], [42.5, 1.5, 6]),
  },
};

/** Around the unit's anchor, in the order in which the soldiers fall. */
export const getAllSoldierPosBySoldierNum = (count: number, isLeft: boolean): readonly Readonly<Spot>[] =>
  FORMATIONS[isLeft ? 'left' : 'right'][count] ?? [];
