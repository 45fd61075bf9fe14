/*
 * Puts a player's stored lines from an older version into a running server and checks that he can
 * log in and play on. `start` lets two players join, then replaces the first one's stored data
 * with the fixture, while the second stays as the measure of a new player. The tests vary the
 * lines before they are stored, or take something away afterwards, and then turn the clock to see
 * what falls due.
 */
import { readFileSync } from 'node:fs';
import { expect, it, onTestFinished } from 'vitest';
import { particleCap } from '@/player/rules/economy';
import { ActorCountType, FacilityType, FunctionUnlockType, ResourceId, WinLevel } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { HOUR_MS } from '@/runtime/rules/time';
import { DAY_MS } from '@server/core';
import { counterOf } from '@server/features/player/counters';
import { TestPlayer } from '@testing/TestPlayer';
import { standingClock, TestServer } from '@testing/TestServer';

/** The store's lines for a player of level 3 who has won the first dungeon, as version 1.0 wrote them. */
const FIRST_VERSION = readFileSync('testing/fixtures/firstVersionPlayer.tsv', 'utf8').trim().split('\n');

/**
 * The fixture's lines have to carry the uid that the veteran receives on joining, since his
 * reconnect reads them back as his own.
 */
async function start(stored = FIRST_VERSION) {
  const server = await TestServer.start({ realTime: standingClock });
  onTestFinished(() => server.dispose());
  const veteran = await TestPlayer.join(server);
  const newcomer = await TestPlayer.join(server);
  const { store } = server.game.step((step) => step.world);
  // What was scheduled for him on joining has to go, or it would run beside the dues that the
  // fixture brings.
  const ownDues = store.keys('dues/').filter((key) => key.includes(` ${veteran.uid} `));
  const lines = stored.map((line) => line.split('\t')).map(([key = '', text]) => [key, text] as const);
  // A key with undefined is deleted. The fixture's lines come last in the map, so where a key is
  // in both, the stored text wins over the deletion.
  store.commit(new Map([...ownDues.map((key) => [key, undefined] as const), ...lines]));
  return { server, veteran, newcomer };
}

it('a player stored by the first version gets all that a new one has, and plays on', async () => {
  const { server, veteran, newcomer } = await start();
  const data = await veteran.reconnect();
  expect(data.basicInfo).toMatchObject({ name: '老舰长', level: 3 });
  // Compares the names of the login fields only, as the values of the two players differ.
  expect(Object.keys(data).sort()).toEqual(Object.keys(newcomer.data).sort());
  const { battleReport } = await veteran.request(RoutoType.DungeonBattle, { dungeonId: 101 });
  expect(battleReport.result).toBe(WinLevel.LEFT_VICTORY);
  const alloy = () => server.withPlayer(veteran.uid, ({ player }) => player.resources[ResourceId.ALLOY].cur);
  const before = alloy();
  server.switches.turnClock(HOUR_MS / 2);
  expect(alloy()).toBeGreaterThan(before);
  expect(server.logged.filter((line) => line.includes('failed'))).toEqual([]);
});

it('an hour of alloy that ended while the server stood still is paid in full, and a newcomer gets none', async () => {
  // Nothing else falls due before that.
  const onlyAlloy = FIRST_VERSION.filter((line) => !line.startsWith('dues/') || line.includes('resourceRecovers 6'));
  const { server, veteran, newcomer } = await start(onlyAlloy);
  server.switches.turnClock(HOUR_MS + 1000);
  const alloy = server.withPlayer(veteran.uid, ({ player }) => player.resources[ResourceId.ALLOY].cur);
  // The veteran's 2200 from the store and 2000 for the hour.
  expect([alloy, newcomer.data.resources[ResourceId.ALLOY].cur]).toEqual([2200 + 2000, 2000]);
});

it('one who had come far by then finds his seat in the arena, his offers and his supplies waiting', async () => {
  // Edits the stored text itself. Each replacement changes the first match in a line and leaves
  // lines without one as they are.
  const farAlong = FIRST_VERSION.map((line) =>
    line
      .replace('"level":3,', '"level":30,')
      .replace('"functionIds":{', `"functionIds":{"${FunctionUnlockType.ARENA}":true,`)
      .replace('"dungeons":{', '"dungeons":{"103":{"dungeonId":103,"pass":true,"battleCount":1,"closeTime":0},'),
  );
  const { veteran } = await start(farAlong);
  const { arenaInfo, recruitInfo, militaryRankInfo, resources } = await veteran.reconnect();
  expect(arenaInfo.rank).toBeGreaterThan(0);
  expect(recruitInfo?.promptRecruitInfos?.[0]).toMatchObject({ number: 1 });
  expect(militaryRankInfo.supplies).toHaveLength(1);
  // The cap follows from the level of 30 that was written into the text.
  expect(resources[ResourceId.PARTICLE].max).toBe(particleCap(30));

  await veteran.request(RoutoType.Upgrade, { facilityId: FacilityType.EXPLORE_HANGAR, buyQueue: false });
  expect((await veteran.reconnect()).resources[ResourceId.DRONE].cur).toBeGreaterThan(0);
});

it('a counter that came later is filled in, and the days go on through a month of standstill', async () => {
  const { server, veteran } = await start();
  const type = ActorCountType.DAILY_PLAN_COMPLETE_COUNT;
  // Removes the counter to imitate a record from before it existed; counterOf has to create it in
  // the loop.
  server.withPlayer(veteran.uid, ({ player }) => delete player.actorCountInfos[type]);
  // Each round counts one up and expects 0 after the turn. The single day after the leap of 30
  // shows that the daily reset is still scheduled.
  for (const days of [1, 30, 1]) {
    server.withPlayer(veteran.uid, (ctx) => counterOf(ctx, type).count++);
    server.switches.turnClock(days * DAY_MS);
    expect(server.withPlayer(veteran.uid, (ctx) => counterOf(ctx, type).count)).toBe(0);
  }
  expect(server.logged.filter((line) => line.includes('failed'))).toEqual([]);
});
