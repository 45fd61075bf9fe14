/** The cells of a lineup: column by column from the front, each from the top. */
export const CELLS = [1, 2, 3, 4, 5, 6, 7, 8, 9] as const;

/** The cell to which a hero goes who leaves the lineup. */
export const NO_CELL = 0;
