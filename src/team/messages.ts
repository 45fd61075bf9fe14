import type { ChatMsgType, TeamShareType, TeamType } from '@/runtime/config/CommonEnum';

/** A place in a fortress's monster area, and the force that stands on it. */
export interface MonsterCellTarget {
  fortressId: number;
  fortressPage: number;
  fortressIndex: number;
  monsterForcesId: number;
}

/** What a team gathers for. */
export type TeamListPanelParam =
  | { teamType: TeamType.DUNGEON_TEAM; teamTypeValue: { dungeonId: number } }
  | { teamType: TeamType.FORTRESS_TEAM; teamTypeValue: MonsterCellTarget };

export interface TeamMemberInfo {
  uid: number;
  name: string;
  level: number;
  headId: number;
  /** His place in the battle's queue, from 0. */
  position: number;
}

/** What the founder decides. */
export interface TeamTerms {
  levelMin: number;
  levelMax: number;
  /** Who may see the team. */
  shardType: TeamShareType;
  /** A full team counts down and then starts by itself. */
  autoBattle: boolean;
}

export type TeamInfo = TeamListPanelParam &
  TeamTerms & {
    teamId: number;
    teamTypeValue: { ifFirstCreateTeam?: boolean };
    leaderUid: number;
    /** When the countdown to the battle ends; 0 while none runs. */
    dissolveEndTime: number;
    memberList: TeamMemberInfo[];
    numberOfParticipantsMax: number;
  };

declare module '@/social/chat/messages' {
  interface ShareKinds {
    [ChatMsgType.TEAM_INVITE]: { content: { teamId: number }; body: TeamListPanelParam & { teamId: number } };
  }
}

declare module '@/player/messages' {
  interface PlayerData {
    /** None while the player is in no team. */
    organizeTeamInfo?: TeamInfo;
  }
}

declare module '@/runtime/net/Messages' {
  interface Messages {
    WarRoomTeamListInfo: { request: TeamListPanelParam; reply: { teamList: TeamInfo[] } };
    WarRoomCreateTeam: { request: TeamListPanelParam & TeamTerms; reply: TeamInfo };
    /** The team's id. */
    WarRoomJoin: { request: { value: number }; reply: TeamInfo };
    /** No screen sends it and nothing answers it: invitations travel in the chat. */
    WarRoomInviteJoin: { request: { value: number }; reply: undefined };
    WarRoomExitTeam: { request: undefined; reply: undefined };
    WarRoomDestroyTeam: { request: undefined; reply: undefined };
    /** The member's uid. */
    WarRoomKickMember: { request: { value: number }; reply: undefined };
    /** Ends the countdown, and the automatic start with it. */
    WarRoomCancelDestroy: { request: undefined; reply: undefined };
    WarRoomSwapAutoBattle: { request: undefined; reply: undefined };
    /** He changes places with whoever stands there. */
    WarRoomChangeMemberPosition: { request: { teamId: number; uid: number; position: number }; reply: undefined };
    /** The team's id. The battle comes as a push. */
    WarRoomStartTeamBattle: { request: { value: number }; reply: undefined };

    WarRoomPushDestoryTeam: { push: undefined };
    WarRoomPushTeamInvite: { push: undefined };
    /** When the countdown ends. */
    WarRoomPushAutoBattleStartMonitor: { push: { value: number } };
    WarRoomPushTeamBattleTime: { push: { teamId: number; autoBattle: boolean; battleTime: number } };
    WarRoomPushMemberList: { push: { memberInfoList: TeamMemberInfo[] } };
    /** Those who stay. */
    WarRoomPushRemoveMember: { push: TeamMemberInfo[] };
    /** 0 when the player is in no team any more. */
    WarRoomPushActorTeamInfo: { push: { teamId: number } };
    WarRoomPushTeamInfo: { push: TeamInfo };
  }
}
