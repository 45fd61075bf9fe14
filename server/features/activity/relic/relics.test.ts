import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { MailListType, ResourceId } from '@/runtime/config/CommonEnum';
import { RoutoType as R } from '@/runtime/net/RoutoType';
import { listOf } from '@/runtime/rules/bodies';
import { TeamText } from '@/team/TeamText';
import { DAY_MS, GeneralError } from '@server/core';
import { botAt, botCards, isBot } from '@server/features/people/bots';
import { mailsIn } from '@server/features/social/mail/mailbox';
import { TeamError } from '@server/features/team/TeamError';
import { statusOf } from '@testing/statusOf';
import { TestPlayer } from '@testing/TestPlayer';
import { standingClock, TestServer } from '@testing/TestServer';
import { RelicError } from './RelicError';
import { cardsInEffect, foundTeam, relicTeams } from './teams';

const RELICS = 402;
const NOBODY = { teamId: 0, leaderUid: 0, memberMax: 3, memberInfos: [] };
const [PLAIN_SHIELD, PLAIN_HUNTER, FAMOUS_SHIELD] = [1, 5, 4];

let server: TestServer;
let leader: TestPlayer;
let mate: TestPlayer;

beforeEach(async () => {
  server = await TestServer.start({ realTime: standingClock });
  [leader, mate] = [await TestPlayer.join(server, { name: 'Vega' }), await TestPlayer.join(server, { name: 'Rigel' })];
});
afterEach(() => server.dispose());

const pass = (seconds: number) => server.switches.turnClock(seconds * 1000);
/** Makes sure that all pushes have come. */
const settle = ({ link }: TestPlayer) => link.request(R.Heartbeat, {});
const heard = async ({ link }: TestPlayer) =>
  (await link.drain()).map(({ routeName }) => routeName).filter((route) => /Expedition|Tips/.test(route));
const membersBeside = ({ uid }: TestPlayer) => server.game.step((step) => relicTeams.of(step, uid)?.uids.length ?? 0);
const letters = ({ uid }: TestPlayer) => server.game.step((step) => mailsIn(step, uid, MailListType.BATTLE));
const hold = ({ uid }: TestPlayer, relics: { cardId?: number; journeys?: number }) =>
  server.withPlayer(uid, ({ player }) => void Object.assign(player.relics, relics));

const contentOf = async (player: TestPlayer) =>
  listOf((await player.reconnect()).activities).find(({ info }) => info.activityId === RELICS)?.content;

it('bots wait in teams, ten a page; with one who joins they fill up, go out and come back together', async () => {
  const { page, list: [team, ...others] = [] } = await leader.request(R.ExpeditionListTeams, {});
  const second = await leader.request(R.ExpeditionListTeams, { value: 2 });
  expect([page, 1 + others.length, second.page, second.list?.length]).toEqual([1, 10, 2, 3]);
  await leader.request(R.ExpeditionJoinTeam, { value: team?.teamId ?? 0 });
  pass(30);
  await settle(leader);
  const [report] = leader.link.bodiesOf(R.ExpeditionPushExploreReport);
  expect(report?.rounds.length).toBeGreaterThan(1);
  expect(leader.link.bodiesOf(R.ExpeditionPushExploreCount)).toEqual([{ value: 1 }]);
  expect(letters(leader)).toMatchObject([{ expeditionReport: report, reward: false }]);

  hold(leader, { journeys: 5 });
  pass(300);
  await settle(leader);
  expect(leader.link.bodiesOf(R.ExpeditionPushKickOff)).toEqual([NOBODY]);
});

it('while every bot is in a team, no further ones are founded', async () => {
  const all = server.game.step(
    (step) =>
      foundTeam(
        step,
        botCards(step).map(({ uid }) => uid),
      ).uids,
  );
  expect([all.length > 100, (await leader.request(R.ExpeditionListTeams, {})).list]).toEqual([true, []]);
  expect(server.game.step((step) => relicTeams.all(step))).toHaveLength(1);
});

it('a team led by a bot rests for minutes, also when a member goes, and never waits for one who is gone', async () => {
  const teamId = server.game.step((step) => foundTeam(step, [botAt(1, 0)]).teamId);
  await leader.request(R.ExpeditionJoinTeam, { value: teamId });
  await mate.request(R.ExpeditionJoinTeam, { value: teamId });
  const journeys = () => server.withPlayer(leader.uid, ({ player }) => player.relics.journeys);
  pass(12);
  await mate.request(R.ExpeditionExitTeam);
  pass(160);
  expect([journeys(), membersBeside(leader)]).toEqual([1, 3]);
  pass(140);
  expect(journeys()).toBe(2);

  await server.restart();
  pass(300);
  expect([journeys(), membersBeside(leader)]).toEqual([2, 0]);
});

it("a bot soon makes a player's team fit to set out, the next leaves people time, and one sent away stays away", async () => {
  await leader.request(R.ExpeditionCreateTeam);
  pass(30);
  expect(membersBeside(leader)).toBe(2);
  pass(60);
  expect(membersBeside(leader)).toBe(3);
  const bot = server.game.step((step) => relicTeams.of(step, leader.uid)?.uids.find(isBot) ?? 0);
  await leader.request(R.ExpeditionKickMember, { value: bot });
  pass(60);
  expect(membersBeside(leader)).toBe(3);
  expect(membersBeside(mate)).toBe(0);
  expect(server.game.step((step) => relicTeams.of(step, leader.uid)?.uids)).not.toContain(bot);
});

