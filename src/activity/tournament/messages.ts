import type { ActivityContent, SentContent } from '@/activity/messages';
import type { BattleRecord } from '@/battle/messages';
import type {
  ActivityAchievementType,
  StrongStatusType,
  TournamentStageType,
  TournamentTimeType,
  WinLevel,
} from '@/runtime/config/CommonEnum';

/** A fighter, as a bout's screens show him. */
export interface TournamentPlayerInfo {
  uid: number;
  /** Whether he stands on the left. */
  left: boolean;
  groupId: number;
  /** The number of the present fight within the bout. */
  battleCount: number;
  /** His share of all the supports that the bout has had. */
  percent: number;
  /** How often the player has supported him. */
  support: number;
  /** He has come through the stage. */
  promotion: boolean;
  /** Of the last fight that is settled. */
  win: boolean;
  winCount: number;
  troops: number;
  codeName: string;
  name: string;
  headId: number;
  militaryRankId: number;
  list: { heroId: number; level: number }[];
  /** His round in the audition. */
  roundId: number;
  auditionFail: boolean;
}

/** The tournament, as it looks to the player who is told. */
export interface TournamentState {
  stage: TournamentStageType;
  detailStage: TournamentTimeType;
  /** When the phase ends. */
  endTime: number;
  /** 0 for one who has not applied. */
  groupId: number;
  /** The battle of the present fight. */
  videoId: number;
  /** The bout on show. */
  list: TournamentPlayerInfo[];
}

/** A fight that is over. */
export interface TournamentReportInfo {
  /** Whatever is no victory of the left side is one of the right. */
  winLevel: WinLevel;
  leftId: number;
  leftCodeName?: string;
  leftName: string;
  leftHeadId: number;
  leftMilitaryRankId: number;
  rightId: number;
  rightCodeName?: string;
  rightName: string;
  rightHeadId: number;
  rightMilitaryRankId: number;
  time: number;
  videoId: number;
}

/** One of the sixteen in the table. */
export interface TournamentStrongerInfo {
  uid: number;
  name: string;
  headId: number;
  /** For each stage that he has reached: his place there, and how he fared. */
  map: Partial<Record<TournamentStageType, Record<number, StrongStatusType>>>;
}

declare module '@/activity/messages' {
  interface ActivityContents {
    [ActivityAchievementType.TOURNAMENT]: TournamentState;
  }
}

export type TournamentInfo = ActivityContent<ActivityAchievementType.TOURNAMENT>;
type SentTournament = SentContent<ActivityAchievementType.TOURNAMENT>;

declare module '@/runtime/net/Messages' {
  interface Messages {
    /** The reply tells the group. */
    TournamentApply: { request: object; reply: { value: number } };
    GetTournamentInfo: { request: object; reply: SentTournament };
    PushTournamentInfo: { push: SentTournament };
    TournamentReports: {
      request: { type: TournamentStageType; uid: number };
      reply: { list?: TournamentReportInfo[] };
    };
    TournamentStrongerList: { request: object; reply: { list?: TournamentStrongerInfo[] } };
    /** The fighter's uid. */
    TournamentSupport: { request: { Value: number }; reply: undefined };
    PushTournamentBattleReport: { push: BattleRecord };
  }
}
