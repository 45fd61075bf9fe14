/*
 * Plays the fortress rules end to end against a test server: living in a fortress, collecting its
 * resources, hunting its monsters and wearing down the ship. Each test starts its own server, and
 * `join` gives every player a set of helpers bound to his uid. Some helpers send real requests
 * over the player's link, while `step` works on the server's state directly to set a scene or read
 * a result. Time passes when a test calls `wait`, so the timers of collections, shelters and
 * monsters can be checked to the exact minute.
 */
import { describe, expect, it, onTestFinished } from 'vitest';
import type { FortressPlace } from '@/fortress/messages';
import { isNobody } from '@/fortress/rules/pages';
import { wholeDetail, wholeResident } from '@/fortress/rules/wholeness';
import {
  ActorStaticsType,
  BattleType,
  FacilityType,
  FortressAborigineType,
  FortressResBuffType,
  FortressResType,
  InteriorType,
  MapCampType,
  MarqueeTemplateId,
  ResourceId,
  WinLevel,
} from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { listOf } from '@/runtime/rules/bodies';
import { parseDropList } from '@/runtime/rules/goods';
import { oneTo, sumOf } from '@/runtime/rules/lists';
import { required } from '@/runtime/rules/records';
import { HOUR_MS, MINUTE_MS } from '@/runtime/rules/time';
import { StarshipError } from '@/starship/rules/StarshipError';
import { prerequisitesOf } from '@/starship/rules/upgrades';
import { monsterTeam } from '@server/battle/armies';
import { generateTeamBattle } from '@server/battle/generateTeamBattle';
import { DAY_MS, GeneralError, type PlayerStep } from '@server/core';
import { GoodsError } from '@server/features/goods/GoodsError';
import { botArmy, botCards } from '@server/features/people/bots';
import { MINE_TAKEN } from '@server/features/social/notices/notices';
import { setFacilityLevel } from '@server/features/starship/facilities';
import { effortIn } from '@server/features/strategy/efforts';
import { handOverItem, settleItem } from '@server/features/world/holdings';
import { WorldError } from '@server/features/world/WorldError';
import { fieldCrew } from '@testing/features/fieldCrew';
import { endBonuses } from '@testing/features/endBonuses';
import { TestPlayer } from '@testing/TestPlayer';
import { standingClock, TestServer } from '@testing/TestServer';
import { beginCollection, offerChoice } from './collecting';
import { FortressError } from './FortressError';
import { teamMonsterAt } from './hunting';
import { firstFreePlace, freePlaces, ownShip, residentUids, shipsIn } from './residents';

const { ALLOY, ENERGY } = FortressResType;
/**
 * INFESTED is under the insects from the start, so a move there is refused whatever the player's
 * level.
 */
const [HOME, NEXT, INFESTED] = [101, 102, 105];
const VETERAN = ['level 4', 'road 410'];
/**
 * WORM stands on a place among the residents and is attacked with FortressBattle. PREY stands in
 * the monster area and is attacked with FortressMonsterBattle. The two kinds of place are looked
 * up separately, though both are given by page and index.
 */
const WORM = { fortressId: HOME, page: 1, index: 11, ifFromMonsterList: true };
const PREY = { fortressId: HOME, page: 1, index: 8 };
const BOSS = 8;
/** It asks for collections only. */
const FUEL_EVENT = 30402;
/**
 * The forces id has to be the army of the group on that very place, otherwise `teamMonsterAt`
 * refuses the target.
 */
const NEST = { fortressId: HOME, fortressPage: 1, fortressIndex: 6, monsterForcesId: 9820113 };

/**
 * The commands run before the crew is fielded, so the crew is made for the player as the commands
 * have left him.
 */
