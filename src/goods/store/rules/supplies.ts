import type { RandomStoreItem } from '@/goods/store/messages';
import type { SuppliesShopRow } from '@/goods/store/tables';
import { getCommonGoodsInfo, paresGameGoods, type CommonGoodsInfo } from '@/runtime/rules/goods';

export const NO_LIMIT = -1;
export const OFFER_SIZE = 8;
/** Each discount, per ten thousand, with its weight in the draw. */
export const DISCOUNTS = [
  [0, 4],
  [1500, 3],
  [3000, 2],
] as const;

/** An entry of the offer, as buyer and server both work it out. */
export interface Supply extends RandomStoreItem {
  goods: CommonGoodsInfo;
  fullPrice: number;
  /** Of one purchase, after the discount. */
  price: CommonGoodsInfo;
  limit: number;
  /** `Infinity` without a limit. */
  purchasesLeft: number;
}

/** None for an entry that the table does not describe. */
export function supplyOf(entry: RandomStoreItem, row: SuppliesShopRow | undefined): Supply | undefined {
  const [goods] = paresGameGoods(row?.item);
  const [cost] = paresGameGoods(row?.cost);
  if (!row || !goods || !cost) return undefined;
  return {
    ...entry,
    goods,
    fullPrice: cost.num,
    price: getCommonGoodsInfo(cost.type, cost.id, Math.ceil(cost.num - (cost.num * entry.discount) / 10_000)),
    limit: row.limit,
    purchasesLeft: row.limit === NO_LIMIT ? Infinity : Math.max(0, row.limit - entry.buyTime),
  };
}
