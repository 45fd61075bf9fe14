/*
 * Keeps the ships that stand in each fortress: garrison, bots and people. A fortress is peopled by
 * `firstSettlers` when its ships are first asked for, and from then on the stored list is changed
 * in place. A player moves by `castOff` followed by `settle`; in between he has no ship and
 * `ownShip` fails. That order matters, because `castOff` looks in the fortress that `fortressInfo`
 * names and `settle` overwrites it. Both tell the onlookers which place has changed.
 */
import type { AboriginesInfo, FortressPlace, PagePlace } from '@/fortress/messages';
import { HULL } from '@/fortress/rules/durability';
import { NOBODY } from '@/fortress/rules/pages';
import { isAt, locationsOf, nestsOf } from '@/fortress/rules/places';
import { FortressAborigineType, MapCampType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { Dice } from '@/runtime/rules/Dice';
import { oneTo } from '@/runtime/rules/lists';
import { removeFirst, required } from '@/runtime/rules/records';
import { HOUR_MS } from '@/runtime/rules/time';
import { HOME_FORTRESS } from '@/world/rules/holdings';
import { feature, type PlayerStep, type Step } from '@server/core';
import { botCards, isBot } from '@server/features/people/bots';
import { cardOf } from '@server/features/people/people';
import { fortressRow, pushToOnlookers } from './onlookers';

interface Ship extends PagePlace {
  /** `GUARD` for one of the garrison. */
  uid: number;
  /**
   * From 0 up to `HULL`, the value of a sound ship.
   */
  durability: number;
  /**
   * Read for people only; the protection of bots is worked out from the clock.
   */
  protectEndTime: number;
}

declare module '@server/core/registries' {
  interface Records {
    /** By fortress. */
    ships: Ship[];
  }
  interface Happenings {
    /** He has a new place, perhaps in the same fortress. */
    settled: undefined;
  }
}

/**
 * Shared by all the garrison's ships, so it identifies none of them.
 */
const GUARD = -1;
const GUARD_NAME = '要塞巡逻舰';
/** Of a page's places; the others are left to people and insects. */
const FIRST_SETTLERS = { guards: 1, bots: 9 };
/**
 * The chance, as `dice.chance` takes it, that a first settler starts with a damaged hull.
 */
const DAMAGED_SHARE = 3500;
/** A bot is under protection in one of so many watches. */
const WATCH = { ms: 2 * HOUR_MS, oneIn: 6 };

/** What is changed in place is stored. */
export function shipsIn(step: Step, fortressId: number): Ship[] {
  const ships = step.records('ships');
  return ships.get(fortressId) ?? ships.set(fortressId, firstSettlers(step, fortressId));
}

/** People and bots. */
export const residentUids = (step: Step, fortressId: number): number[] =>
  shipsIn(step, fortressId).flatMap(({ uid }) => (uid === GUARD ? [] : uid));

export const ownShip = ({ step, player }: PlayerStep): Ship =>
  required(
    shipsIn(step, player.fortressInfo.fortressId).find(({ uid }) => uid === player.uid),
    `the ship of ${player.uid}`,
  );

/** A full fortress grows by a page: a ship that has to move on must find a place. */
export function pageCount(step: Step, fortressId: number): number {
  const ships = shipsIn(step, fortressId);
  // The table's capacity is a minimum: a ship on a later page keeps that page and those before it
  // in being.
  const pages = Math.max(fortressRow(step, fortressId).capacity, ...ships.map(({ page }) => page));
  // Nests take up locations but hold no ships. With 2 pages of 12 locations and 4 nests there are
  // 20 berths: 19 ships leave it at 2 pages, the 20th opens a third.
  const berths = pages * locationsOf(step.tables, fortressId).length - nestsOf(step.tables, fortressId).length;
  return ships.length < berths ? pages : pages + 1;
}

/** Where a ship may stand. */
function berthsOn({ tables }: Step, fortressId: number, page: number): PagePlace[] {
  const nests = nestsOf(tables, fortressId);
  return locationsOf(tables, fortressId)
    .map(({ num }) => ({ page, index: num }))
    .filter((place) => !nests.some(isAt(place)));
}

/**
 * In order of pages, and within a page in the order of the table, so the first entry lies on the
 * earliest page with room.
 */
export function freePlaces(step: Step, fortressId: number): PagePlace[] {
  const ships = shipsIn(step, fortressId);
  return oneTo(pageCount(step, fortressId))
    .flatMap((page) => berthsOn(step, fortressId, page))
    .filter((place) => !ships.some(isAt(place)));
}

export const firstFreePlace = (step: Step, fortressId: number): FortressPlace => ({
  fortressId,
  ...required(freePlaces(step, fortressId)[0], `a free place in ${fortressId}`),
});

/** The bots share out the humans' fortresses that suit their levels. With dice of its own, so that every server looks alike. */
function firstSettlers(step: Step, fortressId: number): Ship[] {
  // This runs before the fortress has a list, so it must not call `freePlaces` or `pageCount`:
  // they ask `shipsIn`, which would lead straight back here.
  const { capacity } = fortressRow(step, fortressId);
  const homes = Object.values(step.tables.mapFortressCfg).filter(
    ({ id }) => step.tables.mapCfg[id]?.camp === MapCampType.HUMEN,
  );
  // Fortresses that the table does not give to the humans start without any ship, the garrison
  // included.
  if (!homes.some(({ id }) => id === fortressId)) return [];
  const bots = botCards(step).filter(({ uid, level }) => {
    const fitting = homes.filter(({ levelLower, upgradeMaxLevel }) => level >= levelLower && level <= upgradeMaxLevel);
    // The uid picks one of the fitting homes: 7 among three gives 7 % 3 = 1, the second. Each bot
    // thus lives in one fortress at most, and a bot whose level fits none lives nowhere.
    return fitting[uid % fitting.length]?.id === fortressId;
  });
  // Seeded by the fortress, so the order and number of draws below decide the layout; one more
  // draw would move the ships after it.
  const dice = new Dice(fortressId);
  return oneTo(capacity).flatMap((page) => {
    // Each page takes the next nine off the list. Bots left over after the last page get no ship.
    const newcomers = bots.splice(0, FIRST_SETTLERS.bots).map(({ uid }) => uid);
    const uids = [...oneTo(FIRST_SETTLERS.guards).map(() => GUARD), ...newcomers];
    const berths = berthsOn(step, fortressId, page);
    return uids.flatMap((uid) => {
      // Taking the berth out of the list keeps two ships from sharing it. On a full page nothing
      // comes out, and the ship is dropped below.
      const [place] = berths.splice(Math.floor(dice.next() * berths.length), 1);
      const durability = dice.chance(DAMAGED_SHARE) ? Math.round(dice.between(10, HULL)) : HULL;
      return place ? { ...place, uid, durability, protectEndTime: 0 } : [];
    });
  });
}

function protectionOf({ now }: Step, { uid, protectEndTime }: Ship): number {
  if (!isBot(uid)) return protectEndTime > now ? protectEndTime : 0;
  const watch = Math.floor(now / WATCH.ms);
  // With uid 4 in watch 8, (8 + 4) % 6 is 0, so the bot is protected until watch 9 begins, at 18
  // hours. A watch later it is the turn of other uids.
  return (watch + uid) % WATCH.oneIn === 0 ? (watch + 1) * WATCH.ms : 0;
}

export function shipInfo(step: Step, fortressId: number, ship: Ship): AboriginesInfo {
  const { page, index, uid, durability } = ship;
  const hull = { ...NOBODY, page, index, defenseValue: durability, defenseMaxValue: HULL };
  // Handled before `cardOf`, as the garrison's shared uid belongs to nobody.
  if (uid === GUARD) {
    const level = fortressRow(step, fortressId).upgradeMaxLevel;
    return { ...hull, abotigineType: FortressAborigineType.NPC, name: GUARD_NAME, level };
  }
  const { legionPosition: _position, ...card } = cardOf(step, uid);
  return { ...hull, ...card, protectEndTime: protectionOf(step, ship) };
}

function pushShip(step: Step, fortressId: number, ship: Ship): void {
  const aboriginesInfo = shipInfo(step, fortressId, ship);
  pushToOnlookers(step, fortressId, RoutoType.PushAborigineRefresh, { fortressId, aboriginesInfo });
}

export const pushOwnShip = (ctx: PlayerStep): void =>
  pushShip(ctx.step, ctx.player.fortressInfo.fortressId, ownShip(ctx));

/** Takes the player's ship from its place, and returns it. */
export function castOff(ctx: PlayerStep): Ship {
  const { fortressId } = ctx.player.fortressInfo;
  const ship = ownShip(ctx);
  // Compares the object itself, so the ship must come from the stored list.
  removeFirst(shipsIn(ctx.step, fortressId), (each) => each === ship);
  // An entry with nobody in it clears the place on the onlookers' screens.
  const aboriginesInfo = { ...NOBODY, page: ship.page, index: ship.index };
  pushToOnlookers(ctx.step, fortressId, RoutoType.PushAborigineRefresh, { fortressId, aboriginesInfo });
  return ship;
}

export function settle(ctx: PlayerStep, place: FortressPlace, state: Pick<Ship, 'durability' | 'protectEndTime'>) {
  const { fortressId, page, index } = place;
  const { fortressInfo, uid } = ctx.player;
  shipsIn(ctx.step, fortressId).push({ ...state, uid, page, index });
  // Changes the player's own `fortressInfo` as well as sending it. `pushOwnShip` needs that, and
  // the ship stored above, to find him in the new fortress.
  ctx.push(RoutoType.PushActorFortressInfo, Object.assign(fortressInfo, { fortressId, areaPage: page }));
  pushOwnShip(ctx);
  ctx.emit('settled');
}

function arrive(ctx: PlayerStep): void {
  settle(ctx, firstFreePlace(ctx.step, HOME_FORTRESS), { durability: HULL, protectEndTime: 0 });
}

export default feature({ seed: { homeFortress: arrive } });
