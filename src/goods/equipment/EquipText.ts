export enum EquipText {
  /** {0} shown, {1} most. */
  Count = 580074,
  TakeOff = 580237,
  ToStrengthen = 580100,
  NoSpares = 9740003,
  Exchange = 9740004,
  NoOtherHero = 580864,
  ExchangeHint = 9740005,
  WearsNothing = 9740006,
  /** {0} the officer, {1} the piece. */
  HandedDown = 9740010,

  RoomTitle = 580385,
  Worn = 580383,
  Unworn = 580384,
  NothingWornHint = 9740007,
  Strengthen = 580312,
  AtLimit = 580382,
  CannotStrengthen = 580902,
  RoomTooLow = 14004,
  /** {0} the room's level. */
  RoomAllows = 9740008,
  /** {0} the material's icon, {1} a colour, {2} owned, {3} needed. */
  Protection = 9740009,
  UnprotectedQuestion = 580818,
}
