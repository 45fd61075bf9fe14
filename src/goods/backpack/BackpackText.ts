export enum BackpackText {
  StrengthenRose = 14001,
  StrengthenStayed = 14002,
  StrengthenFell = 14003,
  /** {0} the goods and their number. */
  Received = 100022,
  RewardTitle = 550005,

  Items = 580021,
  Materials = 580022,
  NoItems = 580024,
  NoMaterials = 580025,
  NoEquipment = 580026,
  Capacity = 580250,
  EquipType = 580252,

  Use = 580032,
  UseOne = 580309,
  UseMany = 580313,
  LevelTooLow = 580028,
  /** {0} the item. */
  BuffUsed = 580783,
  Recycle = 580027,
  UnitYield = 580310,
  Identify = 580711,
  IdentifyCost = 580712,

  RecycleTitle = 580029,
  UseTitle = 580030,
  /** {0} chosen, {1} most. */
  Count = 580031,
  ConfirmRecycle = 580033,
  Yields = 580315,
  ExchangeTitle = 550013,
  Exchange = 550014,
  BuyTitle = 580813,
  Buy = 580286,
  ChoiceTitle = 550006,
  ChoiceHint = 550007,
}
