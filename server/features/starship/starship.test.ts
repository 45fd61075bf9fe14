/*
 * Plays the building of ship facilities, its queues and the resources behind them against a
 * running test server, mostly by sending requests as a client would and then reading the player's
 * state on the server. One server serves the whole file and its clock is moved by turnClock, so
 * what a test adds to the time stays for those after it. Each test starts with a newly joined
 * player in the shared variable `player`, which the helpers read when they are called. Console
 * commands set up levels and resources, and the link's drained pushes show what the client was
 * told.
 */
import { afterAll, beforeAll, beforeEach, describe, expect, it } from 'vitest';
import { ENGINE_LOAD_CAP, ENGINE_LOAD_PER_FIGHT } from '@/player/rules/economy';
import {
  FacilityType,
  FunctionUnlockType,
  InteriorType,
  QueueCompleteWay,
  QueueSrcType,
  QueueType,
  RedDotType,
  ResourceId,
} from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { oneTo } from '@/runtime/rules/lists';
import { MINUTE_MS } from '@/runtime/rules/time';
import type { FacilityInfo } from '@/starship/messages';
import { StarshipError } from '@/starship/rules/StarshipError';
import { GeneralError, type PlayerStep } from '@server/core';
import { drawDrop } from '@server/features/goods/rewards';
import { giveGoods, withhold } from '@server/features/player/goods';
import { PlayerError } from '@server/features/player/PlayerError';
import { resourceGoods } from '@server/features/player/resources';
import { endBonuses } from '@testing/features/endBonuses';
import { TestPlayer } from '@testing/TestPlayer';
import { standingClock, TestServer } from '@testing/TestServer';
import { facilityInfo, facilityLevel } from './facilities';
import { startQueue } from './queues';

const { STAR_SHIP, RESOURCE_STORE, HIGH_PRESSURE_SMELTING, FUSION_REACTOR, BARRACKS } = FacilityType;
const { ALLOY, ENERGY, BLUE_GEM, PARTICLE, TROOPS, DRONE, ENGINE_LOAD } = ResourceId;
const BUILDS = QueueType.FACILITY_QUEUE;
/**
 * How long the ship takes from level 1 to 2 when nothing shortens it. Turning the clock this far
 * from the start of the build lands exactly on its end.
 */
const SHIP_BUILD_MS = 140_000;
/**
 * Adds a million each of energy and alloy to the 2000 that a new player holds, so that a refusal
 * in a test cannot come from a lack of these two.
 */
const RICH = ['give resource 5 1000000', 'give resource 6 1000000'];

let server: TestServer;
let player: TestPlayer;

beforeAll(async () => {
  // The clock stands between turns, which lets the tests compare end times to the millisecond.
  server = await TestServer.start({ realTime: standingClock });
  endBonuses(server);
});
afterAll(() => server.dispose());
beforeEach(async () => {
  player = await TestPlayer.join(server);
});

/**
 * Looks up `player` at each call, so after a test has assigned another player the same helper
 * works on that one.
 */
const step = <Result>(work: (ctx: PlayerStep) => Result) => server.withPlayer(player.uid, work);
const run = (...commands: string[]) => server.command(player.uid, ...commands);
const resource = (id: ResourceId) => step((ctx) => ctx.player.resources[id]);
const amounts = (...ids: ResourceId[]) => ids.map((id) => resource(id).cur);
const level = (id: FacilityType) => step((ctx) => facilityLevel(ctx, id));
/**
 * Compares the status code alone and leaves the rest of the error open.
 */
const status = (statusCode: number) => expect.objectContaining({ statusCode });
/**
 * Returns the facility as the server holds it after the request, not what the reply says. A
 * refused request rejects here, before the state is read.
 */
async function upgrade(facilityId: FacilityType, buyQueue = false): Promise<FacilityInfo> {
  await player.request(RoutoType.Upgrade, { facilityId, buyQueue });
  return step((ctx) => facilityInfo(ctx, facilityId));
}
const finish = (queueId: number, useParticle = false) =>
  player.request(RoutoType.ImmediateCompletion, { queueId, useParticle });

