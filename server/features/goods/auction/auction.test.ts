/*
 * Tests the auction house through the requests a client would send, on a fresh server with two
 * players for each test. The first group covers trade between people and silences the bots, so
 * that gems and goods can be checked to the unit. The second lets the bots sell and bid, and
 * therefore checks limits and shares rather than exact results. Time passes by `turnClock`, and a
 * turn of `LONGEST_MS` ends whatever was running.
 */
import { afterEach, beforeEach, describe, expect, test } from 'vitest';
import type { AuctionItemInfo, AuctionSearch } from '@/goods/auction/messages';
import { goodsOfLot } from '@/goods/auction/rules/house';
import {
  AuctionSearchType,
  AuctionStatus,
  AuctionType,
  AuctionWay,
  EquipStatus,
  EquipType,
  MailListType,
  ResourceId,
  RewardType,
} from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { listOf } from '@/runtime/rules/bodies';
import { sumOf } from '@/runtime/rules/lists';
import { required } from '@/runtime/rules/records';
import { HOUR_MS } from '@/runtime/rules/time';
import { DAY_MS, GeneralError, type PlayerStep } from '@server/core';
import { GoodsError } from '@server/features/goods/GoodsError';
import { PlayerError } from '@server/features/player/PlayerError';
import { ANY_LOT } from '@testing/features/auction';
import { storedMails } from '@testing/features/mail';
import { TestPlayer } from '@testing/TestPlayer';
import { standingClock, TEST_START, TestServer } from '@testing/TestServer';
import { AuctionError } from './AuctionError';
import type { Lot } from './lots';

const { SUCCESS, FAIL } = AuctionStatus;
const { SALE, PURCHASE } = AuctionWay;
/**
 * No auction runs longer, which the bots' test checks against the lots it finds.
 */
const LONGEST_MS = 4 * HOUR_MS;

// Goods of the first backpack. Jaws go in tens, at 20 for ten.
const JAW = 1101;
const ALLOY_PACK = 121;
const PLAIN_PISTOL = 10001;
const LEGEND_SHIELD = 10057;

let server: TestServer;
let seller: TestPlayer;
let buyer: TestPlayer;

async function join(): Promise<TestPlayer> {
  const player = await TestPlayer.join(server);
  // Opens the auction house to him; the stranger in a later test goes without and is refused.
  server.command(player.uid, 'facility 303');
  return player;
}

beforeEach(async () => {
  server = await TestServer.start({ realTime: standingClock });
  [seller, buyer] = [await join(), await join()];
});
afterEach(() => server.dispose());

/**
 * The default is read at each call, so it follows the seller that `beforeEach` has just made.
 */
const inStep = <T>(work: (ctx: PlayerStep) => T, { uid } = seller) => server.withPlayer(uid, work);
/**
 * 0 when he has no such stack, which leaves the refusal to the server.
 */
const stackOf = (itemId: number) => listOf(seller.data.itemInfos).find((stack) => stack.itemId === itemId)?.uuid ?? 0;
const pieceOf = (equipId: number) =>
  listOf(seller.data.equips).find((piece) => piece.equipId === equipId)?.equipUuid ?? 0;
/**
 * Writes to the stored lot. An unknown id changes nothing and raises no error.
 */
const changeLot = ({ auctionId }: AuctionItemInfo, fields: Partial<Lot>) =>
  inStep(({ step }) => Object.assign(step.records('lots').get(auctionId) ?? {}, fields));

const listUnits = (itemId: number, num: number) =>
  seller.request(RoutoType.ReqAuction, { type: RewardType.EQUIP_MATERIAL, uuid: stackOf(itemId), num });
const listPiece = (equipId: number, num = 1) =>
  seller.request(RoutoType.ReqAuction, { type: RewardType.EQUIP, uuid: pieceOf(equipId), num });
const bid = (player: TestPlayer, { auctionId }: AuctionItemInfo, biddingPrice: number) =>
  player.request(RoutoType.AuctionBidding, { auctionId, biddingPrice });

async function search(terms: Partial<AuctionSearch> = {}) {
  const { auctionItemInfos = [], count } = await buyer.request(RoutoType.AuctionSearch, { ...ANY_LOT, ...terms });
  return { auctionItemInfos, count };
}

