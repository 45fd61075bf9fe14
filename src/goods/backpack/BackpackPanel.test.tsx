/*
 * Plays the backpack screen through a test client the way a player does, by touching what is on
 * show, and checks the texts and the requests that leave. `open` enters the game, shows the panel
 * and returns small functions that read its state afresh, since the panel is redrawn between two
 * checks. Goods and levels come from console commands or pushes, and held answers stand for a slow
 * link. Names and counts that are expected rest on the goods with which the test player starts.
 */
import { describe, expect, it } from 'vitest';
import { finger } from '@/engine/headless';
import { BackpackViewType } from '@/runtime/config/ClientEnum';
import { EquipStatus, ResourceId } from '@/runtime/config/CommonEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { Util } from '@/runtime/Util';
import { goodsLook, PriceLine } from '@/ui/goods';
import { palette } from '@/ui/kit';
import { UIManager } from '@/ui/UIManager';
import { equipIdOf } from '@content/goods/armoury';
import { TestClient, type ClientOptions } from '@testing/TestClient';
import { BackpackPanel } from './BackpackPanel';
import { goodsOf, pieceRow } from './entries';

const { Item, Equipment } = BackpackViewType;
/**
 * `keys` lets only these captions through, so a key with another caption has to be added here
 * before a test can notice it.
 */
const KEYS = ['回收', '批量使用', '使用', '鉴定'];

async function open(viewType?: BackpackViewType, options: ClientOptions & { commands?: string[] } = {}) {
  const { client } = await TestClient.enter(options);
  UIManager.showPanel(UIPanelType.BackpackPanel, viewType);
  const panel = (await client.see('BackpackPanel')).requireComponent(BackpackPanel);
  await client.play(0.3);
  const pane = panel.rightPart;
  // Reads the data of the list and not its cells, so entries that are scrolled out of view are
  // included.
  const names = () => panel.list.getDataList().map(({ data }) => goodsLook(goodsOf(data.itemOrEquipDatas)).name);
  return {
    client,
    panel,
    pane,
    names,
    chosen: () => pane.headline.nameLabel.text,
    keys: () => client.texts(pane.node).filter((text) => KEYS.includes(text)),
    async choose(name: string) {
      // The list has to scroll first, as an entry out of view may have no cell to touch. The tap
      // is then limited to the list, because the pane can show the same name as its headline.
      panel.list.showToTopIndex(names().indexOf(name));
      await client.play(0.2);
      await client.tap(name, panel.list.node);
    },
  };
}

/**
 * Worn pieces are found too. The result is the model's own object, so a test can keep it and read
 * a later change from it, as the one on identifying does with `status`.
 */
function pieceNamed(name: string) {
  const piece = ModelMgr.BackpackModel.getEquipmentData().find(({ equipId }) => equipId === equipIdOf(name));
  if (!piece) throw new Error(`The player has no ${name}`);
  return piece;
}

it('each entry offers the keys that fit it, and each tab begins with its first', async () => {
  const { client, chosen, choose, keys, names, pane } = await open();
  // The rest pattern in the loop leaves the keys and the terms as two arrays in `shown`, so a row
  // is compared as the name, then the keys in their order on the pane, then the terms.
  const cases: [tab: string, name: string, keys: string[], terms: string[]][] = [
    ['物品', '回炉合金', ['批量使用', '使用'], []],
    ['物品', '熔炉增压许可', ['使用'], []],
    ['材料', '虫颚', ['回收'], ['回收单价', '120']],
    ['装备', '登陆卡宾枪', ['回收', '鉴定'], ['鉴定消耗', '2000/200']],
    ['装备', '制式手枪', ['回收'], []],
  ];
  for (const [tab, name, ...shown] of cases) {
    await client.tap(tab);
    await choose(name);
    // Both parts are flattened into one list, which also proves that nothing else stands in them:
    // 虫颚 has its recovery price and no cost of identifying.
    expect([chosen(), keys(), [pane.yieldsPart, pane.identifyCost.node].flatMap((part) => client.texts(part))]).toEqual(
      [name, ...shown],
    );
  }
  expect(client.find('BtnShare')).toBeDefined();
  for (const [tab, capacity] of [
    ['材料', '7/100'],
    ['物品', '24/100'],
    ['装备', '12/200'],
  ] as const) {
    await client.tap(tab);
    // `names` is read after the tap and so belongs to the tab just opened. The capacity counts
    // entries and not units: 24/100 is 24 stacks.
    expect([chosen(), client.texts(client.find('Capacity'))]).toEqual([names()[0], ['容量', capacity]]);
  }
});

