import type { AuctionGoods } from '@/goods/auction/messages';
import { BOT_PRICES } from '@/goods/auction/rules/house';
import { AuctionType, ItemType } from '@/runtime/config/CommonEnum';
import { oneTo, pickOne } from '@/runtime/rules/lists';
import { between } from '@/runtime/rules/numbers';
import { MINUTE_MS } from '@/runtime/rules/time';
import { feature, type Step } from '@server/core';
import { drawByWeight } from '@server/features/goods/drawByWeight';
import { newPiece } from '@server/features/goods/equipment';
import { leastBid, openLot, takeLead, unitsOf, type Lot } from './lots';

declare module '@server/core/registries' {
  interface WorldDues {
    /** The `auctionId`. */
    botBids: number;
  }
}

const BOT_LOTS = 150;
const MOST_SALE_UNITS = 4;
const KINDS = [
  [null, 5],
  [ItemType.MATERIAL, 3],
  [ItemType.ITEM, 2],
] as const;

/** How likely it is that some bot wants a person's goods, and that one fights for another bot's. */
const CHANCES = { buys: 0.9, outbids: 0.4 };
const THINKING_MINUTES = { least: 1, most: 20 };
/** Of its running time, what a bot's lot has left at least when somebody first sees it. */
const LEAST_SHARE_LEFT = 0.05;

function drawGoods(step: Step): AuctionGoods {
  const { tables, random } = step;
  const kind = drawByWeight<ItemType | null>(KINDS, random);
  if (kind === null) {
    const pieces = Object.values(tables.equipCfg).filter(({ ifAuction }) => ifAuction);
    return { auctionType: AuctionType.EQUIP, equipInfo: newPiece(step, pickOne(pieces, random)) };
  }
  const items = Object.values(tables.itemCfg).filter(({ ifAuction, type }) => ifAuction && type === kind);
  const row = pickOne(items, random);
  return unitsOf(row, row.quantityUnit * pickOne(oneTo(MOST_SALE_UNITS), random));
}

/** It was put up some time ago, and other bots have bid on it since. */
function openBotLot(step: Step): Lot {
  const lot = openLot(step, drawGoods(step), null);
  const { asksFrom, asksUpTo, outbidsUpTo } = BOT_PRICES;
  lot.overTime = step.now + Math.round((lot.overTime - step.now) * between(step, LEAST_SHARE_LEFT, 1));
  lot.price = Math.max(leastBid(step, lot), Math.ceil(lot.firstPrice * between(step, asksFrom, asksUpTo)));
  if (step.random() < CHANCES.outbids)
    lot.botLimit = Math.floor(between(step, lot.price, lot.firstPrice * outbidsUpTo));
  return lot;
}

/** All running lots, after the bots have made up for those of theirs that have lapsed since somebody last looked. */
export function restockedLots(step: Step): Lot[] {
  const lots = step.records('lots');
  for (const { auctionId, overTime } of lots.all()) if (overTime <= step.now) lots.delete(auctionId);
  const running = lots.all();
  const missing = BOT_LOTS - running.filter(({ seller }) => seller === null).length;
  return [...running, ...oneTo(missing).map(() => openBotLot(step))];
}

/** The bots make up their minds about what a person has put up. */
export function appraise(step: Step, lot: Lot): void {
  if (step.random() >= CHANCES.buys) return;
  lot.botLimit = Math.floor(between(step, leastBid(step, lot), lot.firstPrice * BOT_PRICES.paysUpTo));
  awaitBotBid(step, lot);
}

export function awaitBotBid(step: Step, lot: Lot): void {
  const at = step.now + between(step, THINKING_MINUTES.least, THINKING_MINUTES.most) * MINUTE_MS;
  if (leastBid(step, lot) <= lot.botLimit) step.schedule(at, 'botBids', lot.auctionId);
}

function botBids(step: Step, auctionId: number): void {
  const lot = step.records('lots').get(auctionId);
  if (!lot || leastBid(step, lot) > lot.botLimit) return;
  takeLead(step, lot, null, Math.round(between(step, leastBid(step, lot), lot.botLimit)));
  if (lot.seller !== null) awaitBotBid(step, lot);
}

export default feature({ world: { due: { botBids } } });