async function join(server: TestServer, commands: string[]) {
  const player = await TestPlayer.join(server);
  const run = (...lines: string[]) => server.command(player.uid, ...lines);
  const step = <T>(work: (ctx: PlayerStep) => T) => server.withPlayer(player.uid, work);
  run(...commands);
  step(fieldCrew);
  return {
    player,
    run,
    step,
    // Looking is more than reading: the server remembers which fortress the player looks at, and
    // `collect` names none. A look at another fortress therefore makes a later `collect` fail with
    // NotAtHome.
    look: async (fortressId = HOME, page = 1) =>
      wholeDetail(await player.request(RoutoType.GetFortressInfo, { fortressId, page })),
    collect: (index: number, type = ALLOY) => player.request(RoutoType.CollectBattle, { type, page: 1, index }),
    move: async (place: FortressPlace) => wholeDetail(await player.request(RoutoType.EnterFortress, place)),
    freePlace: (fortressId: number) => step((ctx) => firstFreePlace(ctx.step, fortressId)),
    record: () => step((ctx) => ctx.player.fortressInfo),
    owned: (id: ResourceId) => step((ctx) => ctx.player.resources[id].cur),
    durability: () => step((ctx) => ownShip(ctx).durability),
  };
}

/**
 * The result is the server, `wait` and the helpers of a first player. Further players come from
 * `join` on the same server.
 */
async function start(commands = VETERAN) {
  const server = await TestServer.start({ realTime: standingClock });
  endBonuses(server);
  // Registered with the runner rather than called at the end of a test, so the server is disposed
  // of even when an expectation fails.
  onTestFinished(() => server.dispose());
  return { server, wait: (ms: number) => server.switches.turnClock(ms), ...(await join(server, commands)) };
}

/**
 * Used with toMatchObject, so just the status is compared and any detail sent with the refusal is
 * ignored.
 */
const refusal = (statusCode: number) => ({ statusCode });

