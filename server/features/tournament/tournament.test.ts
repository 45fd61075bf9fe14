import { expect, it, onTestFinished } from 'vitest';
import { Phase, timeTypeOf } from '@/activity/tournament/rules/course';
import {
  IntegralType,
  LineupType,
  PropType,
  ResourceId,
  StrongStatusType,
  TournamentStageType as Stage,
  TournamentTimeType as Time,
} from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { CELLS } from '@/runtime/rules/cells';
import { oneTo } from '@/runtime/rules/lists';
import { required } from '@/runtime/rules/records';
import { HOUR_MS } from '@/runtime/rules/time';
import { DAY_MS } from '@server/core';
import { addHeroExp } from '@server/features/crew/heroes';
import { lineupOf } from '@server/features/crew/lineups';
import { isBot } from '@server/features/people/bots';
import { fieldCrew } from '@testing/features/fieldCrew';
import { storedMails } from '@testing/features/mail';
import { statusOf } from '@testing/statusOf';
import { TestPlayer } from '@testing/TestPlayer';
import { standingClock, TEST_START, TestServer } from '@testing/TestServer';
import { GROUPS, openTournament } from './bouts';
import { drawAudition, drawAuditionRound, drawTable } from './draw';
import { TournamentError } from './TournamentError';
import { tournamentFor } from './views';

/** Friday, 10 o'clock in the game's land. */
const OPENING = TEST_START + 3 * DAY_MS + 2 * HOUR_MS;

async function start() {
  const server = await TestServer.start({ realTime: standingClock });
  onTestFinished(() => server.dispose());
  const turn = (phases = 1) => server.console.run(`tournament ${phases}`);
  const turnTo = (phase: Time) => {
    while (server.game.step(openTournament)?.detailStage !== phase) turn();
  };
  const infoFor = async (player: TestPlayer) => {
    await player.request(RoutoType.GetTournamentInfo, {});
    return server.withPlayer(player.uid, (ctx) => tournamentFor(ctx));
  };
  return {
    server,
    turn,
    turnTo,
    infoFor,
    apply: (player: TestPlayer) => player.request(RoutoType.TournamentApply, {}),
  };
}

const pointsOf = (server: TestServer, uid: number) =>
  server.withPlayer(uid, ({ player }) => player.integrals[IntegralType.TOURNAMENT]);

const STRONG_POINTS = [
  PropType.TROOPS_MAX,
  PropType.KINETIC_ATTACK,
  PropType.KINETIC_DEFENSE,
  PropType.ENERGY_ATTACK,
  PropType.ENERGY_DEFENCE,
  PropType.PSIONIC_ATTACK,
];

/** Nobody stands up to him until his heroes' numbers are worked out anew, as every new day does. */
function makeInvincible(server: TestServer, uid: number): void {
  server.withPlayer(uid, ({ player }) => {
    for (const hero of Object.values(player.heroInfos)) {
      for (const point of STRONG_POINTS) hero.mainProps[point] = 10_000_000;
      Object.assign(hero, { troopsMax: 10_000_000, troops: 1 });
    }
  });
}

it.each([
  ['Friday at 10:00', 0, Stage.APPLY, Time.APPLY],
  ['Saturday at 10:00', 24, Stage.AUDITION, Time.AUDITION_LINEUP],
  ['Saturday at 14:00', 28, Stage.SECOND, Time.SECOND_LINEUP],
  ['Sunday at 12:00', 50, Stage.QFL, Time.QFL_LINEUP],
  ['Sunday at 14:00', 52, Stage.SFL, Time.SFL_LINEUP],
  ['Sunday at 20:00', 58, Stage.FNL, Time.FNL_LINEUP],
  ['Monday at 19:59', 81.9, Stage.OVER, Time.OVER],
])('%s, also after a standstill', async (_when, hours, stage, detailStage) => {
  const { server, infoFor } = await start();
  const player = await TestPlayer.join(server);
  server.switches.turnClock(OPENING + hours * HOUR_MS - server.now());
  const info = await infoFor(player);
  expect(info).toMatchObject({ stage, detailStage });
  expect(info.endTime).toBeGreaterThan(server.now());
});

