import type { ValuationType } from '@/runtime/config/ClientEnum';
import type {
  EquipType,
  ItemEffectType,
  ItemQuality,
  ItemSaleType,
  ItemType,
  ItemUseType,
  PropType,
  RewardType,
} from '@/runtime/config/CommonEnum';

/** What items and equipment have in common. `name` is a text id, `icon` a frame of the atlas `Goods`. */
export interface GoodsRow {
  name: number;
  icon: string;
  quality: ItemQuality;
  /** A reward of high valuation opens the popup. */
  valuation: ValuationType;
  saleType: ItemSaleType;
  ifAuction: 0 | 1;
  basePrice: number;
  quantityUnit: number;
  AuctionNumMax: number;
}

export interface ItemRow extends GoodsRow {
  /** For a resource, its `ResourceId`. */
  itemId: number;
  desc: number;
  type: ItemType;
  ifUse: ItemUseType;
  /** The player level needed to use it; 0 for none. */
  useLevel: number;
  effectType: ItemEffectType;
  /**
   * By `effectType`: a drop id (`REWARD_BOX`), a list of [drop id, weight] (`RANDOM_REWARD_BOX`), a goods text
   * (`SELECT_REWARD_BOX`, `RESOURCE_GOT`), [property id, seconds] (`FIX_TIME_BUFF`) or an amount (`ADD_DURABILITY`).
   */
  effectValue: string;
  /** Goods text: what one unit recycles into. */
  recoveryRewards: string;
  /** The most units in one stack. */
  pile: number;
  materialType: number;
}

export interface EquipRow extends GoodsRow {
  equipId: number;
  type: RewardType.EQUIP;
  equipType: EquipType;
  /** Picks the rows of `equipStrengthenCfg`. */
  equipTypeID: number;
  describe: number;
  /** The hero level needed to wear it. */
  levelLimit: number;
  /** 0 where it cannot be strengthened. */
  strengthenLimit: number;
  /** 1 where a new piece has to be identified. */
  evaluate: 0 | 1;
  /** Goods text. */
  evaluateCost: string;
  mainPropId: number;
  /** Secondary properties are drawn from the `equipPropCfg` rows of this `poolId`. */
  extraPropPoolId: number;
  /** Number of secondary properties → its weight. */
  extraPropNum: Record<string, number>;
}

export interface EquipTypeRow {
  equipType: EquipType;
  name: number;
}

export interface EquipPropRow {
  propId: number;
  propType: PropType;
  value: number;
  /** The pool of secondary properties that it belongs to; 0 for a main property. */
  poolId: number;
}

/** `price0` to `price10` are goods texts: what a piece sells for at that strengthening level. */
export interface EquipPriceRow {
  equipId: number;
  [price: `price${number}`]: string;
}

export interface EquipStrengthenRow {
  equipTypeID: number;
  /** The level that this step reaches. */
  strengthenLevel: number;
  /** Goods text. */
  cost: string;
  /** The bonus on the main property at this level, per ten thousand. */
  strengthenRatio: number;
  /** Per ten thousand, as number texts. */
  strengthenProbability: readonly [success: string, levelKept: string, levelLost: string];
  /** Goods text; empty where no protection is offered. */
  protectCost: string;
}

declare module '@/runtime/config/Tables' {
  interface Tables {
    itemCfg: ItemRow;
    equipCfg: EquipRow;
    equipTypeCfg: EquipTypeRow;
    equipPropCfg: EquipPropRow;
    equipPriceCfg: EquipPriceRow;
    equipStrengthenCfg: EquipStrengthenRow;
  }
}
