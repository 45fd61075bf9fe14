import type { RewardInfo } from '@/goods/messages';
import type { AuctionStatus, AuctionWay } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EffectType } from '@/runtime/config/SoundEnum';
import { EventMgr } from '@/runtime/EventMgr';
import type { IModel } from '@/runtime/Models';
import { ask, askOnce, isAsked, isAwaited } from '@/runtime/net/askOnce';
import { NetworkMgr } from '@/runtime/net/NetworkMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { soundOnRoute } from '@/runtime/sound/soundOnRoute';
import { showTip } from '@/runtime/text';
import { onMessage, onRoute } from '@/runtime/wiring';
import { AuctionText } from './AuctionText';
import type {
  AuctionBid,
  AuctionHistoryEntry,
  AuctionItemInfo,
  AuctionListing,
  AuctionPrice,
  AuctionSearch,
} from './messages';
import { goodsOfLot, type LotGoods } from './rules/house';

export interface AuctionGoodsRow extends LotGoods {
  auctionId: number;
  overTime: number;
  priceReward: RewardInfo;
  myPrice: number;
}

export interface AuctionHistoryRow extends LotGoods {
  time: number;
  status: AuctionStatus;
  auctionWay: AuctionWay;
  price: number;
}

declare module '@/runtime/Models' {
  interface Models {
    AuctionModel: AuctionModel;
  }
}

declare module '@/runtime/config/CustomEvents' {
  interface Events {
    /** `found`: the rows of the latest search have come. `outdated`: they are known to be behind. */
    RefreshAuctionBuyPart: 'found' | 'outdated' | undefined;
  }
}

export const ROWS_PER_PAGE = 5;

/** Whether the player's own bid is the highest. */
export const isLeading = ({ myPrice, priceReward }: AuctionGoodsRow): boolean =>
  myPrice > 0 && myPrice === priceReward.num;

const { RefreshAuctionBuyPart, RefreshAuctionSellPart, RefreshAuctionRecordPart } = CustomEvents;

function rowOf(info: AuctionItemInfo): AuctionGoodsRow {
  const { auctionId, overTime, priceReward, actorBiddingPrice } = info;
  return { ...goodsOfLot(info), auctionId, overTime, priceReward, myPrice: actorBiddingPrice };
}

function historyRowOf(entry: AuctionHistoryEntry): AuctionHistoryRow {
  const { time, status, auctionWay, priceReward } = entry;
  return { ...goodsOfLot(entry), time, status, auctionWay, price: priceReward.num };
}

/** What the auction house last told: one page of a search, the player's listings and his history. */
export class AuctionModel implements IModel {
  readonly wiring = [
    onRoute(RoutoType.AuctionSearch, (reply) => this.onFound(reply.auctionItemInfos, reply.count)),
    soundOnRoute(RoutoType.AuctionBidding, { accepted: EffectType.cash_use, refused: EffectType.fail_tip }),
    onMessage(RoutoType.AuctionBidding, (reply) =>
      reply.ok ? this.onBidPlaced(reply.body) : EventMgr.emit(RefreshAuctionBuyPart, 'outdated'),
    ),

    soundOnRoute(RoutoType.ReqAuction, { accepted: EffectType.auction_put, refused: EffectType.fail_tip }),
    onRoute(RoutoType.ReqAuction, (info) => this.onListed(info), RefreshAuctionSellPart),
    onRoute(RoutoType.GetAuctionList, (reply) => this.onListings(reply?.auctionItemInfos), RefreshAuctionSellPart),

    onRoute(RoutoType.GetAuctionHistory, (reply) => this.onHistory(reply?.list), RefreshAuctionRecordPart),
    onRoute(RoutoType.PushAuctionHistory, (entry) => this.onEnded(entry), RefreshAuctionSellPart),
  ];

  private found: AuctionGoodsRow[] = [];
  private foundCount = 0;
  private listings: AuctionGoodsRow[] = [];
  private history: AuctionHistoryRow[] = [];

  get AllAuctionInfo(): readonly AuctionGoodsRow[] {
    return this.found;
  }

  get MyAuctionInfo(): readonly AuctionGoodsRow[] {
    return this.listings;
  }

  get RecordAuctionInfo(): readonly AuctionHistoryRow[] {
    return this.history;
  }

  /** Of the whole result, not only of the server's page that is here. */
  getAllAuctionLength(): number {
    return this.foundCount;
  }

  getAllAuctionPageLength(): number {
    return Math.ceil(this.getAllAuctionLength() / ROWS_PER_PAGE);
  }

  resetAllAuctionDatas(): void {
    this.found = [];
  }

  /** Whoever asks for the same again waits for the same answer. */
  onReqAuctionSearch(search: AuctionSearch): void {
    if (!isAwaited(RoutoType.AuctionSearch, search)) ask(RoutoType.AuctionSearch, search);
  }

  onReqAuctionBidding(bid: AuctionBid): void {
    askOnce(RoutoType.AuctionBidding, bid);
  }

  onReqAuction(listing: AuctionListing): void {
    askOnce(RoutoType.ReqAuction, listing);
  }

  onReqGetAuctionList(): void {
    ask(RoutoType.GetAuctionList, undefined);
  }

  /** Sends the request. */
  onRespGetAuctionHistory(): void {
    NetworkMgr.SendSocketMsg(RoutoType.GetAuctionHistory);
  }

  /** While a later search is under way, the player no longer waits for this one. */
  private onFound(infos: readonly AuctionItemInfo[] = [], count: number): void {
    if (isAsked(RoutoType.AuctionSearch)) return;
    this.foundCount = count;
    this.found = infos
      .filter((info) => infos.find(({ auctionId }) => auctionId === info.auctionId) === info)
      .map(rowOf);
    EventMgr.emit(RefreshAuctionBuyPart, 'found');
  }

  private onBidPlaced(bid: AuctionPrice | undefined): void {
    showTip(AuctionText.BidPlaced);
    const row = this.found.find(({ auctionId }) => auctionId === bid?.auctionId);
    if (!row || !bid) return;
    row.priceReward = bid.priceReward;
    row.myPrice = bid.actorBiddingPrice;
    EventMgr.emit(RefreshAuctionBuyPart);
  }

  private onListed(info: AuctionItemInfo | undefined): void {
    showTip(AuctionText.Listed);
    if (info) this.listings.push(rowOf(info));
  }

  private onListings(infos: readonly AuctionItemInfo[] | undefined): void {
    if (infos) this.listings = infos.map(rowOf);
  }

  /** The latest first, in whatever order the server keeps them. */
  private onHistory(entries: readonly AuctionHistoryEntry[] | undefined): void {
    if (entries) this.history = entries.map(historyRowOf).sort((a, b) => b.time - a.time);
  }

  private onEnded(entry: AuctionHistoryEntry | undefined): void {
    if (!entry) return;
    this.listings = this.listings.filter(({ auctionId }) => auctionId !== entry.auctionId);
    this.history.unshift(historyRowOf(entry));
  }
}
