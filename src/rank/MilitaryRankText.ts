/** What a rank raises in every hero. Each is also the caption of its name. */
export enum RankBonus {
  Kinetic = 101,
  Energy = 102,
  Psionic = 103,
  Command = 104,
  Attack = 140,
  Defence = 141,
}

export enum MilitaryRankText {
  AboutExploit = 120015,
  /** {0} exploit, {1} the rank's figure, {2} lost a day. */
  ProgressWithLoss = 580173,
  BonusesOf = 580175,
  SuppliesOf = 580176,
  Promoted = 580519,
  Report = 580520,
  ArmiesBeaten = 580521,
  FortressesTaken = 580522,
  InsectsKilled = 580523,
  Appraisal = 580524,
  Exploit = 580525,
  SupplyDetail = 580526,
  DailySupply = 2140001,
  AboutSupply = 2140002,
  /** {0} exploit, {1} the next rank. */
  Missing = 9760001,
  Highest = 9760002,
}
