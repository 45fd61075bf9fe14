import type { BattleRecord } from '@/battle/messages';
import type { BuffType, CroplandType, InstanceType, RewardType } from '@/runtime/config/CommonEnum';
import type { Sent } from '@/runtime/rules/bodies';

/** Somebody's name and the code of his legion, if he has one. */
export interface Named {
  codeName?: string;
  name: string;
}

export interface LegionStatistic extends Named {
  badgeId: number;
  contribution: number;
}

export interface OwnStatistic extends Named {
  /** Below 0 for none. */
  rank: number;
  /** The blocks taken. */
  occupyNum: number;
  contribution: number;
}

export interface ActorStatistic extends OwnStatistic {
  /** 0 for an invented comrade. */
  uid: number;
}

export interface CampaignRecordInfo {
  useTime: number;
  startTime: number;
  /** 0 until the player has won. */
  endTime: number;
  joinActors: number;
  humanTotalDead: number;
  monsterTotalDead: number;
  /** The attempts that ended in defeat. */
  kernelFailNum: number;
  legionStatisticInfo: LegionStatistic[];
  myStatisticInfo: OwnStatistic;
  actorStatisticInfo: ActorStatistic[];
  /** The ranking is group `npcGroupId` of `campaignNpcCfg`, since no person has fought here yet. */
  npcUnlock: boolean;
  npcGroupId: number;
}

/** An unlocked campaign. */
export interface CampaignInfo {
  id: number;
  /** The player has seen its page. */
  read: boolean;
  passStar: number;
  /** The legion that has done most. */
  codeName?: string;
  legionName: string;
  badgeId: number;
  /** Those who have done most. */
  list: Named[];
  campaignRecordInfo: CampaignRecordInfo;
}

/** One in which nobody has done anything yet may come without what tells of deeds. */
export interface SentCampaign extends Omit<
  Sent<CampaignInfo, 'legionName' | 'badgeId' | 'list'>,
  'campaignRecordInfo'
> {
  campaignRecordInfo?: Partial<CampaignRecordInfo>;
}

/** A tactic in the player's hand, and who sent it. */
export interface TacticInfo extends Named {
  uid: number;
  id: number;
  /** False for a new one that waits for the choice of which to keep. */
  using: boolean;
}

export interface CampaignBuffInfo {
  buffType: BuffType;
  /** Of a tactic or of a characteristic. */
  id: number;
  /** The rounds left; 0 for one that lasts as long as its cause. */
  time: number;
}

/** A block of the field. */
export interface CroplandInfo {
  id: number;
  type: CroplandType;
  unitId: number;
  /** In percent. */
  troop: number;
  /** The round counter of its characteristic; below 0 once that is spent. */
  time: number;
  specialId: number;
}

export interface CloseInfo {
  star: number;
  win: boolean;
  actionTime: number;
  maxActionTime: number;
  rewards: { type: RewardType; id: number; num: number }[];
}

export type SentResult = Sent<CloseInfo, 'rewards'>;

export interface CampaignInstance {
  /** The campaign's. */
  id: number;
  type: InstanceType;
  closeInfo?: CloseInfo;
  endTime: number;
  /** What a victory would earn now. */
  star: number;
  actionTime: number;
  maxActionTime: number;
  /** In percent. */
  troop: number;
  tacticList: TacticInfo[];
  buffList: CampaignBuffInfo[];
  croplandList: CroplandInfo[];
  supplyedTimes: number;
  /** The next attack is a strike that needs no battle. */
  suicide: boolean;
}

export interface SentInstance extends Omit<
  Sent<CampaignInstance, 'tacticList' | 'buffList' | 'croplandList' | 'supplyedTimes' | 'suicide'>,
  'closeInfo'
> {
  closeInfo?: SentResult;
}

type Empty = Record<string, never>;

declare module '@/runtime/net/Messages' {
  interface Messages {
    GetCampaignList: { request: Empty; reply: { list?: SentCampaign[]; instance?: SentInstance } };
    ReadCampaign: { request: { value: number }; reply: undefined };
    CreateCampaignInstance: { request: { value: number }; reply: SentInstance };
    GetCampaignInstance: { request: Empty; reply: { instance?: SentInstance } | undefined };
    /** A block's id. */
    StartCampaignFight: { request: { value: number }; reply: undefined };
    SupplyCampaign: { request: Empty; reply: undefined };
    /** A tactic's `uid`. */
    UseCampaignTactic: { request: { value: number }; reply: undefined };
    /** The uids of the tactics that are kept. */
    ChoiceCampaignTactic: { request: { values: number[] }; reply: undefined };
    QuitCampaign: { request: Empty; reply: undefined };
    SendCampaignReward: { request: Empty; reply: undefined };
    PushCampaignInstanceChanged: { push: SentInstance };
    PushCampaignBattleReport: { push: BattleRecord };
    PushCampaignInstanceClose: { push: SentResult };
    /** Makes the client forget its instance. */
    PushUnlockCampaign: { push: { info: SentCampaign } };
    /** The block that was struck. */
    PushSuicideResponse: { push: { id: number } };
  }
}
