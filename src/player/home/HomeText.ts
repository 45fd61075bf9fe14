export enum HomeText {
  Bridge = 15002,
  NoPlan = 550004,
  GiftCode = 580633,
  Settings = 580634,
  WarRoom = 580666,

  Tasks = 9004501,
  Recruit,
  MilitaryStore,
  More,
  BackToShip,
  LegionWar,
  PostWar,
  /** {0} the level. */
  Level,
  /** {0} the function's name. */
  Unlocked,
  TouchToGoOn,
  CardTitle,
  CardName,
  CardLevel,
  /** {0} the player's number. */
  CardId,
  NoLegion,
  Copy,
  Copied,
  CopyFailed,
  TeamWaiting,
  ToTeam,
  ToWar,
  InPostWar,
}
