/*
 * Holds the player's current team and keeps it in step with the server. Requests go out through
 * the `onReqMsg…` methods and don't touch the team themselves; the handlers in `wiring` do, when a
 * reply or a push arrives. Some messages replace the whole team through `hold`, others change a
 * few fields through `amend`, and a few only raise their event. Screens read the result from
 * `MyTeamInfo` and `isLeader`.
 */
import { ChatMsgType, TeamType } from '@/runtime/config/CommonEnum';
import { CustomEvents, type EventId } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import type { IModel } from '@/runtime/Models';
import { ask, askOnce } from '@/runtime/net/askOnce';
import type { Route, ServerBody } from '@/runtime/net/Messages';
import { NetworkMgr } from '@/runtime/net/NetworkMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption, levelText } from '@/runtime/text';
import { nothing, onEvent, onRoute, passOn, type Wire } from '@/runtime/wiring';
import { talkLook } from '@/ui/talk';
import type { TeamInfo, TeamListPanelParam, TeamTerms } from './messages';
import { teamTalkLook } from './TalkTeam';
import { TeamText } from './TeamText';

/**
 * Merges the model into the shared interface, which gives `ModelMgr.TeamModel` its type.
 */
declare module '@/runtime/Models' {
  interface Models {
    TeamModel: TeamModel;
  }
}

declare module '@/runtime/config/CustomEvents' {
  interface Events {
    WarRoomTeamListInfo: { teamList: TeamInfo[] };
  }
}

/** The one team that the player belongs to. */
export class TeamModel implements IModel {
  /**
   * This initialiser runs before the one of `team` below, so the handlers must read `this.team`
   * when they are called, not while the list is built. A `WarRoomPushActorTeamInfo` with `teamId`
   * 0 drops the team; with another id the held team stays as it is, since that message carries no
   * team data.
   */
  readonly wiring = [
    onEvent(CustomEvents.GetRoleData, ({ organizeTeamInfo = null }) => this.hold(organizeTeamInfo)),
    onRoute(RoutoType.WarRoomTeamListInfo, passOn, CustomEvents.WarRoomTeamListInfo),
    onRoute(RoutoType.WarRoomCreateTeam, (team) => this.hold(team), CustomEvents.WarRoomCreateTeam),
    onRoute(RoutoType.WarRoomJoin, (team) => this.hold(team), CustomEvents.WarRoomJoin),
    onRoute(RoutoType.WarRoomExitTeam, () => this.hold(null), CustomEvents.WarRoomExitTeam),
    onRoute(RoutoType.WarRoomDestroyTeam, () => this.hold(null), CustomEvents.WarRoomDestroyTeam),
    onRoute(RoutoType.WarRoomPushDestoryTeam, () => this.hold(null), CustomEvents.WarRoomPushDestoryTeam),
    onRoute(RoutoType.WarRoomPushTeamInfo, (team) => this.holdIfMember(team), CustomEvents.WarRoomPushTeamInfo),
    onRoute(
      RoutoType.WarRoomPushActorTeamInfo,
      ({ teamId }) => this.hold(teamId === 0 ? null : this.team),
      CustomEvents.WarRoomPushActorTeamInfo,
    ),

    this.amend(RoutoType.WarRoomCancelDestroy, CustomEvents.WarRoomCancelDestroy, () => ({
      autoBattle: false,
      dissolveEndTime: 0,
    })),
    this.amend(RoutoType.WarRoomPushAutoBattleStartMonitor, CustomEvents.WarRoomPushAutoBattleStartMonitor, (end) => ({
      dissolveEndTime: end.value,
    })),
    this.amend(RoutoType.WarRoomPushTeamBattleTime, CustomEvents.WarRoomPushTeamBattleTime, (told) =>
      told.teamId === this.team?.teamId ? { autoBattle: told.autoBattle, dissolveEndTime: told.battleTime } : null,
    ),
    this.amend(RoutoType.WarRoomPushMemberList, CustomEvents.WarRoomPushMemberList, ({ memberInfoList }) => ({
      memberList: memberInfoList,
    })),
    this.amend(RoutoType.WarRoomPushRemoveMember, CustomEvents.WarRoomPushRemoveMember, (memberList) => ({
      memberList,
    })),

    onRoute(RoutoType.WarRoomKickMember, nothing, CustomEvents.WarRoomKickMember),
    onRoute(RoutoType.WarRoomChangeMemberPosition, nothing, CustomEvents.WarRoomChangeMemberPosition),
    onRoute(RoutoType.WarRoomInviteJoin, nothing, CustomEvents.WarRoomInviteJoin),
    onRoute(RoutoType.WarRoomPushTeamInvite, nothing, CustomEvents.WarRoomPushTeamInvite),
    talkLook(ChatMsgType.TEAM_INVITE, teamTalkLook),
  ];

