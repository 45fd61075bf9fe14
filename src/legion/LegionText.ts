/**
 * Numbers the legion's texts, so that callers can pass a name to caption or showTip instead of a
 * bare number; where a text has slots such as {0}, a note above its member says what belongs in
 * them.
 */
export enum LegionText {
  NoDeclaration = 100006,
  BadDeclaration = 100007,
  NoCode = 100008,
  BadCode = 100010,
  CodeTaken = 100011,
  NoName = 100012,
  BadName = 100013,
  NameTaken = 100014,
  NameNotAllowed = 100015,
  Applied = 100019,
  Joined = 100020,
  /** {0} the time left. */
  JoinAgainIn = 100026,

  /** {0} the position, {1} the member. */
  ConfirmHandOver = 110014,
  ConfirmKick = 110016,
  ConfirmDissolve = 110017,
  AboutDissolving = 110018,
  /** {0} the wait. */
  ConfirmQuit = 110019,
  AboutLevels = 120011,
  AboutFund = 140009,
  AboutContribution = 140010,

  LevelBrings = 510001,
  NoLegions = 510218,
  NoApplications = 510219,
  NoInvitations = 510220,
  NoLegionFound = 510224,
  NobodyFound = 510225,
  NoApplicants = 510226,

  Refused = 580142,
  Lapsed = 580143,
  FoundingNeedsLevel = 580144,
  HighestLevel = 580149,
  Kicked = 580154,
  Dissolved = 580155,
  HandOver = 580453,
  Appoint = 580455,
  Kick = 580456,

  NoLongerMember = 9790001,
  /**
   * Has no number of its own and so takes the previous one plus one, 9790002.
   */
  Dissolving,
}
