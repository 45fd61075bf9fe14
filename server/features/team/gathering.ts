import * as v from 'valibot';
import { TeamShareType, TeamType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { constantOf, numberOf } from '@/runtime/rules/lookUps';
import type { TeamListPanelParam, TeamTerms } from '@/team/messages';
import {
  feature,
  GeneralError,
  handle,
  integer,
  noBody,
  refuse,
  valueBody,
  type PlayerStep,
  type Step,
} from '@server/core';
import { BattleError } from '@server/features/battle/BattleError';
import { peopleOf } from '@server/features/people/bots';
import { armyOf } from '@server/features/people/people';
import { setOut } from './battles';
import { gatherBots } from './companions';
import { isInvited } from './invitations';
import { isAwayTooLong, patienceMs } from './patience';
import { quarryOf } from './quarries';
import { TeamError } from './TeamError';
import {
  admit,
  dismiss,
  dissolve,
  foundTeam,
  infoOf,
  isFull,
  isOpenTo,
  leave,
  pushMembers,
  setAutoBattle,
  takesLevel,
  teamOf,
  teamsFor,
  type Team,
} from './teams';

declare module '@server/core/registries' {
  interface Dues {
    /** A member's link has been lost for too long. */
    teamWaitsNoLonger: undefined;
  }
  interface Deeds {
    foundedTeam: { teamType: TeamType };
    joinedTeam: { teamType: TeamType };
  }
}

const TARGETS = [
  { teamType: v.literal(TeamType.DUNGEON_TEAM), teamTypeValue: v.object({ dungeonId: integer }) },
  {
    teamType: v.literal(TeamType.FORTRESS_TEAM),
    teamTypeValue: v.object({
      fortressId: integer,
      fortressPage: integer,
      fortressIndex: integer,
      monsterForcesId: integer,
    }),
  },
] as const;
const targetBody = v.union([v.object(TARGETS[0]), v.object(TARGETS[1])]);
const TERMS = { levelMin: integer, levelMax: integer, shardType: v.enum(TeamShareType), autoBattle: v.boolean() };
const createBody = v.union([v.object({ ...TARGETS[0], ...TERMS }), v.object({ ...TARGETS[1], ...TERMS })]);

const ownTeam = ({ step, player }: PlayerStep): Team => teamOf(step, player.uid) ?? refuse(TeamError.NotInTeam);

function ledTeam(ctx: PlayerStep, teamId?: number): Team {
  const team = ownTeam(ctx);
  if (team.leaderUid !== ctx.player.uid) refuse(TeamError.NotLeader);
  if (teamId !== undefined && teamId !== team.teamId) refuse(TeamError.Gone);
  return team;
}

function requireFreeToFight(ctx: PlayerStep, target: TeamListPanelParam): void {
  const { step, player } = ctx;
  if (teamOf(step, player.uid)) refuse(TeamError.AlreadyInTeam);
  quarryOf(step, target).check(ctx);
  if (armyOf(step, player.uid).fighters.length === 0) refuse(BattleError.NoTroops);
}

function dropTheAbsent(step: Step, team: Team): void {
  const absent = peopleOf(team).filter((uid) => isAwayTooLong(step, uid));
  if (absent.includes(team.leaderUid)) dissolve(step, team);
  else for (const uid of absent) leave(step, team, uid);
}

function listTeams(ctx: PlayerStep, target: TeamListPanelParam) {
  const { step, player } = ctx;
  for (const team of teamsFor(step, target)) dropTheAbsent(step, team);
  if (quarryOf(step, target).isThere) gatherBots(ctx, target);
  const visible = teamsFor(step, target).filter(
    (team) => team.uids.includes(player.uid) || isOpenTo(step, team, player.uid),
  );
  return { teamList: visible.map((team) => infoOf(step, team)) };
}

function create(
  ctx: PlayerStep,
  { levelMin, levelMax, shardType, autoBattle, ...target }: TeamListPanelParam & TeamTerms,
) {
  const [lowest, highest]: [number, number] = JSON.parse(constantOf(ctx.tables, 'GroupBattleLevelLimit'));
  if (levelMin < lowest || levelMin > levelMax || levelMax > highest) refuse(GeneralError.BadRequest);
  requireFreeToFight(ctx, target);
  const isFirst = quarryOf(ctx.step, target).charge(ctx);
  const team = foundTeam(ctx.step, {
    target,
    uids: [ctx.player.uid],
    isFirst,
    levelMin,
    levelMax,
    shardType,
    autoBattle,
  });
  ctx.emit('deed', { kind: 'foundedTeam', teamType: target.teamType });
  return infoOf(ctx.step, team);
}

function join(ctx: PlayerStep, teamId: number) {
  const { step } = ctx;
  const { uid, level } = ctx.player.basicInfo;
  const team = step.records('teams').get(teamId) ?? refuse(TeamError.Gone);
  requireFreeToFight(ctx, team.target);
  if (!isOpenTo(step, team, uid) && !isInvited(step, team, uid)) refuse(TeamError.NotInvited);
  if (!takesLevel(team, level)) refuse(TeamError.LevelOutside, team.levelMin, team.levelMax);
  if (isFull(step, team)) refuse(TeamError.Full);
  admit(step, team, uid);
  ctx.emit('deed', { kind: 'joinedTeam', teamType: team.target.teamType });
  return infoOf(step, team);
}

function kick(ctx: PlayerStep, uid: number): void {
  const team = ledTeam(ctx);
  if (uid === team.leaderUid || !team.uids.includes(uid)) refuse(TeamError.NoSuchMember);
  dismiss(ctx.step, team, uid);
}

function move(ctx: PlayerStep, { teamId, uid, position }: { teamId: number; uid: number; position: number }): void {
  const team = ledTeam(ctx, teamId);
  const other = team.uids[position] ?? refuse(TeamError.NoSuchMember);
  if (!team.uids.includes(uid)) refuse(TeamError.NoSuchMember);
  team.uids = team.uids.map((member) => (member === uid ? other : member === other ? uid : member));
  pushMembers(ctx.step, team);
}

function start(ctx: PlayerStep, teamId: number): void {
  const team = ledTeam(ctx, teamId);
  const least = numberOf(ctx.tables, 'GroupBattleNumLimit');
  if (team.uids.length < least) refuse(TeamError.TooFew, least);
  setOut(ctx.step, team);
}

export default feature({
  loginData({ step, player }) {
    const team = teamOf(step, player.uid);
    return { organizeTeamInfo: team && infoOf(step, team) };
  },
  routes: [
    handle(RoutoType.WarRoomTeamListInfo, targetBody, listTeams),
    handle(RoutoType.WarRoomCreateTeam, createBody, create),
    handle(RoutoType.WarRoomJoin, valueBody, (ctx, { value }) => join(ctx, value)),
    handle(RoutoType.WarRoomExitTeam, noBody, (ctx) => leave(ctx.step, ownTeam(ctx), ctx.player.uid)),
    handle(RoutoType.WarRoomDestroyTeam, noBody, (ctx) => dissolve(ctx.step, ledTeam(ctx))),
    handle(RoutoType.WarRoomKickMember, valueBody, (ctx, { value }) => kick(ctx, value)),
    handle(RoutoType.WarRoomChangeMemberPosition, v.object({ teamId: integer, uid: integer, position: integer }), move),
    handle(RoutoType.WarRoomSwapAutoBattle, noBody, (ctx) =>
      setAutoBattle(ctx.step, ledTeam(ctx), !ledTeam(ctx).autoBattle),
    ),
    handle(RoutoType.WarRoomCancelDestroy, noBody, (ctx) => setAutoBattle(ctx.step, ledTeam(ctx), false)),
    handle(RoutoType.WarRoomStartTeamBattle, valueBody, (ctx, { value }) => start(ctx, value)),
  ],
  on: {
    login: (ctx) => ctx.cancel('teamWaitsNoLonger'),
    left(ctx) {
      if (teamOf(ctx.step, ctx.player.uid)) ctx.schedule(ctx.now + patienceMs(ctx.step), 'teamWaitsNoLonger');
    },
  },
  due: {
    teamWaitsNoLonger({ step, player }) {
      const team = teamOf(step, player.uid);
      if (team) leave(step, team, player.uid);
    },
  },
});