it("a new player's first sight is a gift that opens at once and holds what it says", async () => {
  const { client, chosen, pane } = await open();
  // The description writes name and amount on one line, while the reward panel has 蓝晶 and 100 as
  // separate texts. That is why they are listed apart below.
  const promise = '军官配枪\n老兵的背心\n航海陀螺\n蓝晶 ×100';
  expect([chosen(), pane.desc.text]).toEqual(['就任贺礼', expect.stringContaining(promise)]);
  await client.tap('使用');
  await client.see('恭喜获得');
  expect(client.texts(client.find('RewardInfoPanel'))).toEqual(
    expect.arrayContaining(['军官配枪', '老兵的背心', '航海陀螺', '蓝晶', '100']),
  );
});

it('on a slow link, quick taps use as many as there are, and no more', async () => {
  const { client, choose } = await open();
  await choose('重氢罐');
  // While all three answers are held back, no reply can lower the stored count. Only the limit
  // that `reqUseItem` passes along can stop the fourth and fifth tap.
  const answers = Array.from({ length: 3 }, () => client.server.switches.hold(RoutoType.UseItems));
  for (let taps = 0; taps < 5; taps++) await client.tap('使用');
  for (const answer of answers) answer();
  await client.play();
  expect([client.sent(RoutoType.UseItems).length, client.tips]).toEqual([3, Array(3).fill('获得 能源*5000')]);
});

describe('whoever taps on after the last piece', () => {
  // Item ids for the give command. The second needs a higher level than the starting player has.
  const [RED_GEMS, KEEL] = [138, 124];

  // Plays a series of touches one after the other on the item tab. A number is an index into the
  // rows of the list, and `used` counts the requests and not the touches.
  async function openAndTap(places: readonly ('use' | number)[], ...commands: string[]) {
    const bag = await open(Item, { commands });
    /** Touches the use key, or the cell at an index, and rests for less than a second. */
    async function tapOn(place: 'use' | number): Promise<void> {
      finger.tapAgain(place === 'use' ? bag.pane.btnUse.node : bag.panel.list.rows[place]?.node);
      await bag.client.play(0.65);
    }
    for (const place of places) await tapOn(place);
    return { ...bag, tapOn, used: () => bag.client.sent(RoutoType.UseItems).length };
  }

  it.each([
    ['nothing of another kind', [], [1, 'use', 'use', 'use'], 1],
    // One touch closes the rewards.
    ['another stack of the same', [`give item ${RED_GEMS} 1000`], [1, 'use', 'use', 'use'], 2],
    ['what he has chosen himself', [], [1, 'use', 4, 'use'], 2],
  ] as const)('uses %s', async (_, commands, places, count) => {
    // In the first case three touches on the key send one request, because the entry that moves up
    // is of another kind. In the last, the player touches cell 4 in between, so the next touch on
    // the key counts again.
    const { used } = await openAndTap(places, ...commands);
    expect(used()).toBe(count);
  });

  it('uses nothing that comes while his finger is down', async () => {
    const { client, chosen, pane, used } = await openAndTap([1]);
    // The answer is held so that it can arrive between `down` and `up`. By then the last piece is
    // gone and the gift is chosen, and lifting the finger must not use it.
    const answer = client.server.switches.hold(RoutoType.UseItems);
    await client.tap('使用');
    await client.play(2);
    finger.down(pane.btnUse.node);
    answer();
    await client.play();
    finger.up();
    await client.play();
    expect([chosen(), used()]).toEqual(['就任贺礼', 1]);
  });

  it.each([
    ['opens', RED_GEMS, { isGrey: false, count: 2 }],
    ['stays grey where the level is too low', KEEL, { isGrey: true, count: 1 }],
  ])('finds a closed key, which %s after a second', async (_, next, { isGrey, count }) => {
    const { client, pane, tapOn, used } = await openAndTap([2, 'use', 'use'], `give item ${next}`);
    // The last touch was about 0.65 seconds ago, so the key is still closed and the second touch
    // has sent nothing. The next half second brings the pause to about 1.15 seconds, past the one
    // second it lasts.
    expect([used(), pane.btnUse.node.gray]).toEqual([1, true]);
    await client.play(0.5);
    expect(pane.btnUse.node.gray).toBe(isGrey);
    await tapOn('use');
    // The tip tells the two grey states apart: a key that is grey for the level answers a touch
    // with a reason and sends nothing.
    expect([used(), client.tips.includes('等级不足，暂时无法使用')]).toEqual([count, isGrey]);
  });
});

