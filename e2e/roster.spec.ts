import { WINDOWS } from './support/browser';
import { expect, test } from './support/test';

const QUALITIES = ['C级', 'B级', 'A级', 'S级'];

test('a player reads a new hero, filters to nothing and back, and looks into the catalogue', async ({
  game,
  server,
}) => {
  await game.enter(server, { commands: ['crew 11'] });
  await game.tap('BtnTroops');
  await game.see(['ArmyPanel', '阿玛妮']);
  const newMarks = async () => (await game.all(['ArmyItem', '新'])).length;
  await game.shot('roster');
  const unread = await newMarks();

  await game.tap('阿玛妮');
  await game.see(['HeroDetailPanel', 'Lv1/30']);
  await game.shot('hero-details');
  await game.tap('能力');
  await game.see('详细能力');
  await game.shot('hero-abilities');
  await game.tap('BtnClose');
  await game.tap('档案');
  await game.see('到我身后来。');
  await game.shot('hero-profile');
  await game.tap('BtnBack');
  await game.see('ArmyPanel');
  expect(await newMarks()).toBe(unread - 1);

  const turnQualities = async (picture?: string) => {
    await game.tap('筛选');
    for (const quality of QUALITIES) await game.tap(quality);
    if (picture) await game.shot(picture);
    await game.tap(['ChooseArmyView', '确定']);
  };
  await turnQualities('roster-filter');
  await game.see('没有符合条件的船员');
  await game.shot('roster-empty');
  await turnQualities();
  await game.gone('FilterMark');

  await game.tap('图鉴');
  await game.drag('Cards', { x: 0, y: -0.4 });
  await game.see('未获得');
  await game.skip(2);
  await game.shot('roster-catalogue');
  await game.tap('ArmyItem', 7);
  await game.see(['HeroDetailPanel', '未获得']);
  await game.resize(WINDOWS['4x3']);
  await game.shot('hero-not-owned-4x3');
  await game.resize(WINDOWS['20x9']);
  await game.shot('hero-not-owned-20x9');
  await game.tap('BtnBack');
  await game.see('ArmyPanel');
  await game.tap('BtnBack');
  await game.see('布阵');
});

test('the lists that other screens open, and an enemy’s leader', async ({ dev }) => {
  await dev.resize(WINDOWS['20x9']);
  await dev.open('/dev/roster');
  await dev.tap('敌方首领');
  await dev.see(/Lv\.24/);
  await dev.shot('enemy-leader');
  await dev.tap('BtnClose');

  await dev.tap('招募池');
  await dev.see(['ArmyItem', /开放/]);
  await dev.shot('roster-pool-20x9');
  await dev.tap('BtnBack');

  await dev.resize(WINDOWS['4x3']);
  await dev.tap('训练席位');
  await dev.tap('黑泽隼');
  await dev.see(/1\/1/);
  await dev.shot('roster-training-4x3');
});
