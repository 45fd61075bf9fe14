import { describe, expect, it, onTestFinished, vi } from 'vitest';
import { RoutoType } from '@/runtime/net/RoutoType';
import { oneTo } from '@/runtime/rules/lists';
import gemCostTips from '@server/features/gemCostTips';
import { TestPlayer } from '@testing/TestPlayer';
import { TestServer } from '@testing/TestServer';
import type { Feature } from './feature';
import { DAY_MS, feature, GeneralError, handle, integerArg, refuse, valueBody } from './index';
import { loadFeatures } from './loadFeatures';
import { DiskError, Store } from './Store';

declare module './registries' {
  interface Dues {
    testBell: number;
  }
  interface WorldDues {
    testChime: undefined;
  }
  interface Records {
    testLog: number[];
  }
}

const START = Date.UTC(2027, 0, 1);
const { ActorSaveGuide, ActorPushActorLevel } = RoutoType;

/** Leaves every kind of trace, then fails on a negative number. */
const bells = feature({
  routes: [
    handle(ActorSaveGuide, valueBody, (ctx, { value }) => {
      ctx.player.name = `rang ${value}`;
      ctx.step.records('testLog').set('asked', [value]);
      ctx.schedule(ctx.now + 1000, 'testBell', value);
      ctx.push(ActorPushActorLevel, { value });
      if (value === -1) refuse(1501, 'gems', 3);
      if (value === -2) throw new Error('a bug');
      return { value };
    }),
  ],
  due: {
    testBell(ctx, bell) {
      if (bell === 13) throw new Error('a cracked bell');
      const log = ctx.step.records('testLog');
      log.set('rung', [...(log.get('rung') ?? []), bell, ctx.now - START]);
      ctx.push(ActorPushActorLevel, { value: bell });
      if (bell === 7) ctx.schedule(ctx.now + 1000, 'testBell', bell);
    },
  },
  on: { left: (ctx) => void ctx.step.records('testLog').set('left', [ctx.player.uid]) },
  world: {
    seed: { chimes: (step) => void step.records('testLog').append('seeds', [step.now - START], 9) },
    due: {
      testChime(step) {
        if (step.now - START === 2000) throw new Error('a cracked chime');
        step.records('testLog').append('chimes', [step.now - START], 11);
      },
    },
  },
  commands: {
    bell: { usage: '<times>', about: 'ring', run: ({ player }, times) => `${player.name} × ${integerArg(times)}` },
  },
});

async function setUp() {
  // The real game, but for one feature that comes later and the route that the bells borrow.
  const game = (await loadFeatures()).filter((other) => other !== gemCostTips);
  const features: Feature[] = [
    ...game.map((other) => ({ ...other, routes: other.routes?.filter(({ route }) => route !== ActorSaveGuide) })),
    bells,
  ];
  const clock = { time: START };
  const server = await TestServer.start({ features, realTime: () => clock.time });
  onTestFinished(() => server.dispose());
  const player = await TestPlayer.join(server, { name: 'Vega' });
  return {
    server,
    features,
    player,
    clock,
    logged: (key: string) => server.game.step((step) => step.records('testLog').get(key)),
    ring: (bell: number, after: number) =>
      server.withPlayer(player.uid, (ctx) => ctx.schedule(ctx.now + after, 'testBell', bell)),
  };
}

describe('a request', () => {
  it('pushes before it replies, and to its own player alone', async () => {
    const { server, player } = await setUp();
    const other = await TestPlayer.join(server);
    await player.request(ActorSaveGuide, { value: 1 });
    expect(player.link.received.map((frame) => frame.routeName)).toEqual([ActorPushActorLevel, ActorSaveGuide]);
    expect(await other.link.drain()).toEqual([]);
  });

  it('may follow another at once, and is answered in its turn', async () => {
    const { player } = await setUp();
    await Promise.all([1, 2].map((value) => player.request(ActorSaveGuide, { value })));
    expect(player.link.received.map(({ body }) => body)).toEqual([1, 1, 2, 2].map((value) => ({ value })));
  });

  it.each([
    ['a refusal', -1, { statusCode: 1501, errorCodeParams: ['gems', 3] }],
    ['a fault', -2, { statusCode: GeneralError.ServerFault }],
    ['a bad body', 0.5, { statusCode: GeneralError.BadRequest }],
  ])('leaves no trace after %s', async (_, value, refusal) => {
    const { server, player, logged } = await setUp();
    await expect(player.request(ActorSaveGuide, { value })).rejects.toMatchObject(refusal);
    server.switches.turnClock(5000);
    expect(await player.link.drain()).toHaveLength(1);
    expect(server.withPlayer(player.uid, (ctx) => ctx.player.name)).toBe('Vega');
    expect([logged('asked'), logged('rung')]).toEqual([undefined, undefined]);
  });
});