it("new goods show on the home screen's bag and on their tabs, until those are seen", async () => {
  const { client } = await TestClient.enter();
  const bag = await client.see('BtnBag');
  for (const goods of ['item 124', 'equip_material 1109', 'equip_material 1108', `equip ${equipIdOf('制式手枪')}`])
    client.server.console.run(`give ${goods}`);
  // One item, two materials and one piece make 4.
  await client.see('4', bag);
  await client.tap(bag);
  const { tabs } = (await client.see('BackpackPanel')).requireComponent(BackpackPanel);
  // The panel opens on the items, which clears their counter at once, so 物品 has no number beside
  // it.
  expect(client.texts(tabs.node)).toEqual(['物品', '材料', '2', '装备', '1']);
  await client.tap('材料');
  expect(client.texts(tabs.node)).toEqual(['物品', '材料', '装备', '1']);
  await client.tap('BtnBack');
  // Only the piece is left, as its tab was never opened.
  await client.see('1', bag);
});

it('a level too low refuses in red, until the level rises', async () => {
  const { client, choose, pane } = await open(Item, { commands: ['give item 123'] });
  await choose('舰用装甲板');
  await client.tap('使用');
  await client.tap('批量使用');
  // Both keys refuse on the client: two tips, and no request at all.
  expect([client.tips, client.sent(RoutoType.UseItems)]).toEqual([Array(2).fill('等级不足，暂时无法使用'), []]);
  expect(pane.headline.levelFact.valueLabel.color).toBe('#eb1d3f');
  expect(pane.btnUse.node.gray).toBe(true);

  client.server.console.run('level 10');
  await client.play();
  expect(pane.headline.levelFact.valueLabel.color).toBe('#b6ffff');
  // Nothing was touched since the level rose, so the panel has to redraw on the level event by
  // itself.
  expect(pane.btnUse.node.gray).toBe(false);
  await client.tap('使用');
  expect(client.tips.at(-1)).toBe('获得 合金*20000');
});

it('the pane follows its record while the cell is out of view, and goes to the first when it is gone', async () => {
  const { client, choose, chosen, names, pane, panel } = await open(Item, { commands: ['level 10', 'give item 123'] });
  await choose('舰用装甲板');
  // Scrolls to the far end to push the chosen cell out of view, which the check below confirms
  // before the stack grows.
  panel.list.showToIndex(names().length);
  await client.play(0.2);
  expect(client.find('舰用装甲板', panel.list.node)).toBeUndefined();

  client.server.console.run('give item 123');
  await client.play();
  expect(client.texts(pane.headline.firstFact.node)).toEqual(['拥有', '2']);
  // Level 10 was given at the start because this key would refuse at the starting level. The
  // maximum of 2 goes out as one request and empties the stack.
  await client.tap('批量使用');
  await client.tap('最大');
  await client.tap('BtnConfirm');
  expect(client.sent(RoutoType.UseItems)).toMatchObject([{ num: 2 }]);
  expect([chosen(), names().includes('舰用装甲板')]).toEqual([names()[0], false]);
});

