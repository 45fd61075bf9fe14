/*
 * Sells each player a random choice of supplies that changes every day. A new day only empties the
 * offer and sets the red dot; the next look draws the entries, stores them and clears the dot.
 * Purchases work on the stored entries, so a player has to look before he can buy. Each entry
 * counts its own purchases in `buyTime`, which starts again from 0 with the next draw.
 */
import * as v from 'valibot';
import type { RandomStoreInfo, RandomStoreItem } from '@/goods/store/messages';
import { DISCOUNTS, OFFER_SIZE, supplyOf } from '@/goods/store/rules/supplies';
import { OriginType, RedDotType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { DAY_MS, dayStart, feature, handle, integer, noBody, refuse, type PlayerStep } from '@server/core';
import { drawByWeight } from '@server/features/goods/drawByWeight';
import { GoodsError } from '@server/features/goods/GoodsError';
import { reward, times } from '@server/features/goods/rewards';
import { takePrice } from '@server/features/player/goods';
import { setRedDot } from '@server/features/player/redDots';
import { StoreError } from './StoreError';

declare module '@server/core/registries' {
  interface Player {
    /** Today's offer. It is drawn when the player first looks, and empty until then. */
    supplies: RandomStoreItem[];
  }
  interface Deeds {
    boughtSupplies: { supplyId: number; count: number };
  }
}

/** The best bargains come first. */
const drawOffer = ({ tables, random }: PlayerStep): RandomStoreItem[] =>
  Object.values(tables.suppliesShopCfg)
    .map(({ id }) => ({ id, place: random() }))
    .sort((a, b) => a.place - b.place)
    .slice(0, OFFER_SIZE)
    .map(({ id }) => ({ itemId: id, buyTime: 0, discount: drawByWeight<number>(DISCOUNTS, random) }))
    .sort((a, b) => b.discount - a.discount);

/**
 * Draws nothing itself: the empty list is what tells `showOffer` to draw.
 */
function renew(ctx: PlayerStep): void {
  ctx.player.supplies = [];
  setRedDot(ctx, RedDotType.SUPPLIES_SHOP, 1);
}

function showOffer(ctx: PlayerStep): RandomStoreInfo {
  const { player } = ctx;
  // Drawn once and then kept, so looking again can't bring better discounts.
  if (player.supplies.length === 0) player.supplies = drawOffer(ctx);
  if (player.redDots[RedDotType.SUPPLIES_SHOP]) setRedDot(ctx, RedDotType.SUPPLIES_SHOP, 0);
  // The offer ends with the current day, whatever the hour at which it was drawn.
  return { nextTime: dayStart(ctx.now) + DAY_MS, list: player.supplies };
}

function buy(ctx: PlayerStep, { itemId, count }: { itemId: number; count: number }): RandomStoreItem {
  const entry = ctx.player.supplies.find((offered) => offered.itemId === itemId) ?? refuse(StoreError.NotOnOffer);
  // The stored entry and its table row together give the price, the goods and the purchases left.
  const supply = supplyOf(entry, ctx.tables.suppliesShopCfg[itemId]) ?? refuse(StoreError.NotOnOffer);
  // A negative count would pass the quota check below and turn the price and the goods negative in
  // `times`.
  if (count < 1) refuse(GoodsError.WrongCount);
  if (count > supply.purchasesLeft) refuse(StoreError.OverQuota);
  takePrice(ctx, times([supply.price], count));
  reward(ctx, times([supply.goods], count), OriginType.RANDOM_SHOP);
  // Changes the stored entry itself, so the reply and the next look show the same count. It comes
  // after `purchasesLeft` was worked out from the old count.
  entry.buyTime += count;
  ctx.emit('deed', { kind: 'boughtSupplies', supplyId: itemId, count });
  return entry;
}

export default feature({
  defaults: () => ({ supplies: [] }),
  seed: { supplies: renew },
  on: { newDay: renew },
  routes: [
    handle(RoutoType.MilitaryStoreGetRandomStore, noBody, showOffer),
    handle(RoutoType.MilitaryStoreBuySupplies, v.object({ itemId: integer, count: integer }), buy),
  ],
});
