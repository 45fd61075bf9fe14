/*
 * Plays the store through a real test server: the daily offer of supplies with its red dot, and
 * the refusals of both purchase and gem exchange. The server's clock stands still unless a test
 * turns it, so the moment of renewal can be hit exactly. Each test joins with a new player.
 */
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest';
import { RedDotType, ResourceId } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { DAY_MS } from '@server/core';
import { GoodsError } from '@server/features/goods/GoodsError';
import { PlayerError } from '@server/features/player/PlayerError';
import { TestPlayer } from '@testing/TestPlayer';
import { standingClock, TestServer } from '@testing/TestServer';
import { StoreError } from './StoreError';

/**
 * Ids in the supplies table. The refusal cases below rely on the quota and the price that the
 * first two names state.
 */
const [LIMITED_TO_2, UNLIMITED_AT_50, NOT_OFFERED] = [4, 8, 1];

let server: TestServer;
let player: TestPlayer;

beforeAll(async () => {
  server = await TestServer.start({ realTime: standingClock });
});
afterAll(() => server.dispose());
beforeEach(async () => {
  player = await TestPlayer.join(server);
});

const look = () => player.request(RoutoType.MilitaryStoreGetRandomStore);
const buy = (itemId: number, count: number) => player.request(RoutoType.MilitaryStoreBuySupplies, { itemId, count });
const exchange = (value: number) => player.request(RoutoType.ExchangeGem, { value });
const hasDot = async () =>
  (await player.request(RoutoType.ActorGetRedDots)).redDots?.[RedDotType.SUPPLIES_SHOP] !== undefined;

test('an offer of eight stands until its time, and a new one sets the red dot until the player looks', async () => {
  expect(await hasDot()).toBe(true);
  const first = await look();
  const itemId = first.list[0]?.itemId ?? 0;
  expect([new Set(first.list.map((entry) => entry.itemId)).size, await hasDot()]).toEqual([8, false]);

  const bought = await buy(itemId, 1);
  // Stops one millisecond short of the renewal, where the offer must still be the old one.
  server.switches.turnClock(first.nextTime - server.withPlayer(player.uid, ({ now }) => now) - 1);
  // The purchase was of the first entry, so only index 0 differs from the first look.
  expect(await look()).toEqual({ ...first, list: first.list.with(0, bought) });

  server.switches.turnClock(1);
  expect(await hasDot()).toBe(true);
  // The new day has emptied the offer and nobody has looked since, so even yesterday's first entry
  // can't be bought.
  await expect(buy(itemId, 1)).rejects.toMatchObject({ statusCode: StoreError.NotOnOffer });
  const second = await look();
  expect(second.nextTime).toBe(first.nextTime + DAY_MS);
  expect(second.list).not.toEqual(first.list);
  expect(second.list.filter(({ buyTime }) => buyTime > 0)).toEqual([]);
});

// With one of two already bought, asking for 2 breaks the quota. At 50 each, 21 pieces cost 1050,
// just past the 1000 blue gems held, while 20 would still be paid for.
test.each([
  ['an entry that is not on offer', () => buy(NOT_OFFERED, 1), StoreError.NotOnOffer],
  ['more than is left of the quota', () => buy(LIMITED_TO_2, 2), StoreError.OverQuota],
  ['a negative count', () => buy(UNLIMITED_AT_50, -1), GoodsError.WrongCount],
  ['more than the gems pay for', () => buy(UNLIMITED_AT_50, 21), PlayerError.NotEnoughGems],
  ['a negative exchange', () => exchange(-5), GoodsError.WrongCount],
  ['more red gems than are held', () => exchange(101), PlayerError.NotEnough],
])('%s is refused and costs nothing', async (_, ask, statusCode) => {
  // Replaces the random offer by a known one, at no discount, so that prices and quotas are fixed.
  server.withPlayer(player.uid, (ctx) => {
    ctx.player.supplies = [LIMITED_TO_2, UNLIMITED_AT_50].map((itemId) => ({ itemId, buyTime: 1, discount: 0 }));
  });
  await expect(ask()).rejects.toMatchObject({ statusCode });
  // The balances are read after a new login, so they show what the server kept and not what the
  // client remembers.
  const { resources } = await player.reconnect();
  expect([resources[ResourceId.RED_GEM].cur, resources[ResourceId.BLUE_GEM].cur]).toEqual([100, 1000]);
});
