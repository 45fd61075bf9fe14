import { RewardType, type ResourceId } from '@/runtime/config/CommonEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { Util } from '@/runtime/Util';
import type { KeyPrice } from '@/ui/kit';
import { goodsLook, type GoodsId } from './goodsLook';

export type Price = GoodsId & { num: number };

export const priceIn = (id: ResourceId, num: number): Price => ({ type: RewardType.RESOURCE, id, num });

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