describe('due entries', () => {
  it('run in order, each at its own time, and catch up when they repeat', async () => {
    const { server, ring, logged } = await setUp();
    ring(1, 1500);
    ring(7, 1000);
    ring(2, 2501);
    server.switches.turnClock(2500);
    expect(logged('rung')).toEqual([7, 1000, 1, 1500, 7, 2000]);
  });

  it('can be moved and cancelled', async () => {
    const { server, player, ring, logged } = await setUp();
    ring(1, 100);
    ring(1, 300);
    ring(2, 200);
    server.withPlayer(player.uid, (ctx) => ctx.cancel('testBell', 2));
    server.switches.turnClock(1000);
    expect(logged('rung')).toEqual([1, 300]);
  });

  it('reach a player who asks for nothing', async () => {
    const { player, clock, ring } = await setUp();
    ring(1, 100);
    clock.time += 100;
    expect(await player.link.next(ActorPushActorLevel)).toEqual({ value: 1 });
  });

  it('run once after a restart, which keeps the turned clock', async () => {
    const { server, clock, ring, logged } = await setUp();
    server.switches.turnClock(500);
    ring(1, 100);
    await server.stop();
    clock.time += 200;
    await server.start();
    await server.restart();
    expect([server.now() - START, logged('rung')]).toEqual([700, [1, 600]]);
  });

  it('are announced before they run, if they are of more than a day', async () => {
    const { server, clock, ring } = await setUp();
    const linesAfter = async (ms: number) => {
      ring(13, 0);
      await server.stop();
      server.logged.length = 0;
      clock.time += ms;
      await server.start();
      return server.logged;
    };
    expect(await linesAfter(DAY_MS)).toEqual([expect.stringContaining('a cracked bell')]);
    expect(await linesAfter(2.5 * DAY_MS)).toEqual([
      expect.stringMatching(/^Catching up on 3 days/),
      expect.stringContaining('a cracked bell'),
    ]);
  });

  it('are not held up by one that fails', async () => {
    const { server, ring, logged } = await setUp();
    ring(13, 100);
    ring(1, 200);
    server.switches.turnClock(1000);
    expect(logged('rung')).toEqual([1, 200]);
    expect(server.logged.filter((line) => line.includes('a cracked bell'))).toHaveLength(1);
  });

  it('that no feature handles are named, but for those that an earlier release has left behind', async () => {
    const { server, player } = await setUp();
    const stored = (uid: number, kind: string) =>
      [`dues/${String(START).padStart(16, '0')} ${uid} ${kind}`, JSON.stringify({ uid, at: START, kind })] as const;
    const { store } = server.game.step((step) => step.world);
    store.commit(
      new Map([
        stored(0, 'auctionsEnd'),
        stored(0, 'botArrives'),
        stored(player.uid, 'auctionEnds'),
        stored(player.uid, 'relicTeamWaitsNoLonger'),
      ]),
    );
    server.game.runDue();
    expect(server.logged.filter((line) => line.includes('no feature'))).toEqual([
      expect.stringMatching(/^auctionsEnd of the world/),
      expect.stringMatching(`^auctionEnds of player ${player.uid}`),
    ]);
  });
});

it('refuses what a full disk cannot take, and goes on as soon as there is room', async () => {
  const { server, player, clock, logged, ring } = await setUp();
  ring(1, 100);
  const { batch } = Store.prototype;
  let isWithin = false;
  // It shows only when all has been done, and takes that back.
  const full = vi.spyOn(Store.prototype, 'batch').mockImplementation(function (this: Store, work) {
    if (isWithin) return batch.call(this, work);
    isWithin = true;
    const fail = () => {
      work();
      throw new DiskError('No space left on device');
    };
    try {
      batch.call(this, fail);
    } finally {
      isWithin = false;
    }
  });
  await expect(player.request(ActorSaveGuide, { value: 5 })).rejects.toMatchObject({
    statusCode: GeneralError.NotStored,
  });
  await player.request(RoutoType.Heartbeat, {});
  clock.time += 100;
  server.game.tick();
  expect(server.logged.at(-1)).toMatch(/room.*No space/);

  full.mockRestore();
  expect([logged('rung'), logged('asked')]).toEqual([[1, 100], undefined]);
});