describe('an upgrade', () => {
  it('of the ship ends on time, and tells of the facility before all that follows from it', async () => {
    // So that no words are found.
    run(...RICH, 'activity 701 close');
    const { queueInfo } = await upgrade(STAR_SHIP);
    // The upgrade costs 6000 energy and 15 000 alloy: 1 002 000 less these gives 996 000 and 987
    // 000.
    expect(amounts(ENERGY, ALLOY)).toEqual([996_000, 987_000]);
    expect(queueInfo.endTime).toBe(server.now() + SHIP_BUILD_MS);
    server.switches.turnClock(SHIP_BUILD_MS - 1);
    // Empties the link of all that came before the end, so that the next drain begins with what
    // the last millisecond brings.
    await player.link.drain();
    expect(level(STAR_SHIP)).toBe(1);

    server.switches.turnClock(1);
    // Plan changes are taken out, since the order below is about the other messages.
    const told = (await player.link.drain()).filter(({ routeName }) => routeName !== RoutoType.PushPlanChange);
    // An array must match in length too, hence the cut to seven; what follows after these is left
    // open.
    expect(told.slice(0, 7)).toMatchObject([
      { routeName: RoutoType.PushFacilityInfo, body: { level: 2, queueInfo: { endTime: 0 } } },
      { routeName: RoutoType.PushActorPropInfo },
      { routeName: RoutoType.PushResourceChange, body: { [PARTICLE]: { max: 40 } } },
      { routeName: RoutoType.ActorPushActorLevel, body: { value: 2 } },
      { routeName: RoutoType.PushFunctionUnlock, body: { value: FunctionUnlockType.WORLD } },
      { routeName: RoutoType.ActorPushAddRedDot, body: { redDotType: RedDotType.CAMP_WAR } },
      { routeName: RoutoType.PushLeftSystemMsg },
    ]);
  });

  it('to the first level is done at once, and opens the room', async () => {
    // A new player pays for this without any command. The end time of 0 says that no build is
    // running, so no clock needs turning.
    expect(await upgrade(BARRACKS)).toMatchObject({ level: 1, queueInfo: { endTime: 0 } });
    expect(player.link.bodiesOf(RoutoType.PushFunctionUnlock)).toEqual([{ value: FunctionUnlockType.RECRUIT_SOLDIER }]);
  });

  it('ends while the player is away, also across a restart', async () => {
    run(...RICH);
    await upgrade(STAR_SHIP);
    // The build is still running at the restart, so its end has to come from what was stored.
    await server.restart();
    server.switches.turnClock(SHIP_BUILD_MS);
    const { basicInfo, facilityInfos } = await player.reconnect();
    expect([basicInfo.level, Object.keys(facilityInfos).length]).toEqual([2, 21]);
    expect(facilityInfos[STAR_SHIP]).toMatchObject({ level: 2, queueInfo: { endTime: 0 } });
  });

  it('that a command overtakes brings no further level', async () => {
    run(...RICH);
    await upgrade(STAR_SHIP);
    // Lifts the ship to 9 while the build to level 2 is still under way. When that build falls
    // due, the level must neither drop to 2 nor rise to 10.
    run('level 9');
    server.switches.turnClock(SHIP_BUILD_MS);
    expect(level(STAR_SHIP)).toBe(9);
  });

  // Each row gives the commands that set the scene, the facility to upgrade and the status code
  // expected. All but the first row hand out riches, so their refusals have another cause than the
  // price.
  it.each<[string, string[], FacilityType, number]>([
    ['without the means', [], STAR_SHIP, PlayerError.NotEnough],
    ['before its prerequisite', [...RICH, 'level 2'], STAR_SHIP, StarshipError.PrerequisiteMissing],
    ['past the top', [...RICH, 'level 60', 'facility 102 20'], HIGH_PRESSURE_SMELTING, StarshipError.AtTopLevel],
    ['of what has no tile', [...RICH, 'level 60'], FacilityType.DECONTAMINATION_PLANT, GeneralError.NotFound],
  ])('%s is refused', async (_, commands, id, statusCode) => {
    run(...commands);
    await expect(upgrade(id)).rejects.toEqual(status(statusCode));
  });

  it('can be had, up to ship level 2 and every room, from what the first chapter brings', async () => {
    step((ctx) => {
      // Gives the drops of dungeons 101 to 116, one after another, in place of fighting them.
      for (const place of oneTo(16)) giveGoods(ctx, drawDrop(ctx, ctx.tables.dungeonCfg[100 + place]?.drop ?? ''));
    });
    await upgrade(STAR_SHIP);
    server.switches.turnClock(SHIP_BUILD_MS);
    // First levels are done at once, so these nine upgrades can follow each other without turning
    // the clock.
    for (const id of [201, 202, 301, 302, 303, 304, 101, 102, 103]) expect((await upgrade(id)).level).toBe(1);
  });
});

