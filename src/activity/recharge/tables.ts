import type { GoodsType } from '@/runtime/config/CommonEnum';
import type { GoodsTriple } from '@/runtime/rules/goods';

/** Something that is sold for money. */
export interface GoodsRow {
  goodsId: number;
  goodsType: GoodsType;
  goodsName: number;
  /** In yuan. */
  price: number;
  /** Days that a supply pack runs. */
  validTime: number;
  /** What comes at once. */
  rewards: GoodsTriple;
  /** What a gem pack adds the first time. */
  extraGoodsItem: GoodsTriple;
  /** The drop that a supply pack brings every day. */
  goodsItem: number;
  /** How often it can be bought at all; -1 for any number. */
  buyLimit: number;
  /** What a supply pack is worth, in prices. */
  multiple: number;
  ifShowTag: 0 | 1;
  /** A frame of the atlas `Recharge` for a gem pack, a big texture for a supply pack. */
  goodsIcon: string;
}

declare module '@/runtime/config/Tables' {
  interface Tables {
    goodsCfg: GoodsRow;
  }
}
