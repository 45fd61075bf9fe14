import type { ContributionRewardRow } from '@/strategy/tables';

type Box = Pick<ContributionRewardRow, 'personalReward' | 'legionReward'>;

/** The drops that a box still holds for a player of this pass level. `taken` is what his record says of the box. */
export function dropsLeft(box: Box, taken: readonly number[] = [], passLevel: number): number[] {
  if (box.legionReward) return taken.length > 0 ? [] : [box.legionReward];
  return levelsLeft(box, taken, passLevel).map((level) => Number(box.personalReward[level]));
}

/** Ascending. */
export const levelsLeft = ({ personalReward }: Box, taken: readonly number[] = [], passLevel: number): number[] =>
  Object.keys(personalReward)
    .map(Number)
    .filter((level) => level <= passLevel && !taken.includes(level));
