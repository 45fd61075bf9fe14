/**
 * Status code for a supply box that is not held or was already opened.
 */
export enum RankError {
  NoSupply = 2350,
}