describe('living', () => {
  it('a newcomer lives among bots, guards and insects, and every bot has one home', async () => {
    const { server, player, look } = await start([]);
    const residents = Object.values((await look()).aboriginesInfos);
    expect(player.data.fortressInfo).toMatchObject({ fortressId: HOME, areaPage: 1 });
    expect(residents.filter((resident) => resident?.uid === player.uid)).toHaveLength(1);
    expect(new Set(residents.map((resident) => resident?.abotigineType)).size).toBe(3);
    server.game.step((step) => {
      const housed = Object.values(step.tables.mapFortressCfg).flatMap(({ id }) => residentUids(step, id));
      // Sorted lists are compared, not sets, so a bot housed twice or not at all makes the test
      // fail.
      expect(housed.toSorted()).toEqual([player.uid, ...botCards(step).map(({ uid }) => uid)].toSorted());
    });
  });

  it('a full fortress grows by a page, for a newcomer and for one who moves on', async () => {
    const { server, step, move } = await start();
    // Stand-alone ships without a player behind them are enough to occupy the places.
    const guard = { uid: -1, durability: 1, protectEndTime: 0 };
    for (const id of [HOME, NEXT]) {
      // Fills every place that is free now, so the next arrival needs a page that did not exist
      // before.
      step((ctx) => shipsIn(ctx.step, id).push(...freePlaces(ctx.step, id).map((place) => ({ ...place, ...guard }))));
    }
    const { player, look } = await join(server, []);
    expect(await look(HOME, 6)).toMatchObject({ areaMaxPage: 6, aboriginesInfos: { 1: { uid: player.uid } } });
    // The further page already shows once the fortress is full, before anybody has moved onto it.
    expect(await look(NEXT)).toMatchObject({ areaMaxPage: 6 });
    await move({ fortressId: NEXT, page: 6, index: 9 });
  });

  it('each fortress shelters a ship once, and a move does not cut that short', async () => {
    const { server, step, wait, move, freePlace } = await start();
    const minutesLeft = [];
    // The first move to NEXT shelters for 30 minutes. Ten minutes later a move within NEXT keeps
    // the remaining 20, and the return to HOME keeps 10. The last move, at minute 30, finds the
    // shelter used up and gets no new one, as NEXT has sheltered him before.
    for (const fortressId of [NEXT, NEXT, HOME, NEXT]) {
      await move(freePlace(fortressId));
      minutesLeft.push((step(ownShip).protectEndTime - server.now()) / MINUTE_MS);
      wait(10 * MINUTE_MS);
    }
    expect(minutesLeft).toEqual([30, 20, 10, 0]);
  });

  // Each row passes the checks that come before its own in `checkEntry`: the world, the insects,
  // the free place, the level, then the dungeon. Changing that order can change which refusal a
  // player sees.
  it.each([
    ['the world is closed', [], HOME, GeneralError.NotOpenYet],
    ['the ship is too small', ['level 2', 'road 117'], NEXT, FortressError.ShipTooSmall],
    ['the dungeon is ahead', ['level 3', 'road 116'], NEXT, FortressError.DungeonNotPassed],
    ['the insects hold it', ['level 20', 'road 417'], INFESTED, FortressError.HeldByInsects],
  ])('nobody moves while %s', async (_, commands, fortressId, status) => {
    const { move, freePlace } = await start(commands);
    await expect(move(freePlace(fortressId))).rejects.toMatchObject(refusal(status));
  });

  it('a move frees the old place, ends the collections, changes the bonus and starts a wait that gems end', async () => {
    const { server, player, step, wait, move, freePlace, record, owned } = await start();
    const neighbour = await join(server, []);
    step((ctx) => beginCollection(ctx, ALLOY, 1));
    // The neighbour has to be looking at the fortress to be told of the place that falls empty
    // there.
    await neighbour.look();
    wait(HOUR_MS);
    // An insect lives on that place, so it is as taken as one with a ship on it.
    await expect(move(WORM)).rejects.toMatchObject(refusal(FortressError.PlaceTaken));

    const place = freePlace(NEXT);
    expect((await move(place)).aboriginesInfos[place.index]?.uid).toBe(player.uid);
    // The hour gathered so far goes into a record, and the end time of zero shows that no
    // collection is running any more.
    expect(record()).toMatchObject({
      fortressId: NEXT,
      alloyCollectEndTime: 0,
      collectRecords: [{ collectTime: HOUR_MS }],
    });
    // He belongs to no legion that holds NEXT, so he gets the bonus for others, and nothing of the
    // old fortress's bonus remains.
    expect(step((ctx) => ctx.player.buffs.map(({ propertyId }) => propertyId))).toEqual(
      server.game.step(({ tables }) => tables.mapFortressCfg[NEXT]?.otherLegionBuff),
    );
    await neighbour.look();
    const seen = neighbour.player.link.bodiesOf(RoutoType.PushAborigineRefresh);
    // Exactly one refresh arrives, and it shows nobody on the place. The arrival in NEXT is not
    // among the pushes, since the neighbour is not looking there.
    expect(seen.map(({ aboriginesInfo }) => isNobody(wholeResident(aboriginesInfo)))).toEqual([true]);

    // Ten minutes are enough for the cooldown at this level, as the shelter test shows. With 61
    // seconds less it is still running, and ending it costs two gems.
    wait(10 * MINUTE_MS - 61_000);
    await expect(move(freePlace(HOME))).rejects.toMatchObject(refusal(FortressError.StillCoolingDown));
    const gems = owned(ResourceId.BLUE_GEM);
    await player.request(RoutoType.FortressClearTransferTime);
    expect(gems - owned(ResourceId.BLUE_GEM)).toBe(2);
    await move(freePlace(HOME));
  });

  it('a ship outgrows its fortress', async () => {
    const { player, run, step } = await start(['level 5', 'give resource 5 900000', 'give resource 6 900000']);
    // The other facilities are raised to what the next level asks for, so that the fortress is the
    // one obstacle left.
    step((ctx) => {
      const next = required(ctx.tables.facilityCfg[FacilityType.STAR_SHIP]?.facilityUpCfg[6], 'the next level');
      for (const { facilityId, level } of prerequisitesOf(next)) setFacilityLevel(ctx, facilityId, level);
    });
    const upgrade = () => player.request(RoutoType.Upgrade, { facilityId: FacilityType.STAR_SHIP, buyQueue: false });
    await expect(upgrade()).rejects.toMatchObject(refusal(StarshipError.FortressOutgrown));
    // The command moves him without the entry checks. NEXT allows a larger ship than HOME, so the
    // same request now succeeds.
    run(`fortress ${NEXT}`);
    await upgrade();
  });

  it("the holding legion's bonus is the greater, and a broken core gives none", async () => {
    const { step } = await start([...VETERAN, 'legion found', `fortress ${NEXT}`]);
    const bonus = () => step((ctx) => ctx.player.props[InteriorType.RESOURCE_COLLECT_UP]);
    const asGuest = bonus() ?? 0;
    step((ctx) => settleItem(ctx.step, NEXT, { camp: MapCampType.HUMEN, legionId: ctx.player.basicInfo.legionId }));
    // The first comparison matters: with a guest bonus of zero, the doubling would hold without
    // proving anything.
    expect([asGuest > 0, bonus()]).toEqual([true, 2 * asGuest]);
    // After the hand-over to another legion he does not fall back to the guest's bonus but gets
    // nothing.
    step((ctx) => handOverItem(ctx.step, NEXT, { camp: MapCampType.HUMEN, legionId: 1 }));
    expect(bonus()).toBe(0);
  });
});

