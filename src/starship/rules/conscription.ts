/*
 * Works out what a batch of troops costs, how long it takes and how many gems skip the wait, by
 * turning constants and table rows into the forms that costOf and gemsToSkip take.
 */
import { paresGameGoods, parseList, type CommonGoodsInfo } from '@/runtime/rules/goods';
import type { AccelerateRow } from '@/starship/tables';
import { costOf } from './upgrades';
import { gemsToSkip } from './waits';

export const OPEN_END = -1;

export interface TroopPrices {
  Energy: number;
  Alloy: number;
}

/** From the constant `ResourceConsumePerTroop`. */
export function troopPrices(constant: string | undefined): TroopPrices {
  // Read by position, energy first; an entry that is missing counts as a price of 0.
  const [energy, alloy] = paresGameGoods(constant);
  return { Energy: energy?.num ?? 0, Alloy: alloy?.num ?? 0 };
}

export const costOfTroops = ({ Energy, Alloy }: TroopPrices, troops: number): CommonGoodsInfo[] =>
  costOf({ energy: Energy * troops, alloy: Alloy * troops });

/** From the constant `ConscriptionTime`. A batch that is begun takes as long as a full one. */
export function conscriptionSeconds(constant: string | undefined, troops: number): number {
  // With a batch of 10 and 5000 milliseconds, 25 troops make 2.5 batches, rounded up to 3, so 15
  // seconds.
  const [batch = 1, milliseconds = 0] = parseList(constant).map(Number);
  return (Math.ceil(troops / batch) * milliseconds) / 1000;
}

/**
 * An upper limit of -1 would make the bracket's span negative and lower the sum. As Infinity it
 * lets gemsToSkip count up to secondsLeft. The row is copied, so the table keeps its -1.
 */
export const gemsToSkipConscription = (brackets: readonly AccelerateRow[], secondsLeft: number): number =>
  gemsToSkip(
    brackets.map((bracket) => (bracket.timeUpper === OPEN_END ? { ...bracket, timeUpper: Infinity } : bracket)),
    secondsLeft,
  );