it('the filter acts on confirm only, and a worn piece is never listed', async () => {
  const { client, names, pane } = await open(Equipment);
  const all = names();
  await client.tap('筛选');
  await client.tap('武器模组', client.find('FilterPopup'));
  await client.tap('取消');
  // Putting the piece on a hero takes it off the list and makes the panel redraw. A filter that
  // took effect without being confirmed would show in that redraw.
  client.server.switches.push(RoutoType.PushEquipInfo, { ...pieceNamed('防刺背心'), heroId: 1001 });
  await client.play();
  expect([names(), client.find('FilterMark')]).toEqual([all.filter((name) => name !== '防刺背心'), undefined]);

  // The types start out ticked, and a tap on one takes its tick away.
  const untick = async (...types: string[]) => {
    await client.tap('筛选');
    for (const type of types) await client.tap(type, client.find('FilterPopup'));
    await client.tap('确定');
  };
  await untick('武器模组', '防御模组');
  expect(names().toSorted()).toEqual(['备用电池组', '稳定陀螺']);
  expect(client.texts()).toContain('2/200');
  await client.see('FilterMark');
  // The filter keeps what was confirmed before, so taking away this third type leaves nothing to
  // list, and the pane goes empty.
  await untick('工程模组');
  await client.see('没有符合条件的装备');
  expect(client.texts(pane.node)).toEqual([]);
});

it('a piece is identified once, after the effect, also when the screen has closed', async () => {
  const { client, choose, pane } = await open(Equipment);
  const piece = pieceNamed('登陆卡宾枪');
  await choose('登陆卡宾枪');
  await client.see(/1~2/, pane.node);
  await client.tap('鉴定');
  await client.tap('鉴定');
  await client.see('beibao_jiexi', pane.btnUnlock.node);
  // The second tap came while the effect was playing. Nothing may leave yet, and exactly one
  // request after it.
  expect(client.sent(RoutoType.EquipUnlock)).toEqual([]);
  await client.tap('BtnBack');
  await client.play(3);
  expect([client.sent(RoutoType.EquipUnlock), piece.status]).toEqual([
    [{ Value: piece.equipUuid }],
    EquipStatus.UNLOCK,
  ]);
});

it('a cost that the player cannot pay is red, until the energy comes', async () => {
  const { client, choose, pane } = await open(Equipment);
  await choose('“登舰桥”大盾');
  const { amounts } = (await client.see('PriceLine', pane.node)).requireComponent(PriceLine);
  // The text of the price carries its colour within it, so the colour can be found as part of the
  // string.
  expect(amounts.text).toContain(palette.alert);
  client.server.console.run(`give resource ${ResourceId.ENERGY} 8800`);
  await client.play();
  expect(amounts.text).toContain(palette.light);
});

it('a strengthened piece shows its bonus', async () => {
  const { client, choose, chosen, pane } = await open(Equipment);
  await choose('制式手枪');
  const piece = pieceNamed('制式手枪');
  // Spreading makes copies, so the stored piece stays as it was until the push arrives.
  const mainProp = { ...piece.mainProp, propValue: 999 };
  client.server.switches.push(RoutoType.PushEquipInfo, { ...piece, mainProp, strengthenLevel: 2 });
  await client.play();

  // 0.0999 is 999 divided by 10000, so the ratio counts in ten-thousandths: a ratio of 1000 would
  // give 99.9, cut to 99.
  const bonus = Math.trunc(0.0999 * Util.getStrengthenRatio(pieceRow(piece)?.equipTypeID ?? 0, 2));
  expect([chosen(), pane.properties.mainPropValue.plainText]).toEqual(['制式手枪+2', `999（+${bonus}）`]);
});

it('a bag of 400 pieces makes cells for one screen only, and a touch on one answers before the next frame', async () => {
  const { client, panel, chosen, names } = await open(Equipment, {
    commands: [`give equip ${equipIdOf('制式手枪')} 388`],
  });
  // 388 given pieces and the 12 of the start make 400. The names come from the data, while the
  // children of the content are the cells really made.
  expect([names().length, panel.list.content.children.length < 20]).toEqual([400, true]);
  const [, second = ''] = names();
  // No time is played after this touch, so the pane must have changed within the touch itself.
  finger.tap(await client.see(second, panel.list.node));
  expect(chosen()).toBe(second);
});
