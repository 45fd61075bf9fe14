/*
 * Serves a player's requests to the auction house: searching the running lots, bidding, putting
 * goods up, and reading his own listings and history. The lot record is the shared state, and what
 * these replies show of a running lot passes through infoFor or priceFor. Bidding and listing
 * refuse what is not allowed, take the gems or goods, change or open the lot, and then schedule
 * its end and give the bots their turn. The settlement at that end is in lots.ts.
 */
import * as v from 'valibot';
import type {
  AuctionBid,
  AuctionGoods,
  AuctionItemInfo,
  AuctionListing,
  AuctionPrice,
  AuctionSearch,
} from '@/goods/auction/messages';
import { SERVER_PAGE_SIZE } from '@/goods/auction/rules/house';
import {
  AuctionSearchType,
  AuctionType,
  EquipStatus,
  FunctionUnlockType,
  InteriorType,
  RewardType,
} from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { textOf } from '@/runtime/rules/lookUps';
import { feature, handle, integer, noBody, refuse, shortList, shortText, type PlayerStep } from '@server/core';
import { pieceOf, removePiece, rowOf } from '@server/features/goods/equipment';
import { GoodsError } from '@server/features/goods/GoodsError';
import { shrinkStack } from '@server/features/goods/stacks';
import { requireFunction } from '@server/features/player/functions';
import { withhold } from '@server/features/player/goods';
import { AuctionError } from './AuctionError';
import { blueGems, leastBid, openLot, rowOfLot, takeLead, unitsOf, type Lot } from './lots';
import { appraise, awaitBotBid, restockedLots } from './traders';

declare module '@server/core/registries' {
  interface Deeds {
    listedAtAuction: { auctionId: number };
    bidAtAuction: { auctionId: number; price: number };
  }
}

const searchBody = v.object({
  searchType: v.enum(AuctionSearchType),
  searchName: shortText,
  equipType: integer,
  materialType: integer,
  minUseLevel: integer,
  maxUseLevel: integer,
  qualityRange: shortList(integer),
  page: v.pipe(integer, v.minValue(1)),
});

/**
 * MY_BIDDER also finds lots on which somebody has outbid the player since, because takeLead leaves
 * old entries in bids.
 */
const CATEGORIES: Record<AuctionSearchType, (lot: Lot, uid: number) => boolean> = {
  [AuctionSearchType.ALL]: () => true,
  [AuctionSearchType.MY_BIDDER]: ({ bids }, uid) => uid in bids,
  [AuctionSearchType.EQUIP]: ({ goods }) => goods.auctionType === AuctionType.EQUIP,
  [AuctionSearchType.MATERIAL]: ({ goods }) => goods.auctionType === AuctionType.MATERIAL,
  [AuctionSearchType.ITEM]: ({ goods }) => goods.auctionType === AuctionType.ITEM,
};

/**
 * The player's own last bid is 0 if he made none, and lies below the price once he has been
 * outbid.
 */
const priceFor = ({ player }: PlayerStep, { auctionId, price, bids }: Lot): AuctionPrice => ({
  auctionId,
  priceReward: blueGems(price),
  actorBiddingPrice: bids[player.uid] ?? 0,
});

/**
 * Spreading goods rather than the lot keeps seller, leader and botLimit out of the reply.
 */
const infoFor = (ctx: PlayerStep, lot: Lot): AuctionItemInfo => ({
  ...lot.goods,
  ...priceFor(ctx, lot),
  overTime: lot.overTime,
});

const listingsOf = ({ step, player }: PlayerStep) =>
  step
    .records('lots')
    .all()
    .filter(({ seller }) => seller === player.uid);

/**
 * A level of 0 in the tables counts as 1, so a search from level 1 still finds such goods. An
 * equipType of 0 sets no condition, and any other value leaves out materials and items. An empty
 * qualityRange finds nothing, while a blank searchName matches every text.
 */
function fits({ step, tables, player }: PlayerStep, lot: Lot, terms: AuctionSearch): boolean {
  const row = rowOfLot(step, lot.goods);
  const isPiece = 'equipId' in row;
  const level = Math.max(1, isPiece ? row.levelLimit : row.useLevel);
  return (
    CATEGORIES[terms.searchType](lot, player.uid) &&
    (!terms.equipType || (isPiece && row.equipType === terms.equipType)) &&
    level >= terms.minUseLevel &&
    level <= terms.maxUseLevel &&
    terms.qualityRange.includes(row.quality) &&
    textOf(tables, row.name).includes(terms.searchName.trim())
  );
}

/**
 * Looking also changes the house: restockedLots deletes lapsed lots and opens new ones for the
 * bots before the terms are applied.
 */
function search(ctx: PlayerStep, terms: AuctionSearch) {
  requireFunction(ctx, FunctionUnlockType.AUCTION);
  const found = restockedLots(ctx.step)
    .filter((lot) => fits(ctx, lot, terms))
    .sort((a, b) => a.overTime - b.overTime);
  // With a page size of 20, page 3 takes places 40 to 59, soonest to end first. The body demands a
  // page of at least 1, since negative numbers would make slice count from the end.
  const page = found.slice((terms.page - 1) * SERVER_PAGE_SIZE, terms.page * SERVER_PAGE_SIZE);
  return { auctionItemInfos: page.map((lot) => infoFor(ctx, lot)), count: found.length };
}

