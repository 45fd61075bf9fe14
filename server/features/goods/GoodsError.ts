export enum GoodsError {
  NotInBackpack = 1800,
  WrongCount = 1801,
  NoSuchChoice = 1802,
  /** {0} the level needed. */
  LevelTooLow = 1803,
  NotUsable = 1804,
  NotForSale = 1805,
  NothingToRepair = 1806,
  PieceIsWorn = 1807,
  AlreadyIdentified = 1808,
}
