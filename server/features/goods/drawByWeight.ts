import { sumOf } from '@/runtime/rules/lists';

/** One of the lots, each as likely as its share of all weights. `random` gives numbers from 0 up to 1. */
export function drawByWeight<T>(lots: readonly (readonly [lot: T, weight: number])[], random: () => number): T {
  let rest = random() * sumOf(lots, ([, weight]) => weight);
  for (const [lot, weight] of lots) {
    rest -= weight;
    if (rest < 0) return lot;
  }
  throw new RangeError('There is nothing to draw');
}
