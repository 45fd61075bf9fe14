/** The captions of cards, heads and lists of heroes. */
export enum HeroText {
  AboutExperience = 140008,
  CanBreach = 580223,
  NotOwned = 580224,
  New = 580226,
  InLineup = 580227,
  Level = 580229,
  Name = 580231,
  Lineup = 580232,
  NoHeroes = 580233,
  SoldierType = 580234,
  InTraining = 9005001,
  GeneMax = 9005002,
  AllPlaced = 9005004,
}
