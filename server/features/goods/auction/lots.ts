/*
 * Carries the lots of the auction house from opening to settlement. openLot prices the goods and
 * draws an end time, takeLead passes the lead from bidder to bidder, and closeLot, run as the due
 * auctionEnds, hands out goods and gems. The lot record holds the state between these steps. The
 * leader has already paid his price, so a change of lead pays it back and closing charges no
 * bidder. Bots appear as null, and goods or gems are handed out just where there is a person to
 * take them.
 */
import type { AuctionGoods, AuctionHistoryEntry } from '@/goods/auction/messages';
import { goodsOfLot } from '@/goods/auction/rules/house';
import type { EquipRow, ItemRow } from '@/goods/tables';
import {
  AuctionStatus,
  AuctionType,
  AuctionWay,
  ItemType,
  MailTemplateId,
  LeftSystemMsgType,
  OriginType,
  ResourceId,
} from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { numberOf } from '@/runtime/rules/lookUps';
import { required } from '@/runtime/rules/records';
import { feature, type PlayerStep, type Step } from '@server/core';
import { placePiece } from '@server/features/goods/equipment';
import { reward } from '@server/features/goods/rewards';
import { handOver, type Goods } from '@server/features/player/goods';
import { resourceGoods } from '@server/features/player/resources';
import { goodsInWords, sendLetter } from '@server/features/social/mail/letters';
import { sideNotice } from '@server/features/social/notices/notices';

/** A running auction. The house holds its goods, and the gems of the person who leads. */
export interface Lot {
  auctionId: number;
  goods: AuctionGoods;
  overTime: number;
  /**
   * Stays as it was at the opening, so that closeLot can tell whether a bid has raised the price.
   */
  firstPrice: number;
  /**
   * The starting price until the first bid, then what the leader has bid.
   */
  price: number;
  /** A person's uid, or null for a bot: nobody is ever told who sells or bids. */
  seller: number | null;
  /** Null also before the first bid. */
  leader: number | null;
  /** Each person's last bid, by uid. */
  bids: Record<number, number>;
  /** The most that any bot will bid. */
  botLimit: number;
}

declare module '@server/core/registries' {
  interface Records {
    lots: Lot;
    /** A log for each person. */
    auctionHistory: AuctionHistoryEntry;
  }
  interface WorldDues {
    /** The `auctionId` of a lot in which a person has a part. Those of bots alone just lapse. */
    auctionEnds: number;
  }
  interface Deeds {
    wonAuction: { goods: Goods; price: number };
    soldAtAuction: { goods: Goods; price: number };
  }
}

type HouseRule = 'MinRisePrice' | 'ItemExistMinTime' | 'ItemExistMaxTime' | 'IntermediaryPrice' | 'HistoryNumberMax';

/**
 * The tables hold these constants with a prefix: MinRisePrice is read as AuctionMinRisePrice.
 */
const houseRule = ({ tables }: Step, name: HouseRule): number => numberOf(tables, `Auction${name}`);

export const blueGems = (num: number): Goods => resourceGoods(ResourceId.BLUE_GEM, num);

/**
 * The rise is due on the first bid too, which cannot merely match the starting price.
 */
export const leastBid = (step: Step, { price }: Lot): number => price + houseRule(step, 'MinRisePrice');

/**
 * Pieces and items have separate tables, so equipInfo decides in which one the id is looked up.
 */
export function rowOfLot({ tables }: Step, goods: AuctionGoods): EquipRow | ItemRow {
  const { id, equipInfo } = goodsOfLot(goods);
  return required(equipInfo ? tables.equipCfg[id] : tables.itemCfg[id], `goods ${id}`);
}

export const unitsOf = ({ itemId, type }: ItemRow, num: number): AuctionGoods => ({
  auctionType: type === ItemType.MATERIAL ? AuctionType.MATERIAL : AuctionType.ITEM,
  itemInfo: { itemId, num },
});

export function openLot(step: Step, goods: AuctionGoods, seller: number | null): Lot {
  const { basePrice, quantityUnit } = rowOfLot(step, goods);
  // basePrice pays for one sale unit: at 300 for each 10, a lot of 20 starts at 600.
  const price = (basePrice * goodsOfLot(goods).num) / quantityUnit;
  const [shortest, longest] = [houseRule(step, 'ItemExistMinTime'), houseRule(step, 'ItemExistMaxTime')];
  // The house rules count seconds and overTime milliseconds. With limits of 3600 and 7200 and a
  // random number of 0.5, the lot runs for 5400 seconds.
  const overTime = step.now + Math.round(shortest + step.random() * (longest - shortest)) * 1000;
  const auctionId = step.nextId('lots');
  const lot = { auctionId, goods, overTime, firstPrice: price, price, seller, leader: null, bids: {}, botLimit: 0 };
  // Callers go on to change the returned lot, as openBotLot does with its overTime and price.
  return step.records('lots').set(auctionId, lot);
}

