export enum ResearchText {
  TooFewResources = 580213,
  /** {0} the technology, {1} the time that it still takes. */
  AlreadyResearching = 580214,
  TopLevel = 580516,
  Title = 580586,
  Physics = 580587,
  Biology = 580588,
  InformationScience = 580589,
  SpeedUp = 580590,
  Cost = 580592,
  Duration = 580593,
  Research = 580594,
  Researching = 580595,
  Conditions = 580596,
}
