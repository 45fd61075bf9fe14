/*
 * Tests the backpack model against a test client: the order of stacks, totals, counters of new
 * goods, strengthening, wearing and reward pushes. Most cases fill the backpack through start,
 * then push messages or send raw frames as the server would, and compare the model's state with
 * the tips, sounds, events and requests that the client recorded. Cases that look at which panel
 * opens replace the UIManager method with a spy, while the last two open the real reward panel.
 */
import { describe, expect, it, vi } from 'vitest';
import { finger } from '@/engine/headless';
import type { EquipInfo, ItemInfo, RewardInfo } from '@/goods/messages';
import { EquipStatus, OriginType, ResourceId, RewardType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { log } from '@/runtime/log';
import { ModelMgr } from '@/runtime/ModelMgr';
import { Encode } from '@/runtime/net/codec';
import { RoutoType } from '@/runtime/net/RoutoType';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption } from '@/runtime/text';
import { UIManager } from '@/ui/UIManager';
import { equipIdOf } from '@content/goods/armoury';
import { ModelClient } from '@testing/ModelClient';
import { RewardInfoPanel } from './RewardInfoPanel';

const { RESOURCE, ITEM, EQUIP, EQUIP_MATERIAL, HERO, RANK_POINT } = RewardType;
const [PLAIN_PISTOL, PLAIN_VEST, EPIC_SHIELD] = [
  equipIdOf('制式手枪'),
  equipIdOf('防刺背心'),
  equipIdOf('“登舰桥”大盾'),
];

const backpack = () => ModelMgr.BackpackModel;
/**
 * The order of the numbers is items, materials, equipment, which the expected arrays below rely
 * on.
 */
const counters = () => ([ITEM, EQUIP_MATERIAL, EQUIP] as const).map((kind) => backpack().getRedpointState(kind));

/**
 * Keyed by uuid and not by item id, so the same item can lie in several stacks.
 */
const stacks = (...triples: [uuid: number, itemId: number, num: number][]): Record<number, ItemInfo> =>
  Object.fromEntries(triples.map(([uuid, itemId, num]) => [uuid, { uuid, itemId, num }]));

/**
 * By default a piece is unworn and at level 0; fields is spread last and so overrides any of these
 * values.
 */
const piece = (equipUuid: number, equipId: number, fields: Partial<EquipInfo> = {}): EquipInfo => ({
  equipUuid,
  equipId,
  heroId: 0,
  strengthenLevel: 0,
  status: EquipStatus.UNLOCK,
  mainProp: { propType: 206, propValue: 100 },
  secondaryProps: {},
  ...fields,
});

/**
 * Fills the backpack after the client has started, so that a case knows exactly which uuids are
 * held. Cases that call ModelClient.start directly work with the goods that the started game
 * brings.
 */
async function start(held: Record<number, ItemInfo> = {}, ...pieces: EquipInfo[]) {
  const game = await ModelClient.start();
  backpack().initBackpackData(held, Object.fromEntries(pieces.map((one) => [one.equipUuid, one])));
  return game;
}

it('lists usable stacks first, then by quality and id, and by count only until the next change', async () => {
  const [oreC, oreB, fuelB, alloy, jaw, amber, integral, unknown] = [
    121,
    122,
    126,
    ResourceId.ALLOY,
    1101,
    1109,
    10001,
    999,
  ];
  const game = await start(
    stacks(
      [1, alloy, 1],
      [2, oreC, 3],
      [3, oreC, 8],
      [4, fuelB, 1],
      [5, oreB, 1],
      [6, jaw, 4],
      [7, amber, 1],
      [8, integral, 1],
      [9, unknown, 1],
    ),
    piece(1, EPIC_SHIELD, { heroId: 1001 }),
    piece(2, PLAIN_PISTOL),
    piece(3, PLAIN_VEST),
  );
  const order = () => [...backpack().getItemData(), ...backpack().getMaterialData()].map(({ uuid }) => uuid);
  // Stacks 2 and 3 hold the same ore, 3 and 8 units, and so show the difference between the two
  // sort orders below. Stacks 8 and 9 are expected in neither list.
  expect(order()).toEqual([5, 4, 2, 3, 1, 7, 6]);
  backpack().sortBackpackData(true);
  expect(order()).toEqual([5, 4, 3, 2, 1, 7, 6]);
  // An empty push changes no stack, yet it is enough to end the sorting by count, and stack 2
  // stands before stack 3 again.
  await game.push(RoutoType.PushItems, {});
  expect(order()).toEqual([5, 4, 2, 3, 1, 7, 6]);
  expect(
    backpack()
      .getEquipmentData()
      .map(({ equipUuid }) => equipUuid),
  ).toEqual([3, 2, 1]);

  // The ore adds up over its two stacks, 3 + 8 = 11. The jaw counts as a material and gives 0 when
  // asked for as an item, and a piece that a hero wears is counted too.
  const totals = [
    [ITEM, oreC, 11],
    [ITEM, jaw, 0],
    [EQUIP_MATERIAL, jaw, 4],
    [EQUIP, EPIC_SHIELD, 1],
    [RESOURCE, ResourceId.BLUE_GEM, 1000],
  ] as const;
  // Comparing whole triples makes a failure show which goods have the wrong total.
  expect(totals.map(([type, id]) => [type, id, backpack().getTotalCount(type, id)])).toEqual(totals);

  // The item id is turned into the uuid of its stack, 6. Item 124 is not held, so the second call
  // must send nothing, and one request is expected in all.
  backpack().reqUseItemsByItemId(jaw, 1);
  backpack().reqUseItemsByItemId(124, 1);
  expect(game.client.sent(RoutoType.UseItems)).toEqual([{ itemUuid: 6, num: 1, selectIndex: 0 }]);
});

