import type { Triple } from '@content/goods/notation';
import type { Goal } from '@/player/goals';

/** A step has its own few words before those that say what to do. */
export type Step = readonly [words: string, goal: Goal];

export interface Chain {
  /** The ship's level from which it is offered. The plans' ids go by it, and players' records hold them: it stays. */
  from: number;
  /** What the n-th step pays, from 1. */
  pays(n: number): Triple[];
  steps: Step[];
}

export const chain = (from: number, pays: Chain['pays'], ...steps: Step[]): Chain => ({ from, pays, steps });