it('an invincible player wins the title, with points for each stage and the prize of the first place', async () => {
  const { server, turn, turnTo, infoFor, apply } = await start();
  const player = await TestPlayer.join(server);
  server.command(player.uid, 'crew');
  server.withPlayer(player.uid, fieldCrew);
  turn();
  expect(await statusOf(apply(player))).toBe(0);
  expect(await statusOf(apply(player))).toBe(TournamentError.Applied);
  const lineup = server.withPlayer(player.uid, (ctx) => ctx.player.lineupInfos);
  expect(lineup[LineupType.TOURNAMENT]?.cells).toEqual(lineup[LineupType.NORMAL]?.cells);

  const won: (number | undefined)[] = [];
  for (const stage of [Stage.AUDITION, Stage.SECOND, Stage.QFL, Stage.SFL, Stage.FNL]) {
    turnTo(timeTypeOf(stage, Phase.Lineup));
    makeInvincible(server, player.uid);
    turnTo(stage === Stage.FNL ? Time.OVER : timeTypeOf(stage, Phase.Wait));
    const own = (await infoFor(player)).list.find(({ uid }) => uid === player.uid);
    won.push(own?.promotion ? own.winCount : undefined);
  }
  expect(won).toEqual([1, 2, 2, 2, 3]);
  expect(pointsOf(server, player.uid)).toBe(300 + 500 + 800 + 1000 + 2000);
  const letters = storedMails(server, player.uid).map(({ title }) => title);
  expect(letters.slice(-3)).toEqual(['争霸赛：半决赛', '争霸赛：决赛', '争霸赛：冠军奖励']);

  const { list = [] } = await player.request(RoutoType.TournamentStrongerList, {});
  const { WIN, FAIL } = StrongStatusType;
  expect(list).toHaveLength(16);
  const statesAt = (stage: Stage) => list.flatMap(({ map }) => Object.values(map[stage] ?? {}));
  expect([Stage.SECOND, Stage.QFL, Stage.SFL, Stage.FNL].map((stage) => statesAt(stage).length)).toEqual([16, 8, 4, 2]);
  expect(statesAt(Stage.FNL).sort()).toEqual([WIN, FAIL]);
  // The winner at a place keeps it, and its half of the table holds who was beaten there.
  const way = list.find(({ uid }) => uid === player.uid)?.map ?? {};
  const places = Object.values(way).map((entry) => Number(Object.keys(entry)[0]));
  expect(places.slice(1)).toEqual([8, 4, 2].map((size, index) => (((places[index] ?? 0) - 1) % size) + 1));

  const { list: final = [] } = await player.request(RoutoType.TournamentReports, { type: Stage.FNL, uid: player.uid });
  expect(final).toHaveLength(3);
  const videoId = final[0]?.videoId ?? 0;
  expect((await player.request(RoutoType.GetVideo, { value: videoId })).value).toContain('"battleType":11');
});

it('everybody first meets his equal, even where another bot is below him', async () => {
  const { server, turn, turnTo, apply } = await start();
  const players = [await TestPlayer.join(server), await TestPlayer.join(server), await TestPlayer.join(server)];
  turn();
  for (const player of players) {
    server.command(player.uid, 'level 20', 'crew');
    server.withPlayer(player.uid, (ctx) => {
      fieldCrew(ctx);
      for (const hero of Object.values(ctx.player.heroInfos)) addHeroExp(ctx, hero, 300_000);
    });
    await apply(player);
  }
  turnTo(timeTypeOf(Stage.AUDITION, Phase.Wait));
  const { bouts = [], fighters = {} } = server.game.step(openTournament) ?? {};
  const troopsOf = (uid: number) => fighters[uid]?.troops ?? 0;
  const advantages = players.map(({ uid }) => {
    const [left, right] = bouts.find(({ uids }) => uids.includes(uid))?.uids ?? [0, 0];
    return troopsOf(left === uid ? right : left) / troopsOf(uid);
  });
  expect(advantages.filter((advantage) => advantage > 1.1)).toEqual([]);
});