async function withoutBots(listing: Promise<AuctionItemInfo | undefined>): Promise<AuctionItemInfo> {
  const lot = required(await listing, 'the listing');
  // Takes effect before the clock moves, so no bot can bid on the lot.
  changeLot(lot, { botLimit: 0 });
  return lot;
}

const gemsOf = (player: TestPlayer) => inStep((ctx) => ctx.player.resources[ResourceId.BLUE_GEM].cur, player);
const jawsOf = (player: TestPlayer) =>
  inStep((ctx) => sumOf(Object.values(ctx.player.itemInfos), ({ itemId, num }) => (itemId === JAW ? num : 0)), player);

async function historyOf(player: TestPlayer) {
  // The answer may be empty for a player without a history; he then gets an empty list.
  const { list = [] } = (await player.request(RoutoType.GetAuctionHistory)) ?? {};
  return list.map(({ auctionWay, status, priceReward }) => [auctionWay, status, priceReward.num]);
}

describe('between people', () => {
  test('gems and goods add up from the listing to the end, also over a restart', async () => {
    const rival = await join();
    const people = [seller, buyer, rival];
    const lot = await withoutBots(listUnits(JAW, 20));
    // Twenty jaws at 20 for ten make a first price of 40, and they leave the seller's 24 at once.
    expect([lot.priceReward.num, people.map(jawsOf)]).toEqual([40, [4, 24, 24]]);
    expect(lot.overTime - TEST_START).toBeGreaterThanOrEqual(HOUR_MS);

    // Being outbid returns the whole bid at once. In the last row the buyer has 100 gems in hand
    // and raises his own 900 to 1000, which works only if he pays just the difference.
    for (const [bidder, price, gems] of [
      [buyer, 50, [1000, 950, 1000]],
      [rival, 60, [1000, 1000, 940]],
      [buyer, 900, [1000, 100, 1000]],
      [buyer, 1000, [1000, 0, 1000]],
    ] as const) {
      await bid(bidder, lot, price);
      expect(people.map(gemsOf), `after the bid of ${price}`).toEqual(gems);
    }
    const { auctionItemInfos } = await rival.request(RoutoType.AuctionSearch, {
      ...ANY_LOT,
      searchType: AuctionSearchType.MY_BIDDER,
    });
    // The rival still finds the lot after being outbid, with his own last bid next to the current
    // price.
    expect(auctionItemInfos).toMatchObject([{ actorBiddingPrice: 60, priceReward: { num: 1000 } }]);

    await server.restart();
    server.switches.turnClock(LONGEST_MS);
    for (const person of people) await person.reconnect();
    // The seller receives 850 of the 1000, a cut of 15 percent, on top of the 1000 gems he started
    // with. The rival got his bid back long before the end.
    expect([people.map(gemsOf), people.map(jawsOf)]).toEqual([
      [1850, 0, 1000],
      [4, 44, 24],
    ]);
    // The `s` flag lets the pattern run across line breaks. The rival gets no mail about his loss.
    expect(people.map(({ uid }) => storedMails(server, uid, MailListType.BATTLE).map(({ text }) => text))).toEqual([
      [expect.stringMatching(/×20.*1000.*850/s)],
      [expect.stringMatching(/1000.*拍得.*×20/)],
      [],
    ]);
    // A lost auction is listed with its final price, not with the loser's own bid.
    expect(await Promise.all(people.map(historyOf))).toEqual([
      [[SALE, SUCCESS, 1000]],
      [[PURCHASE, SUCCESS, 1000]],
      [[PURCHASE, FAIL, 1000]],
    ]);
  });

  test.each([
    ['goes to the leader', true],
    ['comes back without a bid', false],
  ])('a piece %s just as it was', async (_, isWanted) => {
    const uuid = pieceOf(LEGEND_SHIELD);
    // A strengthened piece shows whether its state survives the auction, and not just its kind.
    const piece = inStep(({ player }) => Object.assign(player.equips[uuid] ?? {}, { strengthenLevel: 3 }));
    const held = () => [seller, buyer].map((person) => inStep(({ player }) => player.equips[uuid], person));
    const lot = await withoutBots(listPiece(LEGEND_SHIELD));
    // While it is listed, the piece belongs to neither of them.
    expect(held()).toEqual([undefined, undefined]);
    if (isWanted) await bid(buyer, lot, 900);
    server.switches.turnClock(LONGEST_MS);
    expect(held()).toEqual(isWanted ? [undefined, piece] : [piece, undefined]);
    // Without a bid the history shows the first price.
    expect(await historyOf(seller)).toEqual([isWanted ? [SALE, SUCCESS, 900] : [SALE, FAIL, lot.priceReward.num]]);
  });

  test('bids that may not stand are refused', async () => {
    const lot = await withoutBots(listUnits(JAW, 10));
    const stranger = await TestPlayer.join(server);
    // Ten jaws start at 20 and the least bid is 30, so 29 falls just short. The 1001 is one gem
    // more than the buyer owns.
    for (const [bidder, price, statusCode] of [
      [seller, 30, AuctionError.OwnAuction],
      [buyer, 29, AuctionError.BidTooLow],
      [buyer, 30.5, GeneralError.BadRequest],
      [buyer, 1001, PlayerError.NotEnoughGems],
      [stranger, 30, GeneralError.NotOpenYet],
    ] as const) {
      await expect(bid(bidder, lot, price)).rejects.toMatchObject({ statusCode });
    }
    // Turns the clock to the very moment of the end, which already counts as over.
    server.switches.turnClock(lot.overTime - TEST_START);
    await expect(bid(buyer, lot, 30)).rejects.toMatchObject({ statusCode: AuctionError.Ended });
    // No refused bid has cost anything, and the ten unsold jaws are back with the seller.
    expect([gemsOf(buyer), jawsOf(seller)]).toEqual([1000, 24]);
  });

  test('goods that may not be listed are refused', async () => {
    const refused = (listing: Promise<unknown>, statusCode: number) =>
      expect(listing).rejects.toMatchObject({ statusCode });
    const changeShield = (fields: object) =>
      inStep(({ player }) => Object.assign(player.equips[pieceOf(LEGEND_SHIELD)] ?? {}, fields));
    // 15 is no multiple of ten, 30 is more than the 24 he holds, and -10 is a multiple of ten but
    // no valid count.
    await refused(listUnits(JAW, 15), AuctionError.WrongUnits);
    await refused(listUnits(JAW, 30), GoodsError.WrongCount);
    await refused(listUnits(JAW, -10), GoodsError.WrongCount);
    await refused(listUnits(ALLOY_PACK, 1), AuctionError.Barred);
    await refused(listPiece(PLAIN_PISTOL), AuctionError.Barred);
    await refused(listPiece(LEGEND_SHIELD, 2), GoodsError.WrongCount);
    // The buyer names a stack of the seller's, and as an item rather than as material.
    await refused(
      buyer.request(RoutoType.ReqAuction, { type: RewardType.ITEM, uuid: stackOf(JAW), num: 10 }),
      GoodsError.NotInBackpack,
    );
    changeShield({ heroId: 1005 });
    await refused(listPiece(LEGEND_SHIELD), GoodsError.PieceIsWorn);
    // Takes the piece off the hero first, or the refusal for worn pieces would hide the one meant
    // here.
    changeShield({ heroId: 0, status: EquipStatus.UNLOCK });
    await refused(listPiece(LEGEND_SHIELD), AuctionError.Identified);

    server.command(seller.uid, `give equip_material ${JAW} 400`);
    // 110 is a multiple of ten and he has enough, so what refuses it is the limit for one listing;
    // 100 is accepted below.
    await refused(listUnits(JAW, 110), AuctionError.WrongUnits);
    for (let listed = 0; listed < 3; listed++) await listUnits(JAW, 100);
    await refused(listUnits(JAW, 10), AuctionError.TooManyListings);
    // 24 + 400 - 300 = 124, so none of the refused listings has taken any jaws.
    expect(jawsOf(seller)).toBe(124);
  });
});

