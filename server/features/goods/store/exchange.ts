import { ResourceId } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { numberOf } from '@/runtime/rules/lookUps';
import { feature, handle, refuse, valueBody } from '@server/core';
import { GoodsError } from '@server/features/goods/GoodsError';
import { giveGoods, takePrice } from '@server/features/player/goods';
import { resourceGoods } from '@server/features/player/resources';

declare module '@server/core/registries' {
  interface Deeds {
    exchangedGems: { redGems: number };
  }
}

/**
 * Trades red gems for blue ones at the rate read from `GemsSubscriptionRatio`. The red gems are
 * taken before the blue ones are given, and the deed emitted last reports the red gems spent.
 */
export default feature({
  routes: [
    handle(RoutoType.ExchangeGem, valueBody, (ctx, { value: redGems }) => {
      // Zero and negative counts stop here, before either balance is touched.
      if (redGems < 1) refuse(GoodsError.WrongCount);
      const ratio = numberOf(ctx.tables, 'GemsSubscriptionRatio');
      takePrice(ctx, [resourceGoods(ResourceId.RED_GEM, redGems)]);
      giveGoods(ctx, [resourceGoods(ResourceId.BLUE_GEM, redGems * ratio)]);
      ctx.emit('deed', { kind: 'exchangedGems', redGems });
    }),
  ],
});
