import { beforeEach, describe, expect, it, onTestFinished } from 'vitest';
import { PassCheckLevel } from '@/runtime/config/ClientEnum';
import { EventState, EventTargetRewardState, LegionPositionType, ResourceId } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import type { SentEvent, SentPhase } from '@/strategy/messages';
import { DAY_MS } from '@server/core';
import { addHeroExp, ownedHero } from '@server/features/crew/heroes';
import { enrol } from '@server/features/legion/membership';
import { PlayerError } from '@server/features/player/PlayerError';
import { clearRoadThrough } from '@server/features/warroom/dungeons';
import { TestPlayer } from '@testing/TestPlayer';
import { standingClock, TestServer } from '@testing/TestServer';
import { effortIn } from './efforts';
import { StrategyError } from './StrategyError';

const { ON_GOING: RUNS, FAILED_OVER: LOST, SUCCESS_OVER: WON } = EventState;

let server: TestServer;
let player: TestPlayer;

beforeEach(async () => {
  // Bots at half their strength, so that time alone never wins an event.
  server = await TestServer.start({ realTime: standingClock, random: () => 0.5 });
  onTestFinished(() => server.dispose());
  player = await TestPlayer.join(server);
});

const eventsIn = (phases: Record<number, SentPhase> = {}): SentEvent[] =>
  Object.values(phases).flatMap(({ events = {} }) => Object.values(events));
const statesIn = (phases?: Record<number, SentPhase>) =>
  Object.fromEntries(eventsIn(phases).map(({ eventId, state }) => [eventId, state]));
const states = async () => statesIn((await player.reconnect()).strategyInfos);
const eventOf = async (eventId: number) =>
  eventsIn((await player.reconnect()).strategyInfos).find((event) => event.eventId === eventId);
const win = (dungeonId: number) => server.withPlayer(player.uid, (ctx) => clearRoadThrough(ctx, dungeonId));

describe('the storyline', () => {
  it('opens with the first person, and moves on by itself while somebody is there', async () => {
    expect(statesIn(player.data.strategyInfos)).toEqual({ 10101: RUNS });
    server.switches.turnClock(3 * DAY_MS);
    await player.link.request(RoutoType.Heartbeat, {});
    expect(player.link.bodiesOf(RoutoType.StrategyPushEventCommonInfo).at(-1)).toMatchObject({ state: LOST });
    expect(player.link.bodiesOf(RoutoType.StrategyPushEventOpen)).toMatchObject([{ eventId: 10102 }]);
    expect(await states()).toEqual({ 10101: LOST, 10102: RUNS });
  });

  it('loses one event at most while everybody is away, and gives the next its whole time', async () => {
    await player.link.close();
    await expect.poll(() => server.withPlayer(player.uid, ({ step }) => step.isInGame(player.uid))).toBe(false);
    server.switches.turnClock(30 * DAY_MS);
    expect(await states()).toEqual({ 10101: LOST, 10102: RUNS });
    expect((await eventOf(10102))?.endTime).toBe(server.now() + 2 * DAY_MS);
  });

  it('loses no more to a machine that slept with the game open', async () => {
    server.switches.turnClock(30 * DAY_MS);
    expect(await states()).toEqual({ 10101: LOST, 10102: RUNS });
    expect((await eventOf(10102))?.endTime).toBe(server.now() + 2 * DAY_MS);
  });

  it.each([
    [417, 5, 10102],
    [917, 10, 20101],
    [1417, 15, 30101],
  ])('opens the gate behind dungeon %i with the victory there', async (last, chapter, eventId) => {
    win(last - 1);
    await player.link.drain();
    win(last);
    const routes = (await player.link.drain()).map(({ routeName }) => routeName);
    expect(routes.indexOf(RoutoType.StrategyPushEventOpen)).toBeLessThan(routes.indexOf(RoutoType.PushDungeonChange));
    expect(await states()).toMatchObject({ [eventId]: RUNS });
    await expect(player.request(RoutoType.DungeonBattle, { dungeonId: chapter * 100 + 1 })).resolves.toBeDefined();
  });

  it('waits for the road before its second part, however long that takes', async () => {
    for (let day = 0; day < 40; day++) server.switches.turnClock(DAY_MS);
    const opened = Object.keys(await states());
    expect(opened).toEqual(['10101', '10102', '10201', '10301', '10401']);
    win(817);
    expect(await states()).toMatchObject({ 20101: RUNS });
  });

  it('catches up with a person who was further along when it began, and opens the campaigns for him', async () => {
    win(717);
    server.command(player.uid, 'level 10');
    server.withPlayer(player.uid, ({ step, player: { functionIds } }) => {
      step.records('storyline').delete(0);
      delete functionIds[8];
    });
    const { strategyInfos } = await player.reconnect();
    expect(statesIn(strategyInfos)).toEqual({ 10101: WON, 10102: WON, 10201: WON, 10301: WON, 10401: RUNS });
    await expect.poll(() => player.link.bodiesOf(RoutoType.PushFunctionUnlock)).toContainEqual({ value: 8 });
  });

  it('closes with event 40101, the smallest of its last part', async () => {
    server.command(player.uid, 'event 40101', 'endevent');
    const { strategyInfos } = await player.reconnect();
    expect(statesIn(strategyInfos)).toMatchObject({ 40101: WON, 40302: WON });
    expect(strategyInfos?.[4]?.closed).toBe(true);
  });
});

