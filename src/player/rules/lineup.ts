/*
 * Finds heroes in a lineup's cells, where id 0 marks an empty cell.
 */
import type { LineupInfo } from '@/player/messages';
import { CELLS } from '@/runtime/rules/cells';

/**
 * Without the check, id 0 would match an empty cell.
 */
export const cellOfHero = ({ cells }: LineupInfo, heroId: number): number | undefined =>
  CELLS.find((cell) => heroId !== 0 && cells[cell] === heroId);

export const heroIdsOf = ({ cells }: LineupInfo): number[] => Object.values(cells).filter((heroId) => heroId !== 0);
