export enum TeamError {
  Gone = 2701,
  Full = 2702,
  LevelOutside = 2703,
  AlreadyInTeam = 2704,
  NotInvited = 2705,
  NotInTeam = 2706,
  NotLeader = 2707,
  NoSuchMember = 2708,
  TooFew = 2709,
}
