import type { LevelsAsked } from '@/starship/research/tables';

export enum TreePieceKind {
  Line = 1,
  Point = 2,
}

/**
 * What a box of the tree can draw. A stem leads from a tile down to the bar that crosses the box, and a drop from there
 * to the tile in the box below. Lines are numbered below 100 and points above.
 */
export enum TreePiece {
  LeftStem = 5,
  MiddleStem,
  RightStem,
  LeftBar,
  RightBar,
  LeftDrop,
  MiddleDrop,
  RightDrop,
  /** Where the drop from above meets the middle tile. */
  MiddleEntry = 102,
  LeftJoint = 107,
  MiddleJoint,
  RightJoint,
}

/** By id, the lowest first. */
export const levelsIn = (asked: LevelsAsked): { id: number; level: number }[] =>
  Object.entries(asked).map(([id, level]) => ({ id: Number(id), level: Number(level) }));
