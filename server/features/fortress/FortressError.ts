/**
 * The codes that fortress requests are refused with, in blocks from 2900, 2920 and 2940; a number
 * in braces is the place of an argument given to `refuse` after the code.
 */
export enum FortressError {
  HeldByInsects = 2900,
  PlaceTaken = 2901,
  StillCoolingDown = 2902,
  /** {0} the level needed. */
  ShipTooSmall = 2903,
  /** {0} the dungeon. */
  DungeonNotPassed = 2904,
  NoCooldown = 2905,
  ShipDisabled = 2906,

  NotAtHome = 2920,
  AlreadyCollecting = 2921,
  NotCollecting = 2922,
  CollectorIsMate = 2923,
  CollectorIsShielded = 2924,
  NoChoice = 2925,
  /** {0} the one who was faster. */
  TakenJustNow = 2926,

  InsectIsGone = 2940,
  ForTeams = 2941,
  NoInsect = 2942,
  TooLittleExploit = 2943,
  BoxIsEmpty = 2944,
}
