/*
 * Checks on the loaded content tables that goods from the store, from bots or from random cards
 * bring no more blue gems than they cost, and that bots can place a first bid on whatever is
 * auctioned. gemsFrom sets the worth of goods and calls itself through ofUse and ofDrop for what
 * boxes hold, so boxes must not contain each other in a circle, or it would not end.
 */
import { expect, test } from 'vitest';
import { BOT_PRICES } from '@/goods/auction/rules/house';
import { DISCOUNTS, supplyOf } from '@/goods/store/rules/supplies';
import { ItemEffectType, RecruitType, ResourceId, RewardType } from '@/runtime/config/CommonEnum';
import { paresGameGoods, parseDropList } from '@/runtime/rules/goods';
import { sumOf } from '@/runtime/rules/lists';
import { constantOf, numberOf } from '@/runtime/rules/lookUps';
import { loadContent } from '@content/load';
import type { Goods } from '@server/features/player/goods';
import { HOUSE } from './house';

const tables = await loadContent();
/**
 * What a seller keeps per gem of base price when the keenest bot buys: paysUpTo less the 15% fee,
 * so 0.85 of it.
 */
const SELLER_CLEARS = BOT_PRICES.paysUpTo * (1 - HOUSE.fee / 10_000);

const ofDrop = (dropId: number) =>
  sumOf(
    tables.dropCfg.filter((row) => row.dropId === dropId),
    ({ itemType, itemId, num }) => gemsFrom({ type: itemType, id: itemId, num }),
  );

/**
 * A choice box counts as its best option, a random box as its weighted average: lots worth 40 and
 * 0 with weights 1 and 3 give 40 / 4 = 10.
 */
function ofUse(effectType: ItemEffectType, value: string): number {
  if (effectType === ItemEffectType.REWARD_BOX) return ofDrop(Number(value));
  if (effectType === ItemEffectType.RESOURCE_GOT) return sumOf(paresGameGoods(value), gemsFrom);
  if (effectType === ItemEffectType.SELECT_REWARD_BOX) return Math.max(...paresGameGoods(value).map(gemsFrom));
  if (effectType !== ItemEffectType.RANDOM_REWARD_BOX) return 0;
  const lots = parseDropList(value);
  return sumOf(lots, ([dropId, weight]) => ofDrop(dropId) * weight) / sumOf(lots, ([, weight]) => weight);
}

const GEMS: Partial<Record<number, number>> = {
  [ResourceId.BLUE_GEM]: 1,
  [ResourceId.RED_GEM]: numberOf(tables, 'GemsSubscriptionRatio'),
};

/** Whoever has the officer gets material in his place. */
const doubleOf = (heroId: number) =>
  paresGameGoods(constantOf(tables, 'HeroDoubleGoods'))[(tables.heroCfg[heroId]?.quality ?? 0) - 1];

/** The most gems that these goods bring: sold to the keenest bot, recycled, or opened with average luck. */
function gemsFrom({ type, id, num }: Goods): number {
  if (type === RewardType.RESOURCE) return num * (GEMS[id] ?? 0);
  const double = type === RewardType.HERO && doubleOf(id);
  if (double) return num * gemsFrom(double);
  const row = type === RewardType.EQUIP ? tables.equipCfg[id] : tables.itemCfg[id];
  if (!row) return 0;
  // The base price is for a whole sale unit, so 20 gems for a unit of 10 make 2 each before
  // SELLER_CLEARS.
  const sold = row.ifAuction ? (row.basePrice / row.quantityUnit) * SELLER_CLEARS : 0;
  if ('equipId' in row) return num * sold;
  const recycled = sumOf(paresGameGoods(row.recoveryRewards), gemsFrom);
  return num * Math.max(sold, recycled, ofUse(row.effectType, row.effectValue));
}

const auctioned = [...Object.values(tables.itemCfg), ...Object.values(tables.equipCfg)].filter((row) => row.ifAuction);

test('nothing from the store brings more gems than it costs at the best discount', () => {
  const discount = Math.max(...DISCOUNTS.map(([share]) => share));
  // A row that yields no supply is kept as well, so it fails the test instead of slipping through.
  const bargains = Object.values(tables.suppliesShopCfg)
    .map((row) => supplyOf({ itemId: row.id, buyTime: 0, discount }, row))
    .filter((supply) => !supply || gemsFrom(supply.goods) > supply.price.num);
  expect(bargains).toEqual([]);
});

test('nothing that bots sell brings more gems than they ask for it', () => {
  const bargains = auctioned.filter((row) => {
    // An item's own type field is an ItemType, so its reward type must be set here.
    const goods = 'equipId' in row ? { type: row.type, id: row.equipId } : { type: RewardType.ITEM, id: row.itemId };
    return gemsFrom({ ...goods, num: row.quantityUnit }) > row.basePrice * BOT_PRICES.asksFrom;
  });
  expect(bargains).toEqual([]);
});

test('no card brings more gems than it costs at the best discount, even when all officers are aboard', () => {
  const averageOf = (poolId: number) => {
    const lots = tables.recruitPoolCfg.filter((row) => row.poolId === poolId);
    const worth = ({ reward, weight }: (typeof lots)[number]) => weight * sumOf(paresGameGoods(reward), gemsFrom);
    return sumOf(lots, worth) / sumOf(lots, ({ weight }) => weight);
  };
  const offers = tables.recruitCfg.filter(({ recruitType }) => recruitType === RecruitType.RANDOM);
  const bargains = offers.filter(({ recruitPoolId, recruitPoolId2, recruitPoolId3, cost, count, discount }) => {
    // Every tenth card is better, and every fiftieth the best.
    const worth = averageOf(recruitPoolId) + averageOf(recruitPoolId2) / 10 + averageOf(recruitPoolId3) / 50;
    // Pool averages of 5, 20 and 100 make 5 + 2 + 2 = 9 a card. A discount of 80 lowers the cost
    // to 0.8 of itself, and 0 means full price.
    return count * worth > sumOf(paresGameGoods(cost), gemsFrom) * (discount / 100 || 1);
  });
  // Without this, an empty list of offers would pass unnoticed.
  expect(offers).toHaveLength(2);
  expect(bargains).toEqual([]);
});

test('bots can afford the first bid on a single sale unit of anything', () => {
  // A base price of 20 needs paysUpTo to be at least 30 / 20 = 1.5; cheaper units need more.
  expect(auctioned.filter(({ basePrice }) => basePrice + HOUSE.minRise > basePrice * BOT_PRICES.paysUpTo)).toEqual([]);
});
