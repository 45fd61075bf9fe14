import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import {
  ActorStaticsType,
  ChatChannelType,
  ChatMsgType,
  LineupType,
  ResourceId,
  TeamShareType,
  TeamType,
  WinLevel,
} from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import type { TeamListPanelParam, TeamTerms } from '@/team/messages';
import { GeneralError, type PlayerStep } from '@server/core';
import { lineupOf } from '@server/features/crew/lineups';
import { botCards, isBot } from '@server/features/people/bots';
import { befriend } from '@server/features/social/friends/friends';
import { historyOf } from '@server/features/warroom/chronicle';
import { DungeonError } from '@server/features/warroom/DungeonError';
import { WorldError } from '@server/features/world/WorldError';
import { fieldCrew } from '@testing/features/fieldCrew';
import { statusOf } from '@testing/statusOf';
import { TestPlayer } from '@testing/TestPlayer';
import { standingClock, TestServer } from '@testing/TestServer';
import { TeamError } from './TeamError';
import { battleTeams, foundTeam } from './teams';

const R = RoutoType;
const DUNGEON_ID = 218;
const DUNGEON: TeamListPanelParam = { teamType: TeamType.DUNGEON_TEAM, teamTypeValue: { dungeonId: DUNGEON_ID } };
const MONSTER: TeamListPanelParam = {
  teamType: TeamType.FORTRESS_TEAM,
  teamTypeValue: { fortressId: 101, fortressPage: 1, fortressIndex: 6, monsterForcesId: 9820113 },
};
const OPEN: TeamTerms = { levelMin: 1, levelMax: 60, shardType: TeamShareType.ALL, autoBattle: true };

let server: TestServer;
let leader: TestPlayer;
let mate: TestPlayer;

/** Strong enough to win alone. */
async function veteran(name: string, road = 'road 416') {
  const player = await TestPlayer.join(server, { name });
  server.command(player.uid, 'level 4', road);
  server.withPlayer(player.uid, fieldCrew);
  await player.link.drain();
  return player;
}

beforeEach(async () => {
  server = await TestServer.start({ realTime: standingClock });
  [leader, mate] = [await veteran('Vega'), await veteran('Rigel')];
});
afterEach(() => server.dispose());

const found = (terms: Partial<TeamTerms> = {}, target: TeamListPanelParam = DUNGEON) =>
  leader.request(R.WarRoomCreateTeam, { ...target, ...OPEN, ...terms });
const pass = (seconds: number) => server.switches.turnClock(seconds * 1000);
const uidsBeside = ({ uid }: TestPlayer) => server.game.step((step) => battleTeams.of(step, uid)?.uids);
const heard = async ({ link }: TestPlayer) => (await link.drain()).map(({ routeName }) => routeName);
const resourceOf = ({ uid }: TestPlayer, id: ResourceId) =>
  server.withPlayer(uid, ({ player }) => player.resources[id].cur);

it('the first dungeon team is free and says so; later ones cost the founder, and nobody else', async () => {
  const full = resourceOf(leader, ResourceId.PHYSICAL);
  const firsts = [];
  for (const _ of [1, 2]) {
    const { teamId, teamTypeValue } = await found();
    await mate.request(R.WarRoomJoin, { value: teamId });
    await leader.request(R.WarRoomDestroyTeam);
    firsts.push(teamTypeValue.ifFirstCreateTeam);
  }
  expect(firsts).toEqual([true, false]);
  expect([leader, mate].map((player) => resourceOf(player, ResourceId.PHYSICAL))).toEqual([full - 1, full]);
  expect(leader.link.bodiesOf(R.PushActorStaticInfo)).toEqual([{ [ActorStaticsType.HAD_CREATE_DUNGEON_TEAM]: 1 }]);
});

