import { bonusWords, type Property } from '@content/player/properties';
import type { ItemRow } from '@/goods/tables';
import { ValuationType } from '@/runtime/config/ClientEnum';
import {
  ItemEffectType,
  ItemQuality,
  ItemSaleType,
  ItemType,
  ItemUseType,
  ResourceId,
  RewardType,
} from '@/runtime/config/CommonEnum';
import type { DropRow } from '@/runtime/config/Tables';
import { drop, goodsText, type Triple } from './notation';

const PILE = 999;
const SECONDS_PER_HOUR = 3600;
/** A box's drops are numbered from its item id times this. */
const DROPS_PER_BOX = 100;

const FIRST_PRICE_PER_QUALITY = 10;
const SALE_UNITS_PER_LISTING = 10;

/** Materials go to auction in bulk: so many of them make a sale unit, which starts at so many blue gems. */
const BULK: Record<ItemQuality, { unit: number; price: number }> = {
  [ItemQuality.NORMAL]: { unit: 10, price: 20 },
  [ItemQuality.RARE]: { unit: 5, price: 25 },
  [ItemQuality.EPIC]: { unit: 2, price: 20 },
  [ItemQuality.LEGEND]: { unit: 1, price: 40 },
};

const auctionTerms = (quantityUnit: number, basePrice: number) => ({
  basePrice,
  quantityUnit,
  AuctionNumMax: SALE_UNITS_PER_LISTING * quantityUnit,
});

/** `desc` leaves a fixed effect out: that is worded from the numbers, so that the two cannot part. */
export type Label = readonly [itemId: number, ItemQuality, icon: string, name: string, desc: string];

export interface Item {
  row: ItemRow;
  name: string;
  desc: string;
  drops?: DropRow[];
  /** What every use brings. */
  contents?: Triple[];
  /** What a use may bring. */
  lots?: Lot[];
}

export type Lot = [prize: Triple, weight: number];

interface Terms {
  useLevel?: number;
  /** What one unit recycles into; without it the item can be neither recycled nor auctioned. */
  recycles?: Triple;
}

function define(label: Label, { useLevel = 0, recycles }: Terms, fields: Partial<ItemRow>, effectWords?: string): Item {
  const [itemId, quality, icon, name, desc] = label;
  const precious = quality >= ItemQuality.EPIC;
  const saleType = precious ? ItemSaleType.HIGHTER : ItemSaleType.LOWER;
  const row: ItemRow = {
    itemId,
    name: 9260000 + itemId,
    desc: 9300000 + itemId,
    type: ItemType.ITEM,
    quality,
    icon,
    ifUse: ItemUseType.CAN_NOT_USE,
    useLevel,
    effectType: ItemEffectType.NONE,
    effectValue: '',
    valuation: precious ? ValuationType.High : ValuationType.Low,
    saleType: recycles ? saleType : ItemSaleType.CAN_NOT_SALE,
    recoveryRewards: recycles ? goodsText(recycles) : '',
    pile: PILE,
    materialType: 0,
    ifAuction: recycles ? 1 : 0,
    ...auctionTerms(1, recycles ? FIRST_PRICE_PER_QUALITY * (quality + 1) : 0),
    ...fields,
  };
  return { row, name, desc: effectWords ? `${desc}\n${effectWords}` : desc };
}

const usable = (effectType: ItemEffectType, value: unknown, ifUse = ItemUseType.MULTIPLE_USE) => ({
  ifUse,
  effectType,
  effectValue: JSON.stringify(value),
});

/** Counted outside the backpack: the row gives it a name and a picture. */
export const balance = (type: ItemType, label: Label) => define(label, {}, { type });

/** What recycles into blue gems never starts below them. */
export function stock(label: Label, terms: Terms): Item {
  const { unit, price } = BULK[label[1]];
  const [, id, num = 0] = terms.recycles ?? [];
  const gems = id === ResourceId.BLUE_GEM ? num * unit : 0;
  return define(label, terms, { type: ItemType.MATERIAL, ...auctionTerms(unit, Math.max(price, gems)) });
}

export const pack = (label: Label, goods: Triple, terms: Terms = {}): Item => ({
  ...define(label, terms, usable(ItemEffectType.RESOURCE_GOT, [goods])),
  contents: [goods],
});

export const repairKit = (label: Label, durability: number, terms: Terms) =>
  define(
    label,
    terms,
    usable(ItemEffectType.ADD_DURABILITY, durability, ItemUseType.SINGLE_USE),
    `星舰受损时使用，恢复${durability}点耐久。`,
  );

export const boost = (label: Label, property: Property, hours: number, terms: Terms = {}) =>
  define(
    label,
    terms,
    usable(ItemEffectType.FIX_TIME_BUFF, [property, hours * SECONDS_PER_HOUR], ItemUseType.SINGLE_USE),
    `${hours}小时内${bonusWords(property)}。`,
  );

export const choiceBox = (label: Label, choices: Triple[], terms: Terms = {}) =>
  define(label, terms, usable(ItemEffectType.SELECT_REWARD_BOX, choices, ItemUseType.SINGLE_USE));

export function box(label: Label, contents: Triple[], terms: Terms = {}): Item {
  const holdsHero = contents.some(([type]) => type === RewardType.HERO);
  const dropId = label[0] * DROPS_PER_BOX;
  return {
    ...define(label, terms, usable(ItemEffectType.REWARD_BOX, dropId, holdsHero ? ItemUseType.SINGLE_USE : undefined)),
    drops: drop(dropId, contents),
    contents,
  };
}

export function luckyBox(label: Label, lots: Lot[], terms: Terms = {}): Item {
  const firstDropId = label[0] * DROPS_PER_BOX;
  const weights = lots.map(([, weight], index) => [firstDropId + index, weight]);
  const drops = lots.flatMap(([prize], index) => drop(firstDropId + index, [prize]));
  return { ...define(label, terms, usable(ItemEffectType.RANDOM_REWARD_BOX, weights)), drops, lots };
}
