import type { PassCheckLevel } from '@/runtime/config/ClientEnum';
import type {
  AccountStageType,
  ActorCdType,
  ActorCountType,
  ActorStaticsType,
  ClientBuffModuleType,
  FunctionUnlockType,
  GemCostTipType,
  IntegralType,
  InteriorType,
  LegionPositionType,
  LineupType,
  PassExpChangeReasonType,
  PropType,
  RedDotType,
  ResourceId,
  TipsMsgType,
} from '@/runtime/config/CommonEnum';
import type { CommonGoodsInfo } from '@/runtime/rules/goods';

// All times are server times in milliseconds, and 0 stands for "none", unless a field says otherwise.

/** A map in which any key may be missing. */
export type Some<Key extends number, Value> = Partial<Record<Key, Value>>;

/** What other players see of a player. */
export interface PlayerBrief {
  uid: number;
  name: string;
  level: number;
  /** A hero id. */
  headId: number;
  militaryRank: number;
  legionId: number;
  legionName: string;
  legionCodeName: string;
  legionPosition: LegionPositionType;
}

export interface BasicInfo extends PlayerBrief {
  passLevel: PassCheckLevel;
  /** Experience inside the pass level. */
  passExp: number;
}

export interface ResourceInfo {
  cur: number;
  max: number;
  /** A locked engine load blocks battles; locked particles cannot be paid with. */
  lock: boolean;
  /** When the next unit comes back; for the engine load, when all of it is gone. */
  recoveryTime: number;
}

export interface ActorCountInfo {
  type: ActorCountType;
  /** Uses in the current period. */
  count: number;
  /** -1 is unlimited. */
  maxCount: number;
  /** Extra uses bought so far. */
  buyCount: number;
  /** Bought uses not yet spent. */
  buyAvailCount: number;
  recoveryTime: number;
}

export interface ActorCdInfo {
  cdType: ActorCdType;
  recoveryTime: number;
  /** The full length, in seconds. */
  cdMax: number;
  ifLock: boolean;
}

export interface BuffInfo {
  buffId: number;
  /** A `propertyCfg` id. */
  propertyId: number;
  endTime: number;
  moduleType: ClientBuffModuleType;
}

export type PropMap = Some<PropType, number>;

/** Bonuses to the four sciences: the group in force, the one on offer and the best so far. */
export interface HeroGene {
  heroId: number;
  curGroup: PropMap;
  reservedGroup: PropMap;
  historyGroup: PropMap;
}

export interface HeroInfo {
  heroId: number;
  level: number;
  /** Experience inside the level. */
  exp: number;
  /** True until the player has opened the hero. */
  new: boolean;
  geneLevel: number;
  soldierLevel: number;
  troops: number;
  troopsMax: number;
  /** The four sciences are without their gene bonuses; all that follows from them is with. */
  mainProps: PropMap;
  heroGene: HeroGene;
  /** Slot → uuid of the piece worn there. */
  equips: Record<number, number>;
}

export interface LineupInfo {
  lineupId: LineupType;
  /** Cell 1 to 9 → hero id, 0 for an empty cell. Three cells to a column, from the top. */
  cells: Record<number, number>;
}

/** The wars that the player has joined. */
export interface BattleIdInfo {
  legionWarId: number;
  legionWarCountDownTime: number;
  campWarId: number;
  campWarCountDownTime: number;
  /** The map item id of the post fought over. */
  campWarLigaturesId: number;
}

/** A collection that has ended. */
export interface CollectRecord {
  recordId: number;
  /** A `fortressResourceCfg` id. */
  resId: number;
  /** How long it lasted. */
  collectTime: number;
  collectEndTime: number;
  resNum: number;
  /** What was found besides. */
  rewards: Pick<CommonGoodsInfo, 'type' | 'id' | 'num'>[];
}

/** The player's place on the world map. */
export interface ActorFortressInfo {
  fortressId: number;
  areaPage: number;
  transferEndTime: number;
  collectRecords: CollectRecord[];
  collectStrengthen: number;
  alloyAreaIndex: number;
  energyAreaIndex: number;
  alloyResId: number;
  energyResId: number;
  alloyCollectEndTime: number;
  energyCollectEndTime: number;
}

