import * as v from 'valibot';
import type { LegionPurchases } from '@/legion/messages';
import type { LegionShopRow } from '@/legion/work/tables';
import { OriginType, ResourceId, RewardType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { paresGameGoods } from '@/runtime/rules/goods';
import { feature, GeneralError, handle, integer, noBody, refuse, weekStart, type PlayerStep } from '@server/core';
import { reward, times } from '@server/features/goods/rewards';
import { requireLegion, type Legion } from '@server/features/legion/legions';
import { takePrice } from '@server/features/player/goods';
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

/** Far beyond what anybody can pay for. */
const MOST_AT_ONCE = 9999;

const buyBody = v.object({ id: integer, buyCount: v.pipe(integer, v.minValue(1), v.maxValue(MOST_AT_ONCE)) });

const levelAsked = ({ unlock: [level = 0] }: LegionShopRow) => level;

function offerOf({ tables, player }: PlayerStep, legion: Legion): LegionPurchases {
  const offered = Object.values(tables.legionShopCfg).filter((row) => levelAsked(row) <= legion.level);
  return Object.fromEntries(offered.map(({ id }) => [id, player.legionPurchases[id] ?? 0]));
}

function buy(ctx: PlayerStep, id: number, count: number): LegionPurchases {
  const row = ctx.tables.legionShopCfg[id] ?? refuse(GeneralError.NotFound);
  const bought = (offerOf(ctx, requireLegion(ctx))[id] ?? refuse(WorkError.LegionTooLow, levelAsked(row))) + count;
  if (row.limit >= 0 && bought > row.limit) refuse(WorkError.QuotaUsedUp);
  takePrice(ctx, times(paresGameGoods(row.cost), count));
  reward(ctx, times(paresGameGoods(row.item), count), OriginType.LEGION_SHOP);
  ctx.player.legionPurchases[id] = bought;
  ctx.emit('deed', { kind: 'boughtFromLegion', id, count });
  return { [id]: bought };
}

export default feature({
  defaults: () => ({ legionPurchases: {} }),
  routes: [
    handle(RoutoType.LegionShopInfo, noBody, (ctx) => ({ sellHistory: offerOf(ctx, requireLegion(ctx)) })),
    handle(RoutoType.LegionBuyGoods, buyBody, (ctx, { id, buyCount }) => buy(ctx, id, buyCount)),
  ],
  on: {
    newDay({ player, now }) {
      if (now === weekStart(now)) player.legionPurchases = {};
    },
    deed(ctx, deed) {
      const goods = deed.kind === 'got' || deed.kind === 'spent' ? deed.goods : [];
      if (!goods.some(({ type, id }) => type === RewardType.RESOURCE && id === ResourceId.ACTOR_CONTRIBUTION)) return;
      ctx.push(RoutoType.LegionPushLegionCoinChange, {
        value: ctx.player.resources[ResourceId.ACTOR_CONTRIBUTION].cur,
      });
    },
  },
});
