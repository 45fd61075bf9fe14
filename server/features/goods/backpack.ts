/*
 * Lets a player use or recycle units of a stack, and fills the backpack of a new player. Both
 * requests go through takeUnits, which takes the units first and returns the item's row for the
 * remaining checks. Those later refusals rely on a refused request leaving belongings as they
 * were, which goods.test.ts checks. What a use yields is found in EFFECTS by the row's effectType,
 * and useItems then passes it on as a reward.
 */
import * as v from 'valibot';
import type { ItemRow } from '@/goods/tables';
import { ItemEffectType, ItemSaleType, ItemUseType, OriginType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { paresGameGoods, parseList } from '@/runtime/rules/goods';
import { constantOf } from '@/runtime/rules/lookUps';
import { feature, GeneralError, handle, integer, refuse, type PlayerStep } from '@server/core';
import { addBuff } from '@server/features/player/buffs';
import { handOver, type Goods } from '@server/features/player/goods';
import { GoodsError } from './GoodsError';
import { drawDrop, goodsOfDrop, reward, rewardWithHero, times } from './rewards';
import { shrinkStack } from './stacks';

declare module '@server/core/registries' {
  interface Happenings {
    /** A kit restores so much durability. Whoever keeps that refuses it for a sound ship. */
    repairing: number;
  }
}

interface Units {
  itemUuid: number;
  num: number;
}

interface Use extends Units {
  selectIndex: number;
}

/**
 * The type refuses fractions such as 1.5, but lets zero and negative counts through to takeUnits,
 * which refuses them.
 */
const units = { itemUuid: integer, num: integer };
const buffValue = v.tuple([v.number(), v.number()]);

/** What using an item does; each returns the goods that it yields. */
const EFFECTS: Record<ItemEffectType, (ctx: PlayerStep, effectValue: string, use: Use) => Goods[]> = {
  [ItemEffectType.NONE]: () => refuse(GoodsError.NotUsable),
  [ItemEffectType.RESOURCE_GOT]: (_, goods, { num }) => times(paresGameGoods(goods), num),
  // The drop is looked up once and multiplied: if a box holds 800 alloy, 8 of them give 6400.
  [ItemEffectType.REWARD_BOX]: (ctx, dropId, { num }) => times(goodsOfDrop(ctx, Number(dropId)), num),
  // Here each box is drawn by itself, so several boxes of one stack can yield different goods.
  [ItemEffectType.RANDOM_REWARD_BOX]: (ctx, drops, { num }) =>
    Array.from({ length: num }, () => drawDrop(ctx, drops)).flat(),
  // selectIndex counts from 0. Both -1 and an index past the last choice find nothing and are
  // refused.
  [ItemEffectType.SELECT_REWARD_BOX]: (_, choices, { num, selectIndex }) =>
    times([paresGameGoods(choices)[selectIndex] ?? refuse(GoodsError.NoSuchChoice)], num),
  // More units lengthen the buff and do not strengthen it: 2 units of 3600 seconds add 7200. The
  // empty list stands for no goods.
  [ItemEffectType.FIX_TIME_BUFF](ctx, buff, { num }) {
    const [propertyId, seconds] = v.parse(buffValue, parseList(buff));
    addBuff(ctx, propertyId, seconds * num);
    return [];
  },
  [ItemEffectType.ADD_DURABILITY](ctx, amount, { num }) {
    ctx.emit('repairing', Number(amount) * num);
    return [];
  },
};

/** The stack goes back in the reply and in no push: the client words its tips from the stack as it was. */
function takeUnits(ctx: PlayerStep, { itemUuid, num }: Units) {
  // The search covers this player's own stacks, so the uuid of somebody else's counts as not in
  // the backpack.
  const stack = ctx.player.itemInfos[itemUuid] ?? refuse(GoodsError.NotInBackpack);
  if (num < 1 || num > stack.num) refuse(GoodsError.WrongCount);
  shrinkStack(ctx, stack, num);
  return { stack, row: ctx.tables.itemCfg[stack.itemId] ?? refuse(GeneralError.NotFound) };
}

/** One choice opens a whole stack of choice boxes, although they offer no batch use. */
const isUsedSingly = ({ ifUse, effectType }: ItemRow) =>
  ifUse === ItemUseType.SINGLE_USE && effectType !== ItemEffectType.SELECT_REWARD_BOX;

function useItems(ctx: PlayerStep, use: Use) {
  const { stack, row } = takeUnits(ctx, use);
  if (row.ifUse === ItemUseType.CAN_NOT_USE) refuse(GoodsError.NotUsable);
  if (row.useLevel > ctx.player.basicInfo.level) refuse(GoodsError.LevelTooLow, row.useLevel);
  if (use.num > 1 && isUsedSingly(row)) refuse(GoodsError.WrongCount);
  rewardWithHero(ctx, EFFECTS[row.effectType](ctx, row.effectValue, use), OriginType.ITEM_USE);
  return stack;
}

function recycle(ctx: PlayerStep, recycled: Units) {
  const { stack, row } = takeUnits(ctx, recycled);
  if (row.saleType === ItemSaleType.CAN_NOT_SALE) refuse(GoodsError.NotForSale);
  // If one unit brings 120 alloy, recycling 7 pays 840.
  reward(ctx, times(paresGameGoods(row.recoveryRewards), recycled.num), OriginType.ITEM_SELL);
  return stack;
}

export default feature({
  on: { created: (ctx) => handOver(ctx, paresGameGoods(constantOf(ctx.tables, 'BackpackFirstGoods'))) },
  routes: [
    handle(RoutoType.UseItems, v.object({ ...units, selectIndex: integer }), useItems),
    handle(RoutoType.RecoveryItem, v.object(units), recycle),
  ],
});
