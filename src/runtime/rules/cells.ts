/** The cells of a lineup: column by column from the front, each from the top. */
export const CELLS = [1, 2, 3, 4, 5, 6, 7, 8, 9] as const;

/** The cell to which a hero goes who leaves the lineup. */
export const NO_CELL = 0;

const ROWS = 3;

/** 0 is the top. */
export const rowOfCell = (cell: number): number => (cell - 1) % ROWS;

/** 0 is the front. */
export const columnOfCell = (cell: number): number => Math.floor((cell - 1) / ROWS);
