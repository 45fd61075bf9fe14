import { TournamentStageType as Stage } from '@/runtime/config/CommonEnum';

export const TABLE_HEIGHT = 592;
/** From a place to that of the next stage. */
export const LINE_LENGTH = 36;

type KnockOut = Stage.SECOND | Stage.QFL | Stage.SFL | Stage.FNL;

/** Where somebody stands in the table. */
export interface Place {
  StageType: KnockOut;
  /** 0 in the left half, 1 in the right. */
  Direction: 0 | 1;
  /** Of the two who meet: 0 for the upper, 1 for the lower. */
  Postion: 0 | 1;
  SortNum: number;
  y: number;
  /** How far up or down the winner's way leads. */
  rise: number;
}

/** By half and from top to bottom: the upper of the two who meet. The lower one stands half a table further on. */
const PAIRS: Record<KnockOut, readonly [left: readonly number[], right: readonly number[]]> = {
  [Stage.SECOND]: [
    [1, 5, 3, 7],
    [2, 6, 4, 8],
  ],
  [Stage.QFL]: [
    [1, 3],
    [2, 4],
  ],
  [Stage.SFL]: [[1], [2]],
  [Stage.FNL]: [[1], [2]],
};

const [FIRST_WIDTH, WIDTH] = [184, 116];

/** Of a stage's places: their width, and their distance from the outer edge. */
export const COLUMNS: Record<KnockOut, { width: number; offset: number }> = {
  [Stage.SECOND]: { width: FIRST_WIDTH, offset: 0 },
  [Stage.QFL]: { width: WIDTH, offset: FIRST_WIDTH + LINE_LENGTH },
  [Stage.SFL]: { width: WIDTH, offset: FIRST_WIDTH + WIDTH + 2 * LINE_LENGTH },
  [Stage.FNL]: { width: WIDTH, offset: FIRST_WIDTH + 2 * WIDTH + 3 * LINE_LENGTH },
};

function placesOf(StageType: KnockOut, Direction: 0 | 1): Place[] {
  const pairs = PAIRS[StageType][Direction];
  const rise = TABLE_HEIGHT / pairs.length / 4;
  return pairs.flatMap((upper, index): Place[] => {
    const middle = TABLE_HEIGHT / 2 - (4 * index + 2) * rise;
    const shared = { StageType, Direction };
    // The finalists stand alone, level with each other.
    if (StageType === Stage.FNL) return [{ ...shared, Postion: 0, SortNum: upper, y: middle, rise: 0 }];
    const lower = upper + 2 * pairs.length;
    return [
      { ...shared, Postion: 0, SortNum: upper, y: middle + rise, rise: -rise },
      { ...shared, Postion: 1, SortNum: lower, y: middle - rise, rise },
    ];
  });
}

export const PLACES: readonly Place[] = ([Stage.SECOND, Stage.QFL, Stage.SFL, Stage.FNL] as const).flatMap((stage) => [
  ...placesOf(stage, 0),
  ...placesOf(stage, 1),
]);
