/*
 * Sells goods to members of a legion and counts what each has bought in the week. offerOf picks
 * the rows that the legion's level opens and adds the player's counts. buy uses the same offer
 * both as the check and as the count to go on from, then leaves limit and payment to buyFromShelf.
 * The counts are cleared when a week begins, and a change of contribution is pushed whatever
 * caused it.
 */
import type { LegionPurchases } from '@/legion/messages';
import type { LegionShopRow } from '@/legion/work/tables';
import { OriginType, ResourceId, RewardType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { paresGameGoods } from '@/runtime/rules/goods';
import { feature, GeneralError, handle, noBody, refuse, weekStart, type PlayerStep } from '@server/core';
import { buyFromShelf, purchaseBody } from '@server/features/goods/shelf';
import { requireLegion, type Legion } from '@server/features/legion/legions';
import { WorkError } from './WorkError';

declare module '@server/core/registries' {
  interface Player {
    /** This week's. */
    legionPurchases: LegionPurchases;
  }
  interface Deeds {
    boughtFromLegion: { id: number; count: number };
  }
}

/**
 * A row whose unlock list is empty asks for level 0, so every legion may buy it.
 */
const levelAsked = ({ unlock: [level = 0] }: LegionShopRow) => level;

function offerOf({ tables, player }: PlayerStep, legion: Legion): LegionPurchases {
  // A legion of level 3 sees the rows that ask for 3 or less.
  const offered = Object.values(tables.legionShopCfg).filter((row) => levelAsked(row) <= legion.level);
  // Goods not yet bought are listed with 0, so an id missing from the result can only mean that it
  // isn't on offer.
  return Object.fromEntries(offered.map(({ id }) => [id, player.legionPurchases[id] ?? 0]));
}

function buy(ctx: PlayerStep, id: number, count: number): LegionPurchases {
  const row = ctx.tables.legionShopCfg[id] ?? refuse(GeneralError.NotFound);
  // The row exists, so a missing entry means that the level is too low, and the level asked goes
  // with the refusal. A count of 0 passes, as ?? catches only null and undefined.
  const before = offerOf(ctx, requireLegion(ctx))[id] ?? refuse(WorkError.LegionTooLow, levelAsked(row));
  const offer = { item: paresGameGoods(row.item), price: paresGameGoods(row.cost), limit: row.limit };
  const bought = buyFromShelf(ctx, offer, { bought: before, count }, OriginType.LEGION_SHOP);
  // Holds the new total for the week, and is written only after buyFromShelf has returned, so a
  // refusal leaves the old count.
  ctx.player.legionPurchases[id] = bought;
  ctx.emit('deed', { kind: 'boughtFromLegion', id, count });
  return { [id]: bought };
}

export default feature({
  defaults: () => ({ legionPurchases: {} }),
  routes: [
    handle(RoutoType.LegionShopInfo, noBody, (ctx) => ({ sellHistory: offerOf(ctx, requireLegion(ctx)) })),
    handle(RoutoType.LegionBuyGoods, purchaseBody, (ctx, { id, buyCount }) => buy(ctx, id, buyCount)),
  ],
  on: {
    newDay({ player, now }) {
      // True only when the day that begins is also the first of the week. On other days the counts
      // stay.
      if (now === weekStart(now)) player.legionPurchases = {};
    },
    deed(ctx, deed) {
      // Other deeds get an empty list and so end at the next line.
      const goods = deed.kind === 'got' || deed.kind === 'spent' ? deed.goods : [];
      if (!goods.some(({ type, id }) => type === RewardType.RESOURCE && id === ResourceId.ACTOR_CONTRIBUTION)) return;
      // Sends the whole amount that he has now, not the difference.
      ctx.push(RoutoType.LegionPushLegionCoinChange, {
        value: ctx.player.resources[ResourceId.ACTOR_CONTRIBUTION].cur,
      });
    },
  },
});