it('counts only stacks and pieces that it did not hold, and keeps the counts over a new login', async () => {
  const game = await start(stacks([1, 121, 1]), piece(1, PLAIN_VEST));
  await game.push(
    RoutoType.PushItems,
    stacks([1, 121, 5], [2, ResourceId.ALLOY, 1], [3, 122, 1], [4, 1101, 1], [5, 10001, 1], [6, 123, 0]),
  );
  await game.push(RoutoType.PushEquipInfo, piece(1, PLAIN_VEST));
  await game.push(RoutoType.PushEquipInfo, piece(2, PLAIN_VEST));
  await game.push(RoutoType.PushEquipInfo, piece(3, PLAIN_VEST), 2);
  // Stack 1 was held before and stack 6 comes with 0 units, so neither adds to a counter. Two new
  // pieces were pushed, the second with another third argument, and the equipment counter must
  // stand at 1.
  expect(counters()).toEqual([2, 1, 1]);
  await game.reconnect();
  backpack().clearHasNew(EQUIP);
  // Clearing one kind leaves the others, and the call without a kind gives the sum: 2 + 1 + 0 = 3.
  expect([counters(), backpack().getRedpointState()]).toEqual([[2, 1, 0], 3]);
});

it('names a timed buff also when its last unit is gone, and sounds a refusal', async () => {
  const { client } = await ModelClient.start();
  backpack().reqUseItemsByItemId(154, 1);
  await client.settle();
  // The last unit is used up, so the name in the tip cannot depend on a stack that is still held.
  expect([client.tips, backpack().getTotalCount(ITEM, 154)]).toEqual([['轮休排班表 已生效'], 0]);

  // Asks for one unit more than the 24 held. The refusal must sound and leave the count as it was.
  backpack().reqRecoveryItem(backpack().getItemUuidByItemId(1101), 25);
  await client.settle();
  expect([client.sounds.at(-1), backpack().getTotalCount(EQUIP_MATERIAL, 1101)]).toEqual(['fail_tip', 24]);
});

it.each([
  [4, '强化成功，等级+1', 1, 'enhancement_success'],
  [3, '强化失败，等级不变', 2, 'enhancement_fail'],
  [2, '强化失败，等级-1', 3, 'enhancement_relegation'],
])(
  'a piece of level 3 that comes back at %i says "%s", also to one who has left the room',
  async (level, text, showType, sound) => {
    const { client } = await start({}, piece(1, PLAIN_VEST, { strengthenLevel: 3 }));
    const [results, redraws] = [client.record(CustomEvents.EquipStrengBack), client.record(CustomEvents.EquipChnaged)];
    // Holds back the server's own answer, so that the frames sent below are the ones that decide
    // the result.
    client.server.switches.hold(RoutoType.EquipStrengthen);
    backpack().setStrengthenProtectState(true);
    backpack().reqEquipStrengthen(1);
    for (const equipUuid of [7, 1])
      client.server.switches.sendFrame(Encode(RoutoType.EquipStrengthen, { equipUuid, strengthenLevel: level }));
    await client.settle();
    // The protection set above travels in the request as safety.
    expect(client.sent(RoutoType.EquipStrengthen)).toEqual([{ equipUuid: 1, safety: true }]);
    // Two frames were sent, but piece 7 is not held, so a single result is expected, the one for
    // piece 1.
    expect(results).toEqual([{ text, isSuccess: showType === 1, showType }]);
    // One redraw event without a payload is recorded as one undefined.
    expect([client.tips, redraws]).toEqual([[text], [undefined]]);
    expect([backpack().getEquipInfoByUuid(1)?.strengthenLevel, client.sounds.at(-1)]).toEqual([level, sound]);
  },
);

// No request is made here; the frames alone must change the wearer. Hero 1001 puts the piece on,
// and a heroId of 0 takes it off, each with its own sound.
it('takes the wearer from the reply', async () => {
  const { client } = await start({}, piece(1, PLAIN_VEST));
  const redraws = client.record(CustomEvents.EquipChnaged);
  for (const [heroId, sound] of [
    [1001, 'equipment_use'],
    [0, 'equipment_remove'],
  ] as const) {
    client.server.switches.sendFrame(Encode(RoutoType.EquipWear, { equipUuid: 1, heroId }));
    await client.settle();
    expect([backpack().getEquipInfoByUuid(1)?.heroId, client.sounds.at(-1)]).toEqual([heroId, sound]);
  }
  // One redraw for each of the two replies.
  expect(redraws).toHaveLength(2);
});