function bid(ctx: PlayerStep, { auctionId, biddingPrice }: AuctionBid): AuctionPrice {
  requireFunction(ctx, FunctionUnlockType.AUCTION);
  const { step, player } = ctx;
  const lot = step.records('lots').get(auctionId);
  // A lot can still be stored when its time is up, so finding the record does not prove that it
  // runs.
  if (!lot || lot.overTime <= ctx.now) refuse(AuctionError.Ended);
  if (lot.seller === player.uid) refuse(AuctionError.OwnAuction);
  // With a price of 500 and a least rise of 10, 510 is accepted, while 509 is refused with 510 as
  // the hint.
  if (biddingPrice < leastBid(step, lot)) refuse(AuctionError.BidTooLow, leastBid(step, lot));
  // A leader who raises his own bid from 500 to 600 pays 100, as the house still holds his 500; a
  // new bidder pays all 600. This must precede takeLead, which overwrites the leader and the price
  // read here.
  withhold(ctx, [blueGems(biddingPrice - (lot.leader === player.uid ? lot.price : 0))]);
  takeLead(step, lot, player.uid, biddingPrice);
  // A bot's lot gets no such due when it opens. Without this line it would lapse with the bidder's
  // gems and deliver nothing.
  step.schedule(lot.overTime, 'auctionEnds', auctionId);
  awaitBotBid(step, lot);
  ctx.emit('deed', { kind: 'bidAtAuction', auctionId, price: biddingPrice });
  return priceFor(ctx, lot);
}

function consignPiece(ctx: PlayerStep, { uuid, num }: AuctionListing): AuctionGoods {
  const piece = pieceOf(ctx, uuid);
  if (num !== 1) refuse(GoodsError.WrongCount);
  if (!rowOf(ctx, piece.equipId).ifAuction) refuse(AuctionError.Barred);
  // This also bars kinds that hide nothing, since newPiece makes them UNLOCK from the start.
  if (piece.status === EquipStatus.UNLOCK) refuse(AuctionError.Identified);
  removePiece(ctx, piece);
  return { auctionType: AuctionType.EQUIP, equipInfo: piece };
}

function consignUnits(ctx: PlayerStep, { uuid, num }: AuctionListing): AuctionGoods {
  const stack = ctx.player.itemInfos[uuid] ?? refuse(GoodsError.NotInBackpack);
  const row = ctx.tables.itemCfg[stack.itemId];
  if (!row?.ifAuction) refuse(AuctionError.Barred);
  const { quantityUnit, AuctionNumMax } = row;
  if (num < 1 || num > stack.num) refuse(GoodsError.WrongCount);
  // With a quantityUnit of 10 and an AuctionNumMax of 50, 20 passes, while 25 and 60 are refused.
  if (num % quantityUnit !== 0 || num > AuctionNumMax) refuse(AuctionError.WrongUnits, quantityUnit, AuctionNumMax);
  shrinkStack(ctx, stack, num);
  // Pushed after shrinkStack, so that the client gets the count that is left.
  ctx.push(RoutoType.PushItems, { [uuid]: stack });
  return unitsOf(row, num);
}

function list(ctx: PlayerStep, listing: AuctionListing): AuctionItemInfo {
  requireFunction(ctx, FunctionUnlockType.AUCTION);
  const { step, player } = ctx;
  // Without this property the limit is 0 and every listing is refused.
  const limit = player.props[InteriorType.AUCTION_NUM_MAX] ?? 0;
  if (listingsOf(ctx).length >= limit) refuse(AuctionError.TooManyListings, limit);
  // The uuid is looked up among the pieces for EQUIP, and among the stacks for any other type.
  const consign = listing.type === RewardType.EQUIP ? consignPiece : consignUnits;
  // The goods leave the player before the lot opens, so a refusal while consigning opens none.
  const lot = openLot(step, consign(ctx, listing), player.uid);
  step.schedule(lot.overTime, 'auctionEnds', lot.auctionId);
  appraise(step, lot);
  ctx.emit('deed', { kind: 'listedAtAuction', auctionId: lot.auctionId });
  return infoFor(ctx, lot);
}

export default feature({
  routes: [
    handle(RoutoType.AuctionSearch, searchBody, search),
    handle(RoutoType.AuctionBidding, v.object({ auctionId: integer, biddingPrice: integer }), bid),
    handle(RoutoType.ReqAuction, v.object({ type: integer, uuid: integer, num: integer }), list),
    handle(RoutoType.GetAuctionList, noBody, (ctx) => ({
      auctionItemInfos: listingsOf(ctx).map((lot) => infoFor(ctx, lot)),
    })),
    handle(RoutoType.GetAuctionHistory, noBody, ({ step, player }) => ({
      list: step.records('auctionHistory').under(player.uid).reverse(),
    })),
  ],
});
