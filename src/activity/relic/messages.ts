import type { BattleReward } from '@/battle/messages';
import type { SentContent } from '@/activity/messages';
import type { ActivityAchievementType } from '@/runtime/config/CommonEnum';
import type { Sent } from '@/runtime/rules/bodies';

export interface ExpeditionRound {
  /** An `expeditionEventCfg` id. */
  eventId: number;
  /** What the cards have added to the event's own gain or loss, or taken from it. */
  starChanged?: number;
  /** The stars held afterwards. */
  star: number;
  rewards?: BattleReward[];
}

export interface ExpeditionReport {
  rounds: ExpeditionRound[];
}

export interface ExpeditionMemberInfo {
  uid: number;
  name: string;
  /** An `expeditionCardCfg` id. */
  cardId: number;
  /** False while a better card of its kind is in the team. */
  hasEffect: boolean;
}

export interface ExpeditionTeamInfo {
  /** 0 for no team. */
  teamId: number;
  leaderUid: number;
  memberMax: number;
  memberInfos: ExpeditionMemberInfo[];
}

/** The content of the relic exploration. */
export interface ExpeditionInfo {
  /** The player's own card. */
  cardId: number;
  teamInfo: ExpeditionTeamInfo;
  /** Explorations used today, and how many there are. */
  expeditionCount: number;
  expeditionMaxCount: number;
}

/** Some of the teams with room. */
export interface ExpeditionTeamPage {
  page: number;
  list: ExpeditionTeamInfo[];
}

/** Where there is no team, the rest may be missing. */
export type SentTeam = Partial<ExpeditionTeamInfo>;

declare module '@/activity/messages' {
  interface ActivityContents {
    [ActivityAchievementType.EXPEDITION]: Omit<ExpeditionInfo, 'teamInfo'> & { teamInfo: SentTeam };
  }
}

declare module '@/runtime/net/Messages' {
  interface Messages {
    ExpeditionRefreshCard: { request: undefined; reply: { value: number } };
    /** Without a page it is the first. */
    ExpeditionListTeams: { request: { value?: number }; reply: Sent<ExpeditionTeamPage, 'list'> };
    ExpeditionCreateTeam: { request: undefined; reply: ExpeditionTeamInfo };
    ExpeditionJoinTeam: { request: { value: number }; reply: ExpeditionTeamInfo };
    ExpeditionExitTeam: { request: undefined; reply: SentTeam | undefined };
    ExpeditionKickMember: { request: { value: number }; reply: undefined };
    ExpeditionStartBattle: { request: undefined; reply: undefined };
    /** The members as they are now: one has come, or has another card. */
    ExpeditionPushJoinTeam: { push: ExpeditionMemberInfo[] };
    ExpeditionPushExitTeam: { push: ExpeditionMemberInfo[] };
    ExpeditionPushKickOff: { push: SentTeam | undefined };
    ExpeditionPushTeamDestroy: { push: SentTeam | undefined };
    ExpeditionPushExploreReport: { push: ExpeditionReport };
    ExpeditionPushExploreCount: { push: { value: number } };
    ExpeditionPushExpeditionInfo: { push: SentContent<ActivityAchievementType.EXPEDITION> };
  }
}
