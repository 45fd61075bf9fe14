/*
 * Tests goods from the player's side: using and recycling items, stacks, equipment and refusals,
 * and at the end the weighted draw by itself. One server serves all tests, while beforeEach joins
 * a fresh player, so that no test inherits another's belongings. Results are read in two places:
 * the pushes on the player's link, and the player's data, which dates from the last login. New
 * belongings therefore show in that data after a reconnect.
 */
import { afterAll, beforeAll, beforeEach, describe, expect, test } from 'vitest';
import {
  EquipStatus,
  ItemEffectType,
  ItemUseType,
  OriginType,
  ResourceId,
  RewardType,
} from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { listOf } from '@/runtime/rules/bodies';
import { GeneralError, type PlayerStep } from '@server/core';
import { giveGoods, takePrice, type Goods } from '@server/features/player/goods';
import { PlayerError } from '@server/features/player/PlayerError';
import { raiseLevel } from '@server/features/player/profile';
import { TestPlayer } from '@testing/TestPlayer';
import { standingClock, TEST_START, TestServer } from '@testing/TestServer';
import { drawByWeight } from './drawByWeight';
import { GoodsError } from './GoodsError';

const { RESOURCE, ITEM, EQUIP, EQUIP_MATERIAL } = RewardType;
const { ALLOY, ENERGY, TROOPS } = ResourceId;

// Goods of the first backpack.
const REPAIR_KIT = 115;
/**
 * The backpack starts with 12 of these: using 5 leaves 7, and 13 are refused.
 */
const ALLOY_1000 = 121;
const BOX_FROM_LEVEL_10 = 204;
const BOOST_8H = 151;
const SUPPLY_BOX = 202;
const WEAPON_BOX = 207;
const RATION_CHOICE = 214;
/**
 * There are 24 at the start, on which the sums of the recycling and stack tests rest.
 */
const JAW = 1101;
const PLAIN_PISTOL = 10001;
/**
 * This one comes unidentified, whereas PLAIN_PISTOL hides nothing.
 */
const LEGEND_SHIELD = 10057;

let server: TestServer;
let player: TestPlayer;

beforeAll(async () => {
  // As the clock stands still, the end of a buff can be compared exactly with TEST_START.
  server = await TestServer.start({ realTime: standingClock });
});
afterAll(() => server.dispose());
beforeEach(async () => {
  player = await TestPlayer.join(server);
});

/**
 * Works directly on the server's state without a request, either to prepare a test or to catch
 * what the work throws.
 */
const inStep = <T>(work: (ctx: PlayerStep) => T) => server.withPlayer(player.uid, work);
const goods = (type: RewardType, id: number, num: number): Goods => ({ type, id, num });
/**
 * The default is evaluated at each call, so it is the player whom beforeEach has just joined.
 */
const stacksOf = (itemId: number, { data } = player) =>
  listOf(data.itemInfos).filter((stack) => stack.itemId === itemId);
/**
 * A missing item fails the test here, before a request without a uuid could be sent.
 */
const stackOf = (itemId: number, owner = player) =>
  stacksOf(itemId, owner)[0]?.uuid ?? expect.unreachable(`no item ${itemId}`);
const pieceOf = (equipId: number, { data } = player) =>
  listOf(data.equips).find((piece) => piece.equipId === equipId)?.equipUuid ??
  expect.unreachable(`no piece ${equipId}`);

const use = (itemId: number, num = 1, selectIndex = 0) =>
  player.request(RoutoType.UseItems, { itemUuid: stackOf(itemId), num, selectIndex });
const recycle = (itemId: number, num: number) =>
  player.request(RoutoType.RecoveryItem, { itemUuid: stackOf(itemId), num });
const sell = (equipId: number) => player.request(RoutoType.EquipSell, { Value: pieceOf(equipId) });
const identify = (equipId: number) => player.request(RoutoType.EquipUnlock, { Value: pieceOf(equipId) });
const rewards = () => player.link.bodiesOf(RoutoType.PushRewards);
const routesHeard = () => player.link.received.map(({ routeName }) => routeName);

/**
 * The uuid is found in the client's data, but the change is made on the server and is not pushed.
 */