describe('the slots', () => {
  // A new player has 1000 gems; 100 more make 1100, which is just the price of both slots, 300 and
  // 800.
  beforeEach(() => run(...RICH, 'give resource 2 100', 'level 5', 'facility 101', 'facility 102', 'facility 103'));

  it('are bought with an upgrade only while none is idle, and for good', async () => {
    // Asks to buy a slot although one is idle, so nothing is charged: the gems still stand at 1100
    // below.
    const first = await upgrade(RESOURCE_STORE, true);
    // The facility's own running build is what refuses this, and no slot is bought on the way.
    await expect(upgrade(RESOURCE_STORE, true)).rejects.toEqual(status(StarshipError.AlreadyRunning));
    await expect(upgrade(FUSION_REACTOR)).rejects.toEqual(status(StarshipError.NoFreeSlot));
    expect(amounts(BLUE_GEM)).toEqual([1100]);

    const second = await upgrade(FUSION_REACTOR, true);
    // Frees the slot of the first build. The third upgrade therefore takes that one, again without
    // paying, and only the second has cost gems: 1100 - 300 = 800.
    await player.request(RoutoType.Cancel, { value: first.queueInfo.queueId });
    const third = await upgrade(HIGH_PRESSURE_SMELTING, true);
    expect(amounts(BLUE_GEM)).toEqual([800]);
    const { INIT, FREE } = QueueSrcType;
    // The third build names the same source as the first, whose slot it took over; the bought slot
    // is the one marked FREE.
    expect([first, second, third].map(({ queueInfo }) => queueInfo.queueSrcType)).toEqual([INIT, FREE, INIT]);
  });

  it('cost 300, then 800 gems, and then are sold out, as those of the other queues always are', async () => {
    const buy = (type: QueueType) => player.request(RoutoType.BuyQueue, { value: type });
    await buy(BUILDS);
    await buy(BUILDS);
    expect(player.link.bodiesOf(RoutoType.PushQueuePurchaseInfo)).toMatchObject([
      { costRewards: [{ id: BLUE_GEM, num: 300 }] },
      { costRewards: [{ id: BLUE_GEM, num: 800 }] },
    ]);
    // 1100 - 300 - 800 = 0. The refusals that follow still speak of no slot for sale and not of
    // missing gems.
    expect(amounts(BLUE_GEM)).toEqual([0]);
    for (const type of [BUILDS, QueueType.TECHNOLOGY_QUEUE]) {
      await expect(buy(type)).rejects.toEqual(status(StarshipError.NoSlotForSale));
    }
  });
});

