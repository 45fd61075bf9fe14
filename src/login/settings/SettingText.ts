export enum SettingText {
  Title = 580677,
  Player = 580678,
  Sound = 580679,
  GemTips = 580680,
  Music = 580681,
  Effects = 580682,
  AboutGemTips = 580683,
  ChangeAccountQuestion = 580684,
  NotCertified = 580775,
  Certified = 580776,
  Help = 580708,
  /** {0} opens a colour and tells the count, {1} closes it and tells the word. */
  SearchResult = 580709,
  Search = 580710,

  PlayerHint = 9003001,
  SoundHint = 9003002,
  GemTipsHint = 9003003,
  HelpHint = 9003004,
  Uid = 9003005,
  Server = 9003006,
  TryAnotherWord = 9003007,
}
