import type { Wire } from './wiring';

/** A feature's state. It is found by its file, `<Name>Model.ts`, and made once per run. */
export interface IModel {
  /** The routes and events it listens to; `ModelMgr` connects them before `onInit` and ends them at tear-down. */
  readonly wiring?: readonly Wire[];
  onInit?(): void;
  onUpdate?(dt: number): void;
  onDestroy?(): void;
}

/** Model name → class. Each model declares itself by declaration merging. */
export interface Models {}

/** The order of creation, and so the order in which models hear an event. */
export const MODEL_ORDER = [
  'LoginModel',
  'PlayerModel',
  'ConsoleModel',
  'QueueModel',
  'WorldModel',
  'DungeonModel',
  'RecruitModel',
  'BarracksModel',
  'MilitaryCcollegeModel',
  'WarRoomModel',
  'FortressModel',
  'TechnologyModel',
  'MainChatModel',
  'BackpackModel',
  'EmailModel',
  'TaskModel',
  'LegionModel',
  'DiscoveryModel',
  'StrategyModel',
  'AuctionModel',
  'MilitaryRankModel',
  'BroastMessageModel',
  'TeamModel',
  'ArenaModel',
  'PassCheckModel',
  'RankModel',
  'ExchangeModel',
  'GiftCodeModel',
  'ActivityModel',
  'CampaignModel',
  'RechargeModel',
  'FriendModel',
  'SettingModel',
  'UnlockModel',
  'RedPointModel',
  'MilitaryStoreModel',
] as const;