it('whoever is out follows the one who beat him', async () => {
  const { server, turn, turnTo, infoFor, apply } = await start();
  const player = await TestPlayer.join(server);
  turn();
  await apply(player);
  turnTo(Time.SECOND_READY);
  const { list, groupId } = await infoFor(player);
  const way = server.game.step(openTournament)?.bouts ?? [];
  const last = way.findLast(({ place, stage }) => stage === Stage.AUDITION && place === groupId);
  expect(list.map(({ uid }) => uid)).toContain(last?.winnerUid);
});

it('an onlooker may take sides in the bout that he is shown, and each fight pays only what was set on it', async () => {
  const { server, turn, turnTo, infoFor, apply } = await start();
  const [onlooker, fighter] = [await TestPlayer.join(server), await TestPlayer.join(server)];
  turn();
  server.command(fighter.uid, 'crew');
  server.withPlayer(fighter.uid, fieldCrew);
  await apply(fighter);
  turnTo(Time.AUDITION_LINEUP);
  expect(await statusOf(apply(onlooker))).toBe(TournamentError.NoApplicationNow);
  makeInvincible(server, fighter.uid);
  // Who has not applied is shown the strongest.
  server.game.step((step) => Object.assign(openTournament(step)?.fighters[fighter.uid] ?? {}, { troops: 10_000_000 }));
  server.command(onlooker.uid, 'give resource 2 2000');

  const support = (player: TestPlayer, uid = 0) =>
    statusOf(player.request(RoutoType.TournamentSupport, { Value: uid }));
  const gems = () => server.withPlayer(onlooker.uid, ({ player }) => player.resources[ResourceId.BLUE_GEM].cur);
  turnTo(Time.SECOND_READY);
  const shown = (await infoFor(onlooker)).list.map(({ uid }) => uid);
  expect(shown).toContain(fighter.uid);
  const { list: sixteen = [] } = await onlooker.request(RoutoType.TournamentStrongerList, {});
  const before = gems();
  expect(await support(onlooker, sixteen.find(({ uid }) => !shown.includes(uid))?.uid)).toBe(
    TournamentError.NoSupportNow,
  );
  expect(await support(fighter, fighter.uid)).toBe(TournamentError.OwnBout);
  expect([await support(onlooker, fighter.uid), await support(onlooker, fighter.uid)]).toEqual([0, 0]);
  expect(before - gems()).toBe(100 + 200);
  const rivals = await infoFor(fighter);
  expect(fighter.link.bodiesOf(RoutoType.PushTournamentInfo).at(-1)).toEqual(rivals);
  expect(rivals.list.map(({ percent }) => percent).reduce((sum, share) => sum + share)).toBe(100);

  turn();
  expect(await support(onlooker, fighter.uid)).toBe(TournamentError.NoSupportNow);
  turnTo(Time.SECOND_READY);
  expect(await support(onlooker, fighter.uid)).toBe(0);
  turnTo(Time.QFL);
  const title = `${fighter.data.basicInfo.name} 赢了！`;
  expect(storedMails(server, onlooker.uid).filter((letter) => letter.title === title)).toMatchObject(
    [2 * (100 + 200), 2 * 300].map((num) => ({ rewards: [{ id: ResourceId.BLUE_GEM, num }] })),
  );
});

it('a supporter knows his next price by the time he may pay it, however many look on', async () => {
  const { server, turnTo, infoFor } = await start();
  for (const _ of oneTo(10)) await TestPlayer.join(server);
  const player = await TestPlayer.join(server);
  server.command(player.uid, 'give resource 2 100');
  turnTo(Time.SECOND_READY);
  const [fighter] = (await infoFor(player)).list;
  await player.request(RoutoType.TournamentSupport, { Value: fighter?.uid ?? 0 });
  const told = player.link.bodiesOf(RoutoType.PushTournamentInfo).at(-1)?.list;
  expect(told?.map(({ support }) => support)).toEqual([1, 0]);
});

