/*
 * Sells stamina and military orders at prices that depend on the day's purchases, and clears
 * engine load for a price. Payment comes before the goods, and a refusal undoes the whole step,
 * including the counted use.
 */
import type { PurchaseRow } from '@/player/tables';
import { ActorCountType, ResourceId } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { priceOfLoad } from '@/runtime/rules/engineLoad';
import { paresGameGoods } from '@/runtime/rules/goods';
import { constantOf } from '@/runtime/rules/lookUps';
import { feature, GeneralError, handle, noBody, refuse, type PlayerStep } from '@server/core';
import { counterOf, spendUse } from './counters';
import { giveGoods, takePrice } from './goods';
import { PlayerError } from './PlayerError';
import { resourceGoods } from './resources';

/** Counts and charges today's next purchase, and returns its row. */
function payForNext<Row extends PurchaseRow>(ctx: PlayerStep, type: ActorCountType, prices: Record<string, Row>): Row {
  // Rows are keyed by the number of the purchase: after two, row 3 sets the price, and a missing
  // row means the day's purchases are used up.
  const row = prices[counterOf(ctx, type).count + 1] ?? refuse(PlayerError.NoPurchaseLeft);
  spendUse(ctx, type, PlayerError.NoPurchaseLeft);
  takePrice(ctx, paresGameGoods(row.needCost));
  return row;
}

export default feature({
  routes: [
    handle(RoutoType.BuyMilitaryOrders, noBody, (ctx) => {
      const { orderGet } = payForNext(ctx, ActorCountType.MILITARY_ORDER_COUNT, ctx.tables.ordersPriceCfg);
      giveGoods(ctx, [resourceGoods(ResourceId.MILITARY_ORDERS, orderGet)]);
    }),

    handle(RoutoType.BuyPhysical, noBody, (ctx) => {
      const { physicalGet } = payForNext(ctx, ActorCountType.PHYSICAL_COUNT, ctx.tables.PhysicalPriceCfg);
      giveGoods(ctx, [resourceGoods(ResourceId.PHYSICAL, physicalGet)]);
    }),

    handle(RoutoType.ClearActorEngineLoad, noBody, (ctx) => {
      // A load of 0 is refused, so nobody pays for nothing.
      const load = ctx.player.resources[ResourceId.ENGINE_LOAD].cur || refuse(PlayerError.NothingToClear);
      // The first entry names the currency, and its `num` is the rate from which `priceOfLoad`
      // works.
      const unit = paresGameGoods(constantOf(ctx.tables, 'EngineLoadPrice'))[0] ?? refuse(GeneralError.NotFound);
      const price = { ...unit, num: priceOfLoad(load, unit.num) };
      // The load is taken like a currency, so both go or neither does, and settling it at 0 lifts
      // the lock.
      takePrice(ctx, [price, resourceGoods(ResourceId.ENGINE_LOAD, load)]);
    }),
  ],
});
