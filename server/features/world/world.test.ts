import { expect, it, onTestFinished } from 'vitest';
import {
  ActorStaticsType,
  InteriorType,
  MapAffiliationType,
  MapCampType,
  MapItemState,
  MapItemType,
} from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { listOf } from '@/runtime/rules/bodies';
import { COUNTERATTACK, LODE_TENURE, MENDING, PROTECTION, REBUILDING } from '@/world/rules/holdings';
import { GeneralError, type Step } from '@server/core';
import { LegionError } from '@server/features/legion/LegionError';
import { TestPlayer } from '@testing/TestPlayer';
import { TestServer } from '@testing/TestServer';
import { damageItem } from './holdings';
import { coreInfo } from './items';
import { WorldError } from './WorldError';

const { HUMEN_NPC, MONSTER, HUMEN_ACTOR } = MapAffiliationType;
const { PROTECT, UNPROTECT } = MapItemState;
const { MAP_FORTRESS, MAP_LODE } = MapItemType;
const HUMANS = { camp: MapCampType.HUMEN, legionId: 0 };

async function start(...commands: string[]) {
  const server = await TestServer.start();
  onTestFinished(() => server.dispose());
  const player = await TestPlayer.join(server);
  const run = (...lines: string[]) => server.command(player.uid, ...lines);
  run(...commands);
  const map = () => player.request(RoutoType.WorldGetMapInfo);
  async function items() {
    const { fortressInfos, ligaturesInfos, mineralVeinInfos } = await map();
    return [fortressInfos, ligaturesInfos, mineralVeinInfos].flatMap(listOf);
  }
  return {
    server,
    player,
    run,
    map,
    items,
    item: async (id: number) => (await items()).find((item) => item.id === id),
    inWorld: <T>(work: (step: Step) => T) => server.withPlayer(player.uid, (ctx) => work(ctx.step)),
    stored: () => server.withPlayer(player.uid, (ctx) => ctx.player),
    wait: (seconds: number) => server.switches.turnClock(seconds * 1000),
  };
}

it("every item has a named holder, and bots' legions hold fortresses and lodes, also after a month", async () => {
  const { items, wait } = await start();
  for (const days of [0, 30]) {
    wait(days * 86_400);
    const all = await items();
    expect(all).toHaveLength(47);
    expect(all.filter((item) => item.codeName === '' || item.affiliationLegionName === '')).toEqual([]);
    const kindsHeld = all.filter((item) => item.affiliationType === HUMEN_ACTOR).map(({ id }) => Math.floor(id / 100));
    expect(new Set(kindsHeld)).toEqual(new Set([1, 2]));
    expect(all[0]).toMatchObject({ id: 101, affiliationType: HUMEN_NPC, state: PROTECT, stateEndTime: -1 });
  }
});

it('areas open with the ship, each once', async () => {
  const { player, run, map } = await start();
  expect((await map()).unlockAreas).toEqual([1, 2]);
  run('level 8', 'level 9');
  expect((await map()).unlockAreas).toEqual([1, 2, 3, 4]);
  expect(player.link.bodiesOf(RoutoType.WorldPushUnlockArea)).toEqual([{ value: 3 }, { value: 4 }]);
});

it('marks are kept up to the limit, one an item, in open areas only', async () => {
  const { player, run, map, items, server } = await start();
  const mark = (id: number, mapItemType: MapItemType = Math.floor(id / 100)) =>
    player.request(RoutoType.WorldAddMapTag, { mapItemType, id });
  const marked = async () => listOf((await map()).tagInfos).map(({ id }) => id);
  await expect(mark(118)).rejects.toMatchObject({ statusCode: WorldError.AreaLocked });
  await expect(mark(101, MAP_LODE)).rejects.toMatchObject({ statusCode: GeneralError.NotFound });

  run('level 50');
  const ids = (await items()).map(({ id }) => id);
  for (const id of ids.slice(0, 30)) await mark(id);
  await expect(mark(201)).rejects.toMatchObject({ statusCode: WorldError.TooManyMarks });
  const { tagId } = await mark(101, MAP_FORTRESS);
  expect(await marked()).toEqual([...ids.slice(1, 30), 101]);

  await player.request(RoutoType.WorldRemoveMapTag, { value: tagId });
  await server.restart();
  await player.reconnect();
  expect(await marked()).toEqual(ids.slice(1, 30));
});