// In the yield below, 240 is the four hours in minutes and 102 / 100 the home bonus of two per
// cent. An amount of 50 would give 50 * 240 * 102 / 100 = 12240, and the tests compare with the
// whole, a quarter or a multiple of it.
describe('collecting', () => {
  /** Four hours at the first place, with the home fortress's bonus. */
  const wholeYield = (server: TestServer) =>
    server.game.step(({ tables }) => Math.floor(((tables.fortressResourceCfg[121]?.amount ?? 0) * 240 * 102) / 100));

  it('runs from a battle to a report, also while the player is away', async () => {
    const { server, player, step, wait, collect, record, owned, durability } = await start();
    const orders = owned(ResourceId.MILITARY_ORDERS);
    const { result, actorFortressInfo } = await collect(1);
    expect([result, actorFortressInfo.alloyAreaIndex]).toEqual([WinLevel.LEFT_VICTORY, 1]);
    // A collection costs one order and its battle three points of durability.
    expect([orders - owned(ResourceId.MILITARY_ORDERS), durability()]).toEqual([1, 97]);
    // One collection of each type may run at a time: a second place with alloy is refused, while
    // energy can be collected alongside.
    await expect(collect(4)).rejects.toMatchObject(refusal(FortressError.AlreadyCollecting));
    await collect(1, ENERGY);

    await player.link.close();
    // An hour longer than the collection lasts. The record still has to say four hours, so the
    // time after the end earns nothing.
    wait(5 * HOUR_MS);
    const alloy = record().collectRecords.find(({ resId }) => resId === 121);
    expect(alloy).toMatchObject({ collectTime: 4 * HOUR_MS, resNum: wholeYield(server), rewards: [expect.anything()] });
    expect(step((ctx) => ctx.player.statics)).toMatchObject({
      [ActorStaticsType.ALLOY_COLLECT]: wholeYield(server),
      [ActorStaticsType.RESOURCE_COLLECT_COUNT]: 2,
    });
  });

  it('who is driven off keeps what he has gathered, and nothing more comes of his timer', async () => {
    const { server, player, wait, collect, record } = await start();
    const victim = await join(server, []);
    // Begun directly, without a battle, so the victim's timer is set to run for its full four
    // hours.
    victim.step((ctx) => beginCollection(ctx, ALLOY, 1));
    wait(HOUR_MS);
    await collect(1);
    expect([record().alloyAreaIndex, victim.record().alloyAreaIndex]).toEqual([1, 0]);
    await victim.player.request(RoutoType.Heartbeat, {});
    // The victim learns from a system message that he was driven off.
    expect(victim.player.link.bodiesOf(RoutoType.PushLeftSystemMsg).map(({ id }) => id)).toEqual([MINE_TAKEN]);
    wait(HOUR_MS);
    await player.request(RoutoType.CancelCollect, { Value: ALLOY });
    // By now seven hours have passed since the victim began, well beyond the end of both
    // collections as first planned. A timer left running would have added to a record or written a
    // second one.
    wait(5 * HOUR_MS);
    // One hour of four gives a quarter of the yield, and a collection cut short brings no extra
    // rewards.
    const quarter = { resNum: Math.floor(wholeYield(server) / 4), rewards: [] };
    expect([record().collectRecords, victim.record().collectRecords]).toMatchObject([[quarter], [quarter]]);
  });

  it('counts for tasks and the storyline when it has run to its end, not when it is given up', async () => {
    const { player, run, step, wait, collect } = await start();
    run(`event ${FUEL_EVENT}`);
    const points = () => step((ctx) => effortIn(ctx, FUEL_EVENT).points);
    await collect(1);
    wait(6_000);
    await player.request(RoutoType.CancelCollect, { Value: ALLOY });
    const givenUp = points();
    await collect(1);
    wait(4 * HOUR_MS);
    // Six seconds of work count for nothing, while one collection run to its end gives a sixth of
    // the 100 points.
    expect([givenUp, points()]).toEqual([0, 100 / 6]);
  });

  it("refuses whoever comes just too late, a mate's place, a shielded one, and any seen from another fortress", async () => {
    const { server, wait, look, collect, owned } = await start([...VETERAN, 'legion join 1']);
    const [mate, shielded] = [await join(server, ['legion join 1']), await join(server, [])];
    mate.step((ctx) => beginCollection(ctx, ALLOY, 1));
    shielded.step((ctx) => beginCollection(ctx, ALLOY, 2));
    // The choice is offered directly, which saves the battles that would otherwise have to bring
    // it.
    shielded.step((ctx) => offerChoice(ctx, ALLOY));
    await shielded.player.request(RoutoType.SelectCollectBuff, { values: [ALLOY, FortressResBuffType.PROTECT] });
    const orders = owned(ResourceId.MILITARY_ORDERS);
    await expect(collect(1)).rejects.toMatchObject(refusal(FortressError.TakenJustNow));
    // A refused attack must not use up an order.
    expect(owned(ResourceId.MILITARY_ORDERS)).toBe(orders);
    // Once the wait for newly taken places is over, the reason behind it shows: he is a mate. The
    // recent start is checked before that.
    wait(5_000);
    await expect(collect(1)).rejects.toMatchObject(refusal(FortressError.CollectorIsMate));
    await expect(collect(2)).rejects.toMatchObject(refusal(FortressError.CollectorIsShielded));
    // There is no place with this number, which is a different refusal from a place that may not
    // be attacked.
    await expect(collect(17)).rejects.toMatchObject(refusal(GeneralError.NotFound));
    await look(NEXT);
    // The request carries no fortress, so after the look at NEXT it would mean a place there,
    // where he does not live.
    await expect(collect(3)).rejects.toMatchObject(refusal(FortressError.NotAtHome));
  });

  it('whoever finds a bot at work may attack it at once', async () => {
    const { look, collect } = await start();
    // A uid of zero marks a free place. The clock has not moved since the bot was found, yet the
    // wait that protects players who have just come does not apply to it.
    const { index = 0 } = listOf((await look()).alloyResInfos).find(({ uid }) => uid !== 0) ?? {};
    expect((await collect(index)).battleReport.battleType).toBe(BattleType.FORTRESS_COLLECT);
  });

  // The first effect halves the four hours and leaves the yield as it is, and the second keeps the
  // hours and doubles the yield.
  it.each([
    [FortressResBuffType.SPEED_PROMOTE, 2, 1],
    [FortressResBuffType.REWARD_PROMOTE, 4, 2],
  ])(
    'effect %i, chosen once and in time, ends after %i hours with %i times the yield',
    async (effect, hours, times) => {
      const { server, player, step, wait, record } = await start();
      const choose = () => player.request(RoutoType.SelectCollectBuff, { values: [ALLOY, effect] });
      step((ctx) => beginCollection(ctx, ALLOY, 1));
      // A running collection alone gives no right to an effect. It has to be offered first, and
      // choosing uses the offer up.
      await expect(choose()).rejects.toMatchObject(refusal(FortressError.NoChoice));
      step((ctx) => offerChoice(ctx, ALLOY));
      await choose();
      await expect(choose()).rejects.toMatchObject(refusal(FortressError.NoChoice));
      wait(5 * HOUR_MS);
      const [{ collectTime = 0, resNum = 0 } = {}] = record().collectRecords;
      // Rounded to a whole factor, because both yields are cut to whole units and their ratio need
      // not be exact.
      expect([collectTime / HOUR_MS, Math.round(resNum / wholeYield(server))]).toEqual([hours, times]);
    },
  );

  it('three are free during the double collection, and each victory there offers an effect', async () => {
    const { player, run, collect, owned } = await start();
    run('activity 601 open');
    const spent = [];
    for (const _ of oneTo(4)) {
      const before = owned(ResourceId.MILITARY_ORDERS);
      await collect(1);
      spent.push(before - owned(ResourceId.MILITARY_ORDERS));
      // This would be refused with NoChoice if the victory had offered no effect, so each round
      // proves the offer too.
      await player.request(RoutoType.SelectCollectBuff, { values: [ALLOY, FortressResBuffType.PROTECT] });
      // Giving up frees the place and the player for the next round.
      await player.request(RoutoType.CancelCollect, { Value: ALLOY });
    }
    // The three free collections are used first, and the fourth costs an order as usual.
    expect(spent).toEqual([0, 0, 0, 1]);
    expect(player.link.bodiesOf(RoutoType.PushDoubleCollectInfo).at(-1)).toEqual({ useFreeTimes: 3, freeTotal: 3 });
  });

  it('bots are found at work however long nobody has looked', async () => {
    const { server, wait, look } = await start([]);
    await look();
    wait(3 * DAY_MS);
    // No player collects here, so every uid found belongs to a bot.
    const taken = Object.values((await look()).alloyResInfos).filter((place) => place?.uid);
    // Five places have to be taken, each with an end still ahead. Collections that ran out during
    // the three days may not linger.
    expect(taken.map((place) => (place?.endTime ?? 0) > server.now())).toEqual(oneTo(5).map(() => true));
  });
});

