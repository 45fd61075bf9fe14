import { trustMarkup, type Markup } from '@/engine';
import { ModelMgr } from '@/runtime/ModelMgr';
import { colored } from '@/runtime/text';
import { Util } from '@/runtime/Util';
import { palette, type KeyPrice } from '@/ui/kit';
import { goodsLook, type GoodsId } from './goodsLook';

export type Price = GoodsId & { num: number };

/** Nothing is owned before the login. */
export function ownedCount({ type, id }: GoodsId): number {
  const player = ModelMgr.PlayerModel;
  return player?.getPlayerData() ? player.getGoodsHaveCount(type, id) : 0;
}

/** For a price key: `key.price = keyPrice(cost)`. */
export const keyPrice = (price: Price): KeyPrice => ({
  frame: goodsLook(price).frame,
  amount: Util.getPropertyFormatString(price.num),
  enough: ownedCount(price) >= price.num,
});

/** "cost/owned", with the cost in red while it cannot be paid. */
export const costOverOwned = (cost: number, owned: number): Markup =>
  trustMarkup(`${colored(cost, cost > owned ? palette.alert : palette.text)}/${owned}`);
