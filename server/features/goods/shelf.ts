import * as v from 'valibot';
import type { OriginType } from '@/runtime/config/CommonEnum';
import { integer, refuse, type PlayerStep } from '@server/core';
import { takePrice, type Goods } from '@server/features/player/goods';
import { GoodsError } from './GoodsError';
import { reward, times } from './rewards';

/** Far beyond what anybody can pay for. */
const MOST_AT_ONCE = 9999;

export const purchaseBody = v.object({
  id: integer,
  buyCount: v.pipe(integer, v.minValue(1), v.maxValue(MOST_AT_ONCE)),
});

/** Something that is sold so many times to each player; below 0 for any number. */
interface Offer {
  item: readonly Goods[];
  price: readonly Goods[];
  limit: number;
}

/** Sells `count` of it, and returns how many he has bought now. */
export function buyFromShelf(
  ctx: PlayerStep,
  { item, price, limit }: Offer,
  { bought = 0, count }: { bought?: number; count: number },
  originType: OriginType,
): number {
  if (limit >= 0 && bought + count > limit) refuse(GoodsError.QuotaUsedUp);
  takePrice(ctx, times(price, count));
  reward(ctx, times(item, count), originType);
  return bought + count;
}
