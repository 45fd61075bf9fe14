export enum FriendText {
  Friends = 580685,
  CommonContacts = 580686,
  BlackList = 580687,
  Barred = 580690,
  /** {0} players. */
  Found = 580695,
  Offline = 580704,
  NoMessages = 580705,
  NoRequests = 580706,
  RequestSent = 580760,

  AddFriend = 9771002,
  Requests = 9771003,
  NoContacts = 9771004,
  /** {0} the group, {1} its contacts. */
  GroupTitle = 9771005,
  /** {0} the group, {1} those online, {2} all. */
  GroupTitleOnline = 9771006,
  SearchTitle = 9771007,
  SearchHint = 9771008,
  HowToSearch = 9771010,
  Apply = 9771011,
  Applied = 9771012,
  RequestsTitle = 9771013,
  RefuseAll = 9771014,
  AgreeAll = 9771015,
  Refuse = 9771016,
  Agree = 9771017,
}
