/**
 * Gives each refusal of the college's training and gene requests a number of its own, from 2150 to
 * 2162.
 */
export enum CollegeError {
  NotBuilt = 2150,
  SeatTaken = 2151,
  SeatedElsewhere = 2152,
  NotSeated = 2153,
  StillTraining = 2154,
  NeedsBreach = 2155,
  NeedsStarshipLevel = 2156,
  TopHeroLevel = 2157,
  NoGroupWaits = 2158,
  NoHistory = 2159,
  TopGeneLevel = 2160,
  /** {0} the level that is needed. */
  HeroLevelTooLow = 2161,
  CollegeLevelTooLow = 2162,
}
