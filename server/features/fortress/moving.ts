/*
 * Moves a ship to another place, in the same fortress or a new one, and keeps the cooldown and
 * shelter that go with it. A player's move passes `checkEntry`, then `moveIn` sets the cooldown
 * and decides on shelter, and `relocate` changes the place. The `fortress` command goes straight
 * to `relocate`. The fortress also limits growth: an upgrade of the ship is refused once it has
 * reached its fortress's maximum.
 */
import type { FortressPlace } from '@/fortress/messages';
import { SHELTER_MINUTES } from '@/fortress/rules/durability';
import { cooldownPrice } from '@/fortress/rules/moving';
import { isAt } from '@/fortress/rules/places';
import { FacilityType, FunctionUnlockType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { textOf } from '@/runtime/rules/lookUps';
import { MINUTE_MS } from '@/runtime/rules/time';
import { StarshipError } from '@/starship/rules/StarshipError';
import { HOME_FORTRESS } from '@/world/rules/holdings';
import { feature, handle, integerArg, noBody, refuse, type PlayerStep } from '@server/core';
import { requireFunction } from '@server/features/player/functions';
import { takePrice } from '@server/features/player/goods';
import { FIRST_MOVE_GUIDE } from '@server/features/player/guides';
import { endCollections } from './collecting';
import { visit } from './detail';
import { FortressError } from './FortressError';
import { fortressRow, isInfested, placeBody } from './onlookers';
import { castOff, firstFreePlace, freePlaces, settle } from './residents';

declare module '@server/core/registries' {
  interface Player {
    /** The fortresses that he has moved out of, or within. */
    formerHomes: number[];
  }
  interface Deeds {
    moved: { fortressId: number };
  }
}

/** The ship is as large as its fortress allows. */
export const hasOutgrown = (ctx: PlayerStep): boolean =>
  ctx.player.basicInfo.level >= fortressRow(ctx, ctx.player.fortressInfo.fortressId).upgradeMaxLevel;

/**
 * Only refuses and changes nothing, so it has to run before `moveIn` writes anything.
 */
function checkEntry(ctx: PlayerStep, place: FortressPlace): void {
  const { step, tables, player } = ctx;
  const { id, levelLower, dungeonId } = fortressRow(ctx, place.fortressId);
  requireFunction(ctx, FunctionUnlockType.WORLD);
  if (isInfested(step, id)) refuse(FortressError.HeldByInsects);
  if (!freePlaces(step, id).some(isAt(place))) refuse(FortressError.PlaceTaken);
  if (player.basicInfo.level < levelLower) refuse(FortressError.ShipTooSmall, levelLower);
  // A fortress whose dungeon is not in the tables asks for none.
  const dungeon = tables.dungeonCfg[dungeonId];
  if (dungeon && !player.dungeons[dungeonId]?.pass) {
    refuse(FortressError.DungeonNotPassed, `${dungeon.serialNumber} ${textOf(tables, dungeon.name)}`);
  }
  if (ctx.now < player.fortressInfo.transferEndTime) refuse(FortressError.StillCoolingDown);
}

function relocate(ctx: PlayerStep, place: FortressPlace, shelterEnd = 0): void {
  endCollections(ctx);
  const { durability, protectEndTime } = castOff(ctx);
  // The later end counts: 20 minutes left outlast a move without shelter, and 5 left become 30 in
  // a new fortress.
  settle(ctx, place, { durability, protectEndTime: Math.max(protectEndTime, shelterEnd) });
}

function moveIn(ctx: PlayerStep, place: FortressPlace): void {
  const { basicInfo, fortressInfo, formerHomes } = ctx.player;
  checkEntry(ctx, place);
  // The table gives seconds. A level without a row means no cooldown.
  fortressInfo.transferEndTime = ctx.now + (ctx.tables.starshipLvCfg[basicInfo.level]?.transferTime ?? 0) * 1000;
  // The fortress being left is noted before `isNew` is worked out, so a move within it does not
  // count as new and brings no shelter.
  if (!formerHomes.includes(fortressInfo.fortressId)) formerHomes.push(fortressInfo.fortressId);
  // Each fortress shelters him once: moving to and fro would keep a ship safe for good.
  const isNew = !formerHomes.includes(place.fortressId);
  relocate(ctx, place, isNew ? ctx.now + SHELTER_MINUTES * MINUTE_MS : 0);
  ctx.emit('deed', { kind: 'moved', fortressId: place.fortressId });
}

function clearCooldown(ctx: PlayerStep) {
  const { fortressInfo } = ctx.player;
  if (ctx.now >= fortressInfo.transferEndTime) refuse(FortressError.NoCooldown);
  // By whole seconds, as the player was told.
  takePrice(ctx, [cooldownPrice(ctx.tables, Math.trunc((fortressInfo.transferEndTime - ctx.now) / 1000))]);
  // Reached only once the price is taken, so a failed payment leaves the cooldown running.
  return Object.assign(fortressInfo, { transferEndTime: 0 });
}

export default feature({
  defaults: () => ({ formerHomes: [] }),
  on: {
    // Not at the move itself: no push tells the client of a finished group.
    login({ player: { fortressInfo, guides } }) {
      // The check for the guide keeps it from being added again at each login.
      if (fortressInfo.fortressId !== HOME_FORTRESS && !guides.includes(FIRST_MOVE_GUIDE))
        guides.push(FIRST_MOVE_GUIDE);
    },
    upgrading(ctx, facilityId) {
      if (facilityId === FacilityType.STAR_SHIP && hasOutgrown(ctx)) refuse(StarshipError.FortressOutgrown);
    },
  },
  routes: [
    handle(RoutoType.EnterFortress, placeBody, (ctx, place) => {
      // Moves first, so that the answer shows the fortress with the ship in its new place.
      moveIn(ctx, place);
      return visit(ctx, place);
    }),
    handle(RoutoType.FortressClearTransferTime, noBody, clearCooldown),
  ],
  commands: {
    fortress: {
      usage: '<fortress id>',
      about: 'move to its first free place, whatever it asks for',
      // Skips `moveIn` as well as the checks: no cooldown starts, no shelter is given, no former
      // home is noted and no deed is counted.
      run: (ctx, id) => relocate(ctx, firstFreePlace(ctx.step, integerArg(id))),
    },
  },
});