it('people hear who comes and goes, and that a card has changed; without its leader a team ends', async () => {
  const { teamId } = await leader.request(R.ExpeditionCreateTeam);
  const join = () => mate.request(R.ExpeditionJoinTeam, { value: teamId });
  hold(leader, { cardId: FAMOUS_SHIELD });
  hold(mate, { cardId: PLAIN_SHIELD });
  expect(await join()).toMatchObject({
    leaderUid: leader.uid,
    memberInfos: [
      { name: 'Vega', cardId: FAMOUS_SHIELD, hasEffect: true },
      { name: 'Rigel', cardId: PLAIN_SHIELD, hasEffect: false },
    ],
  });
  await Promise.all([leader, mate].map(heard));

  const gems = () => server.withPlayer(mate.uid, ({ player }) => player.resources[ResourceId.BLUE_GEM].cur);
  const before = gems();
  const { value } = await mate.request(R.ExpeditionRefreshCard);
  expect(gems()).toBe(before - 10);
  await settle(leader);
  expect(leader.link.bodiesOf(R.ExpeditionPushJoinTeam).at(-1)?.[1]).toMatchObject({ uid: mate.uid, cardId: value });
  await Promise.all([leader, mate].map(heard));

  await leader.request(R.ExpeditionKickMember, { value: mate.uid });
  expect(await heard(mate)).toEqual([R.ExpeditionPushKickOff, R.PushTipsMsg]);
  expect(await heard(leader)).toEqual([R.ExpeditionPushExitTeam, R.ExpeditionKickMember]);
  await join();
  expect(await leader.request(R.ExpeditionExitTeam)).toEqual(NOBODY);
  await settle(mate);
  expect(mate.link.bodiesOf(R.ExpeditionPushTeamDestroy)).toEqual([NOBODY]);
  expect(mate.link.bodiesOf(R.PushTipsMsg)).toMatchObject([{ textId: TeamText.Dissolved }]);
  expect(membersBeside(mate)).toBe(0);
});

it('nobody is offered the team of a leader who has no exploration left', async () => {
  await leader.request(R.ExpeditionCreateTeam);
  const isOffered = async () =>
    (await mate.request(R.ExpeditionListTeams, {})).list?.some(({ leaderUid }) => leaderUid === leader.uid);
  const before = await isOffered();
  hold(leader, { journeys: 5 });
  expect([before, await isOffered()]).toEqual([true, false]);
});

it('refuses what is not allowed', async () => {
  const { teamId } = await leader.request(R.ExpeditionCreateTeam);
  const start = (player = leader) => statusOf(player.request(R.ExpeditionStartBattle));
  const join = () => statusOf(mate.request(R.ExpeditionJoinTeam, { value: teamId }));
  const kick = (player: TestPlayer, value: number) => statusOf(player.request(R.ExpeditionKickMember, { value }));
  expect([await start(mate), await start()]).toEqual([TeamError.NotInTeam, TeamError.TooFew]);
  expect(await statusOf(leader.request(R.ExpeditionCreateTeam))).toBe(TeamError.AlreadyInTeam);
  hold(mate, { journeys: 5 });
  expect(await join()).toBe(RelicError.NoneLeft);
  hold(mate, { journeys: 0 });
  await join();
  expect([await start(mate), await kick(mate, leader.uid)]).toEqual([TeamError.NotLeader, TeamError.NotLeader]);
  expect(await kick(leader, leader.uid)).toBe(TeamError.NoSuchMember);
  hold(mate, { journeys: 5 });
  expect(await start()).toBe(RelicError.MemberHasNoneLeft);
  expect(letters(leader)).toEqual([]);
  server.command(leader.uid, `activity ${RELICS} close 1`);
  expect(await start()).toBe(GeneralError.NotOpenYet);
  expect([membersBeside(leader), membersBeside(mate)]).toEqual([0, 0]);
});

it('a new day brings new explorations, and the card stays', async () => {
  hold(leader, { cardId: FAMOUS_SHIELD, journeys: 5 });
  await leader.link.drain();
  pass(DAY_MS / 1000);
  await settle(leader);
  const fresh = { activityId: RELICS, cardId: FAMOUS_SHIELD, expeditionCount: 0, expeditionMaxCount: 5 };
  expect(leader.link.bodiesOf(R.ExpeditionPushExpeditionInfo)).toMatchObject([fresh]);
  expect(await contentOf(leader)).toMatchObject(fresh);
});

it('a team keeps the seat of one whose link is lost for a minute', async () => {
  const loseLink = async () => {
    await mate.link.close();
    await vi.waitUntil(() => server.game.step((step) => step.dueTime('teamWaitsNoLonger', mate.uid)));
  };
  const { teamId } = await leader.request(R.ExpeditionCreateTeam);
  await mate.request(R.ExpeditionJoinTeam, { value: teamId });
  await loseLink();
  pass(50);
  expect(await contentOf(mate)).toMatchObject({ teamInfo: { teamId } });
  await loseLink();
  pass(70);
  expect(await contentOf(mate)).toMatchObject({ teamInfo: NOBODY });
});

it('of two equal cards the first has effect, and cards of different kinds all have', () => {
  const uids = [leader.uid, mate.uid];
  const inEffect = (...cardIds: [number, number]) => {
    [leader, mate].forEach((player, index) => hold(player, { cardId: cardIds[index] }));
    const team = { teamId: 1, leaderUid: leader.uid, uids, dismissed: [] };
    return server.game.step((step) => [...cardsInEffect(step, team).keys()]);
  };
  expect(inEffect(PLAIN_SHIELD, PLAIN_SHIELD)).toEqual([leader.uid]);
  expect(inEffect(PLAIN_SHIELD, PLAIN_HUNTER)).toEqual(uids);
});
