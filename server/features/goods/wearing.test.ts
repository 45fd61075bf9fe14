/*
 * Tests equipment from the client's side: putting it on, taking it off, swapping it between two
 * heroes, and strengthening it. Requests go through a real test server, while `inStep` reaches
 * into the player's state to prepare a case or read its result. The server draws all its chances
 * from `luck`, which a test sets before its request. Each test starts with a new player who owns
 * the heroes FIRST and SECOND.
 */
import { afterAll, beforeAll, beforeEach, describe, expect, test } from 'vitest';
import { EquipWearType, LineupType, PropType, ResourceId } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { NO_CELL } from '@/runtime/rules/cells';
import { required } from '@/runtime/rules/records';
import { equipIdOf } from '@content/goods/armoury';
import { GeneralError, type PlayerStep } from '@server/core';
import { CrewError } from '@server/features/crew/CrewError';
import { ownedHero } from '@server/features/crew/heroes';
import { PlayerError } from '@server/features/player/PlayerError';
import { TestPlayer } from '@testing/TestPlayer';
import { standingClock, TestServer } from '@testing/TestServer';
import { GoodsError } from './GoodsError';
import { unitsHeld } from './stacks';

const { WEAR_ON, TAKE_OFF } = EquipWearType;
const [FIRST, SECOND] = [1005, 1001];
/**
 * `equipIdOf` looks the pieces up by these names, so they must match the armoury's exactly.
 */
const [PISTOL, SMG, VEST, GYRO] = ['制式手枪', '脉冲冲锋枪', '防刺背心', '稳定陀螺'];
const [UNIDENTIFIED, FROM_LEVEL_10] = ['登陆卡宾枪', '清舱霰弹枪'];
const PROTECTION = 1009;

let server: TestServer;
let player: TestPlayer;
/**
 * Read anew at every draw, so an assignment takes effect at once, without a restart of the server.
 */
let luck = 0;

beforeAll(async () => void (server = await TestServer.start({ realTime: standingClock, random: () => luck })));
afterAll(() => server.dispose());
beforeEach(async () => {
  // The strengthening cases leave other values behind.
  luck = 0;
  player = await TestPlayer.join(server, { heroId: FIRST });
  // Only this piece has to be given; the others named above are there once the player has joined.
  server.command(player.uid, `give hero ${SECOND}`, `give equip ${equipIdOf(FROM_LEVEL_10)}`);
});

const inStep = <T>(work: (ctx: PlayerStep) => T) => server.withPlayer(player.uid, work);
const pieceIn = (ctx: PlayerStep, name: string) =>
  required(
    Object.values(ctx.player.equips).find(({ equipId }) => equipId === equipIdOf(name)),
    name,
  );
const piece = (name: string) => inStep((ctx) => pieceIn(ctx, name));
const hero = (heroId: number) => inStep((ctx) => ownedHero(ctx, heroId));
/**
 * The id of the hero who wears each piece, in the order of the names, with 0 for a spare one.
 */
const wearers = (...names: string[]) => names.map((name) => piece(name).heroId);
const setLevel = (heroId: number, level: number) => inStep((ctx) => (ownedHero(ctx, heroId).level = level));

const wear = (name: string, heroId: number, wearType = WEAR_ON) =>
  player.request(RoutoType.EquipWear, { equipUuid: piece(name).equipUuid, heroId, wearType });
const swap = (a: number, b: number) => player.request(RoutoType.ExchangeHeroEquips, { values: [a, b] });
const place = (heroId: number, cellTo: number, lineupId = LineupType.NORMAL) =>
  player.request(RoutoType.LineupCellHero, { lineupId, heroId, cellTo });

