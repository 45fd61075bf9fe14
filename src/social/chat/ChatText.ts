export enum ChatText {
  World = 580161,
  Fortress = 580162,
  Team = 580904,
  Voice = 580165,

  MessagesLeft = 580485,
  HoldToTalk = 580486,
  ReleaseToCancel = 580488,
  Send = 580489,
  NoLegion = 580472,
  ApplyToLegion = 580487,
  NoTeam = 580903,

  ShareTitle = 580745,
  ShareToWorld = 580746,
  ShareToFortress = 580747,
  ShareToLegion = 580748,
  ShareToFriend = 580749,

  InputHint = 9770001,
  SlideToCancel = 9770002,
  NothingSaid = 9770003,
  NothingAnnounced = 9770004,
  Title = 9770005,
  NoVoice = 9770006,
}
