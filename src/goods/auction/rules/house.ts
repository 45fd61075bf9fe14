import type { AuctionGoods } from '@/goods/auction/messages';
import type { EquipInfo } from '@/goods/messages';
import { AuctionType, RewardType } from '@/runtime/config/CommonEnum';

export const SERVER_PAGE_SIZE = 50;

/**
 * What bots offer, in first prices. They ask more for their own goods than anybody clears by selling to them, so no
 * gems come of buying and selling again.
 */
export const BOT_PRICES = { asksFrom: 1.3, asksUpTo: 1.8, outbidsUpTo: 3, paysUpTo: 1.5 };

/** What an auction sells. */
export interface LotGoods {
  type: RewardType;
  id: number;
  num: number;
  equipInfo?: EquipInfo;
}

export function goodsOfLot(lot: AuctionGoods): LotGoods {
  if (lot.auctionType === AuctionType.EQUIP) {
    return { type: RewardType.EQUIP, id: lot.equipInfo.equipId, num: 1, equipInfo: lot.equipInfo };
  }
  const type = lot.auctionType === AuctionType.ITEM ? RewardType.ITEM : RewardType.EQUIP_MATERIAL;
  return { type, id: lot.itemInfo.itemId, num: lot.itemInfo.num };
}