describe('a player’s part', () => {
  const takeTarget = (eventId: number) => player.request(RoutoType.StrategyTakeTargetReward, { value: eventId });
  const takeBox = (eventId: number, place: number) =>
    player.request(RoutoType.StrategyTakeContributionReward, { eventId, boxId: eventId * 10 + place });
  const refusal = { statusCode: StrategyError.NothingToTake };

  /** In event 10101, which counts victories. */
  async function winBattles(count: number): Promise<void> {
    server.withPlayer(player.uid, (ctx) => addHeroExp(ctx, ownedHero(ctx, 1005), 1e6));
    for (let i = 0; i < count; i++) await player.request(RoutoType.DungeonBattle, { dungeonId: 101 });
  }

  it('counts for the target and the own bar, and waits until the strategy opens', async () => {
    await winBattles(6);
    expect(player.link.bodiesOf(RoutoType.StrategyPushContributionChange).at(-1)).toMatchObject({ contribution: 20 });
    expect(player.link.bodiesOf(RoutoType.StrategyPushEventCommonInfo).at(-1)?.targets).toMatchObject([{ value: 6 }]);
    await expect(takeBox(10101, 1)).rejects.toBeDefined();

    server.command(player.uid, 'open 7');
    await takeBox(10101, 1);
    await expect(takeBox(10101, 1)).rejects.toMatchObject(refusal);
    await expect(takeBox(10101, 2)).rejects.toMatchObject(refusal);
    expect((await eventOf(10101))?.contributionReward).toEqual({ 101011: [1] });
  });

  it('is paid once for a won event, also to one who comes later, and with pass experience', async () => {
    server.command(player.uid, 'open 7');
    await expect(takeTarget(10101)).rejects.toMatchObject(refusal);
    server.command(player.uid, 'endevent');
    player = await TestPlayer.join(server);
    server.command(player.uid, 'open 7');
    expect(await takeTarget(10101)).toMatchObject({ targetRewardState: EventTargetRewardState.RECEIVED });
    expect(player.link.bodiesOf(RoutoType.PushPassLevelChange)).toMatchObject([{ passLevel: 1, passExp: 8000 }]);
    await expect(takeTarget(10101)).rejects.toMatchObject(refusal);
    expect((await eventOf(10101))?.targetRewardState).toBe(EventTargetRewardState.RECEIVED);
  });

  it('of a legion fills one bar for all its members, and pays each of them once', async () => {
    const mate = await TestPlayer.join(server);
    server.command(player.uid, 'event 10401', 'open 7');
    server.withPlayer(player.uid, ({ step }) => {
      const legion = step
        .records('legions')
        .all()
        .find(({ members }) => Object.keys(members).length < 15);
      if (!legion) throw new Error('Every legion is full');
      for (const { uid } of [player, mate]) {
        enrol(step, legion, uid, LegionPositionType.MEMBER);
      }
    });
    await mate.link.drain();
    await winBattles(12);
    await mate.request(RoutoType.Heartbeat, {});
    expect(mate.link.bodiesOf(RoutoType.StrategyPushContributionChange).at(-1)).toMatchObject({ contribution: 20 });
    await takeBox(10401, 1);
    await expect(takeBox(10401, 1)).rejects.toMatchObject(refusal);
  });
});

describe('the strategy pass', () => {
  const pass = () =>
    server.withPlayer(player.uid, ({ player: { basicInfo } }) => [basicInfo.passLevel, basicInfo.passExp]);
  const redGems = () => server.withPlayer(player.uid, (ctx) => ctx.player.resources[ResourceId.RED_GEM].cur);
  const takeBack = (value: number) => player.request(RoutoType.GetUnReceivePassLevelReward, { value });

  it('costs less by the share of its bar that is full, and begins the next with an empty one', async () => {
    server.command(player.uid, 'give resource 1 3000', 'passexp 5000');
    const before = redGems();
    await player.request(RoutoType.UpgradePassLevel);
    expect([pass(), before - redGems()]).toEqual([[PassCheckLevel.Normal, 0], 379]);
    await player.request(RoutoType.UpgradePassLevel);
    expect(before - redGems()).toBe(379 + 1980);
    await expect(player.request(RoutoType.UpgradePassLevel)).rejects.toMatchObject({
      statusCode: PlayerError.PassAtTop,
    });
  });

  it('rises by experience alone, keeps what is over, and stops at the top', () => {
    const levels = [99_999, 2, 700_000].map((exp) => {
      server.command(player.uid, `passexp ${exp}`);
      return pass();
    });
    expect(levels).toEqual([
      [1, 99_999],
      [2, 1],
      [3, 0],
    ]);
  });

  it('brings what earlier boxes hold for its new level, once, and leaves nothing in them that cannot be taken', async () => {
    server.command(player.uid, 'open 7');
    server.withPlayer(player.uid, (ctx) => (effortIn(ctx, 10101).points = 60));
    await player.request(RoutoType.StrategyTakeContributionReward, { eventId: 10101, boxId: 101011 });
    await expect(takeBack(2)).rejects.toMatchObject({ statusCode: StrategyError.NothingToTake });
    await player.link.drain();

    server.command(player.uid, 'passexp 100000');
    await takeBack(2);
    const { ActorPushAddRedDot, PushPassLevelChange, PushRewards, StrategyPushEventReward } = RoutoType;
    const told = [ActorPushAddRedDot, PushPassLevelChange, PushRewards, StrategyPushEventReward] as string[];
    const routes = player.link.received.map(({ routeName }) => routeName);
    expect(routes.filter((route) => told.includes(route))).toEqual(told);
    expect(player.link.bodiesOf(StrategyPushEventReward)).toMatchObject([
      [{ contributionReward: { 101011: [1, 2], 101012: [1, 2] } }],
    ]);
    await expect(takeBack(2)).rejects.toMatchObject({ statusCode: StrategyError.NothingToTake });
    expect((await player.reconnect()).redDotHide).toEqual([1]);
  });
});
