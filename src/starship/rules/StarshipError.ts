export enum StarshipError {
  NoFreeSlot = 1700,
  AlreadyRunning = 1701,
  /** {0} the facility's name, {1} its level. */
  PrerequisiteMissing = 1702,
  UnknownQueue = 1703,
  AtTopLevel = 1704,
  NoSlotForSale = 1705,
  /** The client answers it with a dialog of its own. */
  FortressOutgrown = 1708,
}
