import * as v from 'valibot';
import { TeamShareType, TeamType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { constantOf, numberOf } from '@/runtime/rules/lookUps';
import type { TeamListPanelParam, TeamTerms } from '@/team/messages';
import { feature, GeneralError, handle, integer, noBody, refuse, valueBody, type PlayerStep } from '@server/core';
import { BattleError } from '@server/features/battle/BattleError';
import { armyOf } from '@server/features/people/people';
import { setOut } from './battles';
import { gatherBots } from './companions';
import { isInvited } from './invitations';
import { quarryOf } from './quarries';
import { TeamError } from './TeamError';
import {
  admit,
  battleTeams,
  dismiss,
  dissolve,
  foundTeam,
  infoOf,
  isOpenTo,
  leave,
  pushMembers,
  setAutoBattle,
  takesLevel,
  teamsFor,
  type Team,
} from './teams';

declare module '@server/core/registries' {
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

function ledTeam(ctx: PlayerStep, teamId: number): Team {
  const team = battleTeams.led(ctx);
  return teamId === team.teamId ? team : refuse(TeamError.Gone);
}

function requireFreeToFight(ctx: PlayerStep, target: TeamListPanelParam): void {
  const { step, player } = ctx;
  battleTeams.requireFree(ctx);
  quarryOf(step, target).check(ctx);
  if (armyOf(step, player.uid).fighters.length === 0) refuse(BattleError.NoTroops);
}

function listTeams(ctx: PlayerStep, target: TeamListPanelParam) {
  const { step, player } = ctx;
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
  const team = battleTeams.named(step, teamId);
  requireFreeToFight(ctx, team.target);
  if (!isOpenTo(step, team, uid) && !isInvited(step, team, uid)) refuse(TeamError.NotInvited);
  if (!takesLevel(team, level)) refuse(TeamError.LevelOutside, team.levelMin, team.levelMax);
  if (battleTeams.isFull(step, team)) refuse(TeamError.Full);
  admit(step, team, uid);
  ctx.emit('deed', { kind: 'joinedTeam', teamType: team.target.teamType });
  return infoOf(step, team);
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
  teams: battleTeams,
  loginData({ step, player }) {
    const team = battleTeams.of(step, player.uid);
    return { organizeTeamInfo: team && infoOf(step, team) };
  },
  routes: [
    handle(RoutoType.WarRoomTeamListInfo, targetBody, listTeams),
    handle(RoutoType.WarRoomCreateTeam, createBody, create),
    handle(RoutoType.WarRoomJoin, valueBody, (ctx, { value }) => join(ctx, value)),
    handle(RoutoType.WarRoomExitTeam, noBody, (ctx) => leave(ctx.step, battleTeams.own(ctx), ctx.player.uid)),
    handle(RoutoType.WarRoomDestroyTeam, noBody, (ctx) => dissolve(ctx.step, battleTeams.led(ctx))),
    handle(RoutoType.WarRoomKickMember, valueBody, (ctx, { value }) =>
      dismiss(ctx.step, battleTeams.ledOver(ctx, value), value),
    ),
    handle(RoutoType.WarRoomChangeMemberPosition, v.object({ teamId: integer, uid: integer, position: integer }), move),
    handle(RoutoType.WarRoomSwapAutoBattle, noBody, (ctx) =>
      setAutoBattle(ctx.step, battleTeams.led(ctx), !battleTeams.led(ctx).autoBattle),
    ),
    handle(RoutoType.WarRoomCancelDestroy, noBody, (ctx) => setAutoBattle(ctx.step, battleTeams.led(ctx), false)),
    handle(RoutoType.WarRoomStartTeamBattle, valueBody, (ctx, { value }) => start(ctx, value)),
  ],
});