describe('wearing', () => {
  test('a piece takes the slot of its kind from the one before it, and counts in battle', async () => {
    const bare = hero(FIRST).troopsMax;
    // A property of exactly 30 troops makes the vest's share visible in the battle report below.
    inStep((ctx) => (pieceIn(ctx, VEST).secondaryProps = { 0: { propType: PropType.TROOPS_MAX, propValue: 30 } }));
    // The order matters: SMG and pistol share a slot, so the pistol, put on last, drives out the
    // SMG.
    for (const name of [VEST, SMG, PISTOL]) await wear(name, FIRST);
    expect(Object.values(hero(FIRST).equips)).toEqual([piece(PISTOL).equipUuid, piece(VEST).equipUuid, 0]);
    expect(wearers(SMG)).toEqual([0]);

    const { battleReport } = await player.request(RoutoType.DungeonBattle, { dungeonId: 101 });
    // `bare` was measured before anything was worn, so the difference is the vest's 30 alone.
    expect(battleReport.campInfos[0]?.spriteInfoList).toMatchObject([{ [PropType.TROOPS_MAX]: bare + 30 }]);
    const armed = hero(FIRST).mainProps[PropType.KINETIC_ATTACK] ?? 0;
    expect(await wear(PISTOL, FIRST, TAKE_OFF)).toMatchObject({ heroId: 0 });
    // The pistol at +0 is worth 10 attack, which must go when it is taken off.
    expect(hero(FIRST).mainProps[PropType.KINETIC_ATTACK]).toBe(armed - 10);
  });

  test.each([
    ['an unidentified piece', () => wear(UNIDENTIFIED, FIRST), GoodsError.NotIdentified],
    ["another's piece", () => wear(PISTOL, SECOND), GoodsError.WornByAnother],
    ["taking off another's piece", () => wear(PISTOL, SECOND, TAKE_OFF), GoodsError.WornByAnother],
    ['a level too low', () => wear(FROM_LEVEL_10, SECOND), GoodsError.WearerTooLow],
    ['a swap with himself', () => swap(FIRST, FIRST), GeneralError.BadRequest],
    ['a swap with a stranger', () => swap(FIRST, 1002), CrewError.HeroNotOwned],
  ])('refuses %s', async (_, request, statusCode) => {
    // Both cases about another's piece need FIRST to be wearing the pistol already.
    await wear(PISTOL, FIRST);
    await expect(request()).rejects.toMatchObject({ statusCode });
  });

  test('a swap is whole or refused; the automatic one goes as far as the levels allow', async () => {
    // At level 10 FIRST may wear both pieces, while SECOND is still too low for one of them.
    setLevel(FIRST, 10);
    for (const name of [FROM_LEVEL_10, VEST]) await wear(name, FIRST);
    // One piece that can't change hands refuses the whole swap, though the vest alone could go.
    await expect(swap(FIRST, SECOND)).rejects.toMatchObject({ statusCode: GoodsError.SwapTooLow });
    await player.request(RoutoType.SetExchange, { value: true });
    // The change of lineup sets off the automatic swap, which the switch above has allowed.
    await place(SECOND, 2);
    // Only the vest moved; the piece that asks for level 10 stayed with FIRST.
    expect(wearers(FROM_LEVEL_10, VEST)).toEqual([FIRST, SECOND]);
    // The single tip names SECOND and the vest that was handed over, both ids as text.
    const told = player.link.bodiesOf(RoutoType.PushTipsMsg).map(({ param }) => param);
    expect(told).toEqual([[String(SECOND), String(equipIdOf(VEST))]]);

    // Now both heroes meet the level, so the same swap goes through: the vest returns as the other
    // piece leaves.
    setLevel(SECOND, 10);
    await swap(SECOND, FIRST);
    expect(wearers(FROM_LEVEL_10, VEST)).toEqual([SECOND, FIRST]);
  });

  test('with the other switch, a hero who stands in no lineup any more takes his pieces off', async () => {
    await wear(PISTOL, FIRST);
    await player.request(RoutoType.SetTakeOff, { value: true });
    // A second lineup keeps FIRST in service when SECOND takes the place in the normal one, so the
    // pistol stays on.
    await place(FIRST, 1, LineupType.ARENA);
    await place(SECOND, 2);
    expect(wearers(PISTOL)).toEqual([FIRST]);
    // This was the last lineup FIRST stood in, and only now do the pieces come off.
    await place(FIRST, NO_CELL, LineupType.ARENA);
    // Both sides of the link are checked: the piece names no wearer, and the hero's three slots
    // are empty.
    expect([wearers(PISTOL), Object.values(hero(FIRST).equips)]).toEqual([[0], [0, 0, 0]]);
  });
});

