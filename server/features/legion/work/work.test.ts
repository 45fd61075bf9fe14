import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import {
  FortressMonsterType,
  FortressResType,
  LegionTaskIntegralType,
  MapCampType,
  PropType,
  RedDotType,
  ResourceId,
} from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { sumOf } from '@/runtime/rules/lists';
import { MINUTE_MS } from '@/runtime/rules/time';
import { DAY_MS, dayStart, GeneralError, WEEK_MS, weekStart, type Deed } from '@server/core';
import { GoodsError } from '@server/features/goods/GoodsError';
import { LegionError } from '@server/features/legion/LegionError';
import { requireLegion } from '@server/features/legion/legions';
import { PlayerError } from '@server/features/player/PlayerError';
import { settleItem } from '@server/features/world/holdings';
import { mapItem } from '@server/features/world/items';
import { TestPlayer } from '@testing/TestPlayer';
import { standingClock, TestServer } from '@testing/TestServer';
import { statusOf } from '@testing/statusOf';
import { WorkError } from './WorkError';

const R = RoutoType;
const LODE = 201;
const BOTS_FORTRESS = 103;

let server: TestServer;
let leader: TestPlayer;
let member: TestPlayer;
let legionId: number;

beforeEach(async () => {
  server = await TestServer.start({ realTime: standingClock });
  // On a Monday morning.
  server.switches.turnClock(weekStart(server.now()) + WEEK_MS - server.now());
  [leader, member] = [await TestPlayer.join(server), await TestPlayer.join(server)];
  server.command(leader.uid, 'legion found');
  legionId = server.withPlayer(leader.uid, ({ player }) => player.basicInfo.legionId);
  server.command(member.uid, `legion join ${legionId}`);
});
afterEach(() => server.dispose());

const legion = (player = leader) => player.request(R.GetLegionInfo);
const does = ({ uid }: TestPlayer, deed: Deed) => server.withPlayer(uid, (ctx) => ctx.emit('deed', deed));
const hunt: Deed = { kind: 'hunted', fortressId: 101, monsterType: FortressMonsterType.ELITE };
const contributionOf = ({ uid }: TestPlayer) =>
  server.withPlayer(uid, ({ player }) => player.resources[ResourceId.ACTOR_CONTRIBUTION].cur);

async function goAway({ link, uid }: TestPlayer): Promise<void> {
  await link.close();
  await vi.waitUntil(() => server.game.step((step) => !step.isInGame(uid)));
}

const stageLettersOnReturn = async (player: TestPlayer) =>
  Object.values((await player.reconnect()).mailList ?? {})
    .flatMap((list) => Object.values(list))
    .filter(({ title }) => title === '军团任务奖励');

it.each<[Deed, Record<number, number>]>([
  [{ kind: 'conscripted', troops: 419 }, { [LegionTaskIntegralType.RECRUIT_SOLDIER]: 20 }],
  [{ kind: 'conscripted', troops: 99_000 }, { [LegionTaskIntegralType.RECRUIT_SOLDIER]: 1200 }],
  [hunt, { [LegionTaskIntegralType.MONSTER_HUNT]: 30 }],
  [
    { kind: 'collected', resType: FortressResType.ENERGY, amount: 1, minutes: 39, isComplete: true },
    { [LegionTaskIntegralType.ANY_RESOURCE_COLLECT]: 30, [LegionTaskIntegralType.ENERGY_RESOURCE_COLLECT]: 60 },
  ],
])('%o scores %o, for the legion and as contribution', async (deed, points) => {
  does(member, deed);
  const sum = Object.values(points).reduce((a, b) => a + b);
  const { tasks, ...totals } = (await legion(member)).taskInfo;
  const scored = Object.values(tasks).filter(({ integral }) => integral > 0);
  expect(Object.fromEntries(scored.map(({ taskType, integral }) => [taskType, integral]))).toEqual(points);
  expect([totals.legionIntegral, totals.personIntegral, contributionOf(member)]).toEqual([sum, sum, sum]);
  expect(member.link.bodiesOf(R.LegionPushLegionCoinChange).at(-1)).toEqual({ value: sum });
  expect((await legion()).taskInfo).toMatchObject({ legionIntegral: sum, personIntegral: 0 });
});

