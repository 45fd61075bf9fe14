import { RewardType } from '@/runtime/config/CommonEnum';
import { enumMembers } from '@/runtime/rules/enums';
import type { CommonGoodsInfo } from '@/runtime/rules/goods';
import { groupBy, type Some } from '@/runtime/rules/records';
import { feature, GeneralError, integerArg, refuse, type PlayerStep } from '@server/core';

export type Goods = Pick<CommonGoodsInfo, 'type' | 'id' | 'num'>;

/** How goods of one `RewardType` reach and leave a player. Both send their own pushes; every `num` is above 0. */
export interface GoodsKeeper {
  give(ctx: PlayerStep, goods: readonly Goods[]): void;
  /** Refuses when the player is short. Left out for goods that nobody pays with. */
  take?(ctx: PlayerStep, goods: readonly Goods[]): void;
}

declare module '@server/core/feature' {
  interface Feature {
    /** The kinds of goods that it keeps. */
    goods?: Some<RewardType, GoodsKeeper>;
  }
}

declare module '@server/core/registries' {
  interface Deeds {
    got: { goods: readonly Goods[] };
    spent: { goods: readonly Goods[] };
  }
}

export function giveGoods(ctx: PlayerStep, goods: readonly Goods[]): void {
  handOver(ctx, goods);
  tell(ctx, 'got', goods);
}

/** Gives what is no gain, and so no deed: the starting stock, a refund. */
export function handOver(ctx: PlayerStep, goods: readonly Goods[]): void {
  for (const [type, ofType] of byType(goods)) keeperOf(ctx, type).give(ctx, ofType);
}

/** Takes the whole price, or refuses the step, which undoes what was taken. */
export function takePrice(ctx: PlayerStep, price: readonly Goods[]): void {
  withhold(ctx, price);
  tell(ctx, 'spent', price);
}

/** Takes what is not spent, and so is no deed: a bid, which may yet come back, or a loss. */
export function withhold(ctx: PlayerStep, goods: readonly Goods[]): void {
  for (const [type, ofType] of byType(goods)) {
    const keeper = keeperOf(ctx, type);
    if (!keeper.take) refuse(GeneralError.NotAllowed);
    keeper.take(ctx, ofType);
  }
}

/** For the text of a refusal. */
export function itemName({ tables }: PlayerStep, itemId: number): string {
  return tables.textCfg[tables.itemCfg[itemId]?.name ?? 0]?.text ?? String(itemId);
}

function tell(ctx: PlayerStep, kind: 'got' | 'spent', moved: readonly Goods[]): void {
  const goods = moved.filter(({ num }) => num > 0);
  if (goods.length > 0) ctx.emit('deed', { kind, goods });
}

function byType(goods: readonly Goods[]): Map<RewardType, Goods[]> {
  // A negative price would be a gift.
  const odd = goods.find(({ num }) => !Number.isSafeInteger(num) || num < 0);
  if (odd) throw new RangeError(`${odd.num} is no amount of goods`);
  return groupBy(
    goods.filter(({ num }) => num > 0),
    ({ type }) => type,
  );
}

function keeperOf(ctx: PlayerStep, type: RewardType): GoodsKeeper {
  const keeper = ctx.step.world.features.find(({ goods }) => goods?.[type])?.goods?.[type];
  return keeper ?? refuse(GeneralError.NotOpenYet);
}

function rewardTypeArg(arg = ''): RewardType {
  const kind = enumMembers(RewardType).find(({ name, value }) => name === arg.toUpperCase() || String(value) === arg);
  if (!kind) throw new Error(`There is no kind of goods named "${arg}"`);
  return kind.value;
}

export default feature({
  commands: {
    give: {
      usage: '<resource|item|equip|equip_material|hero> <id> [count]',
      about: 'give goods',
      run: (ctx, kind, id, count = '1') =>
        giveGoods(ctx, [{ type: rewardTypeArg(kind), id: integerArg(id), num: integerArg(count) }]),
    },
  },
});