const changePiece = (equipId: number, change: object) =>
  inStep((ctx) => Object.assign(ctx.player.equips[pieceOf(equipId)] ?? {}, change));

/**
 * The old amount dates from the last login, so this is the gain since then. As it reconnects, a
 * second call in the same test counts from the first.
 */
async function gainOf(id: ResourceId): Promise<number> {
  const before = player.data.resources[id].cur;
  return (await player.reconnect()).resources[id].cur - before;
}

describe('using items', () => {
  test('the yield is pushed first, and the stack comes only in the reply', async () => {
    expect(await use(ALLOY_1000, 5)).toEqual({ uuid: stackOf(ALLOY_1000), itemId: ALLOY_1000, num: 7 });
    expect(routesHeard()).toEqual([RoutoType.PushResourceChange, RoutoType.PushRewards, RoutoType.UseItems]);
    expect(rewards()).toEqual([
      { rewardInfos: [goods(RESOURCE, ALLOY, 5000)], popup: true, originType: OriginType.ITEM_USE },
    ]);
    expect(await gainOf(ALLOY)).toBe(5000);
  });

  test('boxes give their drop once each, and an emptied stack stays gone after a restart', async () => {
    // Each box holds 800 alloy and 500 energy, and the 8 used are the whole stack.
    expect(await use(SUPPLY_BOX, 8)).toMatchObject({ num: 0 });
    expect(rewards()[0]?.rewardInfos).toEqual([goods(RESOURCE, ALLOY, 6400), goods(RESOURCE, ENERGY, 4000)]);
    // After the restart the player has what was stored, so the checks below cover saving too.
    await server.restart();
    expect(await gainOf(ENERGY)).toBe(4000);
    expect(stacksOf(SUPPLY_BOX)).toEqual([]);
  });

  test('one choice opens a whole stack', async () => {
    // Index 2 takes the third choice, 800 troops, for each of the 3 boxes.
    await use(RATION_CHOICE, 3, 2);
    expect(await gainOf(TROOPS)).toBe(2400);
  });

  test('every lucky box is drawn by itself, and every piece is an entry of its own', async () => {
    // The gift joins the stack whose uuid the client already knows, so 40 can be used without a
    // reconnect.
    inStep((ctx) => giveGoods(ctx, [goods(ITEM, WEAPON_BOX, 37)]));
    await use(WEAPON_BOX, 40);
    const won = rewards()[0]?.rewardInfos ?? [];
    expect(won).toEqual(Array(40).fill({ type: EQUIP, id: expect.any(Number), num: 1 }));
    // A single draw multiplied by 40 would show the same id throughout.
    expect(new Set(won.map(({ id }) => id)).size).toBeGreaterThan(1);
    expect(player.link.bodiesOf(RoutoType.PushEquipInfo).map(({ equipId }) => equipId)).toEqual(
      won.map(({ id }) => id),
    );
  });

  test('a boost starts a buff and announces no reward', async () => {
    await use(BOOST_8H);
    expect(player.link.bodiesOf(RoutoType.PushBuffAdd)).toMatchObject([{ endTime: TEST_START + 8 * 3_600_000 }]);
    expect(rewards()).toEqual([]);
  });

  test('every usable item of the tables yields something', async () => {
    const usable = inStep((ctx) => {
      // The level must reach the useLevel of each row tried. Items that add durability are left
      // out below, because a sound ship refuses them.
      raiseLevel(ctx, 30);
      const rows = Object.values(ctx.tables.itemCfg).filter(
        ({ ifUse, effectType }) => ifUse !== ItemUseType.CAN_NOT_USE && effectType !== ItemEffectType.ADD_DURABILITY,
      );
      giveGoods(
        ctx,
        rows.map(({ itemId }) => goods(ITEM, itemId, 1)),
      );
      return rows;
    });
    // Brings the uuids of the new stacks into the data that stackOf searches.
    await player.reconnect();
    for (const { itemId } of usable) await use(itemId);
    const { link } = player;
    const told = [rewards(), link.bodiesOf(RoutoType.PushBuffAdd), link.bodiesOf(RoutoType.PushHeroReward)];
    // A use is announced as a reward, a buff or a hero, so the three lists together must be as
    // long as the list of items.
    expect(told.flat()).toHaveLength(usable.length);
  });
});

