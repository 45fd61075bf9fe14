/**
 * Gives two reasons for refusal the numbers 2000 and 2001.
 */
export enum ResearchError {
  Busy = 2000,
  ConditionMissing = 2001,
}