it('leaves a folder alone on which another server runs', async () => {
  const { server } = await setUp();
  expect(() => new Store(server.options.dataDir)).toThrow(/another server/);
});

it("goes on by what passes while the machine's clock is behind, and then follows it again", async () => {
  const { server, clock, ring, logged } = await setUp();
  const uptime = vi.spyOn(performance, 'now').mockReturnValue(0);
  const pass = (ms: number) => {
    clock.time += ms;
    uptime.mockReturnValue(performance.now() + ms);
  };
  const time = () => server.now() - START;
  expect(time()).toBe(0);

  clock.time -= DAY_MS;
  ring(1, 100);
  pass(100);
  server.game.runDue();
  expect([time(), logged('rung')]).toEqual([100, [1, 100]]);
  server.switches.turnClock(500);
  ring(2, 0);
  await server.restart();
  pass(100);
  expect([time(), logged('rung')]).toEqual([700, [1, 100, 2, 600]]);

  clock.time += DAY_MS;
  expect(time()).toBe(700);
  pass(100);
  expect(time()).toBe(800);
});

describe('the world', () => {
  it('is seeded once, and its recurring entry outlives a failing run and a restart', async () => {
    const { server } = await setUp();
    const log = (owner: string) => server.game.step((step) => step.records('testLog').under(owner).flat());
    server.game.step((step) => step.repeat(START + 1000, 1000, 'testChime'));
    server.switches.turnClock(2000);
    await server.restart();
    server.switches.turnClock(1000);
    expect([log('seeds'), log('chimes')]).toEqual([[0], [1000, 3000]]);

    server.switches.turnClock(10_000);
    expect(log('chimes')).toEqual(oneTo(11).map((chime) => 2000 + 1000 * chime));
  });

  it('pushes a topic to its watchers until they look away or leave', async () => {
    const { server, player, logged } = await setUp();
    const other = await TestPlayer.join(server);
    const hearers = async () => {
      server.game.step((step) => step.pushToWatchers('map', ActorPushActorLevel, { value: 1 }));
      return [(await player.link.drain()).length, (await other.link.drain()).length];
    };
    for (const { uid } of [player, other]) server.withPlayer(uid, (ctx) => ctx.watch('map'));
    expect(await hearers()).toEqual([1, 1]);
    server.withPlayer(other.uid, (ctx) => ctx.unwatch('map'));
    expect(await hearers()).toEqual([1, 0]);
    await player.reconnect();
    expect(await hearers()).toEqual([0, 0]);
    await other.link.close();
    await expect.poll(() => logged('left')).toEqual([other.uid]);
  });
});

describe('a feature', () => {
  it('gives its defaults to a player who was stored before it existed', async () => {
    const { player, features } = await setUp();
    expect(player.data.gemCostTips).toBeUndefined();
    features.push(gemCostTips);
    expect((await player.reconnect()).gemCostTips).toMatchObject({ 1: true });
  });

  it("names its seeds like nobody else's, or one of them would never run", async () => {
    const features = await loadFeatures();
    for (const owners of [features, features.map(({ world }) => world)]) {
      const names = owners.flatMap((owner) => Object.keys(owner?.seed ?? {}));
      expect(names).toEqual([...new Set(names)]);
    }
  });

  it('has its commands run on the named player, or on the last to log in, and says on whom', async () => {
    const { server, player, clock } = await setUp();
    await TestPlayer.join(server, { name: String(player.uid) });
    await TestPlayer.join(server, { name: 'Vega Lee' });
    clock.time++;
    await TestPlayer.join(server, { name: 'Altair' });
    const lines = ['bell 2', 'bell 3 @Vega', 'bell 4 @Vega Lee', `bell 5 @${player.uid}`, 'level 9 @Vega Lee'];
    expect([...lines, 'bell 1 @Deneb', 'bell 1 Vega', 'bell x'].map((line) => server.console.run(line))).toEqual([
      'Altair × 2',
      'Vega × 3',
      'Vega Lee × 4',
      'Vega × 5',
      'Done for Vega Lee.',
      expect.stringContaining('no player Deneb'),
      expect.stringContaining('an @'),
      expect.stringContaining('whole number'),
    ]);
  });
});
