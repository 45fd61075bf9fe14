import { pickOne } from '@/runtime/rules/lists';

/** Choices that follow from a seed. */
export interface Draw {
  /** From `min` to `max`, both included. */
  int(min: number, max: number): number;
  pick<T>(choices: readonly T[]): T;
}

export const drawFrom = (random: () => number): Draw => ({
  int: (min, max) => min + Math.floor(random() * (max - min + 1)),
  pick: (choices) => pickOne(choices, random),
});
