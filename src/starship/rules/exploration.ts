import type { ExploreTask } from '@/starship/explore/messages';

/** Chances are in ten-thousandths. */
export const CERTAIN = 10_000;

export const isUnderWay = ({ finishTime }: ExploreTask): boolean => finishTime > 0;

export interface Odds {
  /** The task's own. */
  base?: number;
  /** Those of all its drones together. */
  drones?: number;
  supporter?: number;
  /** What the ship's facilities and technologies add. */
  ship?: number;
}

export const chanceOf = ({ base = 0, drones = 0, supporter = 0, ship = 0 }: Odds): number =>
  Math.min(CERTAIN, base + drones + supporter + ship);