test('recycling pays for each unit', async () => {
  // Of the 24 units, 17 are left, and each of the 7 recycled pays 120 alloy.
  expect(await recycle(JAW, 7)).toMatchObject({ num: 17 });
  expect(rewards()).toMatchObject([{ originType: OriginType.ITEM_SELL }]);
  expect(await gainOf(ALLOY)).toBe(7 * 120);
});

describe('stacks', () => {
  // The reconnect comes first so that stacksOf reads the stacks as they are now.
  const sizes = async () => (await player.reconnect()) && stacksOf(JAW).map(({ num }) => num);

  test('gifts fill the open stack before they begin new ones, and prices empty the smallest first', async () => {
    inStep((ctx) => giveGoods(ctx, [goods(EQUIP_MATERIAL, JAW, 2000)]));
    // The 24 of the first backpack and the 2000 given make 2024, which is two full stacks of 999
    // and 26 over.
    expect(await sizes()).toEqual([999, 999, 26]);

    inStep((ctx) => takePrice(ctx, [goods(EQUIP_MATERIAL, JAW, 30)]));
    // The price of 30 takes all 26 of the smallest stack and 4 from a full one. The emptied stack
    // is still pushed, with a num of 0, but is gone at the next login.
    expect(Object.values(await player.link.next(RoutoType.PushItems))).toMatchObject([{ num: 995 }, { num: 0 }]);
    expect(await sizes()).toEqual([995, 999]);
  });

  test('a price that is too high takes nothing', async () => {
    // The price is one more than the 24 in the backpack, and the check below shows that no part of
    // it was taken.
    expect(() => inStep((ctx) => takePrice(ctx, [goods(EQUIP_MATERIAL, JAW, 25)]))).toThrow(`${PlayerError.NotEnough}`);
    expect(await sizes()).toEqual([24]);
  });

  test('a resource cannot be put into the backpack as an item', () => {
    // ALLOY is the id of a resource, and asking for it as an ITEM finds no row.
    expect(() => inStep((ctx) => giveGoods(ctx, [goods(ITEM, ALLOY, 1)]))).toThrow(`status ${GeneralError.NotFound}`);
  });
});

describe('equipment', () => {
  // Both prices belong to the same piece, so the second row shows that strengthening raises what a
  // sale brings.
  test.each([
    [0, 200],
    [3, 1400],
  ])('a piece strengthened %i times sells for %i alloy', async (strengthenLevel, price) => {
    const value = pieceOf(PLAIN_PISTOL);
    changePiece(PLAIN_PISTOL, { strengthenLevel });
    await sell(PLAIN_PISTOL);
    expect(player.link.bodiesOf(RoutoType.PushEquipDelete)).toEqual([{ value }]);
    expect(rewards()).toMatchObject([{ originType: OriginType.EQUIP_SELL }]);
    expect(await gainOf(ALLOY)).toBe(price);
    expect(player.data.equips?.[value]).toBeUndefined();
  });

  test('identifying costs energy and reveals properties that all differ', async () => {
    const count = 30;
    // One shield is in the first backpack, so 29 more make 30. The energy covers 30 times 10,800,
    // which is 324,000.
    inStep((ctx) => giveGoods(ctx, [goods(EQUIP, LEGEND_SHIELD, count - 1), goods(RESOURCE, ENERGY, 1_000_000)]));
    const shields = listOf((await player.reconnect()).equips).filter(({ equipId }) => equipId === LEGEND_SHIELD);
    for (const { equipUuid, status, secondaryProps } of shields) {
      expect([status, secondaryProps]).toEqual([EquipStatus.ORIGINAL, {}]);
      await player.request(RoutoType.EquipUnlock, { Value: equipUuid });
    }

    // The gift's own pushes came before the reconnect and are not in this list, so its length is
    // the number of pieces identified.
    const identified = player.link.bodiesOf(RoutoType.PushEquipInfo);
    expect(identified).toHaveLength(count);
    for (const { status, mainProp, secondaryProps } of identified) {
      const types = [mainProp, ...listOf(secondaryProps)].map(({ propType }) => propType);
      expect(status).toBe(EquipStatus.UNLOCK);
      // One main property together with two or three secondary ones.
      expect([3, 4]).toContain(types.length);
      // A set drops repeats, so equal sizes mean that no type comes twice.
      expect(new Set(types).size).toBe(types.length);
    }
    // The data dates from after the gift, so the million of energy is not part of this sum.
    expect(await gainOf(ENERGY)).toBe(-count * 10_800);
    expect(listOf(player.data.equips)).toEqual(expect.arrayContaining(identified));
  });
});

