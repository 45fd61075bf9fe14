/*
 * Describes the data of the legion feature: what the server sends, what the client keeps, and
 * which message or event carries which of them. The Sent types stand for data as it arrives, with
 * briefs that may lack fields; their counterparts without the prefix are complete. At the end, the
 * types are merged into the player data, the network messages and the events, so senders and
 * listeners are checked against them. It consists of types alone and leaves nothing at runtime.
 */
import type { PlayerBrief } from '@/player/messages';
import type {
  LegionApplyStatus,
  LegionInviteStatus,
  LegionJoinType,
  LegionPositionType,
  LegionProcessType,
  LegionTaskIntegralType,
  LegionTrackType,
  ReadType,
} from '@/runtime/config/CommonEnum';
import type { Sent } from '@/runtime/rules/bodies';
import type { TextValues } from '@/runtime/rules/format';

/** What a legion's officers may change. */
export interface LegionSettings {
  /**
   * These three fields travel together in LegionModifyLegionInfo, so a change to one of them has
   * to send the other two as well.
   */
  badgeId: number;
  /** Its slogan. */
  declaration: string;
  joinType: LegionJoinType;
}

/**
 * The body of the CreateLegion request. The types for a listed legion and for the own one extend
 * it, so a field added here is also demanded of them and of the request.
 */
export interface LegionFounding extends LegionSettings {
  name: string;
  /** Three letters or digits, which its members carry before their names. */
  codeName: string;
}

/** A legion as the lists show it. */
export interface LegionSimpleInfo extends LegionFounding {
  legionId: number;
  level: number;
  memberNum: number;
  maxMemberNum: number;
}

/**
 * Has no id of its own; the legion inside tells one application from another. Only the
 * LegionPushActorApply push adds a legionId beside it.
 */
export interface LegionApplyInfo {
  legionInfo: LegionSimpleInfo;
  /** When it lapses. */
  time: number;
  status: LegionApplyStatus;
}

export interface LegionInviteInfo {
  legionInfo: LegionSimpleInfo;
  /** When it lapses. */
  time: number;
  status: LegionInviteStatus;
  readType: ReadType;
}

/** The player's own ties to the legions. */
export interface ActorLegionInfo {
  /** 0 for none. */
  legionId: number;
  legionWarId: number;
  allowJoinLegionTime: number;
  /** As last pushed. Screens show the resource. */
  contribution: number;
  applys: LegionApplyInfo[];
  invites: LegionInviteInfo[];
}

export interface LegionMemberInfo {
  /**
   * The position, level and name shown in the member list come from here, not from the entry
   * itself.
   */
  basicInfo: PlayerBrief;
  /** Of this week. */
  activityValue: number;
  /** 0 while he is online. */
  lastLogoutTime: number;
  /** The explorations that he can still support today. */
  canHelpNum: number;
}

export interface LegionApplicantInfo {
  /**
   * Stands beside the uid inside basicInfo; LegionProcessApply names the applicant by such a uid.
   */
  uid: number;
  basicInfo: PlayerBrief;
}

/** An entry of the activity log. */
export interface LegionTrackInfo {
  trackId: LegionTrackType;
  /** The values of its text. */
  args: TextValues;
  time: number;
}

export interface LegionTechnologyInfo {
  technologyId: number;
  level: number;
}

export interface LegionTask {
  taskType: LegionTaskIntegralType;
  integral: number;
  maxIntegral: number;
}

export interface LegionTaskInfo {
  currentStage: number;
  /** The legion's points in this stage, and those that complete it. */
  legionIntegral: number;
  stageMaxIntegral: number;
  personIntegral: number;
  tasks: Record<number, LegionTask>;
}

/** A legion as its members know it. */
export interface MyLegionData extends LegionFounding {
  level: number;
  /** Inside the level. */
  exp: number;
  fund: number;
  notice: string;
  leaderUid: number;
  leaderName: string;
  dissolveEndTime: number;
  /** Both by uid. */
  memberList: Record<number, LegionMemberInfo>;
  applyList: Record<number, LegionApplicantInfo>;
  /** The oldest first. */
  trackList: LegionTrackInfo[];
  technologies: Record<number, LegionTechnologyInfo>;
  taskInfo: LegionTaskInfo;
}