describe('a reward push', () => {
  const alloy = { type: RESOURCE, id: ResourceId.ALLOY, num: 500 };
  const shield = { type: EQUIP, id: EPIC_SHIELD, num: 1 };
  // The defaults describe a push that may open a popup and does not come from a purchase; a case
  // names just what differs.
  const pushOf = (rewardInfos: RewardInfo[], originType = OriginType.ITEM_USE, popup = true) => ({
    rewardInfos,
    originType,
    popup,
  });

  it.each([
    ['nothing without its popup flag', pushOf([shield], OriginType.GOODS_BUY, false), []],
    ['the purchase panel for a purchase', pushOf([shield], OriginType.GOODS_BUY), [UIPanelType.RechargeRewardPanel]],
    ['the popup for one valuable entry', pushOf([alloy, shield]), [UIPanelType.RewardInfoPanel]],
  ])('shows %s', async (_, push, panels) => {
    const game = await start();
    // The spy records the call and opens nothing, so the expected panels can be compared as plain
    // arguments.
    const shown = vi.spyOn(UIManager, 'showHoverPanel').mockImplementation(() => {});
    const gains = game.client.record(CustomEvents.CommonGotReward);
    await game.push(RoutoType.PushRewards, push);
    // With a panel there are no tips, and CommonGotReward is not sent yet, since no page has been
    // closed. Without the popup flag nothing happens at all.
    expect([shown.mock.calls, game.client.tips, gains]).toEqual([
      panels.map((panel) => [panel, push.rewardInfos]),
      [],
      [],
    ]);
    // Gives UIManager its real method back, which later cases need to open the panel.
    shown.mockRestore();
  });

  it('shows words for the rest: a hero by his name, and nothing of goods without a row', async () => {
    const game = await start();
    // The rank points have no config row: they get no tip, but they stay in the list that the
    // event carries.
    const rewards = [alloy, { type: HERO, id: 1001, num: 1 }, { type: RANK_POINT, id: 0, num: 9 }];
    const gains = game.client.record(CustomEvents.CommonGotReward);
    await game.push(RoutoType.PushRewards, pushOf(rewards));
    const hero = caption(ResTableMgr.row(ResTableNames.heroCfg, 1001)?.name ?? 0);
    expect([game.client.tips, gains]).toEqual([['获得 合金*500', `获得 ${hero}*1`], [rewards]]);
    // Three rewards in one push make one sound, not three.
    expect(game.client.sounds.filter((sound) => sound === 'reward')).toHaveLength(1);
  });

  it('of a hero opens the screen of new crew', async () => {
    const game = await start();
    const shown = vi.spyOn(UIManager, 'showPanel').mockImplementation(() => {});
    const heroInfo = { reward: { type: HERO, id: 1001, num: 1 }, decompose: false, decomposeRewards: [] };
    await game.push(RoutoType.PushHeroReward, { heroInfo, rewardInfos: [alloy] });
    // The pushed hero is wrapped in a list, and the goods that came with him go along as
    // rewardList.
    const argument = { heroRecruitInfos: [heroInfo], type: 1, rewardList: [alloy] };
    expect(shown.mock.calls).toEqual([[UIPanelType.RecruitGetCrewPanel, argument]]);
    shown.mockRestore();
  });

  it('lights no frame around goods without a row', async () => {
    const game = await start();
    await game.push(RoutoType.PushRewards, pushOf([shield, { type: RANK_POINT, id: 0, num: 9 }]));
    const { goodsBox } = (await game.client.see('RewardInfoPanel')).requireComponent(RewardInfoPanel);
    // Lets pending work finish before the effects are read.
    await game.client.settle();
    // The shield's effect node has children, that of the goods without a row stays empty.
    expect(goodsBox.icons.map(({ effect }) => effect.children.length > 0)).toEqual([true, false]);
  });

  it('of 23 valuables is paged by its key, and ended by a touch outside', async () => {
    const game = await start();
    const { client } = game;
    const gains = client.record(CustomEvents.CommonGotReward);
    const rewards = pushOf(Array.from({ length: 23 }, () => shield));
    // The goods must not wait for a title that cannot be loaded.
    client.assets.fail('gongxihuode_zi');
    vi.spyOn(log, 'error').mockImplementation(() => {});
    await game.push(RoutoType.PushRewards, rewards);
    // A page takes 10 goods, so 23 need three pages: 10, 10 and 3.
    for (const count of [10, 10, 3]) {
      await client.see('“登舰桥”大盾');
      expect(client.texts().filter((text) => text === '“登舰桥”大盾')).toHaveLength(count);
      await client.tap('确 定');
    }
    // Closing a page reports the goods still to come: 23 - 10 = 13, then 3, then an empty list
    // after the last page.
    expect(gains.map(({ length }) => length)).toEqual([13, 3, 0]);

    await game.push(RoutoType.PushRewards, rewards);
    await client.see('“登舰桥”大盾');
    // One touch outside is enough to end the panel, although two more pages of goods are waiting.
    finger.tap({ x: 20, y: 20 });
    await client.play();
    expect(client.find('RewardInfoPanel')).toBeUndefined();
  });
});
