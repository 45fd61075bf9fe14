export enum CrewError {
  HeroNotOwned = 1600,
  /** {0} the most heroes that a lineup takes. */
  LineupFull = 1601,
}
