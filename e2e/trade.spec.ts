import { HOUR_MS } from '@/runtime/rules/time';
import { WINDOWS } from './support/browser';
import { expect, test } from './support/test';

const BOX = 'AuctionDialogBox';
/** Longer than a toast stays. */
const TOAST_SECONDS = 3;
/** Longer than a function's announcement takes. */
const UNLOCK_SECONDS = 6;

test('a new player shops, exchanges gems, builds the auction house, wins a piece and sells goods', async ({
  game,
  server,
}) => {
  await game.enter(server, { commands: ['facility 1 2', 'give resource 5 5000', 'give resource 6 5000'] });
  const takeReward = async () => {
    await game.tap(['RewardInfoPanel', '确 定']);
    await game.gone('RewardInfoPanel');
  };

  await test.step('a bargain, and red gems for blue', async () => {
    await game.tap('BtnMilitaryStore');
    await game.see('-30%');
    await game.shot('trade-store');
    await game.tap('BtnBuy');
    await game.tap(['ItemUseOrRecoveyPanel', 'BtnConfirm']);
    await game.gone(['MilitaryStorePanel', 'blueGems', '1000']);
    await game.skip(TOAST_SECONDS);
    if ((await game.all('RewardInfoPanel')).length > 0) await takeReward();
    await game.tap(['MilitaryStorePanel', 'blueGems', 'BtnAdd']);
    await game.type('RedGems', '60');
    await game.shot('trade-exchange');
    await game.tap('BtnExchange');
    await game.see('兑换成功');
    await game.tap(['ExchangePanel', 'BtnClose']);
    await game.tap(['MilitaryStorePanel', 'BtnBack']);
  });

  await test.step('the auction house is built', async () => {
    for (const target of ['舰桥', '科研', ['Facilities', '物流舱'], ['FacilityDetail', '建造']]) await game.tap(target);
    server.switches.turnClock(HOUR_MS);
    await game.see(['FacilityDetail', '1/8']);
    await game.tap(['ConsolePanel', 'BtnBack']);
    await game.see(/已解锁/);
    await game.skip(UNLOCK_SECONDS);
  });

  await test.step('a weapon found among many, and a bid', async () => {
    await game.tap('AuctionRoom');
    await game.see('BuyPartItem');
    await game.shot('trade-auctions');
    await game.tap(['AuctionPanel', '装备']);
    await game.tap(['SubTypes', '武器模组']);
    await game.type('MaxLevel', '10');
    await game.tap('搜索');
    await expect.poll(() => game.read('Lots')).not.toMatch(/防御模组|工程模组|需要等级 [2-6]0/);
    await game.tap('BtnBid');
    // More than any bot pays for a piece of these levels.
    await game.type('Cost', '450');
    await game.shot('trade-bid');
    await game.tap([BOX, 'BtnConfirm']);
    await game.see('BidMark');
    await game.skip(TOAST_SECONDS);
    await game.shot('trade-leading');
  });

  await test.step('twenty jaws put up', async () => {
    await game.tap('出售');
    await game.tap('筛选');
    await game.tap(['FilterPopup', '装备']);
    await game.tap(['FilterPopup', '确定']);
    await game.tap(['Sellable', '虫颚']);
    await game.tap([BOX, 'BtnAll']);
    await game.shot('trade-listing');
    await game.tap([BOX, 'BtnConfirm']);
    await game.see(['Listings', '虫颚']);
    await game.skip(TOAST_SECONDS);
    await game.shot('trade-shelf');
  });

  await test.step('four hours later', async () => {
    server.switches.turnClock(4 * HOUR_MS);
    await game.see('RewardInfoPanel');
    await game.shot('trade-won');
    await takeReward();
    await game.tap(['AuctionPanel', '记录']);
    await game.see(['History', '450']);
    await game.see(['History', '虫颚']);
    await game.skip(TOAST_SECONDS);
    await game.shot('trade-history');
    await game.resize(WINDOWS['4x3']);
    await game.tap(['AuctionPanel', '购买']);
    await game.tap('重置');
    await game.shot('trade-4x3');
    await game.tap(['AuctionPanel', 'BtnBack']);
    await game.tap('BtnMilitaryStore');
    await game.see('BtnBuy');
    await game.shot('trade-store-4x3');
  });
});
