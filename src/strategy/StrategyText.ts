/**
 * Caption ids for the strategy screens; caption() turns them into the words shown.
 */
export enum StrategyText {
  LegionContribution = 580177,
  PersonalContribution = 580178,
  Ended = 580552,
  Targets = 580554,
  Opens = 580555,
  TargetReward = 580556,
  Take = 580557,
  BoxDetail = 580559,
  RaisePass = 580560,
  SeasonOver = 9870001,
  Lost = 9870002,
  Won = 9870003,
}
