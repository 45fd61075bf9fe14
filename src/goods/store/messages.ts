export interface RandomStoreItem {
  /** The id of a `suppliesShopCfg` row. */
  itemId: number;
  /** How often the player has bought it from this offer. */
  buyTime: number;
  /** Per ten thousand. */
  discount: number;
}

export interface RandomStoreInfo {
  /** When the offer is renewed, in milliseconds. */
  nextTime: number;
  list: RandomStoreItem[];
}

declare module '@/runtime/net/Messages' {
  interface Messages {
    MilitaryStoreGetRandomStore: { request: undefined; reply: RandomStoreInfo };
    MilitaryStoreBuySupplies: { request: { itemId: number; count: number }; reply: RandomStoreItem };
    /** The red gems to give. */
    ExchangeGem: { request: { value: number }; reply: undefined };
  }
}
