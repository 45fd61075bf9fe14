import type { EquipInfo, RewardInfo } from '@/goods/messages';
import type {
  AuctionSearchType,
  AuctionStatus,
  AuctionType,
  AuctionWay,
  EquipType,
  ItemQuality,
  RewardType,
} from '@/runtime/config/CommonEnum';

export type AuctionGoods =
  | { auctionType: AuctionType.EQUIP; equipInfo: EquipInfo }
  | { auctionType: AuctionType.ITEM | AuctionType.MATERIAL; itemInfo: { itemId: number; num: number } };

export interface AuctionPrice {
  auctionId: number;
  /** The current price, in blue gems. */
  priceReward: RewardInfo;
  /** This player's last bid, also when he is outbid; 0 for none. */
  actorBiddingPrice: number;
}

/** A running auction. `overTime` is its end, in milliseconds. */
export type AuctionItemInfo = AuctionGoods & AuctionPrice & { overTime: number };

export type AuctionHistoryEntry = AuctionGoods & {
  auctionId: number;
  time: number;
  status: AuctionStatus;
  auctionWay: AuctionWay;
  /** The last price, whoever paid it. */
  priceReward: RewardInfo;
};

export interface AuctionSearch {
  searchType: AuctionSearchType;
  searchName: string;
  /** 0 for any. */
  equipType: EquipType | 0;
  materialType: number;
  minUseLevel: number;
  maxUseLevel: number;
  qualityRange: readonly ItemQuality[];
  /** The server's page, from 1. */
  page: number;
}

export interface AuctionListing {
  type: RewardType;
  /** Of the stack or the piece. */
  uuid: number;
  num: number;
}

export interface AuctionBid {
  auctionId: number;
  biddingPrice: number;
}

declare module '@/runtime/net/Messages' {
  interface Messages {
    /** `count` is of all pages. A search that finds nothing may come without a list. */
    AuctionSearch: { request: AuctionSearch; reply: { auctionItemInfos?: AuctionItemInfo[]; count: number } };
    AuctionBidding: { request: AuctionBid; reply: AuctionPrice | undefined };
    ReqAuction: { request: AuctionListing; reply: AuctionItemInfo | undefined };
    // Without a list, these two say that nothing has changed.
    GetAuctionList: { request: undefined; reply: { auctionItemInfos?: AuctionItemInfo[] } | undefined };
    GetAuctionHistory: { request: undefined; reply: { list?: AuctionHistoryEntry[] } | undefined };
    PushAuctionHistory: { push: AuctionHistoryEntry | undefined };
  }
}