export interface LegionListPage {
  legionList: LegionSimpleInfo[];
  /** From 1. */
  page: number;
}

/**
 * Wraps the list's entry instead of extending it, so name and level are found under simpleInfo.
 */
export interface LegionDetailData {
  simpleInfo: LegionSimpleInfo;
  leaderName: string;
  notice: string;
}

export interface LegionInviteCandidate {
  basicInfo: PlayerBrief;
  /** An invitation of the own legion is out. */
  invited: boolean;
}

/**
 * Both the request and the reply of LegionProcessInvite, so the reply itself says which legion's
 * invitation was answered and how.
 */
export interface LegionInviteAnswer {
  legionId: number;
  processType: LegionProcessType;
}

/** `legionShopCfg` id → how many the player has bought. */
export type LegionPurchases = Record<number, number>;

/** Of a commander, a legion's lists need not say more than these fields. */
type SentBrief = Pick<PlayerBrief, 'uid' | 'name' | 'level' | 'headId'> & Partial<PlayerBrief>;
/**
 * The brief is taken out before the looser one is put in; a plain intersection would still demand
 * all its fields. A sent member may thus come with uid, name, level and headId only, and its
 * legionPosition be undefined. Such gaps must be filled before it is used as a LegionMemberInfo,
 * as the member orders subtract these numbers.
 */
type Listed<T extends { basicInfo: PlayerBrief }> = Omit<T, 'basicInfo'> & { basicInfo: SentBrief };

export type SentMember = Listed<LegionMemberInfo>;
export type SentApplicant = Listed<LegionApplicantInfo>;
/**
 * What the search for players returns. The event of the same name carries LegionInviteCandidate
 * instead, so the entries have to be completed in between.
 */
export type SentCandidate = Sent<Listed<LegionInviteCandidate>, 'invited'>;
/**
 * The own legion as it arrives: both lists are swapped for their sent forms, still keyed by
 * number, and the other fields stay as in MyLegionData.
 */
export type SentLegion = Omit<MyLegionData, 'memberList' | 'applyList'> & {
  memberList: Record<number, SentMember>;
  applyList: Record<number, SentApplicant>;
};

export interface LegionLeaderChange {
  leaderUid: number;
  oldLeaderMember: SentMember;
  newLeaderMember: SentMember;
}

/**
 * Adds the legion's part to the player data from here, so the player's module need not name any
 * legion type.
 */
declare module '@/player/messages' {
  interface PlayerData {
    legionInfo: ActorLegionInfo;
  }
}

/**
 * This and the next type have the same shape, so the compiler accepts one for the other. The names
 * only tell the reader which id is meant.
 */
type LegionId = { value: number };
type Uid = { value: number };

/**
 * An entry with `request` and `reply` is asked for by the client; one with `push` comes from the
 * server unasked. `undefined` stands for a body without data.
 */
declare module '@/runtime/net/Messages' {
  interface Messages {
    GetLegionInfo: { request: undefined; reply: SentLegion };
    CreateLegion: { request: LegionFounding; reply: SentLegion };
    /** The page. */
    LegionGetListLegion: { request: { value: number }; reply: LegionListPage };
    LegionSearch: { request: { page: number; searchValue: string }; reply: LegionListPage };
    LegionDetailInfo: { request: LegionId; reply: LegionDetailData };
    AutoJoinLegion: { request: LegionId; reply: undefined };
    LegionPushJoinLegion: { push: LegionId };
    LegionPushActorLegion: { push: ActorLegionInfo };

    ApplyJoinLegion: { request: LegionId; reply: LegionApplyInfo };
    LegionDeleteApply: { request: LegionId; reply: LegionId };
    /**
     * Handles one applicant by uid; the next message carries only the decision, for the whole
     * list.
     */
    LegionProcessApply: { request: { applyUid: number; processType: LegionProcessType }; reply: undefined };
    LegionProcessAllApply: { request: { value: LegionProcessType }; reply: undefined };
    LegionPushAddApply: { push: SentApplicant };
    LegionPushApplyRemove: { push: Uid };
    LegionPushActorApply: { push: LegionApplyInfo & { legionId: number } };

