import type { ExchangeShopRow } from '@/activity/store/tables';
import { RewardType } from '@/runtime/config/CommonEnum';
import { paresGameGoods, type CommonGoodsInfo } from '@/runtime/rules/goods';

/** The table's kind of goods says nothing: it is always points that are taken. */
export const priceInPoints = ({ integral }: Pick<ExchangeShopRow, 'integral'>): CommonGoodsInfo[] =>
  paresGameGoods(integral).map((price) => ({ ...price, type: RewardType.ACTIVITY_INTEGRAL }));
