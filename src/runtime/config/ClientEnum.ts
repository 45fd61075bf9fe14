// The enumerations that never leave the client.

export enum CommonDialogBoxType {
  CommonTips = 0,
  CommonSkillActiveTips = 1,
}

export enum FacilityType {
  Root = 0,
  Base = 1,
  Military = 2,
  Other = 3,
}

export enum WorldMapItemType {
  None = 0,
  Fortress = 1,
  Lode = 2,
  Posts = 3,
}

export enum LocationSetType {
  Fortress = 1,
  Campaign = 2,
}

export enum AmryShowingPanelType {
  MyHero = 1,
  Illustrate = 2,
  Recruit = 3,
  Training = 4,
  Recruit2 = 5,
}

export enum HeroSortViewType {
  Lineup = 0,
  Science = 1,
}

export enum ErrorCodeType {
  Normal = 0,
  BlueGem = 1,
  MilitaryOrders = 2,
  PhysicalStrength = 3,
}

export enum HeroCardFlagType {
  None = 0,
  New = 1,
  LevelMax = 2,
}

export enum TrainingSeatState {
  None = 0,
  Empty = 1,
  Employ = 2,
  Working = 3,
}

export enum EnterMilitaryCcollegeType {
  None = 0,
  MilitaryCcollege = 1,
  Training = 2,
}

export enum DungeonStateType {
  None = 0,
  Lock = 1,
  Unlock = 2,
  Complete = 3,
}

export enum DungeonDifficultyType {
  None = 0,
  Normal = 1,
  Elite = 2,
  Boss = 3,
}

export enum DungeonType {
  None = 0,
  Static = 1,
  Dynamic = 2,
}

export enum DropAwardType {
  None = 0,
  First = 1,
  Normal = 2,
  Ramdom = 3,
}

export enum TouchType {
  None = 0,
  Click = 1,
  LongPress = 2,
}

export enum MainUIFacility {
  Starship = 1,
  Barracks = 201,
  TrainingRoom = 202,
  ResearchRoom = 301,
  EquipmentRoom = 304,
  AuctionRoom = 303,
  DiscoveryRoom = 302,
}

export enum TechnologyPanelTabType {
  None = 0,
  Physics = 1,
  Biology = 2,
  InformationScience = 3,
}

export enum FortressViewType {
  LiveArea = 0,
  AlloyArea = 1,
  EnergyArea = 2,
  Monster = 3,
}

export enum FortressEnterConditionType {
  StarshipLevel = 0,
  FacilityId = 1,
  DungeonId = 2,
}

export enum BackpackViewType {
  Item = 1,
  Material = 2,
  Equipment = 3,
}

export enum TaskViewType {
  MainPlan = 1,
  SecondaryPlan = 2,
  DailyPlan = 3,
}

export enum EmailTabType {
  Normal = 1,
  WarReport = 2,
  System = 3,
  Collection = 4,
}

export enum PlanQuality {
  Quality1 = 1,
  Quality2 = 2,
  Quality3 = 3,
  Quality4 = 4,
}

export enum MaskWordKeys {
  EmailTitle = 0,
  EmailText = 1,
}

export enum LegionPanelTabType {
  None = 0,
  Legion = 1,
  Apply = 2,
  Invite = 3,
}

export enum MyLegionPanelTabType {
  None = 0,
  Info = 1,
  Member = 2,
  Manage = 3,
}

export enum EquipTypeInCommonItemType {
  Equip = 3,
}

export enum ValuationType {
  Low = 0,
  High = 1,
}

export enum PropValueShowType {
  SingleNumber = 1,
  Decimal = 2,
  ExtremeRatio = 3,
}

export enum BattleEffectResParentType {
  Army = 0,
  Soldier = 1,
}

export enum UnlockConditionType {
  Default = 0,
  CompleteCheckpoint = 1,
  EliminateZerg = 2,
  CollectionResources = 3,
  StarshipLevel = 4,
  MilitaryRankLevel = 5,
  HeroCount = 6,
  WorldPlot = 7,
  LimitedTimeRecruit = 8,
  WorldItemAffiliation = 9,
}

export enum AvatarSkillDirection {
  Equal = 1,
  Up = 2,
  Down = 3,
}

export enum AuctionWay {
  PURCHASE = 1,
  SALE = 2,
}

export enum PassCheckLevel {
  None = 1,
  Normal = 2,
  Super = 3,
}

export enum StrategyContributionType {
  None = 0,
  Personal = 1,
  Legion = 2,
}

export enum RootPanelType {
  None = 0,
  StarshipPanel = 1,
  WorldPanel = 2,
  Both = 3,
}

export enum WarTimeType {
  None = 0,
  Wait = 1,
  Ready = 2,
}

export enum BuffShowAttrType {
  None = 0,
  Positive = 1,
  Negative = 2,
}

export enum FightWordType {
  Effect = 1,
  Attact = 2,
}

export enum SettingType {
  PlayerInfo = 1,
  SoundInfo = 2,
  GemtipsInfo = 3,
}

export enum MusicType {
  IsMusic = 1,
  VMusic = 2,
  IsMEff = 3,
  VMeff = 4,
}

export enum FriendListTmepType {
  Title = 0,
  Friend = 1,
}

export enum FriendListType {
  Friend = 0,
  Stranger = 1,
  Blacklist = 2,
}

export enum WelfareType {
  Recharge = 101,
  Apply = 102,
  Achievement = 103,
  AchieveInTime = 104,
}

export enum ChatItemPrefabType {
  ChatItemTalkSelf = 0,
  ChatItemTalkOther = 1,
  ChatItemSystemInfo = 2,
}

export enum CompetitionTableState {
  None = 1,
  Lose = 2,
  Win = 3,
}

export enum ShareChannel {
  WORLD = 0,
  FORTRESS = 1,
  LEGION = 2,
  FRIEND = 3,
}

export enum ItemBatchOperationType {
  Use = 0,
  Recovey = 1,
  LegionExchange = 2,
  MilitaryStore = 3,
}

export enum QueueState {
  None = 0,
  Lock = 1,
  Idle = 2,
  Busy = 3,
}

export enum SpecialItemType {
  MemoryIC = 114,
}

export enum TriggerGuideType {
  None = 0,
  Accurate = 1,
  FirstEventFlag = 2,
}

export enum AccurateGuideType {
  None = 0,
  ActorFirstLogin = 1,
  FortressMigrate = 2,
}

export enum EnumActivityID {
  None = 0,
  NovicePrivileges = 1,
  DailyBuff = 401,
  SignIn = 501,
  DoubleCollect = 601,
}
