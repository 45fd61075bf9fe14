/**
 * Names the numeric text ids that the team's screens hand to `caption`, along with a value for
 * each {0}. The numbers are written out, so members can be reordered freely; one added without a
 * number would take the previous value plus one.
 */
export enum TeamText {
  InAnotherTeam = 100027,
  FirstIsFree = 100063,
  AskLeave = 110010,
  AskDissolve = 110024,
  AboutFirstTeam = 140015,

  /** {0} the dungeon. */
  TeamFor = 580179,
  TooFew = 580180,
  Create = 580570,
  Levels = 580571,
  Visibility = 580572,
  ForAll = 580573,
  ForLegionAndFriends = 580574,
  Secret = 580575,
  AutoBattle = 580576,
  StartWhenFull = 580577,
  LevelRange = 580578,
  NoTeams = 580579,
  Refresh = 580582,
  Dissolve = 580583,
  Invite = 580584,
  TapToJoin = 580751,
  Invitation = 580752,
  /** {0} the team's title. */
  AskJoin = 580765,
  First = 580847,

  StartsWithinAMinute = 630003,
  /** {0} minutes and seconds. */
  BattleIn = 630004,
  /** {0} members. */
  AtLeast = 630005,

  FreeSeat = 9800001,
  /** {0} armies. */
  EnemyArmies = 9800002,
  Queue = 9800003,
  SentAway = 9800004,
  Dissolved = 9800005,
  TargetGone = 9800006,
}
