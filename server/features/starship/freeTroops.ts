/*
 * Hands out a daily sum of troops in batches, with a wait after each. The barracks' level picks
 * the row that sets the sum, the batch and the wait. Two things make up the state: `freeTroopGot`,
 * the troops taken today, and the `freeTroopsCome` timer, whose presence means that the next batch
 * isn't ready.
 */
import { FacilityType, ResourceId } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import type { FreeTroopInfo } from '@/starship/barracks/messages';
import { DAY_MS, dayStart, feature, handle, noBody, refuse, type PlayerStep } from '@server/core';
import { giveGoods } from '@server/features/player/goods';
import { resourceGoods } from '@server/features/player/resources';
import { BarracksError } from './BarracksError';
import { facilityLevel } from './facilities';

declare module '@server/core/registries' {
  interface Player {
    /** Today. */
    freeTroopGot: number;
  }
  interface Dues {
    freeTroopsCome: undefined;
  }
  interface Deeds {
    tookFreeTroops: { troops: number };
  }
}

/**
 * Undefined where the table has no row for the level; callers treat that as barracks not built.
 */
const rowOf = (ctx: PlayerStep) => ctx.tables.barracksCfg[facilityLevel(ctx, FacilityType.BARRACKS)];

export function freeTroopInfo(ctx: PlayerStep): FreeTroopInfo {
  const { freeTroopGot } = ctx.player;
  const row = rowOf(ctx);
  if (!row) return { freeTroopGot, freeTroopTime: 0, allocate: 0, count: 0, maxCount: 0 };
  // With a sum of 100, batches of 30 and 90 taken, 10 are left: `allocate` is 10, `count` 1 and
  // `maxCount` 4. With all 100 taken, `count` is 0, `allocate` shows a full batch of 30 and the
  // time is the start of the next day.
  const left = Math.max(0, row.sum - freeTroopGot);
  return {
    freeTroopGot,
    // 0 for a batch that waits, so that it is due on a client whose clock lags, too.
    freeTroopTime: left > 0 ? (ctx.dueTime('freeTroopsCome') ?? 0) : dayStart(ctx.now) + DAY_MS,
    // On a day when the barracks rise, the last batch is what remains.
    allocate: Math.min(row.num, left || row.num),
    count: Math.ceil(left / row.num),
    maxCount: Math.ceil(row.sum / row.num),
  };
}

/** Like any gift, they may pass the limit of the barracks. */
function takeFreeTroops(ctx: PlayerStep): FreeTroopInfo {
  const { cd } = rowOf(ctx) ?? refuse(BarracksError.NotBuilt);
  // Read before `freeTroopGot` grows, as the size of this batch depends on what was left.
  const { count, allocate: troops } = freeTroopInfo(ctx);
  if (count === 0) refuse(BarracksError.NoBatchLeft);
  if (ctx.dueTime('freeTroopsCome')) refuse(BarracksError.NotYet);
  ctx.player.freeTroopGot += troops;
  ctx.schedule(ctx.now + cd * 1000, 'freeTroopsCome');
  giveGoods(ctx, [resourceGoods(ResourceId.TROOPS, troops)]);
  ctx.emit('deed', { kind: 'tookFreeTroops', troops });
  return freeTroopInfo(ctx);
}

const tell = (ctx: PlayerStep) => ctx.push(RoutoType.PushFreeTroopInfo, freeTroopInfo(ctx));

export default feature({
  defaults: () => ({ freeTroopGot: 0 }),
  loginData: (ctx) => ({ freeTroopInfo: freeTroopInfo(ctx) }),
  routes: [handle(RoutoType.RecruitFreeTroop, noBody, takeFreeTroops)],
  due: { freeTroopsCome: tell },
  on: {
    facilityRose(ctx, { facilityId }) {
      if (facilityId === FacilityType.BARRACKS) tell(ctx);
    },
    newDay(ctx) {
      if (!rowOf(ctx)) return;
      ctx.player.freeTroopGot = 0;
      // Ends a wait begun yesterday, so the first batch of the new day is ready at once.
      ctx.cancel('freeTroopsCome');
      tell(ctx);
    },
  },
});
