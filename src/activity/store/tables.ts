import type { GoodsTriple } from '@/runtime/rules/goods';

export interface ExchangeShopRow {
  id: number;
  /** The store that offers it. */
  activityId: number;
  item: GoodsTriple;
  /** The price in points. Its kind of goods says nothing: it is always these that are taken. */
  integral: GoodsTriple;
  /** Exchanges allowed; −1 for any number. */
  limit: number;
}

declare module '@/runtime/config/Tables' {
  interface Tables {
    exchangeShopCfg: ExchangeShopRow;
  }
}