export interface PassLevelChangeInfo {
  reason: PassExpChangeReasonType;
  passLevel: PassCheckLevel;
  passExp: number;
}

export interface TipsMsg {
  textId: number;
  type: TipsMsgType;
  param: string[];
}

export interface RedDot {
  redDotType: RedDotType;
  num: number;
}

/** True where the player wants to be asked before gems are spent. */
export type GemCostTips = Some<GemCostTipType, boolean>;

/** The reply to the actor login. A feature adds the field it keeps by declaration merging. */
export interface PlayerData {
  uid: number;
  serverTime: number;
  basicInfo: BasicInfo;
  statics: Some<ActorStaticsType, number>;
  /** The finished guide groups. */
  guides: number[];
  battleIdInfo: BattleIdInfo;
  fortressInfo: ActorFortressInfo;
  resources: Record<ResourceId, ResourceInfo>;
  integrals: Some<IntegralType, number>;
  /** Those of a `PropType` count for every hero. */
  props: Some<InteriorType, number> & PropMap;
  actorCountInfos: Some<ActorCountType, ActorCountInfo>;
  actorCdInfos: Some<ActorCdType, ActorCdInfo>;
  heroInfos: Record<number, HeroInfo>;
  lineupInfos: Some<LineupType, LineupInfo>;
  /** Automatic exchange of equipment when the lineup changes. */
  exchange: boolean;
  /** Automatic take-off of equipment when a hero leaves the lineup. */
  takeOff: boolean;
  functionIds?: Some<FunctionUnlockType, true>;
  gemCostTips?: GemCostTips;
}

declare module '@/runtime/net/Messages' {
  interface Messages {
    PushActorBasicInfo: { push: BasicInfo };
    ActorPushActorLevel: { push: { value: number } };
    PushActorStaticInfo: { push: PlayerData['statics'] };
    ActorPushActorBattleId: { push: BattleIdInfo };
    PushTipsMsg: { push: TipsMsg };
    ActorSaveGuide: { request: { value: number }; reply: { value: number } };
    GetRandomNickname: { request: { value: number }; reply: { value: string } };
    Certification: { request: { realName: string; idCard: string }; reply: { value: AccountStageType } };
    UpgradePassLevel: { request: undefined; reply: undefined };
    PushPassLevelChange: { push: PassLevelChangeInfo };

    GetBuffInfo: { request: Record<string, never>; reply: BuffInfo[] };
    PushBuffAdd: { push: BuffInfo };
    PushBuffRemove: { push: number[] };

    PushResourceChange: { push: Some<ResourceId, ResourceInfo> };
    PushIntegralChange: { push: PlayerData['integrals'] };
    PushActorPropInfo: { push: PlayerData['props'] };
    PushActorCountChange: { push: PlayerData['actorCountInfos'] };
    PushActorCdChange: { push: PlayerData['actorCdInfos'] };
    BuyMilitaryOrders: { request: undefined; reply: undefined };
    BuyPhysical: { request: undefined; reply: undefined };
    ClearActorEngineLoad: { request: undefined; reply: undefined };
    BuyPlayerCount: { request: { value: ActorCountType }; reply: ActorCountInfo };
    ClearPlayerCd: { request: { value: ActorCdType }; reply: ActorCdInfo };

    HeroInfoChange: { push: HeroInfo };
    SetHeroRead: { request: { value: number }; reply: HeroInfo };
    LineupCellHero: { request: { lineupId: LineupType; heroId: number; cellTo: number }; reply: LineupInfo };
    PushUpdateLineup: { push: LineupInfo };
    SetExchange: { request: { value: boolean }; reply: { value: boolean } };
    SetTakeOff: { request: { value: boolean }; reply: { value: boolean } };
    ExchangeHeroEquips: { request: { values: [number, number] }; reply: undefined };

    PushFunctionUnlock: { push: { value: FunctionUnlockType } };

    ActorGetRedDots: { request: undefined; reply: { redDots: Some<RedDotType, RedDot> } };
    ActorClearRedDot: { request: { value: RedDotType }; reply: undefined };
    ActorPushAddRedDot: { push: RedDot };
    ActorPushUpdateRedDot: { push: RedDot };
    ActorPushRemoveRedDot: { push: { redDotType: RedDotType } };
  }
}
