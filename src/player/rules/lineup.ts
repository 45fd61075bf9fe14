import type { LineupInfo } from '@/player/messages';

export const CELLS = [1, 2, 3, 4, 5, 6, 7, 8, 9] as const;

/** The cell to which a hero goes who leaves the lineup. */
export const NO_CELL = 0;

export const cellOfHero = ({ cells }: LineupInfo, heroId: number): number | undefined =>
  CELLS.find((cell) => heroId !== 0 && cells[cell] === heroId);

export const heroIdsOf = ({ cells }: LineupInfo): number[] => Object.values(cells).filter((heroId) => heroId !== 0);
