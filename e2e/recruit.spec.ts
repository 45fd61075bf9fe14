import { HOUR_MS } from '@/runtime/rules/time';
import { fixLuck } from '@testing/features/recruiting';
import { WINDOWS } from './support/browser';
import { expect, test } from './support/test';

const RESULT = 'RecruitGetCrewPanel';
const REVEAL = 'RecruitHeroShowPanel';
const LEAVE = '点击空白处返回';

test('a new player pulls for free, buys five cards, meets a limited offer and opens a hero’s box', async ({
  game,
  server,
}) => {
  const { uid } = await game.enter(server);

  async function watch(seconds: number, picture?: string): Promise<void> {
    await game.see(RESULT);
    await game.skip(seconds);
    if (picture) await game.shot(picture);
  }

  await test.step('the free pull', async () => {
    await game.tap('BtnRecruit');
    await game.see(['BtnOnce', '免费']);
    await game.shot('recruit');
    fixLuck(server, 104, 1048);
    await game.tap('招募一次');
    await game.see([REVEAL, '梅芙']);
    await game.shot('recruit-reveal-epic');
    await game.tap('确定');
    await game.tap(LEAVE);
    await game.gone(RESULT);
    expect(await game.read('BtnOnce')).toMatch(/50 100 5折 .* 后免费/);
    await game.resize(WINDOWS['4x3']);
    await game.shot('recruit-discount-4x3');
    await game.resize(WINDOWS['16x9']);
  });

  await test.step('the pool', async () => {
    await game.tap('船员一览');
    await game.see('阿玛妮');
    await game.shot('recruit-pool');
    await game.tap('阿玛妮');
    await game.tap('档案');
    await game.see('到我身后来。');
    await game.tap(['HeroDetailPanel', 'BtnBack']);
    await game.tap('物品');
    await game.shot('recruit-pool-goods');
    await game.tap('BtnClose');
  });

  await test.step('five cards', async () => {
    fixLuck(server, 101, 1013, 215, 1048, 1046, 1012);
    await game.tap('招募五次');
    await watch(0.5, 'recruit-cards-opening');
    await game.see([REVEAL, '千代']);
    await game.shot('recruit-reveal-legend');
    await game.tap('确定');
    await watch(2, 'recruit-cards');
    await game.see([RESULT, '已转化']);
    await game.resize(WINDOWS['4x3']);
    await game.shot('recruit-cards-4x3');
    await game.resize(WINDOWS['16x9']);
    await game.tap(LEAVE);
  });

  await test.step('the first fixed offer', async () => {
    await game.tap('军衔招募');
    await game.see('军衔达到上士');
    await game.shot('recruit-fixed');
  });

  await test.step('a limited offer', async () => {
    await game.tap('限时招募');
    await game.see(/^暂无限时招募/);
    server.command(uid, 'road 103');
    await game.see('铁壁集结');
    await game.shot('recruit-limited');
    fixLuck(server, 301, 1010, 1043, 1036);
    for (const name of ['奥布莱恩', '巴卡里', '纳努克']) {
      await game.tap('免费招募');
      await game.see([RESULT, name]);
    }
    expect(await game.read([RESULT, 'BtnPull'])).toBe('招募 100');
    await game.shot('recruit-limited-result');
    await game.tap(LEAVE);
    server.command(uid, 'open-limited 5');
    server.switches.turnClock(3 * HOUR_MS);
    await game.gone('铁壁集结');
    await game.shot('recruit-limited-single');
    await game.tap('BtnBack');
  });

  await test.step('a hero from the backpack', async () => {
    await game.tap('BtnBag');
    await game.tap(['Entries', '调任令']);
    await game.tap('使用');
    await game.see([RESULT, '陈小满']);
    await game.tap(LEAVE);
    await game.see(['RechargeRewardPanel', '能源']);
    await game.shot('recruit-granted-goods');
    await game.tap('确 定');
    await game.tap('BtnBack');
    await game.tap('BtnTroops');
    await game.see(['ArmyItem', '千代']);
    expect((await game.all('ArmyItem')).find(({ texts }) => texts.includes('千代'))?.texts).toContain('新');
  });
});
