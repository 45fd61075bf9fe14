import type { GoodsRecord } from '@/activity/recharge/messages';
import type { GoodsRow } from '@/activity/recharge/tables';
import { GoodsType } from '@/runtime/config/CommonEnum';
import { weekStart } from '@/runtime/rules/calendar';
import type { Frozen } from '@/runtime/rules/records';

/** Funds are sold once. A supply pack is sold once a week, so that its gems stay a help. */
export function isSoldOut(goods: Frozen<GoodsRow>, record: GoodsRecord | undefined, now: number): boolean {
  const { boughtCount = 0, boughtTime = 0 } = record ?? {};
  if (goods.goodsType === GoodsType.SUPPLY) return boughtTime >= weekStart(now);
  return goods.buyLimit >= 0 && boughtCount >= goods.buyLimit;
}
