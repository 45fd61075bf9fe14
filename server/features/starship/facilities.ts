/*
 * Raises facilities, either by a paid build that takes time or at once by command.
 * `upgradeFacility` checks, charges and starts a queue; when that ends, `finishBuild` goes through
 * `setFacilityLevel`, the same way that a command takes. Both meet in `takeEffect`, which drops
 * any build in progress, tells the client, renews the properties and then announces
 * `facilityRose`. The starship takes a side road: its level is stored with the commander, and
 * `levelChanged` brings it to `takeEffect`.
 */
import * as v from 'valibot';
import { FacilityType, InteriorType, QueueType, UnlockConditionType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { textOf } from '@/runtime/rules/lookUps';
import type { Some } from '@/runtime/rules/records';
import type { FacilityInfo, QueueInfo } from '@/starship/messages';
import { StarshipError } from '@/starship/rules/StarshipError';
import { costOf, isExtraActive, prerequisitesOf, refundOf } from '@/starship/rules/upgrades';
import { spedUp } from '@/starship/rules/waits';
import type { FacilityLevelRow, FacilityRow } from '@/starship/tables';
import { feature, GeneralError, handle, integer, integerArg, refuse, type PlayerStep } from '@server/core';
import { handOver, takePrice } from '@server/features/player/goods';
import { raiseLevel } from '@server/features/player/profile';
import { raiseProps } from '@server/features/player/props';
import { buySlot, dropQueue, hasIdleSlot, queueOf, startQueue } from './queues';

interface Rise {
  facilityId: FacilityType;
  level: number;
}

declare module '@server/core/registries' {
  interface Player {
    /** Of those that are built. The starship is not among them: its level is the commander's. */
    facilityLevels: Some<FacilityType, number>;
  }
  interface Happenings {
    /** Its next level is about to be paid for. Whoever objects refuses. */
    upgrading: FacilityType;
    /** By one level or, on a command, by several. The ship's properties have followed. */
    facilityRose: Rise;
  }
  interface Deeds {
    built: Rise;
  }
}

const BUILDS = QueueType.FACILITY_QUEUE;

/**
 * A facility that isn't built counts as level 0, so callers can compare levels without asking
 * whether it exists.
 */
export const facilityLevel = ({ player }: PlayerStep, id: FacilityType): number =>
  id === FacilityType.STAR_SHIP ? player.basicInfo.level : (player.facilityLevels[id] ?? 0);

/** Those that have a tile in the console; nobody can build the others. */
export const facilitiesAboard = ({ tables }: Pick<PlayerStep, 'tables'>): FacilityRow[] =>
  Object.values(tables.facilityUiCfg).flatMap(({ ShowCfg }) =>
    Object.keys(ShowCfg).flatMap((id) => tables.facilityCfg[id] ?? []),
  );

export const facilityInfo = (ctx: PlayerStep, facilityId: FacilityType): FacilityInfo => ({
  facilityId,
  level: facilityLevel(ctx, facilityId),
  queueInfo: queueOf(ctx, BUILDS, facilityId),
});

/** Takes the cost of the next level and starts its build. */
function upgradeFacility(ctx: PlayerStep, id: FacilityType, buyQueue = false): FacilityInfo {
  // Refuses at once if the facility isn't aboard or has no further level, before anything else is
  // looked at.
  const next = nextLevel(ctx, id);
  // Only the first prerequisite that falls short is reported, with its name and the level it
  // needs.
  const missing = prerequisitesOf(next).find(({ facilityId, level }) => facilityLevel(ctx, facilityId) < level);
  if (missing) {
    const name = textOf(ctx.tables, rowOf(ctx, missing.facilityId).name);
    refuse(StarshipError.PrerequisiteMissing, name, missing.level);
  }
  // Must come before the price, so that a listener who refuses does so before anything is taken.
  ctx.emit('upgrading', id);
  takePrice(ctx, costOf(next));
  // A slot is bought only if none is idle; asking for one while a slot is free costs nothing
  // extra.
  if (buyQueue && !hasIdleSlot(ctx, BUILDS)) buySlot(ctx, BUILDS);
  startQueue(ctx, BUILDS, id, spedUp(next.takeTime, ctx.player.props[InteriorType.BUILD_SPEED]));
  // Read after the start on purpose. A build of no seconds is already finished here, so the answer
  // then shows the new level and an idle queue.
  return facilityInfo(ctx, id);
}

/** For nothing, and whatever its prerequisites. It only rises. */
export function setFacilityLevel(ctx: PlayerStep, id: FacilityType, level: number): void {
  if (id === FacilityType.STAR_SHIP) return raiseLevel(ctx, level);
  // From level 5 of at most 30, only 6 to 30 pass. Anything else is a plain error and not a
  // refusal with a status code.
  if (level <= facilityLevel(ctx, id) || level > rowOf(ctx, id).maxLv) {
    throw new RangeError(`Level ${facilityLevel(ctx, id)} cannot rise to ${level}`);
  }
  // Has to be stored before `takeEffect`, which reads the level back for the message and the
  // properties.
  ctx.player.facilityLevels[id] = level;
  takeEffect(ctx, { facilityId: id, level });
  ctx.emit('progressed');
}

/**
 * Searches only the facilities aboard, so an id that has a table row but no tile is refused as not
 * found.
 */
const rowOf = (ctx: PlayerStep, id: FacilityType): FacilityRow =>
  facilitiesAboard(ctx).find(({ key }) => key === id) ?? refuse(GeneralError.NotFound);

const nextLevel = (ctx: PlayerStep, id: FacilityType): FacilityLevelRow =>
  rowOf(ctx, id).facilityUpCfg[facilityLevel(ctx, id) + 1] ?? refuse(StarshipError.AtTopLevel);

/**
 * The order matters: the queue goes first so that the message shows it idle, and the properties
 * are renewed before `facilityRose` so that listeners find the new ones.
 */
function takeEffect(ctx: PlayerStep, rise: Rise): void {
  // A build that a command has overtaken would end in a level that nobody paid for.
  dropQueue(ctx, queueOf(ctx, BUILDS, rise.facilityId));
  ctx.push(RoutoType.PushFacilityInfo, facilityInfo(ctx, rise.facilityId));
  raiseProps(ctx);
  ctx.emit('facilityRose', rise);
}

/**
 * The deed is emitted here alone, so a level given by command doesn't count as built.
 */
function finishBuild(ctx: PlayerStep, { functionId: facilityId }: QueueInfo): void {
  const level = facilityLevel(ctx, facilityId) + 1;
  setFacilityLevel(ctx, facilityId, level);
  ctx.emit('deed', { kind: 'built', facilityId, level });
}

/**
 * The queue has already been dropped, so the message shows it idle. The level hasn't moved since
 * the start, because a rise would have dropped the build; the next level is therefore still the
 * one that was paid for.
 */
function cancelBuild(ctx: PlayerStep, { functionId: facilityId }: QueueInfo): void {
  ctx.push(RoutoType.PushFacilityInfo, facilityInfo(ctx, facilityId));
  handOver(ctx, refundOf(costOf(nextLevel(ctx, facilityId))));
}

/** Each facility that is built, at its present level. */
const builtLevels = (ctx: PlayerStep): { row: FacilityLevelRow; level: number }[] =>
  facilitiesAboard(ctx).flatMap(({ key, facilityUpCfg }) => {
    const level = facilityLevel(ctx, key);
    // A level without a row contributes nothing, neither properties nor bonuses.
    const row = facilityUpCfg[level];
    return row ? { row, level } : [];
  });

export default feature({
  defaults: () => ({ facilityLevels: {} }),
  loginData: (ctx) => ({
    facilityInfos: Object.fromEntries(facilitiesAboard(ctx).map(({ key }) => [key, facilityInfo(ctx, key)])),
  }),
  props: (ctx) => builtLevels(ctx).map(({ row }) => row.props),
  // Extras count only while `isExtraActive` holds for the row at the present level, whereas the
  // plain properties above count for each built facility.
  bonuses: (ctx) => builtLevels(ctx).flatMap(({ row, level }) => (isExtraActive(row, level) ? row.extraProperty : [])),
  conditions: { [UnlockConditionType.FACILITY_LEVEL]: (ctx, id, level) => facilityLevel(ctx, id) >= level },
  queues: { [BUILDS]: { finish: finishBuild, cancel: cancelBuild } },
  on: { levelChanged: (ctx, level) => takeEffect(ctx, { facilityId: FacilityType.STAR_SHIP, level }) },
  routes: [
    handle(RoutoType.Upgrade, v.object({ facilityId: integer, buyQueue: v.boolean() }), (ctx, body) =>
      upgradeFacility(ctx, body.facilityId, body.buyQueue),
    ),
  ],
  commands: {
    facility: {
      usage: '<facility id> [level]',
      about: 'raise a facility, by one level unless another is given',
      // The level given is the one to reach, not the number of steps. Left out, it is one above
      // the present.
      run(ctx, idArg, level) {
        const id = integerArg(idArg);
        setFacilityLevel(ctx, id, level ? integerArg(level) : facilityLevel(ctx, id) + 1);
      },
    },
  },
});