  /**
   * `amend` changes this object in place, so whoever kept a reference sees new fields too. A new
   * member list replaces the old array, though, and members taken from the old one go stale.
   */
  private team: TeamInfo | null = null;

  /**
   * Null while the player has no team. `Readonly` guards only the top fields, and only at compile
   * time.
   */
  get MyTeamInfo(): Readonly<TeamInfo> | null {
    return this.team;
  }

  /**
   * Worked out at each read, so it follows a change of team or leader without an event of its own.
   */
  get isLeader(): boolean {
    return this.team !== null && ModelMgr.PlayerModel.isMe(this.team.leaderUid);
  }

  /** Empty for a target that the tables don't have. */
  getTeamTitleText({ teamType, teamTypeValue }: TeamListPanelParam): string {
    // This test also narrows the type: `dungeonId` exists only inside the branch, and
    // `monsterForcesId` only after it.
    if (teamType === TeamType.DUNGEON_TEAM) {
      const dungeon = ModelMgr.WarRoomModel.getDungeonDataByDungeonID(teamTypeValue.dungeonId)?.Config;
      return dungeon ? caption(TeamText.TeamFor, `${dungeon.serialNumber} ${caption(dungeon.name)}`) : '';
    }
    const forces = ResTableMgr.row(ResTableNames.monsterForcesCfg, teamTypeValue.monsterForcesId);
    return forces ? `${caption(forces.name)} ${levelText(forces.level)}` : '';
  }

  onReqMsgWarRoomTeamListInfo(target: TeamListPanelParam): void {
    ask(RoutoType.WarRoomTeamListInfo, target);
  }

  /**
   * The two parts are sent as one flat object. Their declared keys don't overlap, so the order of
   * the spreads doesn't matter.
   */
  onReqMsgWarRoomCreateTeam(target: TeamListPanelParam, terms: TeamTerms): void {
    askOnce(RoutoType.WarRoomCreateTeam, { ...target, ...terms });
  }

  onReqMsgWarRoomJoin(teamId: number): void {
    askOnce(RoutoType.WarRoomJoin, { value: teamId });
  }

  onReqMsgWarRoomInviteJoin(value: number): void {
    NetworkMgr.SendSocketMsg(RoutoType.WarRoomInviteJoin, { value });
  }

  onReqMsgWarRoomExitTeam(): void {
    askOnce(RoutoType.WarRoomExitTeam, undefined);
  }

  onReqMsgWarRoomDestroyTeam(): void {
    askOnce(RoutoType.WarRoomDestroyTeam, undefined);
  }

  /**
   * The reply leaves the held team as it is. The member disappears when a push brings the new
   * list.
   */
  onReqMsgWarRoomKickMember(uid: number): void {
    askOnce(RoutoType.WarRoomKickMember, { value: uid });
  }

  onReqMsgWarRoomCancelDestroy(): void {
    askOnce(RoutoType.WarRoomCancelDestroy, undefined);
  }

  /**
   * Nothing is flipped here: `autoBattle` changes once a message with its new value is handled
   * above.
   */
  onReqMsgWarRoomSwapAutoBattle(): void {
    askOnce(RoutoType.WarRoomSwapAutoBattle, undefined);
  }

  /**
   * `position` is the target place, counted from 0. The new order is held only when a member list
   * or a whole team comes in.
   */
  onReqMsgWarRoomChangeMemberPosition(teamId: number, uid: number, position: number): void {
    askOnce(RoutoType.WarRoomChangeMemberPosition, { teamId, uid, position });
  }

  onReqMsgWarRoomStartTeamBattle(teamId: number): void {
    askOnce(RoutoType.WarRoomStartTeamBattle, { value: teamId }, { alone: true });
  }

  private hold(team: TeamInfo | null): void {
    this.team = team;
  }

  /**
   * A pushed team that doesn't list the player clears the held one, even if it is the same team.
   * An empty member list does so too.
   */
  private holdIfMember(team: TeamInfo): void {
    this.hold(team.memberList.some(({ uid }) => ModelMgr.PlayerModel.isMe(uid)) ? team : null);
  }

  /** For a message that changes some fields. It is dropped without a team, and where `change` finds none. */
  private amend<R extends Route>(
    route: R,
    event: EventId,
    change: (body: ServerBody<R>) => Partial<TeamInfo> | null,
  ): Wire {
    return onRoute(route, (body) => {
      // Runs before the check for a team, so a `change` must cope with there being none, as the
      // one for the battle time does with `this.team?.teamId`.
      const fields = change(body);
      if (!this.team || !fields) return;
      // Only the returned fields are overwritten: a cancelled countdown sets `autoBattle` and
      // `dissolveEndTime` and leaves the members alone.
      Object.assign(this.team, fields);
      // Emitted after the assignment, so listeners read the new values from the model. A dropped
      // message returns earlier and raises nothing.
      EventMgr.emit(event, undefined);
    });
  }
}
