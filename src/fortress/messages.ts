import type { BattleRecord } from '@/battle/messages';
import type { TeamBattleRecord } from '@/battle/team/messages';
import type { ActorFortressInfo, CollectRecord, PlayerBrief } from '@/player/messages';
import type {
  FortressAborigineType,
  FortressResBuffType,
  FortressResType,
  WinLevel,
} from '@/runtime/config/CommonEnum';
import type { ErrorCodeParams } from '@/runtime/net/codec';
import type { Sent } from '@/runtime/rules/bodies';
import type { Some } from '@/runtime/rules/records';
import type { CoreInfo } from '@/world/messages';

/** Both count from 1. */
export interface PagePlace {
  page: number;
  index: number;
}

export interface FortressPlace extends PagePlace {
  fortressId: number;
}

/** A page's records by their `index`. */
export type Page<Record> = Some<number, Record>;

/** Who lives at a place of the residential area. */
export interface AboriginesInfo
  extends PagePlace, Pick<PlayerBrief, 'uid' | 'name' | 'level' | 'legionId' | 'legionCodeName' | 'legionName'> {
  abotigineType: FortressAborigineType;
  /** Of a commander, for his card. */
  headId?: number;
  militaryRank?: number;
  protectEndTime: number;
  cantAttackTime: number;
  /** Above 0, an insect's place stands empty until then. */
  refreshTime: number;
  /** Durability. */
  defenseValue: number;
  defenseMaxValue: number;
  evolvePoint: number;
  aboriginesId: number;
}

/** What a resident has nothing of may be missing. */
export type SentResident = PagePlace & Pick<AboriginesInfo, 'abotigineType'> & Partial<AboriginesInfo>;

export interface MonsterInfo extends PagePlace {
  /** 0 while the place is empty. */
  monsterId: number;
  attackableCount: number;
  /** When the next one comes to an empty place. */
  refreshTime: number;
  disappearTime: number;
}

export interface FortressResInfo extends PagePlace {
  resType: FortressResType;
  fortressResId: number;
  /** The collector; 0 while the place is free. */
  uid: number;
  actorName: string;
  legionId: number;
  endTime: number;
  /** Until when he may choose an effect. */
  selectEndTime: number;
  buffType: FortressResBuffType;
}

/** A free place may come without what only a collector has. */
export type SentResPlace = Pick<FortressResInfo, 'resType' | 'page' | 'index' | 'fortressResId'> &
  Partial<FortressResInfo>;

export interface FortressDetailInfo extends CoreInfo {
  /** Residents. */
  capacity: number;
  areaMaxPage: number;
  /** Of the page that was asked for. */
  aboriginesInfos: Page<AboriginesInfo>;
  alloyResInfos: Page<FortressResInfo>;
  energyResInfos: Page<FortressResInfo>;
  /** By page. */
  monsterInfos: Some<number, Page<MonsterInfo>>;
}

type Cells = 'aboriginesInfos' | 'alloyResInfos' | 'energyResInfos';

/** Without its holder or its cells, it has none. */
export interface SentFortressDetail extends Omit<
  Sent<FortressDetailInfo, 'areaMaxPage' | 'legionInfo' | 'legionWarList' | 'monsterInfos'>,
  Cells
> {
  aboriginesInfos?: Page<SentResident>;
  alloyResInfos?: Page<SentResPlace>;
  energyResInfos?: Page<SentResPlace>;
}

export interface LiveAreaPage {
  page: number;
  areaActorIndex: Page<AboriginesInfo>;
}

export interface SentLiveArea extends Pick<LiveAreaPage, 'page'> {
  areaActorIndex?: Page<SentResident>;
}

export interface ResAreaPage {
  type: FortressResType;
  areaActorIndex: Page<FortressResInfo>;
}

export interface SentResArea extends Pick<ResAreaPage, 'type'> {
  areaActorIndex?: Page<SentResPlace>;
}

export interface AborigineChange {
  fortressId: number;
  aboriginesInfo: AboriginesInfo;
}

export interface MonsterChange {
  fortressId: number;
  monsterInfo: MonsterInfo;
}

export interface ListedMonster extends PagePlace, Pick<AboriginesInfo, 'aboriginesId' | 'evolvePoint'> {
  evolveLevel: number;
}

/** The insects among the houses of a fortress. */
export interface MonsterAttackList {
  fortressId: number;
  monsterInfos: ListedMonster[];
}

export type SentAttackList = Sent<MonsterAttackList, 'monsterInfos'>;

export interface LegionStatistics {
  legionId: number;
  badgeId: number;
  codeName: string;
  name: string;
  contribution: number;
  occupyNum: number;
}

/** How far a fortress of the insects is cleared, and by whom, the best first. */
export interface FortressStatistics {
  cleard: number;
  total: number;
  statisticsInfos: LegionStatistics[];
}

export interface CollectBattleRecord extends BattleRecord {
  type: FortressResType;
  result: WinLevel;
  actorFortressInfo: ActorFortressInfo;
}

/** A refusal that comes with status 0. */
export interface BattleRefusal {
  errorCode: number;
  errorCodeParams?: ErrorCodeParams;
}

declare module '@/runtime/net/Messages' {
  interface Messages {
    GetFortressInfo: { request: Omit<FortressPlace, 'index'>; reply: SentFortressDetail };
    EnterFortress: { request: FortressPlace; reply: SentFortressDetail };
    GetFortressAreaPageInfo: { request: Omit<FortressPlace, 'index'>; reply: SentLiveArea };
    /** The uid of a neighbour. */
    GetFortressActorInfo: { request: { Value: number }; reply: SentResident };
    FortressClearTransferTime: { request: undefined; reply: ActorFortressInfo };
    GetFortressStatistics: { request: { Value: number }; reply: Sent<FortressStatistics, 'statisticsInfos'> };
    PushFortressInfo: { push: SentFortressDetail };
    PushActorFortressInfo: { push: ActorFortressInfo };
    PushAborigineRefresh: { push: Omit<AborigineChange, 'aboriginesInfo'> & { aboriginesInfo: SentResident } };

    /** In the player's own fortress. */
    CollectBattle: { request: PagePlace & { type: FortressResType }; reply: CollectBattleRecord };
    CancelCollect: { request: { Value: FortressResType }; reply: SentResArea };
    SelectCollectBuff: { request: { values: [FortressResType, FortressResBuffType] }; reply: undefined };
    PushResPage: { push: SentResArea };
    PushCollectRecord: { push: { removeRecordId: number; recordInfo: CollectRecord } };

    FortressMonsterBattle: { request: FortressPlace; reply: BattleRecord | TeamBattleRecord };
    FortressBattle: {
      request: FortressPlace & { ifFromMonsterList: boolean };
      reply: (BattleRecord & Partial<BattleRefusal>) | BattleRefusal;
    };
    GetMonsterAttackList: { request: object; reply: SentAttackList };
    PushMonsterAttackList: { push: SentAttackList };
    PushMonsterRefresh: { push: MonsterChange };
    PushFortressMonsterTeamBattleReport: { push: TeamBattleRecord };
  }
}
