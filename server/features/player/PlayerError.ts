export enum PlayerError {
  /** {0} the name of what is short. */
  NotEnough = 1500,
  NotEnoughGems = 1501,
  NotEnoughOrders = 1503,
  NoPurchaseLeft = 1504,
  NothingToClear = 1505,
  PassAtTop = 1506,
  /** {0} the name of the resource. */
  ResourceLocked = 1507,
  NotEnoughStamina = 1559,
}