    LegionActorSearch: { request: { value: string }; reply: SentCandidate[] };
    LegionInviteJoin: { request: Uid; reply: { basicInfo: SentBrief } };
    LegionReadInvite: { request: undefined; reply: undefined };
    LegionProcessInvite: { request: LegionInviteAnswer; reply: LegionInviteAnswer };
    LegionPushLegionInvite: { push: LegionInviteInfo };

    LegionSetPosition: { request: { memberUid: number; positionId: LegionPositionType }; reply: undefined };
    LegionLeaderTransfer: { request: Uid; reply: undefined };
    LegionKickMember: { request: Uid; reply: undefined };
    LegionExitLegion: { request: undefined; reply: undefined };
    LegionPushMemberChange: { push: SentMember };
    LegionPushLeaderChange: { push: LegionLeaderChange };
    LegionPushLegionKick: { push: undefined };
    LegionPushRemoveMember: { push: Uid };

    LegionUpdateNotice: { request: { value: string }; reply: undefined };
    LegionUpdateDeclaration: { request: { value: string }; reply: undefined };
    LegionModifyLegionInfo: { request: LegionSettings; reply: undefined };
    /**
     * An empty object, unlike the requests typed `undefined`: the sender has to pass {}.
     */
    LegionLevelUp: { request: Record<string, never>; reply: undefined };
    LegionDestroyLegion: { request: undefined; reply: undefined };
    LegionCancelDestroy: { request: undefined; reply: undefined };
    LegionPushNoticeChange: { push: { value: string } };
    LegionPushDeclarationChange: { push: { value: string } };
    LegionPushLegionSimpleInfo: { push: LegionSimpleInfo };
    LegionPushLegionLevel: { push: { value: number } };
    LegionPushLegionExp: { push: { value: number } };
    LegionPushLegionFund: { push: { value: number } };
    /** The player's contribution. */
    LegionPushLegionCoinChange: { push: { value: number } };
    LegionPushTrack: { push: LegionTrackInfo };
    /** When the legion ends; 0 when the countdown was stopped. */
    LegionPushDestoryTime: { push: { value: number } };
    LegionPushDestory: { push: undefined };

    /**
     * The purchases are wrapped in sellHistory here, while LegionBuyGoods replies with the bare
     * map. Either reply may be undefined, so readers have to allow for that.
     */
    LegionShopInfo: { request: undefined; reply: { sellHistory: LegionPurchases } | undefined };
    LegionBuyGoods: { request: { id: number; buyCount: number }; reply: LegionPurchases | undefined };
    /** The technology's id. */
    LegionTechnologyUpgrade: { request: { value: number }; reply: LegionTechnologyInfo };
    LegionPushTechnologyInfo: { push: LegionTechnologyInfo };
    LegionPushLegionTaskInfo: { push: LegionTaskInfo };
  }
}

/**
 * An event that shares a message's name need not share its payload: the CreateLegion reply is a
 * SentLegion, but its event carries the complete MyLegionData.
 */
declare module '@/runtime/config/CustomEvents' {
  interface Events {
    CreateLegion: MyLegionData;
    LegionGetListLegion: LegionListPage;
    LegionSearch: LegionListPage;
    LegionDetailInfo: LegionDetailData;
    /**
     * Still the sent form, so a listener can count on uid, name, level and headId only.
     */
    LegionInviteJoin: { basicInfo: SentBrief };
    LegionActorSearch: LegionInviteCandidate[];
    LegionShopInfo: { sellHistory: LegionPurchases } | undefined;
    LegionBuyGoods: LegionPurchases | undefined;
    LegionTechnologyUpgrade: LegionTechnologyInfo;
    LegionPushTechnologyInfo: LegionTechnologyInfo;
    LegionPushLegionTaskInfo: LegionTaskInfo;
    /** A task's jump parameter, which nobody reads. */
    OpenMyLegionPanel: string | undefined;
  }
}