describe('strengthening', () => {
  const strengthen = (name: string, safety = false) =>
    player.request(RoutoType.EquipStrengthen, { equipUuid: piece(name).equipUuid, safety });
  const protection = () => inStep((ctx) => unitsHeld(ctx, PROTECTION));
  // Clears the stacks that the player already has, so that exactly `num` units are held.
  const holdProtection = (num: number) =>
    inStep(({ player }) => {
      for (const stack of Object.values(player.itemInfos))
        if (stack.itemId === PROTECTION) delete player.itemInfos[stack.uuid];
      // The key has to equal the stack's uuid, since a used-up stack is deleted by its uuid.
      player.itemInfos[0] = { uuid: 0, itemId: PROTECTION, num };
    });

  // Level 6 allows the step from +5 to +6 and refuses the one from +6 to +7; both are tried below.
  // The resources pay for the tries.
  beforeEach(() => server.command(player.uid, 'facility 304 6', 'give resource 5 9000', 'give resource 6 9000'));

  // At +5, a luck of 0 falls on success, 0.8 on a kept level and 0.99 on a loss. Protection there
  // costs 2 units, so holding 1 neither helps nor gets spent. From +4 even 0.99 keeps the level,
  // and no protection is taken although safety was asked for.
  test.each([
    { from: 5, luck: 0, safety: false, held: 2, to: 6, left: 2 },
    { from: 5, luck: 0.8, safety: false, held: 2, to: 5, left: 2 },
    { from: 5, luck: 0.99, safety: false, held: 2, to: 4, left: 2 },
    { from: 5, luck: 0.99, safety: true, held: 2, to: 5, left: 0 },
    { from: 5, luck: 0.99, safety: true, held: 1, to: 4, left: 1 },
    { from: 4, luck: 0.99, safety: true, held: 2, to: 4, left: 2 },
  ])('+$from, luck $luck, safety $safety with $held held: +$to, $left left', async (tried) => {
    server.command(player.uid, `strengthen ${tried.from}`);
    holdProtection(tried.held);
    // The command has just pushed pieces itself, and those messages must not count in the last
    // check.
    await player.link.drain();
    luck = tried.luck;
    // The request is awaited before `protection()` runs, so the count is the one after the try.
    expect([(await strengthen(PISTOL, tried.safety)).strengthenLevel, protection()]).toEqual([tried.to, tried.left]);
    expect(player.link.received.map(({ routeName }) => routeName)).not.toContain(RoutoType.PushEquipInfo);
  });

  test("raises the wearer's numbers", async () => {
    await wear(PISTOL, FIRST);
    const before = hero(FIRST).mainProps[PropType.KINETIC_ATTACK] ?? 0;
    await strengthen(PISTOL);
    // Luck is 0, so the pistol surely goes from +0 to +1, which is worth 2 attack to its wearer.
    expect(hero(FIRST).mainProps[PropType.KINETIC_ATTACK]).toBe(before + 2);
  });

  // The gyro has no step to go to even at +0. The vest passes all other checks and fails on the
  // price alone.
  test.each([
    [UNIDENTIFIED, 0, GoodsError.NotIdentified],
    [GYRO, 0, GoodsError.AtStrengthenLimit],
    [PISTOL, 6, GoodsError.RoomTooLow],
    [VEST, 1, PlayerError.NotEnough],
  ])('refuses %s at +%i with status %i', async (name, level, statusCode) => {
    server.command(player.uid, `strengthen ${level}`);
    // Without alloy no step can be paid for, so the first three rows also show that their checks
    // come before the price.
    inStep(({ player }) => (player.resources[ResourceId.ALLOY].cur = 0));
    await expect(strengthen(name)).rejects.toMatchObject({ statusCode });
  });
});
