export enum DiscoveryText {
  BackIn = 580052,
  GoneIn = 580053,
  /** Stands before a percentage. */
  ChanceAdded = 580057,
  /** {0} its name. */
  Task = 580083,
  /** {0} their number. */
  DronesSent = 580084,
  /** {0} his name. */
  SupportedBy = 580085,
  Unsupported = 580086,
  PickerTitle = 580331,
  AboutLegionHelp = 580335,
  Danger = 580336,
  Explore = 580337,
  Exploring = 580338,
  Drones = 580340,
  RefilledIn = 580341,
  DronesToSend = 580342,
  Supporter = 580343,
  NoSupporter = 580344,
  ChooseSupporter = 580345,
  NoTasks = 580346,
  Chance = 580351,
  // Each stands before the number of its candidates.
  LegionTab = 580784,
  FriendTab = 580785,
  NotInLegion = 580787,
  NoOfficers = 580788,
  NoFriends = 580789,
  /** {0} left, {1} at most. */
  FriendHelpsLeft = 580790,
  AboutFriendHelp = 580791,
  TooManyRunning = 580807,

  /** Stands before the number of those under way and the most there may be. */
  AtOnce = 9711901,
  AboutDrones = 9711902,
}