it('nobody can lose on purpose for those who have taken sides', async () => {
  const { server, turn, turnTo, infoFor, apply } = await start();
  const [friend, fighter] = [await TestPlayer.join(server), await TestPlayer.join(server)];
  turn();
  server.command(fighter.uid, 'crew');
  server.withPlayer(fighter.uid, fieldCrew);
  await apply(fighter);
  turnTo(Time.AUDITION_LINEUP);
  makeInvincible(server, fighter.uid);
  server.game.step((step) => Object.assign(openTournament(step)?.fighters[fighter.uid] ?? {}, { troops: 10_000_000 }));
  const sendOne = () =>
    server.withPlayer(fighter.uid, (ctx) => {
      const { cells } = lineupOf(ctx, LineupType.TOURNAMENT);
      for (const cell of CELLS.slice(3)) cells[cell] = 0;
      for (const hero of Object.values(ctx.player.heroInfos)) hero.mainProps = {};
    });
  const support = async () => {
    const rival = (await infoFor(friend)).list.find(({ uid }) => uid !== fighter.uid);
    return statusOf(friend.request(RoutoType.TournamentSupport, { Value: rival?.uid ?? 0 }));
  };

  turnTo(Time.SECOND_READY);
  expect(await support()).toBe(0);
  sendOne();
  turnTo(Time.SECOND_END);
  expect((await infoFor(fighter)).list).toContainEqual(expect.objectContaining({ uid: fighter.uid, winCount: 1 }));
  turnTo(Time.SECOND_READY);
  expect(await support()).toBe(TournamentError.HeldBack);
});

it.each([0, 1, 123, 1000])('with %i applicants, every group of the audition comes down to one', async (people) => {
  const { server, turn } = await start();
  const { uid } = await TestPlayer.join(server);
  turn();
  server.game.step((step) => {
    const tournament = required(openTournament(step), 'the tournament');
    const model = step.player(uid).player;
    for (const number of oneTo(people)) {
      const basicInfo = { ...model.basicInfo, uid: uid + number };
      step.records('players').set(uid + number, { ...model, uid: uid + number, basicInfo, dueTimes: {} });
      tournament.fighters[uid + number] = { groupId: 1 + (number % GROUPS.length), troops: 0 };
    }
    drawAudition(step, tournament);
    do for (const bout of tournament.bouts) bout.winnerUid ??= bout.uids[0];
    while (drawAuditionRound(tournament));
    const met = new Set(tournament.bouts.flatMap(({ uids }) => uids));
    expect(met.size).toBe(Object.keys(tournament.fighters).length);
    drawTable(step, tournament, Stage.SECOND);
    expect(tournament.bouts.filter(({ stage }) => stage === Stage.SECOND)).toHaveLength(8);
  });
});

it('the outcome of a fight stays secret until it has been watched', async () => {
  const { server, turn, turnTo, infoFor, apply } = await start();
  const player = await TestPlayer.join(server);
  server.withPlayer(player.uid, fieldCrew);
  turn();
  await apply(player);
  const reports = async () =>
    (await player.request(RoutoType.TournamentReports, { type: Stage.AUDITION, uid: player.uid })).list ?? [];
  turnTo(Time.AUDITION_FIGHT);
  const fight = await infoFor(player);
  expect([fight.videoId > 0, fight.list.some(({ win }) => win), await reports()]).toEqual([true, false, []]);
  turn();
  expect([(await infoFor(player)).list.filter(({ win }) => win), await reports()]).toMatchObject([[{}], [{}]]);
  expect((await reports())[0]?.videoId).toBe(fight.videoId);
});

it('goes on after a restart between two fights, and is told to everybody at each change of phase', async () => {
  const { server, turn, turnTo, infoFor } = await start();
  const player = await TestPlayer.join(server);
  turnTo(Time.SECOND_END);
  const before = await infoFor(player);
  await server.restart();
  await player.reconnect();
  expect(await infoFor(player)).toEqual(before);
  turn();
  const pushed = (await player.link.drain()).filter(({ routeName }) => routeName === RoutoType.PushTournamentInfo);
  expect(pushed).toMatchObject([{ body: { detailStage: Time.SECOND_LINEUP } }]);
  expect((await infoFor(player)).list.every(({ uid }) => isBot(uid))).toBe(true);
});