describe('a refusal takes and gives nothing', () => {
  const stranger = () => TestPlayer.join(server);
  // The reconnect fetches what the server holds, so the comparison does not rest on old data of
  // the client.
  const belongings = async () => {
    const { itemInfos, equips, resources } = await player.reconnect();
    return { itemInfos, equips, resources };
  };

  // A row has a name, the expected code, the request and sometimes a preparation. Requests are
  // functions because the rows are built before beforeEach has joined a player.
  test.each<[string, number, () => Promise<unknown>, (() => unknown)?]>([
    ['no units', GoodsError.WrongCount, () => use(ALLOY_1000, 0)],
    ['a negative count', GoodsError.WrongCount, () => recycle(JAW, -1)],
    ['half a unit', GeneralError.BadRequest, () => use(ALLOY_1000, 1.5)],
    ['more than the stack holds', GoodsError.WrongCount, () => use(ALLOY_1000, 13)],
    ['two of what is used singly', GoodsError.WrongCount, () => use(BOOST_8H, 2)],
    ['a choice past the list', GoodsError.NoSuchChoice, () => use(RATION_CHOICE, 1, 4)],
    ['a choice before the list', GoodsError.NoSuchChoice, () => use(RATION_CHOICE, 1, -1)],
    [
      'a level too low',
      GoodsError.LevelTooLow,
      () => use(BOX_FROM_LEVEL_10),
      () => inStep((ctx) => raiseLevel(ctx, 9)),
    ],
    ['using a material', GoodsError.NotUsable, () => use(JAW)],
    ['repairing a sound ship', GoodsError.NothingToRepair, () => use(REPAIR_KIT)],
    ['recycling what is not for sale', GoodsError.NotForSale, () => recycle(RATION_CHOICE, 1)],
    [
      "another player's stack",
      GoodsError.NotInBackpack,
      async () => player.request(RoutoType.RecoveryItem, { itemUuid: stackOf(JAW, await stranger()), num: 1 }),
    ],
    [
      "another player's piece",
      GoodsError.NotInBackpack,
      async () => player.request(RoutoType.EquipSell, { Value: pieceOf(PLAIN_PISTOL, await stranger()) }),
    ],
    [
      'selling a worn piece',
      GoodsError.PieceIsWorn,
      () => sell(PLAIN_PISTOL),
      () => changePiece(PLAIN_PISTOL, { heroId: 1005 }),
    ],
    ['identifying a piece that hides nothing', GoodsError.AlreadyIdentified, () => identify(PLAIN_PISTOL)],
    ['identifying without the energy', PlayerError.NotEnough, () => identify(LEGEND_SHIELD)],
  ])('%s', async (_, statusCode, request, prepare) => {
    // The preparation runs before the belongings are noted, so its own changes are not taken for
    // an effect of the refusal.
    prepare?.();
    const before = await belongings();
    await expect(request()).rejects.toMatchObject({ statusCode });
    // The single message is the answer to the refused request. A push that slipped out before the
    // refusal would raise the count.
    expect(routesHeard()).toHaveLength(1);
    expect(await belongings()).toEqual(before);
  });
});

// The weights add up to 4. A random number of 0.249 makes 0.996, which falls within the 1 of rare,
// while 0.25 makes exactly 1 and goes on to common. At 0 the lot without weight is still passed
// over, because the rest has to fall below 0.
test.each([
  [0, 'rare'],
  [0.249, 'rare'],
  [0.25, 'common'],
  [0.999, 'common'],
])('the random number %f draws the %s lot', (random, lot) => {
  expect(
    drawByWeight(
      [
        ['never', 0],
        ['rare', 1],
        ['common', 3],
      ],
      () => random,
    ),
  ).toBe(lot);
});
