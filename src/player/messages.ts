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
import type { Sent } from '@/runtime/rules/bodies';
import type { CommonGoodsInfo } from '@/runtime/rules/goods';
import type { Some } from '@/runtime/rules/records';

// All times are server times in milliseconds, and 0 stands for "none", unless a field says otherwise. What may be empty
// may be missing in a message: `rules/wholeness.ts` fills it in.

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

export type SentBasicInfo = Sent<BasicInfo, 'legionName' | 'legionCodeName' | 'passLevel' | 'passExp'>;

export interface ResourceInfo {
  cur: number;
  max: number;
  /** A locked engine load blocks battles; locked particles cannot be paid with. */
  lock: boolean;
  /** When the next unit comes back; for the engine load, when all of it is gone. */
  recoveryTime: number;
}

export type SentResource = Sent<ResourceInfo, 'lock' | 'recoveryTime'>;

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
  /** The full length, in seconds, where it is known. */
  cdMax?: number;
  ifLock: boolean;
}

export interface BuffInfo {
  buffId: number;
  /** A `propertyCfg` id. */
  propertyId: number;
  endTime: number;
  moduleType: ClientBuffModuleType;
}

export type SentBuff = Sent<BuffInfo, 'endTime'>;

export type PropMap = Some<PropType, number>;

/** Bonuses to the four sciences: the group in force, the one on offer and the best so far. */
export interface HeroGene {
  heroId: number;
  curGroup: PropMap;
  reservedGroup: PropMap;
  historyGroup: PropMap;
}

export type SentHeroGene = Sent<HeroGene, 'curGroup' | 'reservedGroup' | 'historyGroup'>;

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

export interface SentHero extends Omit<
  Sent<HeroInfo, 'level' | 'exp' | 'new' | 'geneLevel' | 'troops' | 'troopsMax' | 'equips'>,
  'heroGene'
> {
  heroGene?: SentHeroGene;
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
  /** What was found besides, if anything. */
  rewards?: Pick<CommonGoodsInfo, 'type' | 'id' | 'num'>[];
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

export type SentFortressInfo = Sent<ActorFortressInfo, 'collectRecords'>;

export interface PassLevelChangeInfo {
  reason: PassExpChangeReasonType;
  passLevel: PassCheckLevel;
  passExp: number;
}

export interface TipsMsg {
  textId: number;
  type: TipsMsgType;
  /** The ids of a hero and of a piece of equipment, for the one type that names them. */
  param?: (string | number)[];
}

export interface RedDot {
  redDotType: RedDotType;
  num: number;
}

/** True where the player wants to be asked before gems are spent. */
export type GemCostTips = Some<GemCostTipType, boolean>;

/** What the player model keeps. */
export interface PlayerState {
  uid: number;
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
}

/** The reply to the actor login. A feature adds the field it keeps by declaration merging. */
export interface PlayerData
  extends
    Pick<PlayerState, 'uid'>,
    Partial<Omit<PlayerState, 'uid' | 'basicInfo' | 'fortressInfo' | 'resources' | 'heroInfos'>> {
  serverTime: number;
  basicInfo?: SentBasicInfo;
  fortressInfo?: SentFortressInfo;
  resources?: Some<ResourceId, SentResource>;
  heroInfos?: Record<number, SentHero>;
  functionIds?: Some<FunctionUnlockType, true>;
  gemCostTips?: GemCostTips;
}

/** The login's reply with the player's own state made whole. */
export type RoleData = Omit<PlayerData, keyof PlayerState> & PlayerState;

declare module '@/runtime/net/Messages' {
  interface Messages {
    PushActorBasicInfo: { push: SentBasicInfo };
    ActorPushActorLevel: { push: { value: number } };
    PushActorStaticInfo: { push: Some<ActorStaticsType, number> };
    ActorPushActorBattleId: { push: BattleIdInfo };
    PushTipsMsg: { push: TipsMsg };
    ActorSaveGuide: { request: { value: number }; reply: { value: number } };
    GetRandomNickname: { request: { value: number }; reply: { value: string } };
    Certification: { request: { realName: string; idCard: string }; reply: { value: AccountStageType } };
    UpgradePassLevel: { request: undefined; reply: undefined };
    PushPassLevelChange: { push: PassLevelChangeInfo };

    GetBuffInfo: { request: Record<string, never>; reply: SentBuff[] | undefined };
    PushBuffAdd: { push: SentBuff };
    PushBuffRemove: { push: number[] };

    PushResourceChange: { push: Some<ResourceId, SentResource> };
    PushIntegralChange: { push: PlayerState['integrals'] };
    PushActorPropInfo: { push: PlayerState['props'] };
    PushActorCountChange: { push: PlayerState['actorCountInfos'] };
    PushActorCdChange: { push: PlayerState['actorCdInfos'] };
    BuyMilitaryOrders: { request: undefined; reply: undefined };
    BuyPhysical: { request: undefined; reply: undefined };
    ClearActorEngineLoad: { request: undefined; reply: undefined };
    BuyPlayerCount: { request: { value: ActorCountType }; reply: ActorCountInfo };
    ClearPlayerCd: { request: { value: ActorCdType }; reply: ActorCdInfo };

    HeroInfoChange: { push: SentHero };
    SetHeroRead: { request: { value: number }; reply: SentHero };
    LineupCellHero: { request: { lineupId: LineupType; heroId: number; cellTo: number }; reply: LineupInfo };
    PushUpdateLineup: { push: LineupInfo };
    SetExchange: { request: { value: boolean }; reply: { value: boolean } };
    SetTakeOff: { request: { value: boolean }; reply: { value: boolean } };
    ExchangeHeroEquips: { request: { values: [number, number] }; reply: undefined };

    PushFunctionUnlock: { push: { value: FunctionUnlockType } };

    ActorGetRedDots: { request: undefined; reply: { redDots?: Some<RedDotType, RedDot> } };
    ActorClearRedDot: { request: { value: RedDotType }; reply: undefined };
    ActorPushAddRedDot: { push: RedDot };
    ActorPushUpdateRedDot: { push: RedDot };
    ActorPushRemoveRedDot: { push: { redDotType: RedDotType } };
  }
}