describe('a running build', () => {
  // Set anew before each test here, and belongs to the player who joined for that test.
  let queueId = 0;
  beforeEach(async () => {
    run(...RICH);
    ({ queueId } = (await upgrade(STAR_SHIP)).queueInfo);
  });

  it('is cancelled once, for four fifths of its cost', async () => {
    await player.request(RoutoType.Cancel, { value: queueId });
    await expect(player.request(RoutoType.Cancel, { value: queueId })).rejects.toEqual(
      status(StarshipError.UnknownQueue),
    );
    // Goes past the time at which the build would have ended, to show that a cancelled one raises
    // no level later.
    server.switches.turnClock(SHIP_BUILD_MS);
    // A fifth of the cost is lost: 1200 of 6000 energy and 3000 of 15 000 alloy.
    expect([level(STAR_SHIP), ...amounts(ENERGY, ALLOY)]).toEqual([1, 1_002_000 - 1200, 1_002_000 - 3000]);
  });

  // Each row holds whether particles pay, the way and the price that the reply names, and the
  // particles and gems left. From 30 particles and 1000 gems, the 80 seconds still to go cost 2
  // particles or 1 gem.
  it.each([
    [true, QueueCompleteWay.PARTICLE, 2, [28, 1000]],
    [false, QueueCompleteWay.BLUE_GEN, 1, [30, 999]],
  ])('is finished for the time that is left, and not again at its end (particles: %s)', async (...row) => {
    const [useParticle, way, value, left] = row;
    server.switches.turnClock(MINUTE_MS);
    expect(await finish(queueId, useParticle)).toMatchObject({ way, value, queueInfo: { functionId: STAR_SHIP } });
    // Passes the original end as well. A level of 3 would mean that the build had been counted
    // twice.
    server.switches.turnClock(SHIP_BUILD_MS);
    expect([level(STAR_SHIP), amounts(PARTICLE, BLUE_GEM)]).toEqual([2, left]);
  });

  it("is nobody else's to finish", async () => {
    // From here `finish` sends as the newcomer, while queueId still names the build of the player
    // before.
    player = await TestPlayer.join(server);
    await expect(finish(queueId)).rejects.toEqual(status(StarshipError.UnknownQueue));
  });

  it('is the only job that particles finish', async () => {
    // Starts the job directly on the server, without a request, since only its kind matters for
    // the refusal.
    const training = step((ctx) => startQueue(ctx, QueueType.HERO_TRAINING, 1, 60));
    await expect(finish(training.queueId, true)).rejects.toEqual(status(GeneralError.NotAllowed));
  });
});

describe('what a level shows', () => {
  const prop = (id: InteriorType) => step((ctx) => ctx.player.props[id] ?? 0);

  it('raises output and caps', () => {
    run('facility 101', 'facility 102 2', 'facility 201', 'facility 302');
    server.switches.turnClock(60 * MINUTE_MS);
    // Of these, 2000 each were there at the start, so the hour brought 20 000 alloy and 2000
    // energy.
    expect(amounts(ALLOY, ENERGY)).toEqual([22_000, 4000]);
    expect([ALLOY, TROOPS, DRONE].map((id) => resource(id).max)).toEqual([68_000, 20_000, 10]);
  });

  it('shortens builds', async () => {
    run(...RICH, 'facility 306 5');
    // Six seconds less than the 140 000 ms that the same build takes otherwise.
    expect((await upgrade(STAR_SHIP)).queueInfo.endTime - server.now()).toBe(134_000);
  });

  it('strengthens the crew, whose new troops come with it', () => {
    const troops = () => step((ctx) => ctx.player.heroInfos[1005]?.troops ?? 0);
    const [before, reserve] = [troops(), amounts(TROOPS)];
    run('facility 206 20');
    // One decimal place allows a deviation of less than 0.05, so a ratio between 1.05 and 1.15
    // passes.
    expect(troops() / before).toBeCloseTo(1.1, 1);
    // The reserve is unchanged, so the added troops were not taken out of it.
    expect(amounts(TROOPS)).toEqual(reserve);
  });

  it('grants one stage of the extra effect at a time, from its level on', () => {
    // Level 9 is just short of the first stage and 10 reaches it; 19 still has that one alone, and
    // 20 has the second. Each stage adds 200.
    const stages = [9, 10, 19, 20].map((storeLevel) => {
      run(`facility 101 ${storeLevel}`);
      return prop(InteriorType.RESOURCES_OUT_PUT);
    });
    expect(stages).toEqual([0, 200, 200, 400]);
  });

  it('brings particles back, up to their cap', () => {
    run('level 2');
    // Three particles in 30 minutes on top of the first 30. At that pace the next 300 minutes
    // would bring 30 more, but the cap of 40 stops them.
    server.switches.turnClock(30 * MINUTE_MS);
    expect(amounts(PARTICLE)).toEqual([33]);
    server.switches.turnClock(300 * MINUTE_MS);
    expect(amounts(PARTICLE)).toEqual([40]);
  });
});

