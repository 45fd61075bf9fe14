/*
 * Names what holds the player back at this moment, as short texts that begin with ship, plan or
 * road. The texts serve as keys when they are tallied over several visits, so a change of wording
 * splits the tally.
 */
import { FacilityType, QueueType, ResourceId } from '@/runtime/config/CommonEnum';
import { costOf, prerequisitesOf } from '@/starship/rules/upgrades';
import { isRunning } from '@/starship/rules/waits';
import type { PlayerStep } from '@server/core';
import { hasOutgrown } from '@server/features/fortress/moving';
import { facilityLevel } from '@server/features/starship/facilities';
import { queueOf } from '@server/features/starship/queues';
import { amountOf, canPay } from '@server/career/means';
import { plannedGoals } from '@server/career/ship';

/** What keeps the ship from growing now. */
function shipLacks(ctx: PlayerStep): string[] {
  // The first kind of obstacle found ends the search: a running upgrade hides the need for a dock,
  // the dock hides facilities that are too low, and those hide the price.
  const { STAR_SHIP } = FacilityType;
  const next = ctx.tables.facilityCfg[STAR_SHIP]?.facilityUpCfg[facilityLevel(ctx, STAR_SHIP) + 1];
  // Without a row for the next level there is nothing left to wait for.
  if (!next) return [];
  if (isRunning(queueOf(ctx, QueueType.FACILITY_QUEUE, STAR_SHIP))) return ['ship: time'];
  if (hasOutgrown(ctx)) return ['ship: dock'];
  const missing = prerequisitesOf(next).filter(({ facilityId, level }) => facilityLevel(ctx, facilityId) < level);
  if (missing.length > 0) return missing.map(({ facilityId }) => `ship: ${FacilityType[facilityId]}`);
  // Tests the prices one by one, so that each resource that falls short is named.
  return costOf(next)
    .filter((price) => !canPay(ctx, [price]))
    .map(({ id }) => `ship: ${ResourceId[id]}`);
}

const planLacks = (ctx: PlayerStep): string[] =>
  plannedGoals(ctx)
    .slice(0, 1)
    .map(({ kind, of = '', count }) => `plan: ${kind} ${of} × ${count}`);

/**
 * Ends with exactly one entry for the road: while he has stamina left, the crew is held to be what
 * stops him.
 */
export const lacks = (ctx: PlayerStep): string[] => [
  ...shipLacks(ctx),
  ...planLacks(ctx),
  amountOf(ctx, ResourceId.PHYSICAL) > 0 ? 'road: crew' : 'road: stamina',
];