it('five bots fill a stage a day, which pays the legion and whoever has scored, by letter if he is away', async () => {
  server.command(leader.uid, 'legion bots 5');
  const idler = await TestPlayer.join(server);
  server.command(idler.uid, `legion join ${legionId}`);
  for (const player of [leader, member]) does(player, hunt);
  await goAway(member);
  server.switches.turnClock(0.75 * DAY_MS);

  const { taskInfo, fund, trackList } = await legion();
  expect([taskInfo.currentStage, fund, trackList.filter(({ args }) => Object.values(args)[0] === 1).length]).toEqual([
    2, 5000, 1,
  ]);
  expect([leader, member, idler].map(contributionOf)).toEqual([230, 30, 0]);
  expect(await stageLettersOnReturn(member)).toHaveLength(1);

  server.switches.turnClock(dayStart(server.now()) + DAY_MS - server.now());
  await leader.request(R.Heartbeat, {});
  expect(leader.link.bodiesOf(R.LegionPushLegionTaskInfo).at(-1)).toMatchObject({
    currentStage: 1,
    legionIntegral: 0,
    personIntegral: 0,
  });
  expect((await leader.request(R.ActorGetRedDots)).redDots?.[RedDotType.LEGION_DAILY_TASK]?.num).toBe(1);
});

it('a stage that the bots have filled while nobody was there comes by letter too', async () => {
  server.command(leader.uid, 'legion bots 5');
  does(leader, hunt);
  for (const player of [leader, member]) await goAway(player);
  server.switches.turnClock(0.75 * DAY_MS);
  expect([(await stageLettersOnReturn(leader)).length, contributionOf(leader)]).toEqual([1, 30]);
});

it('a stage pays a member once a day, however often he changes his legion', async () => {
  async function fillFirstStage() {
    does(member, hunt);
    server.withPlayer(member.uid, (ctx) => Object.assign(requireLegion(ctx).work ?? {}, { stage: 1, points: 9990 }));
    does(member, hunt);
    expect((await legion(member)).taskInfo.currentStage).toBe(2);
    return member.link.bodiesOf(R.PushRewards).length;
  }
  expect(await fillFirstStage()).toBe(1);
  await member.request(R.LegionExitLegion);
  server.switches.turnClock(10 * MINUTE_MS);
  server.command(member.uid, 'legion join 30');
  expect(await fillFirstStage()).toBe(1);
  server.switches.turnClock(DAY_MS);
  expect(await fillFirstStage()).toBe(2);
});

it('the last stage stays full, and pays once', async () => {
  server.game.step((step) => {
    const { work } = step.records('legions').get(legionId) ?? {};
    Object.assign(work ?? {}, { stage: 5, points: 149_990 });
  });
  does(leader, hunt);
  does(leader, hunt);
  const { taskInfo, fund } = await legion();
  expect([taskInfo.currentStage, taskInfo.legionIntegral, fund, contributionOf(leader)]).toEqual([
    5, 150_000, 5000, 1060,
  ]);
});

it('a holding pays by the minute, for as long as it is held', async () => {
  const holder = (id: number) =>
    server.game.step((step) => settleItem(step, LODE, { camp: MapCampType.HUMEN, legionId: id }));
  const perMinute = server.game.step((step) => step.tables.mapLodeCfg[LODE]?.legionRevenues ?? 0);
  holder(legionId);
  for (const _ of [1, 2]) server.switches.turnClock(MINUTE_MS);
  await member.request(R.Heartbeat, {});
  expect(member.link.bodiesOf(R.LegionPushLegionFund)).toEqual([{ value: perMinute }, { value: 2 * perMinute }]);
  server.switches.turnClock(30.5 * MINUTE_MS);
  holder(0);
  server.switches.turnClock(60 * MINUTE_MS);
  expect((await legion()).fund).toBe(32 * perMinute);
});

