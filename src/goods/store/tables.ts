import type { GoodsTriple } from '@/runtime/rules/goods';

export interface SuppliesShopRow {
  id: number;
  /** What one purchase brings. */
  item: GoodsTriple;
  /** Its price before any discount. */
  cost: GoodsTriple;
  /** Purchases from one offer; -1 for any number. */
  limit: number;
}

declare module '@/runtime/config/Tables' {
  interface Tables {
    suppliesShopCfg: SuppliesShopRow;
  }
}