it('a second player joins, is moved, is removed and joins again; both fight the same battle and pass the dungeon', async () => {
  const { teamId } = await found();
  await mate.request(R.WarRoomJoin, { value: teamId });
  await leader.request(R.WarRoomChangeMemberPosition, { teamId, uid: mate.uid, position: 0 });
  expect(uidsBeside(leader)).toEqual([mate.uid, leader.uid]);

  await Promise.all([leader, mate].map(heard));
  await leader.request(R.WarRoomKickMember, { value: mate.uid });
  expect(await heard(mate)).toEqual([R.WarRoomPushActorTeamInfo, R.PushTipsMsg]);
  expect(await heard(leader)).toEqual([R.WarRoomPushRemoveMember, R.WarRoomPushTeamInfo, R.WarRoomKickMember]);

  await mate.request(R.WarRoomJoin, { value: teamId });
  expect(await statusOf(leader.request(R.WarRoomStartTeamBattle, { value: teamId }))).toBe(TeamError.TooFew);
  pass(15);
  const uids = uidsBeside(leader);
  await leader.request(R.WarRoomStartTeamBattle, { value: teamId });
  await mate.request(R.Heartbeat, {});

  const [own, other] = [leader, mate].map(({ link }) => link.bodiesOf(R.pushDungeonTeamBattleReport)[0]);
  expect(own).toMatchObject({
    result: WinLevel.LEFT_VICTORY,
    dungeonId: DUNGEON_ID,
    battleReport: other?.battleReport,
  });
  expect(Object.keys(own?.actorRewards ?? {}).map(Number)).toEqual(uids);
  for (const player of [leader, mate]) {
    expect(player.link.bodiesOf(R.PushDungeonChange)).toMatchObject([{ dungeonId: DUNGEON_ID, pass: true }]);
    expect(player.link.bodiesOf(R.PushAddMail)).toMatchObject([{ report: { address: DUNGEON_ID } }]);
    expect(resourceOf(player, ResourceId.ENGINE_LOAD)).toBeGreaterThan(0);
  }
  expect((await heard(mate)).slice(-2)).toEqual([R.WarRoomPushActorTeamInfo, R.pushDungeonTeamBattleReport]);
  const [record] = server.game.step((step) => historyOf(step, DUNGEON_ID));
  expect([record?.leaderUid, record?.actors.map(({ uid }) => uid), uidsBeside(mate)]).toEqual([
    leader.uid,
    uids,
    undefined,
  ]);
});

const byTroops = ({ player }: PlayerStep) =>
  Object.values(player.heroInfos).toSorted((a, b) => a.troopsMax - b.troopsMax);

const field = (ctx: PlayerStep, heroId: number) => void (lineupOf(ctx, LineupType.NORMAL).cells = { 1: heroId });

it.each<[who: string, hasPart: boolean, does: (ctx: PlayerStep) => void]>([
  ['has sent his troops home', false, (ctx) => field(ctx, 0)],
  ['has left only his weakest officer', false, (ctx) => field(ctx, byTroops(ctx)[0]?.heroId ?? 0)],
  ['has lost nearly everybody', true, (ctx) => byTroops(ctx).forEach((hero) => (hero.troops = 1))],
])('whoever %s since he joined a team has a part in its gains: %s', async (_who, hasPart, does) => {
  const { teamId } = await found();
  await mate.request(R.WarRoomJoin, { value: teamId });
  server.withPlayer(mate.uid, does);
  pass(15);
  await heard(mate);
  await leader.request(R.WarRoomStartTeamBattle, { value: teamId });
  await mate.request(R.Heartbeat, {});
  const [record] = mate.link.bodiesOf(R.pushDungeonTeamBattleReport);
  expect(record?.result).toBe(WinLevel.LEFT_VICTORY);
  const { rewards = [], onlyWatched = false } = record?.actorRewards[mate.uid] ?? {};
  const gains = [rewards, record?.firstRewards ?? [], mate.link.bodiesOf(R.PushDungeonChange)];
  expect([!onlyWatched, ...gains.map(({ length }) => length > 0)]).toEqual([hasPart, hasPart, hasPart, hasPart]);
});

it('only the leader commands, and only over his own members', async () => {
  const { teamId } = await found();
  await mate.request(R.WarRoomJoin, { value: teamId });
  const orders = ({ request }: Pick<TestPlayer, 'request'>, uid: number) => [
    request(R.WarRoomKickMember, { value: uid }),
    request(R.WarRoomChangeMemberPosition, { teamId, uid, position: 2 }),
    request(R.WarRoomStartTeamBattle, { value: teamId + 1 }),
  ];
  const refusals = (player: TestPlayer, uid: number) =>
    Promise.all(orders({ request: (route, ...body) => player.request(route, ...body) }, uid).map(statusOf));
  expect(await refusals(mate, leader.uid)).toEqual([TeamError.NotLeader, TeamError.NotLeader, TeamError.NotLeader]);
  expect(await refusals(leader, leader.uid)).toEqual([TeamError.NoSuchMember, TeamError.NoSuchMember, TeamError.Gone]);
  for (const route of [R.WarRoomDestroyTeam, R.WarRoomSwapAutoBattle, R.WarRoomCancelDestroy]) {
    expect(await statusOf(mate.request(route))).toBe(TeamError.NotLeader);
  }
});

