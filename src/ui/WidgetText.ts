export enum WidgetText {
  /** {0} gems, {1} facility or technology, {2} level. */
  FinishUpgrade = 110002,
  /** {0} price, {1} its name. */
  ClearEngineLoad = 110021,
  ClearLockedEngineLoad = 110022,

  // {0} amount, {1} most, {2} what comes back by itself, {3} that it has no room.
  AboutRedGems = 140001,
  AboutBlueGems = 140002,
  AboutTroops = 140003,
  AboutMilitaryOrders = 140004,
  AboutEnergy = 140005,
  AboutAlloy = 140006,
  AboutPhysical = 140016,

  TooFewGems = 580077,
  HeroConverted = 580225,
  Filter = 580228,
  Quality = 580230,
  FilterConfirm = 580235,
  FilterCancel = 580236,
  All = 580297,
  FirstKill = 580758,
  RewardPreview = 580843,

  /** {0} says that something is not offered. */
  NoRedGemsForSale = 9001006,
  /** Follows what is produced in an hour. */
  StoreFull = 9001007,
}
