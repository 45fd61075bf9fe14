import { describe, expect, it } from 'vitest';
import { contains, Sprite, TextView } from '@/engine';
import { finger } from '@/engine/headless';
import { AuctionSearchType, EquipType, ResourceId, RewardType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import { Encode } from '@/runtime/net/codec';
import type { RequestRoute } from '@/runtime/net/Messages';
import { RoutoType } from '@/runtime/net/RoutoType';
import { HOUR_MS } from '@/runtime/rules/time';
import { Choice } from '@/ui/kit';
import { UIManager } from '@/ui/UIManager';
import { GeneralError } from '@server/core';
import { equipIdOf } from '@content/goods/armoury';
import { ANY_LOT } from '@testing/features/auction';
import { findAll } from '@testing/screen';
import { TestPlayer } from '@testing/TestPlayer';
import { ModelClient } from '@testing/ModelClient';
import { AuctionTab } from './AuctionPanel';
import { BID_MARKS } from './lotViews';

const LONGEST_MS = 4 * HOUR_MS;
const JAW = 1101;

async function openHouse(tab?: AuctionTab, ...commands: string[]) {
  const game = await ModelClient.start();
  const { client } = game;
  client.server.command(ModelMgr.PlayerModel.getMyUid(), 'facility 303', ...commands);
  await client.settle();
  UIManager.showPanel(UIPanelType.AuctionPanel, tab);
  await client.see('AuctionPanel');
  await client.play();
  const read = (name: string) => findAll(name).flatMap((node) => client.texts(node));
  const searches = () => client.sent(RoutoType.AuctionSearch);
  const silenceBots = () =>
    game.withPlayer(({ step }) =>
      step
        .records('lots')
        .all()
        .forEach((lot) => (lot.botLimit = 0)),
    );
  return { game, client, read, searches, silenceBots };
}

describe('buying', () => {
  it('leafs through the pages, and asks the server only for those that are not here', async () => {
    const { client, read, searches } = await openHouse();
    for (const [typed, key, page, serverPages] of [
      [null, 'BtnPrevious', 1, [1]],
      ['10', '前往', 10, [1]],
      [null, 'BtnNext', 11, [1, 2]],
      ['0', 'BtnPrevious', 10, [1, 2, 1]],
      ['25', '前往', 25, [1, 2, 1, 3]],
      ['99', 'BtnNext', 30, [1, 2, 1, 3]],
    ] as const) {
      if (typed) await client.type('Page', typed);
      await client.tap(key);
      const rows = ModelMgr.AuctionModel.AllAuctionInfo.slice(((page - 1) % 10) * 5).slice(0, 5);
      expect([read('Page'), read('Price')]).toEqual([[String(page)], rows.map((row) => String(row.priceReward.num))]);
      expect(searches()).toMatchObject(serverPages.map((page) => ({ page })));
    }
  });

  it('sends name, levels and qualities, says when nothing fits, and resets', async () => {
    const { client, searches } = await openHouse();
    await client.tap('BtnNext');
    await client.type('SearchName', '没有这种东西');
    await client.type('MaxLevel', '30');
    await client.type('MinLevel', '45');
    await client.tap('品质');
    await client.tap('A级');
    await client.tap('确定');
    expect(searches()).toEqual([
      ANY_LOT,
      { ...ANY_LOT, searchName: '没有这种东西', minUseLevel: 30, maxUseLevel: 30, qualityRange: [4, 2, 1] },
    ]);
    await client.see(/没有符合条件的拍品/);
    expect(client.find('PageBar')).toBeUndefined();

    await client.tap('重置');
    expect([searches().at(-1), client.texts(client.find('PageBar'))]).toEqual([ANY_LOT, ['1', '/30', '前往']]);
  });

  it('searches for what is typed only when told to, not when it leafs on or comes back into view', async () => {
    const { client, searches } = await openHouse();
    await client.type('SearchName', '半');
    await client.type('Page', '11');
    await client.tap('前往');
    await client.tap('出售');
    await client.tap('购买');
    expect(searches()).toEqual([ANY_LOT, { ...ANY_LOT, page: 2 }, { ...ANY_LOT, page: 2 }]);
    await client.tap('搜索');
    expect(searches().at(-1)).toEqual({ ...ANY_LOT, searchName: '半' });
  });

  it('keeps a sub-type marked while it is folded and when an auction ends, until another tab is chosen', async () => {
    const { client, searches } = await openHouse();
    const marks = () =>
      client
        .find('SubTypes')
        ?.getComponentsInChildren(Choice)
        .map(({ isChecked }) => isChecked);
    await client.tap('装备');
    await client.tap('防御模组', client.find('SubTypes'));
    await client.tap('装备');
    expect(marks()).toBeUndefined();
    await client.tap('装备');
    EventMgr.emit(CustomEvents.RefreshAuctionSellPart);
    expect(marks()).toEqual([false, true, false]);
    await client.tap('材料');
    await client.tap('装备');
    expect(marks()).toEqual([false, false, false]);
    const { ALL, EQUIP, MATERIAL } = AuctionSearchType;
    const asked = [
      [ALL, 0],
      [EQUIP, 0],
      [EQUIP, EquipType.DEFENSE_MODULE],
      [MATERIAL, 0],
      [EQUIP, 0],
    ];
    expect(searches()).toMatchObject(asked.map(([searchType, equipType]) => ({ searchType, equipType })));
  });

  it('shows the next page together with its number, however long it takes', async () => {
    const { client, read, searches } = await openHouse();
    await client.type('Page', '10');
    await client.tap('前往');
    const shown = () => [read('Page'), read('Price')];
    const tenth = shown();
    const release = client.server.switches.hold(RoutoType.AuctionSearch);
    await client.tap('BtnNext');
    await client.tap('BtnNext');
    expect([shown(), searches().length]).toEqual([tenth, 2]);
    release();
    await client.play();
    const rows = ModelMgr.AuctionModel.AllAuctionInfo.slice(0, 5);
    expect(shown()).toEqual([['11'], rows.map((row) => String(row.priceReward.num))]);
  });

  it('shows what was looked for last, on a slow link and after a look elsewhere', async () => {
    const { client, read } = await openHouse();
    const release = client.server.switches.hold(RoutoType.AuctionSearch);
    for (const tab of ['装备', '材料', '装备']) await client.tap(tab);
    release();
    await client.play();
    expect(ModelMgr.AuctionModel.AllAuctionInfo.every(({ type }) => type === RewardType.EQUIP)).toBe(true);

    await client.type('Page', '12');
    await client.tap('前往');
    await client.type('SearchName', read('BuyPartItem').find((text) => /\p{Script=Han}/u.test(text)) ?? '');
    const answer = client.server.switches.hold(RoutoType.AuctionSearch);
    await client.tap('搜索');
    await client.tap('出售');
    answer();
    await client.play();
    await client.tap('购买');
    expect([read('Page'), findAll('BuyPartItem').length > 0]).toEqual([['1'], true]);
  });

  it('looks again when a lot has ended, where he has leafed to, and once even if the lot stays', async () => {
    const { game, client, read, searches } = await openHouse();
    game.withPlayer(({ step, player }) => {
      const lots = step.records('lots').all().slice(0, 12);
      lots.forEach((lot, i) =>
        Object.assign(lot, { bids: { [player.uid]: 1 }, overTime: step.now + (i + 1) * HOUR_MS }),
      );
    });
    await client.tap('我的竞拍');
    await client.type('Page', '3');
    await client.tap('前往');
    const before = searches().length;
    for (const [page, rows] of [
      ['3', 1],
      ['2', 5],
    ] as const) {
      await client.turnClock(HOUR_MS);
      await client.play(5);
      expect([read('Page'), findAll('BuyPartItem').length]).toEqual([[page], rows]);
    }
    client.server.switches.refuse(RoutoType.AuctionSearch, GeneralError.NotAllowed);
    await client.turnClock(HOUR_MS);
    await client.play(5);
    expect(searches().slice(before)).toEqual(Array(3).fill({ ...ANY_LOT, searchType: AuctionSearchType.MY_BIDDER }));
  });

  it('marks a bid as leading, and as outbid once a notice or a refusal has brought the news', async () => {
    const { client, read, silenceBots } = await openHouse();
    const mark = () => findAll('BidMark').map((node) => node.requireComponent(Sprite).frame);
    const priceOf = (row = findAll('BuyPartItem')[0]) => client.texts(client.find('Price', row));
    const [lot] = ModelMgr.AuctionModel.AllAuctionInfo;
    const { auctionId = 0, priceReward: { num: price = 0 } = {} } = lot ?? {};
    const rival = await TestPlayer.join(client.server);
    client.server.command(rival.uid, 'facility 303', 'give resource 2 5000');
    client.server.command(ModelMgr.PlayerModel.getMyUid(), 'give resource 2 5000');
    silenceBots();

    await client.tap('BtnBid', findAll('BuyPartItem')[0]);
    await client.tap('BtnConfirm');
    expect([mark(), client.tips]).toEqual([[BID_MARKS.leading], ['出价成功，你暂时领先']]);
    await rival.request(RoutoType.AuctionBidding, { auctionId, biddingPrice: price + 50 });
    await client.play(1);
    expect([mark(), priceOf()]).toEqual([[BID_MARKS.outbid], [`${price + 50}`]]);

    await client.tap('我的竞拍');
    expect([read('MyBid'), read('Price')]).toEqual([[`${price + 10}`], [`${price + 50}`]]);

    await rival.request(RoutoType.AuctionBidding, { auctionId, biddingPrice: price + 80 });
    await client.tap('BtnBid');
    await client.tap('BtnConfirm');
    expect([client.tips.at(-1), read('Price')]).toEqual([`出价太低，至少要 ${price + 90} 蓝晶`, [`${price + 80}`]]);
  });

  it('offers the exchange to one who cannot pay, and takes his bid afterwards', async () => {
    const { game, client, read } = await openHouse();
    const colour = () => client.find(/\d/, client.find('Cost'))?.requireComponent(TextView).color;
    const least = (ModelMgr.AuctionModel.AllAuctionInfo[0]?.priceReward.num ?? 0) + 10;
    game.withPlayer(({ player }) => (player.resources[ResourceId.BLUE_GEM].cur = least - 6));
    client.server.command(ModelMgr.PlayerModel.getMyUid(), 'give resource 2 1');
    await client.tap('BtnBid', findAll('BuyPartItem')[0]);
    await client.tap('BtnConfirm');
    expect([colour(), client.sent(RoutoType.AuctionBidding)]).toEqual(['#eb1d3f', []]);

    await client.tap('确定', await client.see('CommonDialogBox'));
    await client.type('RedGems', '20');
    await client.tap('BtnExchange');
    await client.tap('BtnClose');
    expect(colour()).not.toBe('#eb1d3f');
    for (const [key, bid] of [
      ['BtnMinus', least],
      ['BtnPlus', least + 10],
      ['BtnPlus', least + 10],
    ] as const) {
      await client.tap(key);
      expect(read('Cost')).toEqual([String(bid)]);
    }
    await client.tap('BtnConfirm');
    expect(ModelMgr.PlayerModel.getActorResource(ResourceId.BLUE_GEM).cur).toBe(5);
  });
});

it('shows no lots where a reply brings no list, but keeps listings and history', async () => {
  const { client, read } = await openHouse(AuctionTab.Sell);
  const answer = async (route: RequestRoute, body?: object) => {
    client.server.switches.sendFrame(Encode(route, body));
    await client.play();
  };
  await client.tap(findAll('BackpackItem')[0] ?? '');
  await client.tap('BtnConfirm');
  for (const body of [undefined, {}]) {
    await answer(RoutoType.GetAuctionList, body);
    await answer(RoutoType.GetAuctionHistory, body);
  }
  await answer(RoutoType.ReqAuction);
  expect([read('ListingCount'), client.tips]).toEqual([['1/3'], ['上架成功', '上架成功']]);

  await client.tap('购买');
  expect(findAll('BuyPartItem')).toHaveLength(5);
  await answer(RoutoType.AuctionBidding);
  await answer(RoutoType.AuctionSearch, { count: 0 });
  await client.see(/没有符合条件的拍品/);
});

describe('selling', () => {
  const names = () =>
    findAll('BackpackItem').map((cell) => findAll(/\p{Script=Han}/u, cell)[0]?.requireComponent(TextView).plainText);

  async function showMaterials({ client }: Awaited<ReturnType<typeof openHouse>>): Promise<void> {
    await client.tap('筛选');
    await client.tap('装备', client.find('FilterPopup'));
    await client.tap('物品', client.find('FilterPopup'));
    await client.tap('确定');
  }

  it('leaves out what may not be sold, and forgets a filter that was cancelled', async () => {
    const { client } = await openHouse(AuctionTab.Sell, 'give resource 5 50000');
    const pieces = ModelMgr.BackpackModel.getEquipmentData().toReversed();
    const [best, second] = names();
    await client.tap('筛选');
    await client.tap('装备', client.find('FilterPopup'));
    await client.tap('取消');
    ModelMgr.BackpackModel.reqEquipUnlock(null, pieces[0]?.equipUuid ?? 0);
    await client.until(() => !names().includes(best));
    expect(names()[0]).toBe(second);
    expect(names()).not.toContain('制式手枪');
  });

  it('keeps the count to whole sale units and to the most of one listing', async () => {
    const house = await openHouse(AuctionTab.Sell, `give equip_material ${JAW} 231`);
    const { client, read } = house;
    await showMaterials(house);
    await client.tap('基础基因液');
    await client.tap('BtnConfirm');
    expect([read('Count'), client.find('BtnConfirm')?.gray, client.tips]).toEqual([
      ['10', '/8'],
      true,
      ['数量不足一组，无法上架'],
    ]);
    await client.tap('BtnClose');

    await client.tap('虫颚');
    for (const [key, count] of [
      ['BtnMinus', '10'],
      ['BtnAll', '100'],
      ['BtnPlus', '100'],
      ['Slider', '50'],
      ['BtnMinus', '40'],
    ] as const) {
      await client.tap(key);
      expect(read('Count'), key).toEqual([count, '/255']);
    }
    await client.tap('BtnConfirm');
    expect(client.sent(RoutoType.ReqAuction)).toMatchObject([{ type: RewardType.EQUIP_MATERIAL, num: 40 }]);
    expect([read('ListingCount'), read('ShopItem').slice(0, 3)]).toEqual([['1/3'], ['40', '虫颚', '拍卖中']]);
  });

  it('puts nothing up by a second touch where a piece lies under the key, but at once by a touch elsewhere', async () => {
    const { client } = await openHouse(
      AuctionTab.Sell,
      ...Array<string>(8).fill(`give equip ${equipIdOf('军官配枪')}`),
    );
    const sold = () => client.sent(RoutoType.ReqAuction).length;
    const beneathKey = { x: 667, y: 170 };
    finger.tap(beneathKey);
    await client.play(0.65);
    finger.tapAgain();
    expect([sold(), client.find('BtnConfirm')?.worldBox]).toEqual([
      0,
      expect.toSatisfy((box) => contains(box, beneathKey)),
    ]);
    await client.tap('BtnClose');

    await client.tap(findAll('BackpackItem')[0] ?? '');
    await client.play(0.4);
    finger.tapAgain(client.find('BtnConfirm'));
    expect(sold()).toBe(1);
  });

  it('takes ended listings off the shelf, and tells in the history how each went', async () => {
    const { game, client, read, silenceBots } = await openHouse(AuctionTab.Sell);
    for (let listed = 0; listed < 2; listed++) {
      await client.tap(findAll('BackpackItem')[0] ?? '');
      await client.tap('BtnConfirm');
    }
    silenceBots();
    const auctionId = ModelMgr.AuctionModel.MyAuctionInfo[0]?.auctionId ?? 0;
    game.withPlayer(({ step }) => Object.assign(step.records('lots').get(auctionId) ?? {}, { price: 900 }));
    await client.turnClock(LONGEST_MS);
    expect(read('ListingCount')).toEqual(['0/3']);
    expect(ModelMgr.PlayerModel.getActorResource(ResourceId.BLUE_GEM).cur).toBe(1765);

    UIManager.closeHoverPanelByType(UIPanelType.RewardInfoPanel);
    await client.tap('记录');
    const results = findAll('AuctionRecordItem').map((row) => client.texts(row).slice(-3).join(' '));
    expect(results).toEqual(expect.arrayContaining(['900 出售 成交', expect.stringMatching(/出售 未成交$/)]));
  });
});
