/*
 * Runs the store in which points are exchanged for goods while its activity is open. A request
 * finds its offer in the table, must pass openActivity, and goes through buyFromShelf with what
 * the player has bought so far. The resulting count is kept in exchanges, which the client gets
 * whole, both at the opening and after each purchase.
 */
import { priceInPoints } from '@/activity/store/rules/price';
import { ActivityAchievementType, OriginType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { paresGameGoods } from '@/runtime/rules/goods';
import { feature, GeneralError, handle, refuse, type PlayerStep } from '@server/core';
import { buyFromShelf, purchaseBody } from '@server/features/goods/shelf';
import { openActivity } from './activities';

declare module '@server/core/registries' {
  interface Player {
    /** What he has exchanged points for, by offer, while the store is open. */
    exchanges: Record<number, number>;
  }
  interface Deeds {
    exchangedPoints: { id: number; count: number };
  }
}

function exchange(ctx: PlayerStep, id: number, count: number): void {
  const { player, tables } = ctx;
  const row = tables.exchangeShopCfg[id] ?? refuse(GeneralError.NotFound);
  // The offer names its own activity, so a player who has not been told of that one, or for whom
  // it has closed, is refused before anything is bought.
  const { activityId } = openActivity(ctx, row.activityId);
  const offer = { item: paresGameGoods(row.item), price: priceInPoints(row), limit: row.limit };
  // Nothing is recorded before the first purchase of an offer, so bought is undefined then.
  const purchase = { bought: player.exchanges[id], count };
  player.exchanges[id] = buyFromShelf(ctx, offer, purchase, OriginType.ACTIVITY_INTEGRAL_EXCHANGE);
  ctx.push(RoutoType.ActivityPushShopChange, { activityId, purchaseHistory: player.exchanges });
  // Comes last, so a refused purchase is no deed.
  ctx.emit('deed', { kind: 'exchangedPoints', id, count });
}

export default feature({
  defaults: () => ({ exchanges: {} }),
  activities: {
    [ActivityAchievementType.SHOP]: {
      content: ({ player }) => ({ purchaseHistory: player.exchanges }),
      // Runs before the content is built for the announcement, so the client starts with an empty
      // history and the limits count anew.
      opened({ player }) {
        player.exchanges = {};
      },
    },
  },
  routes: [handle(RoutoType.ActivityExchange, purchaseBody, (ctx, { id, buyCount }) => exchange(ctx, id, buyCount))],
});