it.each<[string, Partial<TeamTerms>, TeamListPanelParam, number]>([
  ['levels the wrong way round', { levelMin: 9, levelMax: 8 }, DUNGEON, GeneralError.BadRequest],
  ['a level beyond the last', { levelMax: 61 }, DUNGEON, GeneralError.BadRequest],
  ['a dungeon for one', {}, { ...DUNGEON, teamTypeValue: { dungeonId: 101 } }, GeneralError.NotAllowed],
  ['a dungeon not reached', {}, { ...DUNGEON, teamTypeValue: { dungeonId: 518 } }, DungeonError.NotOpen],
  [
    'a force that stands elsewhere',
    {},
    { ...MONSTER, teamTypeValue: { ...MONSTER.teamTypeValue, monsterForcesId: 218 } },
    GeneralError.NotFound,
  ],
  [
    'a nest in an area not opened yet',
    {},
    { ...MONSTER, teamTypeValue: { ...MONSTER.teamTypeValue, fortressId: 104, monsterForcesId: 9820413 } },
    WorldError.AreaLocked,
  ],
])('founding refuses %s', async (_, terms, target, status) => {
  expect(await statusOf(found(terms, target))).toBe(status);
});

it('joining refuses the wrong level, a newcomer, a second team and a full one', async () => {
  const join = (player: TestPlayer, teamId: number) => statusOf(player.request(R.WarRoomJoin, { value: teamId }));
  expect(await join(mate, (await found({ levelMin: 5 })).teamId)).toBe(TeamError.LevelOutside);
  expect(await statusOf(found())).toBe(TeamError.AlreadyInTeam);
  await leader.request(R.WarRoomExitTeam);
  const { teamId } = await found({ autoBattle: false });
  expect(await join(await veteran('Deneb', 'road 105'), teamId)).toBe(DungeonError.NotOpen);
  pass(300);
  expect([await join(mate, teamId), await join(mate, teamId + 1)]).toEqual([TeamError.Full, TeamError.Gone]);
});

it('a team that is not for all is seen by its circle alone, and opened by an invitation', async () => {
  const sees = async (teamId: number) =>
    (await mate.request(R.WarRoomTeamListInfo, DUNGEON)).teamList.some((team) => team.teamId === teamId);
  const circle = await found({ shardType: TeamShareType.LEGION_OR_FRIEND });
  expect(await sees(circle.teamId)).toBe(false);
  server.game.step((step) => befriend(step, leader.uid, mate.uid));
  expect(await sees(circle.teamId)).toBe(true);
  await leader.request(R.WarRoomDestroyTeam);

  const { teamId } = await found({ shardType: TeamShareType.SECRET });
  pass(120);
  expect([await sees(teamId), uidsBeside(leader)]).toEqual([false, [leader.uid]]);
  expect(await statusOf(mate.request(R.WarRoomJoin, { value: teamId }))).toBe(TeamError.NotInvited);
  const invitation = {
    channel: ChatChannelType.WORLD,
    msgType: ChatMsgType.TEAM_INVITE,
    content: JSON.stringify({ teamId }),
  };
  expect(await statusOf(mate.request(R.SendMainChatMsg, invitation))).toBe(TeamError.Gone);
  await leader.request(R.SendMainChatMsg, invitation);
  await mate.request(R.WarRoomJoin, { value: teamId });
  const told = mate.link.bodiesOf(R.PushMainChatMsg).find(({ msgType }) => msgType === ChatMsgType.TEAM_INVITE);
  expect(JSON.parse(told?.body ?? '')).toEqual({ teamId, ...DUNGEON });
});