describe('the bots', () => {
  test('keep 150 auctions running, which come in pages of 50 with the next to end in front', async () => {
    await search();
    // Far longer than any auction runs, so nothing from the first search is left and the house
    // must have been restocked.
    server.switches.turnClock(30 * DAY_MS);
    const pages = [await search(), await search({ page: 2 }), await search({ page: 3 }), await search({ page: 4 })];
    const ends = pages.flatMap((page) =>
      page.auctionItemInfos.map(({ overTime }) => overTime - TEST_START - 30 * DAY_MS),
    );
    // The page past the end is empty but still reports the full count.
    expect(pages.map((page) => [page.auctionItemInfos.length, page.count])).toEqual(
      [50, 50, 50, 0].map((length) => [length, 150]),
    );
    // Checks range and order at once: an end outside the range would shorten the right side, and a
    // wrong order would differ from the sorted one.
    expect(ends).toEqual(ends.filter((end) => end > 0 && end <= LONGEST_MS).sort((a, b) => a - b));
  });

  test('a search finds by kind, sub-type, level, quality and any part of the name', async () => {
    const { equipCfg } = inStep(({ tables }) => tables);
    const found = async (terms: Partial<AuctionSearch>) => (await search(terms)).auctionItemInfos;
    const weapons = await found({
      searchType: AuctionSearchType.EQUIP,
      equipType: EquipType.WEAPON_MODULE,
      minUseLevel: 10,
      maxUseLevel: 20,
      qualityRange: [3],
    });
    const facts = weapons
      .map((lot) => equipCfg[goodsOfLot(lot).id])
      .map((row) => [row?.equipType, row?.quality, row?.levelLimit].join());
    // Both ends of the level range are included. Comparing sets also fails if the search finds
    // nothing.
    expect(new Set(facts)).toEqual(new Set(['2,3,10', '2,3,20']));
    const materials = await found({ searchType: AuctionSearchType.MATERIAL, maxUseLevel: 1 });
    expect(new Set(materials.map((lot) => lot.auctionType))).toEqual(new Set([AuctionType.MATERIAL]));
    // The term comes from the middle of the names.
    expect(new Set((await found({ searchName: '因液' })).map((lot) => goodsOfLot(lot).id))).toEqual(
      new Set([102, 103, 104, 105]),
    );
    // The name is taken literally and not as a pattern, and an empty list of qualities matches
    // nothing rather than everything.
    expect([await found({ searchName: '.*' }), await found({ qualityRange: [] })]).toEqual([[], []]);
  });

  test('outbid a person now and then, never above three first prices, and he pays only for what he wins', async () => {
    server.command(buyer.uid, 'give resource 2 99000');
    // The last page holds the lots that run longest, as the next to end stand in front.
    const lots = (await search({ page: 3 })).auctionItemInfos;
    for (const lot of lots) await bid(buyer, lot, lot.priceReward.num + 10);
    server.switches.turnClock(HOUR_MS);
    expect(
      inStep(({ step }) =>
        step
          .records('lots')
          .all()
          .filter(({ price, firstPrice }) => price > 3 * firstPrice),
      ),
    ).toEqual([]);

    server.switches.turnClock(LONGEST_MS);
    const won = (await historyOf(buyer)).filter(([, status]) => status === SUCCESS);
    // The bots must take some of the lots but fewer than half of them.
    expect(won.length).toBeGreaterThan(lots.length / 2);
    expect(won.length).toBeLessThan(lots.length);
    // He had 1,000 gems and was given 99,000. The sum works out only if every lost bid came back
    // in full.
    expect(gemsOf(buyer)).toBe(100_000 - sumOf(won, ([, , price = 0]) => price));
  });

  test('buy most of what a person lists, for at most half above the first price; his history keeps 100', async () => {
    // The higher facility level allows the ten listings at a time that the loop needs; at the
    // first level the fourth was refused.
    server.command(seller.uid, 'facility 303 8', `give equip_material ${JAW} 975`);
    for (let listed = 1; listed <= 110; listed++) {
      // 24 + 975 + 200 = 1,199 jaws cover all 110 listings of ten, even if none comes back unsold.
      if (listed === 50) server.command(seller.uid, `give equip_material ${JAW} 200`);
      await listUnits(JAW, 10);
      // Ends the ten running auctions and makes room for the next. The last turn falls on 110, so
      // every lot is over when the history is read.
      if (listed % 10 === 0) server.switches.turnClock(LONGEST_MS);
    }
    const history = await historyOf(seller);
    expect(history).toHaveLength(100);
    // A set compares arrays by identity, so the entries become strings for equal ones to fall
    // together. Sold lots fetch 30, half above the first price of 20.
    expect(new Set(history.map(String))).toEqual(
      new Set(
        [
          [SALE, SUCCESS, 30],
          [SALE, FAIL, 20],
        ].map(String),
      ),
    );
    expect(history.filter(([, status]) => status === SUCCESS).length).toBeGreaterThan(75);
  });
});
