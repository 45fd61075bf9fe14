/*
 * Plays a player's economy through a running test server: prices, recovery, purchases, buffs,
 * levels and unlocked functions. One server serves the whole run, while a new player joins before
 * each test, so amounts start afresh but the clock keeps what earlier tests added. State is
 * changed either directly, through `step`, or the way a client or the console would, through
 * `request` and `command`. Results are read from the server's state, the answers and the pushes
 * that reached the player's link.
 */
import { afterAll, beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import {
  ActorCdType,
  ActorCountType,
  FunctionUnlockType,
  InteriorType,
  ResourceId,
  RewardType,
} from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { HOUR_MS, MINUTE_MS } from '@/runtime/rules/time';
import { Property } from '@content/player/properties';
import { GeneralError, type PlayerStep } from '@server/core';
import { endBonuses } from '@testing/features/endBonuses';
import { TestPlayer } from '@testing/TestPlayer';
import { standingClock, TestServer } from '@testing/TestServer';
import { addBuff } from './buffs';
import { counterOf, spendUse } from './counters';
import { giveGoods, takePrice } from './goods';
import { PlayerError } from './PlayerError';
import { resourceGoods } from './resources';

const { RED_GEM, BLUE_GEM, TROOPS, MILITARY_ORDERS, ALLOY, ENGINE_LOAD, PHYSICAL } = ResourceId;

let server: TestServer;
let player: TestPlayer;

// The clock is moved by `turnClock`, which is what lets the tests compare exact times and amounts.
beforeAll(async () => {
  server = await TestServer.start({ realTime: standingClock });
  endBonuses(server);
});
afterAll(() => server.dispose());
beforeEach(async () => {
  player = await TestPlayer.join(server);
});

/**
 * Runs the work on the server as one step of the current player, so a refusal inside surfaces here
 * as a thrown error.
 */
const step = <Result>(work: (ctx: PlayerStep) => Result) => server.withPlayer(player.uid, work);
const resource = (id: ResourceId) => step((ctx) => ctx.player.resources[id]);
const give = (id: ResourceId, num: number) => step((ctx) => giveGoods(ctx, [resourceGoods(id, num)]));
const take = (id: ResourceId, num: number) => step((ctx) => takePrice(ctx, [resourceGoods(id, num)]));
const command = (line: string) => server.console.run(`${line} @${player.uid}`);
/**
 * Matches a refusal by its code alone, whatever its text.
 */
const status = (statusCode: number) => expect.objectContaining({ statusCode });

describe('a price', () => {
  it.each([
    [BLUE_GEM, PlayerError.NotEnoughGems],
    [MILITARY_ORDERS, PlayerError.NotEnoughOrders],
    [PHYSICAL, PlayerError.NotEnoughStamina],
    [TROOPS, PlayerError.NotEnough],
  ])('that is short of resource %i is refused with %i, and nothing is taken', async (id, statusCode) => {
    const all = resource(id).cur;
    // Passes entry by entry until the last: alloy is taken, then all of the resource, and the
    // final 1 finds nothing left. This proves that amounts taken earlier in the step come back.
    const price = [resourceGoods(ALLOY, 10), resourceGoods(id, all), resourceGoods(id, 1)];

    expect(() => step((ctx) => takePrice(ctx, price))).toThrow(status(statusCode));
    expect(step((ctx) => ctx.player.resources)).toEqual(player.data.resources);
    // Pushes of a refused step must not reach the client either.
    expect(await player.link.drain()).toEqual([]);
  });

  it('cannot be negative, a hero or an unknown resource', () => {
    // The amount is checked before a keeper is looked up, so this is a `RangeError` and no refusal
    // with a status.
    expect(() => take(BLUE_GEM, -5)).toThrow(RangeError);
    const pay = (type: RewardType, id: number) => () => step((ctx) => takePrice(ctx, [{ type, id, num: 1 }]));
    expect(pay(RewardType.HERO, 1005)).toThrow(status(GeneralError.NotAllowed));
    expect(pay(RewardType.RESOURCE, 99)).toThrow(status(GeneralError.NotFound));
  });
});

describe('recovery', () => {
  it('brings stamina back at its own pace, through further spending and a restart, up to the cap', async () => {
    take(PHYSICAL, 2);
    server.switches.turnClock(5 * MINUTE_MS);
    // Spending again must not restart the wait: the point due 6 minutes after the first spending
    // still comes one minute from here.
    take(PHYSICAL, 1);
    server.switches.turnClock(MINUTE_MS);
    // 60 - 2 - 1 + 1 recovered = 58, and the next point is a full 6 minutes away.
    expect(resource(PHYSICAL)).toMatchObject({ cur: 58, recoveryTime: server.now() + 6 * MINUTE_MS });

    await server.restart();
    // The two missing points need 12 minutes; the rest of the hour must add nothing.
    server.switches.turnClock(HOUR_MS);
    expect(resource(PHYSICAL)).toMatchObject({ cur: 60, recoveryTime: 0 });
  });

  it('leaves what was bought above the cap', () => {
    take(PHYSICAL, 1);
    give(PHYSICAL, 5);
    server.switches.turnClock(HOUR_MS);
    // 60 - 1 + 5 = 64. Being above the cap of 60 cancels the pending recovery, and nothing trims
    // the surplus.
    expect(resource(PHYSICAL).cur).toBe(64);
  });

  it('produces the yield of an hour, with its bonuses, minute by minute', () => {
    // Measured against the amounts that the player received on joining.
    const gained = () => resource(ALLOY).cur - player.data.resources[ALLOY].cur;
    // The buff lasts 5400 seconds, so it covers 90 of the 120 minutes below.
    step((ctx) => addBuff(ctx, Property.AllOutput, 5400));
    server.switches.turnClock(3 * MINUTE_MS);
    // With the buff an hour yields 2200, and 2200 * 3 / 60 = 110.
    expect(gained()).toBe(110);
    server.switches.turnClock(117 * MINUTE_MS);
    // 90 minutes at 2200 an hour make 3300, and the last 30 at 2000 make 1000: 4300 in all.
    expect(gained()).toBe(1.5 * 2200 + 0.5 * 2000);
  });

  it('pays the absent too, from the minute in which there is room, and stores nothing for it', async () => {
    const { max } = resource(ALLOY);
    give(ALLOY, max);
    // The store is over its cap, so these minutes yield nothing and must not be paid later.
    server.switches.turnClock(59 * MINUTE_MS);
    // Emptying the store makes room, and production starts counting from this moment.
    take(ALLOY, resource(ALLOY).cur);
    await player.link.close();
    // Leaving takes effect some time after the link closes; the stored record is read once the
    // player is out of the game.
    await vi.waitUntil(() => server.game.step((each) => !each.isInGame(player.uid)));

    const stored = () => server.game.step(({ world }) => world.store.read(`players/${player.uid}`));
    const before = stored();
    server.switches.turnClock(90 * MINUTE_MS);
    // No production is scheduled for an absent player, so the record stays as it was.
    expect(stored()).toBe(before);
    // Loading him counts the 90 minutes at once: 2000 * 90 / 60 = 3000.
    expect((await player.reconnect()).resources[ALLOY].cur).toBe(3000);
  });
});

describe('purchases', () => {
  it('are affordable for a whole day, end after five, and begin anew at 21:00 UTC', async () => {
    for (let i = 0; i < 5; i++) {
      await player.request(RoutoType.BuyPhysical);
      await player.request(RoutoType.BuyMilitaryOrders);
    }
    // The ten purchases cost 700 of the 1000 gems. Stamina goes from 60 to 85, as purchases may
    // pass the cap.
    expect([BLUE_GEM, PHYSICAL, MILITARY_ORDERS].map((id) => resource(id).cur)).toEqual([300, 85, 45]);
    // A use of a counter that must outlive the change of day, checked at the end.
    step((ctx) => spendUse(ctx, ActorCountType.RECRUIT_TOTAL_COUNT, GeneralError.NotAllowed));

    const dayEnd = new Date(server.now()).setUTCHours(21, 0, 0, 0);
    // Stops one millisecond before the daily counters start over, where a sixth purchase is still
    // refused.
    server.switches.turnClock(dayEnd - server.now() - 1);
    await expect(player.request(RoutoType.BuyPhysical)).rejects.toEqual(status(PlayerError.NoPurchaseLeft));
    server.switches.turnClock(1);
    await player.request(RoutoType.BuyPhysical);
    // The price starts over as well: the first purchase of the day costs 50.
    expect(resource(BLUE_GEM).cur).toBe(250);
    expect(step((ctx) => counterOf(ctx, ActorCountType.RECRUIT_TOTAL_COUNT).count)).toBe(1);
  });

  it('are not counted when the gems are short', async () => {
    // Leaves 49 gems, one short of the first price.
    take(BLUE_GEM, 951);
    await expect(player.request(RoutoType.BuyPhysical)).rejects.toEqual(status(PlayerError.NotEnoughGems));
    // The use is counted before the price is taken, so a 0 here shows that the refusal undid it.
    expect(step((ctx) => counterOf(ctx, ActorCountType.PHYSICAL_COUNT).count)).toBe(0);
  });

  it.each([
    [ActorCountType.ARENA_CHALLENGE_COUNT, 5, 100],
    [ActorCountType.DAILY_PLAN_COMPLETE_COUNT, 10, 250],
  ])('of counter %i end after %i extra uses, which cost %i gems', async (value, limit, gems) => {
    // Each purchase raises both the number bought and the number still available, since none is
    // used in between.
    const buy = () => player.request(RoutoType.BuyPlayerCount, { value });
    for (let i = 1; i <= limit; i++) expect(await buy()).toMatchObject({ buyCount: i, buyAvailCount: i });
    await expect(buy()).rejects.toEqual(status(PlayerError.NoPurchaseLeft));
    expect(resource(BLUE_GEM).cur).toBe(1000 - gems);
  });

  it('give no use of a counter that has no price', async () => {
    const buy = player.request(RoutoType.BuyPlayerCount, { value: ActorCountType.PHYSICAL_COUNT });
    await expect(buy).rejects.toEqual(status(GeneralError.NotAllowed));
  });

  it('clear a locked engine load and a cooldown for what is left of them, and only once', async () => {
    const value = ActorCdType.ARENA_CHALLENGE_CD;
    // Enough to reach the cap, which locks the engine.
    give(ENGINE_LOAD, 6001);
    step(({ player, now }) => {
      // Written straight into the state: a locked cooldown with 90 seconds to go, although its
      // full length is 1800.
      player.actorCdInfos[value] = { cdType: value, cdMax: 1800, ifLock: true, recoveryTime: now + 90_000 };
    });
    expect(resource(ENGINE_LOAD).lock).toBe(true);

    await player.request(RoutoType.ClearActorEngineLoad);
    expect(await player.request(RoutoType.ClearPlayerCd, { value })).toMatchObject({ ifLock: false, recoveryTime: 0 });
    expect(resource(ENGINE_LOAD)).toMatchObject({ cur: 0, lock: false });
    // The two clearings cost 43 gems together.
    expect(resource(BLUE_GEM).cur).toBe(1000 - 41 - 2);

    const nothing = status(PlayerError.NothingToClear);
    await expect(player.request(RoutoType.ClearActorEngineLoad)).rejects.toEqual(nothing);
    await expect(player.request(RoutoType.ClearPlayerCd, { value })).rejects.toEqual(nothing);
  });

  it('raise the pass, with its bonuses, up to the top', async () => {
    // Exactly the price of both upgrades, so the balance must end where it began.
    give(RED_GEM, 398 + 1980);
    await player.request(RoutoType.UpgradePassLevel);
    await player.request(RoutoType.UpgradePassLevel);
    await expect(player.request(RoutoType.UpgradePassLevel)).rejects.toEqual(status(PlayerError.PassAtTop));

    expect(player.link.bodiesOf(RoutoType.PushPassLevelChange).map((push) => push.passLevel)).toEqual([2, 3]);
    expect(resource(RED_GEM).cur).toBe(player.data.resources[RED_GEM].cur);
    // The pass bonuses lift the maximum from 60 to 90.
    expect(resource(PHYSICAL).max).toBe(90);
  });
});

it('lets a repeated buff last longer, and takes its bonus back when it ends', async () => {
  command(`buff ${Property.MoreStamina} 60`);
  // The second minute is added to the first, which makes one buff of two minutes.
  command(`buff ${Property.MoreStamina} 60`);
  server.switches.turnClock(2 * MINUTE_MS - 1);
  // Buffs without an end time are left out.
  const timedBuffs = async () =>
    (await player.request(RoutoType.GetBuffInfo, {}))?.filter(({ endTime }) => endTime) ?? [];
  const buffs = await timedBuffs();
  expect(buffs).toHaveLength(1);
  expect(resource(PHYSICAL).max).toBe(80);

  server.switches.turnClock(1);
  expect(await timedBuffs()).toEqual([]);
  expect(player.link.bodiesOf(RoutoType.PushBuffRemove)).toEqual([buffs.map((buff) => buff.buffId)]);
  expect(player.link.bodiesOf(RoutoType.PushActorPropInfo).at(-1)).toEqual({ [InteriorType.PHYSICAL_MAX]: 60 });
  // The higher maximum had started a recovery, but two minutes are too short for a point, and the
  // end of the buff cancels the wait.
  expect(resource(PHYSICAL)).toMatchObject({ cur: 60, max: 60, recoveryTime: 0 });
});

it('opens the functions that only need a level once each, in the order of their levels', async () => {
  const F = FunctionUnlockType;
  expect(player.data.functionIds).toEqual({});
  // Opens one function by hand, then rises to level 2 and from there straight to 60.
  for (const line of [`open ${F.ARENA}`, 'level', 'level 60']) expect(command(line)).toMatch('Done');
  expect(command('level 3')).toMatch('cannot rise');

  await player.request(RoutoType.Heartbeat, {});
  const opened = player.link.bodiesOf(RoutoType.PushFunctionUnlock).map((push) => push.value);
  // `ARENA` comes first because it was opened by hand, and reaching the levels must not announce
  // it again.
  expect(opened).toEqual([F.ARENA, F.WORLD, F.RESOURCE_COLLECT, F.DAILY_PLAN, F.MILITARY_RANK, F.STRATEGY, F.LEGION]);
  expect(Object.keys((await player.reconnect()).functionIds ?? {})).toHaveLength(opened.length);
});
