import { RewardType, type OriginType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { parseDropList } from '@/runtime/rules/goods';
import type { PlayerStep, Step } from '@server/core';
import { giveCard, withoutDoubles } from '@server/features/crew/doubles';
import { giveGoods, type Goods } from '@server/features/player/goods';
import { drawByWeight } from './drawByWeight';

/** All that a drop holds, in the table's order. */
export const goodsOfDrop = ({ tables }: Pick<Step, 'tables'>, dropId: number): Goods[] =>
  tables.dropCfg
    .filter((row) => row.dropId === dropId)
    .map(({ itemType, itemId, num }) => ({ type: itemType, id: itemId, num }));

/** The goods of one drop, drawn from a text "[[dropId, weight], …]"; an empty text gives none. */
export function drawDrop(luck: Pick<Step, 'tables' | 'random'>, drops: string): Goods[] {
  const lots = parseDropList(drops);
  return lots.length > 0 ? goodsOfDrop(luck, drawByWeight(lots, luck.random)) : [];
}

export const times = (goods: readonly Goods[], count: number): Goods[] =>
  goods.map(({ type, id, num }) => ({ type, id, num: num * count }));

/** One entry for each kind of goods, but one for each piece of equipment, whose icon shows no count. */
export function tidy(goods: readonly Goods[]): Goods[] {
  const sums = new Map<string, Goods>();
  for (const { type, id, num } of goods) {
    const key = `${type} ${id}`;
    sums.set(key, { type, id, num: num + (sums.get(key)?.num ?? 0) });
  }
  return [...sums.values()].flatMap((sum) =>
    sum.type === RewardType.EQUIP ? Array.from({ length: sum.num }, () => ({ ...sum, num: 1 })) : sum,
  );
}

/** Gives the goods, and returns them as the player is to be told of them. */
export function receive(ctx: PlayerStep, goods: readonly Goods[]): Goods[] {
  const received = tidy(withoutDoubles(ctx, goods));
  giveGoods(ctx, received);
  return received;
}

/** Gives the goods and tells the player of them; returns them as told. `popup` is off where a screen shows them itself. */
export function reward(
  ctx: PlayerStep,
  goods: readonly Goods[],
  originType: OriginType,
  { popup = true } = {},
): Goods[] {
  const rewardInfos = receive(ctx, goods);
  if (rewardInfos.length > 0) ctx.push(RoutoType.PushRewards, { rewardInfos, popup, originType });
  return rewardInfos;
}

/** As `reward`, but a hero among the goods comes on his card, and the rest after him. */
export function rewardWithHero(ctx: PlayerStep, goods: readonly Goods[], originType: OriginType): void {
  const hero = goods.find(({ type }) => type === RewardType.HERO);
  if (!hero) return void reward(ctx, goods, originType);
  const heroInfo = giveCard(ctx, { ...hero, num: 1 });
  const rest = goods.map((entry) => (entry === hero ? { ...hero, num: hero.num - 1 } : entry));
  ctx.push(RoutoType.PushHeroReward, { heroInfo, rewardInfos: receive(ctx, rest) });
}