/** The bidder has paid. Whoever led before him gets his gems back. */
export function takeLead(step: Step, lot: Lot, bidder: number | null, price: number): void {
  // Must run before the assignments, because outbid pays back lot.price, which is still the old
  // leader's bid. If he led with 500 and a rival bids 650, he gets 500. Somebody who outbids
  // himself gets nothing back, as he was charged just the difference.
  if (lot.leader !== null && lot.leader !== bidder) outbid(step.player(lot.leader), lot);
  if (bidder !== null) lot.bids[bidder] = price;
  lot.leader = bidder;
  lot.price = price;
}

function outbid(ctx: PlayerStep, { goods, price }: Lot): void {
  handOver(ctx, [blueGems(price)]);
  sideNotice(ctx, LeftSystemMsgType.BIDDING_PRICE_BEYOND, goodsOfLot(goods).id, goods.auctionType);
}

function release(ctx: PlayerStep, { goods }: Lot): Goods {
  const { equipInfo, ...units } = goodsOfLot(goods);
  // The very same piece goes back, with its uuid and its properties, where give would make a new
  // one.
  if (equipInfo) placePiece(ctx, equipInfo);
  else handOver(ctx, [units]);
  return units;
}

function deliver(ctx: PlayerStep, lot: Lot): void {
  const goods = release(ctx, lot);
  ctx.push(RoutoType.PushRewards, { rewardInfos: [goods], popup: true, originType: OriginType.AUCTION_BIDDER_SUCCESS });
  const params = [goodsInWords(ctx.step, [goods]), lot.price];
  sendLetter(ctx.step, ctx.player.uid, MailTemplateId.AUCTION_BIDDING_SUCCESS, { params });
  // The gems left the winner when he bid. They are reported as spent here, when no refund can
  // follow any more.
  ctx.emit('deed', { kind: 'spent', goods: [blueGems(lot.price)] });
  ctx.emit('deed', { kind: 'got', goods: [goods] });
  ctx.emit('deed', { kind: 'wonAuction', goods, price: lot.price });
}

function payOut(ctx: PlayerStep, { goods, price }: Lot): void {
  // The fee is in ten-thousandths and rounds up: at 500 on a price of 1010, 50.5 becomes 51, and
  // the seller gets 959.
  const fee = Math.ceil((price * houseRule(ctx.step, 'IntermediaryPrice')) / 10_000);
  reward(ctx, [blueGems(price - fee)], OriginType.AUCTION_SUCCESS);
  const params = [goodsInWords(ctx.step, [goodsOfLot(goods)]), price, price - fee];
  sendLetter(ctx.step, ctx.player.uid, MailTemplateId.AUCTION_SUCCESS, { params });
  ctx.emit('deed', { kind: 'soldAtAuction', goods: goodsOfLot(goods), price });
}

function record(ctx: PlayerStep, { auctionId, goods, price }: Lot, auctionWay: AuctionWay, succeeded: boolean): void {
  const status = succeeded ? AuctionStatus.SUCCESS : AuctionStatus.FAIL;
  // The price is the lot's last one, also in the entries of those who bid less and lost.
  const entry = { ...goods, auctionId, time: ctx.now, status, auctionWay, priceReward: blueGems(price) };
  ctx.step.records('auctionHistory').append(ctx.player.uid, entry, houseRule(ctx.step, 'HistoryNumberMax'));
  ctx.push(RoutoType.PushAuctionHistory, entry);
}

function closeLot(step: Step, auctionId: number): void {
  const lot = required(step.records('lots').get(auctionId), `lot ${auctionId}`);
  step.records('lots').delete(auctionId);
  // Object keys are strings and must become numbers to equal the leader. Bots have no entry in
  // bids, so when one leads, each person here is recorded as having failed.
  for (const uid of Object.keys(lot.bids).map(Number)) {
    const bidder = step.player(uid);
    if (uid === lot.leader) deliver(bidder, lot);
    record(bidder, lot, AuctionWay.PURCHASE, uid === lot.leader);
  }
  if (lot.seller === null) return;
  const seller = step.player(lot.seller);
  // A null leader can mean a bot or no bid at all, so the price decides. When a bot wins, the
  // seller is paid and the goods vanish with the lot.
  const isSold = lot.price > lot.firstPrice;
  if (isSold) payOut(seller, lot);
  else release(seller, lot);
  record(seller, lot, AuctionWay.SALE, isSold);
}

export default feature({ world: { due: { auctionEnds: closeLot } } });
