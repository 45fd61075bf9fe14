/**
 * The codes with which requests about goods are refused. The numbers are written out because they
 * reach the client as `statusCode`.
 */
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
  QuotaUsedUp = 1809,
  NotIdentified = 1850,
  WornByAnother = 1851,
  /** {0} the level needed. */
  WearerTooLow = 1852,
  SwapTooLow = 1853,
  AtStrengthenLimit = 1854,
  RoomTooLow = 1855,
}