describe('hunting', () => {
  it('a monster takes its defeats, leaves an empty place and returns; a hurt one flees', async () => {
    const { player, wait, look } = await start();
    const hunt = () => player.request(RoutoType.FortressMonsterBattle, PREY);
    const lives = async () => (await look()).monsterInfos[1]?.[PREY.index]?.attackableCount;
    // The monster takes three defeats, and the third leaves the place empty with a count of zero.
    for (const left of [2, 1, 0]) {
      await hunt();
      expect(await lives()).toBe(left);
    }
    await expect(hunt()).rejects.toMatchObject(refusal(FortressError.InsectIsGone));
    wait(5 * MINUTE_MS);
    expect(await lives()).toBe(3);
    // One defeat out of three starts the flight. An hour later the monster has gone, and its
    // successor has not come yet.
    await hunt();
    wait(HOUR_MS);
    expect(await lives()).toBe(0);
  });

  it('a nest is for teams, and is gone after their victories', async () => {
    const { player, step } = await start();
    const alone = player.request(RoutoType.FortressMonsterBattle, { ...PREY, index: NEST.fortressIndex });
    await expect(alone).rejects.toMatchObject(refusal(FortressError.ForTeams));
    // PREY's place is no nest with these forces, so the target is refused before any team is
    // involved.
    expect(() => step((ctx) => teamMonsterAt(ctx.step, { ...NEST, fortressIndex: PREY.index }))).toThrow();
    // The result of the fights is not asserted, but a defeat would leave the nest in place. It can
    // be gone at the end only if both were won.
    for (const _ of oneTo(2)) {
      step((ctx) => teamMonsterAt(ctx.step, NEST).check(ctx));
      step((ctx) => teamMonsterAt(ctx.step, NEST).fight({ name: '', uids: [player.uid] }));
    }
    // Given a string, toThrow looks for it within the message, so the status has to appear there.
    expect(() => step((ctx) => teamMonsterAt(ctx.step, NEST).check(ctx))).toThrow(String(FortressError.InsectIsGone));
  });

  // Both ways of fighting, against monsters and against residents, have to be refused for the same
  // reason.
  it.each([
    ['in an area that is still closed', VETERAN, 115, WorldError.AreaLocked],
    ['before the world is open', [], HOME, GeneralError.NotOpenYet],
  ])('nothing is fought %s', async (_, commands, fortressId, status) => {
    const { player } = await start(commands);
    const hunt = player.request(RoutoType.FortressMonsterBattle, { ...PREY, fortressId });
    await expect(hunt).rejects.toMatchObject(refusal(status));
    const attack = player.request(RoutoType.FortressBattle, { ...WORM, fortressId });
    await expect(attack).rejects.toMatchObject(refusal(status));
  });

  it("the marquee tells of a boss's fine piece, and of the last blow against the worst intruder", async () => {
    let luck = 0;
    // Started by hand instead of through `start`, because this test needs to decide the random
    // numbers through `luck`.
    const server = await TestServer.start({ realTime: standingClock, random: () => luck });
    onTestFinished(() => server.dispose());
    const { player, step } = await join(server, ['level 20', 'road 417']);
    // Other marquees may arrive as well. The ones that matter here carry a place.
    const news = () => player.link.bodiesOf(RoutoType.PushMarquee).filter(({ values }) => 'place' in values);
    const told = { name: player.data.basicInfo.name, place: '归航要塞' };
    for (const _ of oneTo(3)) {
      // Checked before each blow, so the first two have to stay without news and the third brings
      // it.
      expect(news()).toEqual([]);
      await player.request(RoutoType.FortressBattle, { ...WORM, page: 3, index: 10 });
    }
    const death = {
      type: MarqueeTemplateId.FORTRESS_ABORIGINES_MONSTER_DEAD,
      values: { ...told, monster: '暗巢主母' },
    };
    expect(news()).toEqual([death]);

    // The third lot is the piece.
    const weights = step(({ tables }) => parseDropList(tables.fortressMonsterGroupCfg[BOSS]?.dropRandom)).map(
      ([, weight]) => weight,
    );
    // Lands just past the first two lots. Weights of 50, 30 and 20 would give 81 / 100, inside the
    // third lot, which runs from 80 to 100.
    luck = (sumOf(weights.slice(0, 2), Number) + 1) / sumOf(weights, Number);
    await player.request(RoutoType.FortressMonsterBattle, { ...PREY, page: 2, index: 6 });
    expect(news()[1]).toMatchObject({ type: MarqueeTemplateId.FORTRESS_GOT_CHERISH_EQUIP, values: told });
  });

  it('three who have just come beat the nest of any fortress more often than not', async () => {
    const { server } = await start([]);
    const tooHard = server.game.step((step) =>
      Object.values(step.tables.mapFortressCfg).filter(({ id, levelLower }) => {
        // Players of the lowest level admitted to the fortress, but at least level 2.
        const peers = botCards(step).filter(({ level }) => level === Math.max(2, levelLower));
        // The teams' ids rise by 100 from one fortress to the next: fortress 102 gets 9820113 +
        // 100 = 9820213.
        const right = monsterTeam(step.tables, NEST.monsterForcesId + 100 * (id - HOME));
        const wins = oneTo(peers.length).filter((seed) => {
          // The list is doubled so that a team of three can run over its end: with ten peers, seed
          // 9 takes the last one and the first two.
          const armies = [...peers, ...peers].slice(seed, seed + 3).map((card) => botArmy(step, card));
          const setup = { left: { name: '', armies }, right, battleType: BattleType.FORTRESS_TEAM_MONSTER, seed };
          return generateTeamBattle(step.tables, setup).battleReport.result === WinLevel.LEFT_VICTORY;
        });
        // Half is not enough. A fortress without peers of its level has no wins among none and is
        // also reported, so missing bots cannot pass unnoticed.
        return wins.length <= peers.length / 2;
      }),
    );
    expect(tooHard.map(({ id }) => id)).toEqual([]);
  });

  it('insects among the houses fill the exploit box, stage by stage and anew each day', async () => {
    const { player, wait, step } = await start();
    const take = () => player.request(RoutoType.TakeMonsterExploitReward, {});
    for (const _ of oneTo(4)) {
      await expect(take()).rejects.toMatchObject(refusal(FortressError.TooLittleExploit));
      await player.request(RoutoType.FortressBattle, WORM);
      // The second attack finds the insect gone. This comes as an error code in the answer, where
      // other refusals reject the request.
      expect(await player.request(RoutoType.FortressBattle, WORM)).toEqual({ errorCode: FortressError.InsectIsGone });
      expect(player.link.bodiesOf(RoutoType.PushMonsterAttackList).at(-1)?.monsterInfos).toHaveLength(5);
      // Long enough for the insect to return, as the next round fights it on the same place.
      wait(15 * MINUTE_MS);
    }
    // Four victories reach the first stage of the box. It can be taken once, and the next stage
    // needs more exploit.
    expect(await take()).toEqual({ rewardBattleExploit: [1] });
    await expect(take()).rejects.toMatchObject(refusal(FortressError.TooLittleExploit));
    // A new day clears both the exploit and the stages taken.
    wait(DAY_MS);
    expect(step((ctx) => ctx.player.militaryRankInfo)).toMatchObject({
      monsterBattleExploit: 0,
      rewardBattleExploit: [],
    });
  });

  it('a plot cleared where the insects rule counts for the legion', async () => {
    const { player, step, look } = await start(['level 60', 'crew', 'road 417', 'legion found']);
    step((ctx) => {
      fieldCrew(ctx);
      // With the fortress under the insects and no legion, a victory over a resident insect clears
      // its plot for the victor's legion.
      settleItem(ctx.step, HOME, { camp: MapCampType.MONSTE, legionId: 0 });
    });
    await player.request(RoutoType.FortressBattle, WORM);
    const { legionName } = step((ctx) => ctx.player.basicInfo);
    // The place keeps its insect type but has no insect on it and bears the legion's name.
    const plot = { abotigineType: FortressAborigineType.MONSTER, aboriginesId: 0, legionName };
    expect((await look()).aboriginesInfos[WORM.index]).toMatchObject(plot);
    // One of six plots is cleared, and it is credited to the legion both as a plot and as
    // contribution.
    expect(await player.request(RoutoType.GetFortressStatistics, { Value: HOME })).toMatchObject({
      cleard: 1,
      total: 6,
      statisticsInfos: [{ name: legionName, contribution: 50, occupyNum: 1 }],
    });
  });
});

