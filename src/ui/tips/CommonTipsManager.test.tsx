import { expect, test } from 'vitest';
import { centreOf, director, trustMarkup, type Node, type Point } from '@/engine';
import { finger } from '@/engine/headless';
import { EquipStatus, ItemQuality, RewardType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { EventMgr } from '@/runtime/EventMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { getCommonGoodsInfo, type CommonGoodsInfo, type EquipDetails } from '@/runtime/rules/goods';
import { caption, showPlainTip } from '@/runtime/text';
import { Util } from '@/runtime/Util';
import { propertyText } from '@/ui/goods';
import { UIManager } from '@/ui/UIManager';
import { enterHome } from '@testing/enterHome';
import { ModelClient } from '@testing/ModelClient';

const start = async () => (await ModelClient.start()).client;

function required<T>(value: T | undefined): T {
  if (value === undefined) throw new Error('The content lacks a row that this test needs');
  return value;
}

const GEMS = getCommonGoodsInfo(RewardType.RESOURCE, 2, 10);

function describeGoods(data: CommonGoodsInfo, worldPos: Point = { x: 600, y: 200 }): Node {
  EventMgr.emit(CustomEvents.ShowCommonTips, { data, worldPos, size: 100 });
  const { Body } = UIManager.CommonTipsManager.goodsTip;
  Body.scale = 1;
  return Body;
}

test('older toasts move up without overlapping, and each is gone after 2.5 s', async () => {
  const client = await start();
  for (const text of ['one', 'two\nlines', '<b>three</b>']) showPlainTip(text);
  await client.play(0.6);
  const boxes = ['<b>three</b>', /^two/, 'one'].map((text) => required(client.find(text)?.parent?.worldBox));
  const gaps = boxes.slice(1).map((box, index) => box.y - required(boxes[index]).y - required(boxes[index]).height);
  expect(gaps).toEqual([expect.closeTo(10), expect.closeTo(10)]);
  await client.play(1.8);
  expect(client.texts()).toHaveLength(3);
  await client.play(0.2);
  expect(client.texts()).toEqual([]);
});

test('a text that is raised again while it is shown stands there once, for its whole time', async () => {
  const client = await start();
  showPlainTip('again');
  await client.play(2);
  showPlainTip('again');
  showPlainTip('other');
  await client.play(2);
  expect(client.texts().toSorted()).toEqual(['again', 'other']);
});

test.each([
  { over: 'a pop-up', button: 'BtnHead', screen: 'PlayerInfoPanel', back: 'BtnClose' },
  { over: 'a list', button: 'BtnBag', screen: 'BackpackPanel', back: 'BtnBack' },
  { over: 'the chat', button: 'BtnChat', screen: 'MainChatPanel', back: 'BtnCloseChat' },
])(
  'news is not laid over $over, comes piece by piece, and makes way when it opens again',
  async ({ button, screen, back }) => {
    const { client } = await enterHome();
    await client.tap(button);
    await client.see(screen);
    for (const news of ['first', 'second']) UIManager.CommonTipsManager.showNews(trustMarkup(news));
    await client.play(1);
    expect(client.tips).toEqual([]);
    await client.tap(back);
    await client.until(() => client.tips.length > 0);
    expect(client.tips).toEqual(['first']);
    await client.play(0.6);
    expect(client.tips).toEqual(['first', 'second']);
    showPlainTip('answer');
    await client.tap(button);
    await client.see(screen);
    expect(['second', 'answer'].map((text) => client.find(text) !== undefined)).toEqual([false, true]);
  },
);

test('the fifty-first toast is dropped, a later one is shown', async () => {
  const client = await start();
  for (let number = 1; number <= 51; number++) showPlainTip(`${number}`);
  expect([client.texts().length, client.find('51')]).toEqual([50, undefined]);
  await client.play(2.6);
  showPlainTip('later');
  expect([client.texts(), client.find('later')?.parent?.opacity]).toEqual([['later'], 255]);
});

test('the item tip stays on screen, and only a touch outside closes it', async () => {
  const client = await start();
  EventMgr.emit(CustomEvents.ShowItemTips, {
    Title: '体力',
    Content: trustMarkup('说明'),
    WorldPosition: { x: 1330, y: 5 },
  });
  await client.play(0.3);
  const body = await client.see('Body');
  expect(body.worldBox).toEqual({ x: 934, y: 0, width: 400, height: 178 });
  finger.tap(body);
  expect(client.texts()).toEqual(['体力', '说明']);
  finger.tap({ x: 100, y: 600 });
  expect([client.texts(), client.sounds.filter((sound) => sound.startsWith('tips'))]).toEqual([
    [],
    ['tips_on', 'tips_off'],
  ]);
});

test('the goods tip stands above its icon, else below, and always within the visible area', async () => {
  await start();
  director.visibleSize = { width: 1660, height: 750 };
  const boxAt = (x: number, y: number) => describeGoods(GEMS, { x, y }).worldBox;
  expect([centreOf(boxAt(1400, 200)).x, boxAt(1400, 200).y]).toEqual([expect.closeTo(1400), expect.closeTo(270)]);
  const high = boxAt(1650, 700);
  expect([high.x + high.width, high.y + high.height]).toEqual([expect.closeTo(1660), expect.closeTo(630)]);
  director.visibleSize = { width: 1334, height: 300 };
  expect(boxAt(0, 150)).toMatchObject({ x: expect.closeTo(0), y: expect.closeTo(0) });
});

test("an item's card tells what is owned, and warns of a level that the player lacks", async () => {
  const client = await start();
  const { goodsTip } = UIManager.CommonTipsManager;
  const item = required(ResTableMgr.rows(ResTableNames.itemCfg).find((row) => row.useLevel > 1));
  const goods = getCommonGoodsInfo(RewardType.ITEM, item.itemId, 0);
  client.server.console.run(`give item ${item.itemId}`);
  await client.settle();
  expect(client.texts(describeGoods(goods))).toEqual([
    caption(item.name),
    '拥有',
    '1',
    '使用等级',
    `${item.useLevel}`,
    caption(item.desc),
  ]);
  expect(goodsTip.headline.levelFact.valueLabel.color).toBe('#eb1d3f');

  client.server.console.run(`level ${item.useLevel}`);
  await client.settle();
  describeGoods(goods);
  expect(goodsTip.headline.levelFact.valueLabel.color).toBe('#b6ffff');
  expect(client.texts(describeGoods(GEMS))).not.toContain('使用等级');
  await client.tap('BtnClose');
  expect(client.texts()).toEqual([]);
});

test("a piece's card shows its bonus and its secondary properties, or how many it may get", async () => {
  const client = await start();
  const piece = required(ResTableMgr.rows(ResTableNames.equipCfg).find((row) => row.quality === ItemQuality.EPIC));
  const { propType, value } = required(ResTableMgr.row(ResTableNames.equipPropCfg, piece.mainPropId));
  const shown = (propValue: number) => propertyText({ propType, propValue });
  const propertiesOf = (details: Partial<EquipDetails>) => {
    describeGoods({ ...getCommonGoodsInfo(RewardType.EQUIP, piece.equipId, 1), ...details });
    return client.texts(UIManager.CommonTipsManager.goodsTip.equipPart.node);
  };
  const { name, value: base } = shown(value);

  const secondaryProps = { 2: { propType, propValue: 7 }, 1: { propType, propValue: 5 } };
  const bonus = shown(Util.getStrengthenRatio(piece.equipTypeID, 3) / 10).value;
  expect(propertiesOf({ strengthenLevel: 3, mainProp: { propType, propValue: 1000 }, secondaryProps })).toEqual(
    [
      [name, `${base}（+${bonus}）`],
      [name, shown(5).value],
      [name, shown(7).value],
    ].flat(),
  );
  expect(client.texts()).toContain(`${caption(piece.name)}+3`);
  expect(propertiesOf({ status: EquipStatus.ORIGINAL })).toEqual([name, base, expect.stringMatching(/1.+3/)]);
  expect(propertiesOf({ status: EquipStatus.UNLOCK })).toEqual([name, base]);

  const plain = required(ResTableMgr.rows(ResTableNames.equipCfg).find((row) => row.evaluate === 0));
  describeGoods(getCommonGoodsInfo(RewardType.EQUIP, plain.equipId, 1));
  expect(client.find(/0~0/)).toBeUndefined();
});

test("a feature's overlay is made once, and hidden until somebody asks for it", async () => {
  const client = await start();
  expect(client.find('NewChapterPanel')).toBeUndefined();
  for (let request = 1; request <= 2; request++) UIManager.CommonTipsManager.showNewChapterPanel();
  await client.see('NewChapterPanel');
  expect(director.root.findAll((node) => node.name === 'NewChapterPanel')).toHaveLength(1);
});
