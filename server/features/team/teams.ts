import { ChatChannelType, TeamShareType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { numberOf } from '@/runtime/rules/lookUps';
import type { TeamInfo, TeamListPanelParam, TeamMemberInfo, TeamTerms } from '@/team/messages';
import { isSameTarget } from '@/team/rules/targets';
import { TeamText } from '@/team/TeamText';
import type { Step } from '@server/core';
import { isBot } from '@server/features/people/bots';
import { cardOf } from '@server/features/people/people';
import { emptyRoom } from '@server/features/social/chat/channels';
import { areFriends } from '@server/features/social/friends/contacts';
import { tip } from '@server/features/social/notices/notices';
import { TeamKind, type AnyTeam } from './TeamKind';

/** To a room of a channel; without a channel, to one commander. */
export interface Invitation {
  channel?: ChatChannelType;
  to: number;
}

export interface Team extends AnyTeam, TeamTerms {
  target: TeamListPanelParam;
  /** The first dungeon team of its founder. */
  isFirst: boolean;
  invitations: Invitation[];
}

declare module '@server/core/registries' {
  interface Records {
    teams: Team;
  }
  interface WorldDues {
    /** The end of a team's countdown. */
    teamBattle: number;
  }
  interface WorldHappenings {
    /** A team is new, somebody has come or gone, or more are invited. */
    teamChanged: Team;
  }
}

export const battleTeams = new TeamKind('teams', 'OrganizeTeamMaxMember', leave);

export const teamsFor = (step: Step, target: TeamListPanelParam): Team[] =>
  battleTeams.all(step).filter((team) => isSameTarget(team.target, target));

export const takesLevel = ({ levelMin, levelMax }: TeamTerms, level: number): boolean =>
  level >= levelMin && level <= levelMax;

/** Without an invitation. */
export function isOpenTo(step: Step, { shardType, leaderUid }: Team, uid: number): boolean {
  if (shardType !== TeamShareType.LEGION_OR_FRIEND) return shardType === TeamShareType.ALL;
  const { legionId } = cardOf(step, leaderUid);
  return (legionId > 0 && cardOf(step, uid).legionId === legionId) || areFriends(step, leaderUid, uid);
}

const membersOf = (step: Step, team: Team): TeamMemberInfo[] =>
  team.uids.map((uid, position) => {
    const { name, level, headId } = cardOf(step, uid);
    return { uid, name, level, headId, position };
  });

const battleTimeOf = (step: Step, { teamId }: Team) => step.dueTime('teamBattle', teamId) ?? 0;

export function infoOf(step: Step, team: Team): TeamInfo {
  const { teamId, target, isFirst, leaderUid, levelMin, levelMax, shardType, autoBattle } = team;
  const told = structuredClone(target);
  Object.assign(told.teamTypeValue, { ifFirstCreateTeam: isFirst });
  return {
    ...told,
    teamId,
    leaderUid,
    levelMin,
    levelMax,
    shardType,
    autoBattle,
    dissolveEndTime: battleTimeOf(step, team),
    memberList: membersOf(step, team),
    numberOfParticipantsMax: battleTeams.seatsOf(step),
  };
}

export function foundTeam(step: Step, plan: Omit<Team, Exclude<keyof AnyTeam, 'uids'> | 'invitations'>): Team {
  const crew = battleTeams.muster(step, plan.uids);
  const team = step.records('teams').set(crew.teamId, { ...plan, ...crew, invitations: [] });
  step.emit('teamChanged', team);
  return team;
}

export function pushMembers(step: Step, team: Team, to = team.uids): void {
  step.pushTo(to, RoutoType.WarRoomPushMemberList, { memberInfoList: membersOf(step, team) });
}

export function admit(step: Step, team: Team, uid: number): void {
  const others = [...team.uids];
  team.uids.push(uid);
  pushMembers(step, team, others);
  if (startCountdown(step, team)) {
    step.pushTo(others, RoutoType.WarRoomPushAutoBattleStartMonitor, { value: battleTimeOf(step, team) });
  }
  step.emit('teamChanged', team);
}

export function setAutoBattle(step: Step, team: Team, autoBattle: boolean): void {
  team.autoBattle = autoBattle;
  if (!startCountdown(step, team)) step.cancel('teamBattle', team.teamId);
  pushBattleTime(step, team);
}

export function leave(step: Step, team: Team, uid: number): void {
  if (uid === team.leaderUid) return dissolve(step, team);
  vacate(step, team, uid);
  pushMembers(step, team);
}

export function dismiss(step: Step, team: Team, uid: number): void {
  if (isBot(uid)) team.dismissed.push(uid);
  vacate(step, team, uid);
  tip(step, [uid], TeamText.SentAway);
  step.pushTo(team.uids, RoutoType.WarRoomPushRemoveMember, membersOf(step, team));
  step.pushTo(team.uids, RoutoType.WarRoomPushTeamInfo, infoOf(step, team));
}

export function dissolve(step: Step, team: Team, news = TeamText.Dissolved): void {
  forget(step, team);
  step.pushTo(team.uids, RoutoType.WarRoomPushDestoryTeam, undefined);
  tip(step, team.uids, news);
}

/** Tells nobody. */
export function forget(step: Step, { teamId }: Team): void {
  step.cancel('teamBattle', teamId);
  step.records('teams').delete(teamId);
  emptyRoom(step, ChatChannelType.TEAM, teamId);
}

function vacate(step: Step, team: Team, uid: number): void {
  team.uids = team.uids.filter((member) => member !== uid);
  step.pushTo([uid], RoutoType.WarRoomPushActorTeamInfo, { teamId: 0 });
  if (battleTimeOf(step, team) > 0) {
    step.cancel('teamBattle', team.teamId);
    pushBattleTime(step, team);
  }
  step.emit('teamChanged', team);
}

/** Tells whether one runs. */
function startCountdown(step: Step, team: Team): boolean {
  if (!team.autoBattle || !battleTeams.isFull(step, team)) return false;
  step.schedule(step.now + numberOf(step.tables, 'GroupBattleCountdown') * 1000, 'teamBattle', team.teamId);
  return true;
}

function pushBattleTime(step: Step, team: Team): void {
  const { uids, teamId, autoBattle } = team;
  step.pushTo(uids, RoutoType.WarRoomPushTeamBattleTime, { teamId, autoBattle, battleTime: battleTimeOf(step, team) });
}
