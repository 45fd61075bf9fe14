/**
 * Status code for a claim that finds nothing left to pay.
 */
export enum StrategyError {
  NothingToTake = 3400,
}