it('news of an item reach those who look at the map and the legion concerned, once each', async () => {
  const { server, player, run, map } = await start('legion found');
  const [looker, gone] = [await TestPlayer.join(server), await TestPlayer.join(server)];
  await map();
  for (const other of [looker, gone]) await other.request(RoutoType.WorldGetMapInfo);
  await gone.request(RoutoType.WorldExitWorldMap);
  run('conquer 201');
  await player.request(RoutoType.WorldExitWorldMap);
  await player.request(RoutoType.WorldGiveUpLode, { value: 201 });

  const heard = async ({ link }: TestPlayer) => {
    await link.request(RoutoType.WorldExitWorldMap);
    return link.bodiesOf(RoutoType.WorldPushMapLodeInfo).map((info) => info?.affiliationType);
  };
  const both = [HUMEN_ACTOR, HUMEN_NPC];
  expect([await heard(player), await heard(looker), await heard(gone)]).toEqual([both, both, []]);
});

it('a lode yields to its legion for its tenure, and then goes back', async () => {
  const { player, run, item, stored, wait } = await start('legion found');
  const output = () => stored().props[InteriorType.ALLOY_OUT_PUT] ?? 0;
  const before = output();
  run('conquer 205');
  const { affiliationStartTime = 0, affiliationEndTime } = (await item(205)) ?? {};
  expect(affiliationEndTime).toBe(affiliationStartTime + LODE_TENURE * 1000);
  expect(await player.request(RoutoType.WorldGetLodeInfo, { value: 205 })).toEqual({
    affiliationEndTime,
    attackers: [],
  });
  expect(output()).toBe(before + 1272);

  wait(PROTECTION.lode);
  expect(await item(205)).toMatchObject({ affiliationType: HUMEN_ACTOR, state: UNPROTECT });
  wait(LODE_TENURE - PROTECTION.lode);
  expect(await item(205)).toMatchObject({ affiliationType: MONSTER, affiliationLegionId: 0, affiliationEndTime: -1 });
  expect(output()).toBe(before);
});

it.each([
  { commands: ['legion join', 'conquer 201'], value: 201, statusCode: LegionError.NoAuthority },
  { commands: ['legion found'], value: 201, statusCode: WorldError.NotOurLode },
  { commands: ['legion found', 'conquer 102'], value: 102, statusCode: GeneralError.NotFound },
])('after $commands, giving up $value is refused', async ({ commands, value, statusCode }) => {
  const { player } = await start(...commands);
  await expect(player.request(RoutoType.WorldGiveUpLode, { value })).rejects.toMatchObject({ statusCode });
});

it('a damaged post mends; a fallen one is protected, and the insects take it back', async () => {
  const { item, inWorld, wait } = await start();
  const hit = (damage: number) => inWorld((step) => damageItem(step, 314, damage, HUMANS));
  expect(hit(499)).toBe(false);
  expect(await item(314)).toMatchObject({ durability: 1, affiliationType: MONSTER });
  wait(MENDING);
  expect(await item(314)).toMatchObject({ durability: 500, reinforcementsArriveTime: 0 });

  expect([hit(200), hit(300)]).toEqual([false, true]);
  expect(await item(314)).toMatchObject({ durability: 500, affiliationType: HUMEN_NPC, state: PROTECT });
  wait(COUNTERATTACK - 60);
  expect(await item(314)).toMatchObject({ affiliationType: HUMEN_NPC, state: UNPROTECT });
  wait(60);
  expect(await item(314)).toMatchObject({ affiliationType: MONSTER, reinforcementsArriveTime: 0 });
});

it('a fortress that falls counts for its takers, is rebuilt, and stays human when their legion ends', async () => {
  const { player, inWorld, stored, wait } = await start('legion found ABC', 'conquer 105');
  const core = () => inWorld((step) => coreInfo(step, 105));
  expect(stored().statics[ActorStaticsType.OCCUPY_FORTRESS_COUNT]).toBe(1);
  expect(core()).toMatchObject({ normal: false, durability: 0, state: PROTECT, legionInfo: { codeName: 'ABC' } });
  wait(REBUILDING);
  expect(core()).toMatchObject({ normal: true, durability: 100, countdownTime: 0, state: PROTECT });

  await player.request(RoutoType.LegionDestroyLegion);
  wait(7 * 86_400);
  expect(core()).toMatchObject({ affiliationType: HUMEN_NPC, legionInfo: { legionId: 0 } });
});