it("the fortress that a bots' legion has always had pays as well", async () => {
  const newcomer = await TestPlayer.join(server);
  const [holderId, perMinute] = server.game.step((step) => [
    mapItem(step, BOTS_FORTRESS).legionId,
    step.tables.mapFortressCfg[BOTS_FORTRESS]?.legionRevenues,
  ]);
  server.command(newcomer.uid, `legion join ${holderId}`);
  const { fund } = await legion(newcomer);
  server.switches.turnClock(MINUTE_MS);
  expect((await legion(newcomer)).fund - fund).toBe(perMinute);
});

it('the leader raises a technology from the fund, and it holds for every member until he leaves', async () => {
  const upgrade = (player: TestPlayer, value: number) => statusOf(player.request(R.LegionTechnologyUpgrade, { value }));
  const troops = () =>
    server.withPlayer(member.uid, ({ player }) => player.heroInfos[1005]?.mainProps[PropType.TROOPS_MAX] ?? 0);
  const before = troops();
  server.command(leader.uid, 'legion fund 22999');
  expect([await upgrade(member, 1001), await upgrade(leader, 1003), await upgrade(leader, 7)]).toEqual([
    LegionError.NoAuthority,
    WorkError.LegionTooLow,
    GeneralError.NotFound,
  ]);
  expect([await upgrade(leader, 1001), await upgrade(leader, 1001)]).toEqual([0, LegionError.TooLittleFund]);
  const { fund, technologies } = await legion(member);
  expect([fund, technologies[1001]?.level, troops() - before]).toEqual([12_999, 1, 30]);
  expect(member.link.bodiesOf(R.LegionPushTechnologyInfo)).toEqual([{ technologyId: 1001, level: 1 }]);
  await member.request(R.LegionExitLegion);
  expect(troops()).toBe(before);
});

it('the troops that a technology adds come from the reserve and go back there, so that nobody gains by changing legions', async () => {
  const levels = () =>
    server.withPlayer(member.uid, ({ player }) => {
      const { troops = 0 } = player.heroInfos[1005] ?? {};
      return [troops, player.resources[ResourceId.TROOPS].cur];
    });
  const [troops = 0, reserve = 0] = levels();
  server.command(leader.uid, 'legion fund 10000');
  await leader.request(R.LegionTechnologyUpgrade, { value: 1001 });
  expect(levels()).toEqual([troops + 30, reserve - 30]);
  await member.request(R.LegionExitLegion);
  expect(levels()).toEqual([troops, reserve]);

  server.command(member.uid, 'crew');
  const crew = () =>
    server.withPlayer(member.uid, ({ player }) => sumOf(Object.values(player.heroInfos), (hero) => hero.troops));
  server.withPlayer(member.uid, ({ player }) => (player.resources[ResourceId.TROOPS].cur = 40));
  const before = crew();
  server.command(member.uid, `legion join ${legionId}`);
  expect([crew() - before, ...levels()]).toEqual([40, troops + 30, 0]);
});

it("the store sells what the legion's level opens, within quotas that begin anew on Monday", async () => {
  const buy = (id: number, buyCount: number) => statusOf(member.request(R.LegionBuyGoods, { id, buyCount }));
  const offer = async () => (await member.request(R.LegionShopInfo))?.sellHistory ?? {};
  server.command(member.uid, 'give resource 11 6000');
  expect(Object.keys(await offer()).map(Number)).toEqual([2, 4, 6, 7, 8, 9, 11, 12, 13, 14, 15]);
  expect([
    await buy(1, 1),
    await buy(6, 11),
    await buy(6, 0),
    await buy(6, 10),
    await buy(6, 1),
    await buy(15, 3),
  ]).toEqual([
    WorkError.LegionTooLow,
    GoodsError.QuotaUsedUp,
    GeneralError.BadRequest,
    0,
    GoodsError.QuotaUsedUp,
    PlayerError.NotEnough,
  ]);
  expect([contributionOf(member), member.link.bodiesOf(R.PushRewards)]).toMatchObject([
    1000,
    [{ rewardInfos: [{ id: 115, num: 50 }] }],
  ]);
  server.switches.turnClock(6 * DAY_MS);
  expect((await offer())[6]).toBe(10);
  server.switches.turnClock(DAY_MS);
  expect((await offer())[6]).toBe(0);
});