it('bots fill an open team, two within half a minute; one who is sent away stays away and stops the countdown', async () => {
  const { teamId } = await found();
  pass(30);
  expect(uidsBeside(leader)?.filter(isBot)).toHaveLength(2);
  while (uidsBeside(leader)?.length !== 6) pass(5);
  const { organizeTeamInfo } = await leader.reconnect();
  expect(organizeTeamInfo?.dissolveEndTime).toBeGreaterThan(server.now() + 54_000);

  const unwanted = uidsBeside(leader)?.at(-1) ?? 0;
  await leader.request(R.WarRoomKickMember, { value: unwanted });
  expect(leader.link.bodiesOf(R.WarRoomPushTeamBattleTime)).toEqual([{ teamId, autoBattle: true, battleTime: 0 }]);
  pass(30);
  await leader.request(R.WarRoomCancelDestroy);
  pass(120);
  expect(uidsBeside(leader)).toHaveLength(6);
  expect(uidsBeside(leader)).not.toContain(unwanted);

  await leader.request(R.WarRoomSwapAutoBattle);
  pass(60);
  expect(await heard(leader)).toContain(R.pushDungeonTeamBattleReport);
});

it('whoever comes two minutes later still finds a seat', async () => {
  const { teamId } = await found();
  pass(120);
  await mate.request(R.WarRoomJoin, { value: teamId });
  expect(uidsBeside(leader)).toContain(mate.uid);
});

it('there are always teams of bots to join, whose leader starts by himself; alone they go their way', async () => {
  const { teamList } = await mate.request(R.WarRoomTeamListInfo, DUNGEON);
  expect(teamList).toHaveLength(2);
  await mate.request(R.WarRoomJoin, { value: teamList[0]?.teamId ?? 0 });
  pass(60);
  expect(await heard(mate)).toContain(R.pushDungeonTeamBattleReport);
  pass(600);
  expect(server.game.step((step) => step.records('teams').keys())).toEqual([]);
});

it('while every bot is in a team, the list holds none without members', async () => {
  const target = { ...DUNGEON, teamTypeValue: { dungeonId: 118 } };
  const uids = server.game.step((step) => botCards(step).map(({ uid }) => uid));
  server.game.step((step) => foundTeam(step, { target, uids, isFirst: false, ...OPEN }));
  expect((await mate.request(R.WarRoomTeamListInfo, DUNGEON)).teamList).toEqual([]);
});

it('a lost link keeps its place for a minute; then a member leaves, and a leader takes the team with him', async () => {
  const away = async (player: TestPlayer, seconds: number) => {
    await player.link.close();
    await vi.waitUntil(() => server.game.step((step) => step.dueTime('teamWaitsNoLonger', player.uid)));
    pass(seconds);
  };
  const { teamId } = await found({ autoBattle: false });
  await mate.request(R.WarRoomJoin, { value: teamId });
  await away(mate, 59);
  expect((await mate.reconnect()).organizeTeamInfo?.teamId).toBe(teamId);
  pass(5);
  await away(mate, 60);
  expect((await mate.reconnect()).organizeTeamInfo).toBeUndefined();

  await mate.request(R.WarRoomJoin, { value: teamId });
  await away(leader, 60);
  expect(await heard(mate)).toContain(R.WarRoomPushDestoryTeam);
});

it("a fortress team costs nothing, and its monster's end dissolves the teams that still wait", async () => {
  const waiting = await mate.request(R.WarRoomCreateTeam, { ...MONSTER, ...OPEN, shardType: TeamShareType.SECRET });
  const orders = resourceOf(leader, ResourceId.MILITARY_ORDERS);
  for (let fights = 0; fights < 10 && uidsBeside(mate); fights++) {
    const { teamId } = await found({}, MONSTER);
    pass(30);
    await leader.request(R.WarRoomStartTeamBattle, { value: teamId });
  }
  expect(leader.link.bodiesOf(R.PushFortressMonsterTeamBattleReport).at(-1)).toMatchObject({
    fortressId: 101,
    index: 6,
  });
  expect(await heard(mate)).toContain(R.WarRoomPushDestoryTeam);
  expect((await mate.request(R.WarRoomTeamListInfo, waiting)).teamList).toEqual([]);
  expect(resourceOf(leader, ResourceId.MILITARY_ORDERS)).toBe(orders);
});
