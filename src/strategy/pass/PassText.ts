export enum PassText {
  /** {0} red gems, {1} the level's name. Its title heads the box. */
  AskUpgrade = 110025,
  Enough = 580529,
  NothingBehind = 580531,
  SeeStrategy = 580532,
  TakeBehind = 580533,
  /** {0} what is missing, {1} the next level's name. */
  ExpMissing = 580777,
  AboutExp = 580778,
  AtTop = 580782,
  /** Title and text of the back rewards. */
  Behind = 2220001,
  Title = 9870011,
  BehindBox = 9870012,
  Buy = 9870013,
  Owned = 9870014,
  Unlocked = 9870015,
}
