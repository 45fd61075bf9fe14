/*
 * Runs the notices against a real test server with one joined player. The helper `toldOf` performs
 * some work as that player and returns what reached his link, side notices apart from marquee
 * lines. The tests then compare these with what each deed, each haul of spoils or each bid should
 * bring. The server is started anew before each test and disposed of after it.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import {
  AuctionType,
  LeftSystemMsgType as Side,
  MarqueeTemplateId as News,
  RecruitType,
  RewardType,
} from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { equipIdOf } from '@content/goods/armoury';
import { loadContent } from '@content/load';
import type { Deed, PlayerStep } from '@server/core';
import { openLot, takeLead } from '@server/features/goods/auction/lots';
import { newPiece, rowOf } from '@server/features/goods/equipment';
import { TestPlayer } from '@testing/TestPlayer';
import { standingClock, TestServer } from '@testing/TestServer';
import { announceFinds } from './notices';

const { ITEM, EQUIP, HERO, RESOURCE } = RewardType;
const [PISTOL, SHIELD] = [equipIdOf('制式手枪'), equipIdOf('“登舰桥”大盾')];
const [WEAPON_BOX, FLEET_ARSENAL] = [207, 211];
const [SAFE_TASK, DEADLY_TASK] = [1001, 1005];

const heroes = Object.values((await loadContent()).heroCfg);
const one = (type: RewardType, id: number) => ({ type, id, num: 1 });
/**
 * The first hero found with the wanted quality stands for it; if there is none, the id falls back
 * to 0.
 */
const cardOfQuality = (quality: number) => ({
  reward: one(HERO, heroes.find((hero) => hero.quality === quality)?.heroId ?? 0),
  decompose: false,
  decomposeRewards: [],
});

let server: TestServer;
let player: TestPlayer;

beforeEach(async () => {
  server = await TestServer.start({ realTime: standingClock });
  player = await TestPlayer.join(server);
});

afterEach(() => server.dispose());

/** The side notices, each as id and parameters, and the marquee's lines. */
async function toldOf(work: (ctx: PlayerStep) => void) {
  // Messages from joining or from an earlier case must be gone first, or they would be counted
  // among those of this work.
  await player.link.drain();
  server.withPlayer(player.uid, work);
  // A full round trip to the server gives the pushes time to arrive before they are read.
  await player.request(RoutoType.Heartbeat, {});
  return {
    side: player.link.bodiesOf(RoutoType.PushLeftSystemMsg).map(({ id, paramList }) => [id, ...paramList]),
    news: player.link.bodiesOf(RoutoType.PushMarquee),
  };
}

it('tells the player of what is done, and everybody of what is rare', async () => {
  // Each case holds a deed, the side notices as id and parameters, and the types of the marquee
  // lines. The two failing or easy explorations show that the player hears of either, while
  // everybody hears of a dangerous one that succeeded. Of the four goods in the last case, the
  // resource and the weapon box bring nothing.
  const cases: [Deed, side: number[][], news: News[]][] = [
    [{ kind: 'built', facilityId: 201, level: 3 }, [[Side.FACILITY_COMPLETE, 201, 3]], []],
    [{ kind: 'researched', technologyId: 1001, level: 2 }, [[Side.TECHNOLOGY_COMPLETE, 1001, 2]], []],
    [{ kind: 'conscripted', troops: 500 }, [[Side.RECRUIT_COMPLETE, 500]], []],
    [{ kind: 'explored', taskId: SAFE_TASK, succeeded: true }, [[Side.EXPLORE_COMPLETE]], []],
    [{ kind: 'explored', taskId: DEADLY_TASK, succeeded: false }, [[Side.EXPLORE_COMPLETE]], []],
    [
      { kind: 'explored', taskId: DEADLY_TASK, succeeded: true },
      [[Side.EXPLORE_COMPLETE]],
      [News.EXPLORE_TASK_COMPLETE],
    ],
    [{ kind: 'promoted', militaryRank: 2 }, [], [News.MILITARY_RANK_UPGRADE]],
    [
      { kind: 'recruited', recruitType: RecruitType.PROMPT, cards: [3, 4].map(cardOfQuality) },
      [],
      [News.RECRUIT_S_HERO],
    ],
    [
      { kind: 'got', goods: [one(RESOURCE, 1), one(ITEM, WEAPON_BOX), one(ITEM, FLEET_ARSENAL), one(EQUIP, PISTOL)] },
      [
        [Side.GET_PRECIOUS_ITEM, FLEET_ARSENAL, 1],
        [Side.GET_EQUIP, PISTOL],
      ],
      [],
    ],
  ];
  for (const [deed, side, news] of cases) {
    // The cases share one server and player, so `toldOf` has to separate their messages.
    const told = await toldOf((ctx) => ctx.emit('deed', deed));
    expect([told.side, told.news.map(({ type }) => type)], deed.kind).toEqual([side, news]);
  }
});

it('announces precious pieces among spoils, and the boxes that hold such', async () => {
  const spoils = [one(EQUIP, PISTOL), one(EQUIP, SHIELD), one(ITEM, WEAPON_BOX), one(ITEM, FLEET_ARSENAL)];
  const { news } = await toldOf((ctx) => announceFinds(ctx, News.DUNGEON_GOT_CHERISH_EQUIP, '某地', spoils));
  // The pistol and the weapon box fall out, and the other two keep the order they had among the
  // spoils, with one marquee line for each.
  expect(news.map(({ values }) => values.equip)).toEqual(['“登舰桥”大盾', '第一舰队军械库']);
});

it('tells a bidder when he is outbid, but not when he raises his own bid', async () => {
  const { side } = await toldOf((ctx) => {
    const equipInfo = newPiece(ctx.step, rowOf(ctx, PISTOL));
    const lot = openLot(ctx.step, { auctionType: AuctionType.EQUIP, equipInfo }, null);
    // The player takes the lead, raises his own bid, and is then passed by a bidder of null. The
    // price is read again on each turn of the loop. One notice is expected from the three bids,
    // since the last alone puts somebody else in front of him.
    for (const bidder of [player.uid, player.uid, null]) takeLead(ctx.step, lot, bidder, lot.price + 1);
  });
  expect(side).toEqual([[Side.BIDDING_PRICE_BEYOND, PISTOL, AuctionType.EQUIP]]);
});