describe('durability', () => {
  // Both ships start with two points left. The fight takes one at level 24, but both at level 25.
  it.each([
    [24, 1],
    [25, 0],
  ])('at level %i a last fight leaves %i', async (level, left) => {
    const { player, durability } = await start([...VETERAN, `level ${level}`, 'hull 2']);
    await player.request(RoutoType.FortressMonsterBattle, PREY);
    expect(durability()).toBe(left);
  });

  it('a wreck fights again after a kit, a new day mends all, and a sound ship keeps its kits', async () => {
    const { player, step, wait, durability } = await start([...VETERAN, 'hull 0', 'give item 116 2']);
    const kit = () => step((ctx) => Object.values(ctx.player.itemInfos).find(({ itemId }) => itemId === 116));
    const repair = () => player.request(RoutoType.UseItems, { itemUuid: kit()?.uuid ?? 0, num: 1, selectIndex: 0 });
    // A hull of zero refuses the fight.
    await expect(player.request(RoutoType.FortressBattle, WORM)).rejects.toMatchObject(
      refusal(FortressError.ShipDisabled),
    );
    await repair();
    await player.request(RoutoType.FortressBattle, WORM);
    // What the kit has restored, less the cost of one fight.
    expect(durability()).toBe(17);
    wait(DAY_MS);
    const before = kit()?.num;
    // The new day has already made the ship whole, so using a kit is refused and the number of
    // kits stays the same.
    await expect(repair()).rejects.toMatchObject(refusal(GoodsError.NothingToRepair));
    expect([durability(), kit()?.num]).toEqual([100, before]);
  });
});