it('a standstill brings what the same hours bring minute by minute, in far fewer steps', async () => {
  // Both runs use a player of their own with the same setup, and cover 125 minutes either in small
  // turns or in one.
  async function after(turns: number, minutesEach: number) {
    player = await TestPlayer.join(server);
    run(...RICH, 'level 9', 'facility 101 9', 'facility 102 8', `give resource 8 ${ENGINE_LOAD_CAP - 10}`);
    // It raises the output of alloy on the way.
    await upgrade(HIGH_PRESSURE_SMELTING);
    // Takes away all alloy and particles, so that both runs count up from nothing.
    step((ctx) =>
      withhold(
        ctx,
        [ALLOY, PARTICLE].map((id) => resourceGoods(id, ctx.player.resources[id].cur)),
      ),
    );
    // Drops the messages of the setup; only those sent while the clock turns are counted.
    await player.link.drain();
    for (const _ of oneTo(turns)) server.switches.turnClock(minutesEach * MINUTE_MS);
    const pushes = (await player.link.drain()).length;
    const stores = [ALLOY, PARTICLE, ENGINE_LOAD].map(resource);
    // The runs happen at different times on the same clock, so recovery times are compared as
    // distances from now.
    return { pushes, stores: stores.map(({ cur, recoveryTime }) => [cur, recoveryTime - server.now()]) };
  }
  // One after the other, because both assign the shared `player` and turn the shared clock.
  const [watched, leapt] = [await after(125, 1), await after(1, 125)];
  expect(leapt.stores).toEqual(watched.stores);
  expect(leapt.pushes).toBeLessThan(watched.pushes / 5);
});

describe('the engine load', () => {
  const fight = () => player.request(RoutoType.DungeonBattle, { dungeonId: 101 });

  it('comes with a fight and is gone at the time that it names', async () => {
    await fight();
    const { cur, recoveryTime } = resource(ENGINE_LOAD);
    expect(cur).toBe(ENGINE_LOAD_PER_FIGHT);
    server.switches.turnClock(recoveryTime - server.now() - 1);
    // A millisecond before its time the load is still there in full and the time has not moved.
    // The next millisecond clears both at once.
    expect(resource(ENGINE_LOAD)).toMatchObject({ cur: 30, recoveryTime });
    server.switches.turnClock(1);
    expect(resource(ENGINE_LOAD)).toMatchObject({ cur: 0, recoveryTime: 0 });
  });

  it('locks at the cap until all of it is gone', async () => {
    // One below the cap, so that the next fight carries the load up to it.
    run(`give resource 8 ${ENGINE_LOAD_CAP - 1}`);
    await fight();
    // Waits until the last millisecond of the lock, where a fight is still refused; one more
    // millisecond and the same request goes through.
    server.switches.turnClock(resource(ENGINE_LOAD).recoveryTime - server.now() - 1);
    await expect(fight()).rejects.toEqual(status(PlayerError.ResourceLocked));
    server.switches.turnClock(1);
    await fight();
  });
});
