/*
 * Turns energy and alloy into troops over time, in a queue tied to the barracks. A start checks
 * the conditions, takes the price, notes the number of troops on the player and opens the queue;
 * the queue later calls either the finish, which delivers the troops, or the cancellation, which
 * refunds part of the price. Both work from the noted number, so it must stay untouched while the
 * queue runs.
 */
import * as v from 'valibot';
import { FacilityType, QueueType, ResourceId } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { constantOf } from '@/runtime/rules/lookUps';
import type { TroopsInfo } from '@/starship/barracks/messages';
import { conscriptionSeconds, costOfTroops, gemsToSkipConscription, troopPrices } from '@/starship/rules/conscription';
import { refundOf } from '@/starship/rules/upgrades';
import { feature, handle, integer, refuse, type PlayerStep } from '@server/core';
import { giveGoods, handOver, takePrice } from '@server/features/player/goods';
import { resourceGoods } from '@server/features/player/resources';
import { BarracksError } from './BarracksError';
import { facilityLevel } from './facilities';
import { hasIdleSlot, queueOf, startQueue } from './queues';

declare module '@server/core/registries' {
  // Holds a single number, 0 while nothing runs. A second start would overwrite it and lose the
  // first troops, which is why a busy queue refuses.
  interface Player {
    /** The troops of the running conscription. */
    conscripts: number;
  }
  interface Deeds {
    conscripted: { troops: number };
  }
}

const CONSCRIPTION = QueueType.TROOPS_RECRUIT;

export const troopsInfo = (ctx: PlayerStep): TroopsInfo => ({
  queueInfo: queueOf(ctx, CONSCRIPTION, FacilityType.BARRACKS),
  amount: ctx.player.conscripts,
});

/**
 * Refusals come before the price is taken and before anything is noted, so a refused start leaves
 * the player as he was.
 */
export function startConscription(ctx: PlayerStep, troops: number): TroopsInfo {
  const { cur, max } = ctx.player.resources[ResourceId.TROOPS];
  if (facilityLevel(ctx, FacilityType.BARRACKS) === 0) refuse(BarracksError.NotBuilt);
  if (!hasIdleSlot(ctx, CONSCRIPTION)) refuse(BarracksError.Busy);
  // Filling the barracks exactly is allowed: with 5000 of 20,000 in store, 15,000 pass and 15,001
  // don't.
  if (cur + troops > max) refuse(BarracksError.NoRoom);
  takePrice(ctx, priceOf(ctx, troops));
  ctx.player.conscripts = troops;
  const seconds = conscriptionSeconds(constantOf(ctx.tables, 'ConscriptionTime'), troops);
  startQueue(ctx, CONSCRIPTION, FacilityType.BARRACKS, seconds);
  return troopsInfo(ctx);
}

const priceOf = ({ tables }: PlayerStep, troops: number) =>
  costOfTroops(troopPrices(constantOf(tables, 'ResourceConsumePerTroop')), troops);

/** All arrive, even where others have filled the barracks meanwhile. */
function finishConscription(ctx: PlayerStep): void {
  const troops = ctx.player.conscripts;
  // Cleared before the push, so that the client is told of 0 troops under way; the local copy
  // serves the delivery and the deed.
  ctx.player.conscripts = 0;
  giveGoods(ctx, [resourceGoods(ResourceId.TROOPS, troops)]);
  ctx.push(RoutoType.PushTroopsInfo, troopsInfo(ctx));
  ctx.emit('deed', { kind: 'conscripted', troops });
}

/** Pushes no record: the client would announce it as troops that have arrived. */
function cancelConscription(ctx: PlayerStep): void {
  // Computes the price anew from the noted troops, hence before the number is cleared.
  handOver(ctx, refundOf(priceOf(ctx, ctx.player.conscripts)));
  ctx.player.conscripts = 0;
}

export default feature({
  defaults: () => ({ conscripts: 0 }),
  loginData: (ctx) => ({ troopsInfo: troopsInfo(ctx) }),
  queues: {
    [CONSCRIPTION]: {
      finish: finishConscription,
      cancel: cancelConscription,
      // Depends on the seconds left alone, by a price table of the troops' own.
      price: ({ tables }, _queue, secondsLeft) =>
        gemsToSkipConscription(Object.values(tables.troopAccelerateCfg), secondsLeft),
    },
  },
  routes: [
    handle(RoutoType.StartConscription, v.object({ value: v.pipe(integer, v.minValue(1)) }), (ctx, { value }) =>
      startConscription(ctx, value),
    ),
  ],
});
