/*
 * Tests the shared interface tools and a few small components against a started test client. Most
 * cases push server state or mount a component, call one tool, and then check the texts on screen,
 * the messages sent or the node's own values. Each case starts its own client where it needs one,
 * so pushed resources and levels aren't meant to carry over.
 */
import { describe, expect, it } from 'vitest';
import { director, moveBy, tween } from '@/engine';
import { GemCostTipType, MapCampType, QueueType, ResourceId, UnlockConditionType } from '@/runtime/config/CommonEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { TimeMgr } from '@/runtime/TimeMgr';
import { idleQueue } from '@/starship/rules/waits';
import { raiseLevel } from '@server/features/player/profile';
import { ModelClient } from '@testing/ModelClient';
import { mount } from '@testing/mount';
import { GameTools } from './GameTools';
import { RedPoint, RedPointView } from './kit';
import { PlayerLine, PlayerLineView } from './player';
import { NodeWidthSetter } from './tools/NodeWidthSetter';
import { RotationChecker } from './tools/RotationChecker';

/**
 * The computed key makes a push that names a single resource, here with a fixed maximum of 9000.
 */
const amount = (id: ResourceId, cur: number, lock = false) => ({ [id]: { cur, max: 9000, lock, recoveryTime: 0 } });

describe('unlock conditions', () => {
  const { FACILITY_LEVEL, LIGATURE_BELONG, FORTRESS_BELONG, MILITARY_RANK, HERO_GOT } = UnlockConditionType;
  const { HUMEN, MONSTE } = MapCampType;
  const HOME = 101;

  // Each row gives the kind, its parameters, the extra value and the expected answer. Parameters
  // may be numbers or numeric strings. With the player raised to level 10, a demand for 10 is met
  // and one for 11 is not, so the limit is inclusive. The ligature takes its place from the extra
  // value and fails without it, while the fortress takes it from its first parameter.
  it.each([
    [FACILITY_LEVEL, ['1', '5'], undefined, true],
    [FACILITY_LEVEL, [1, 10], undefined, true],
    [FACILITY_LEVEL, [1, 11], undefined, false],
    [FACILITY_LEVEL, [2, 0], undefined, false],
    [LIGATURE_BELONG, [HUMEN], HOME, true],
    [LIGATURE_BELONG, [HUMEN], undefined, false],
    [FORTRESS_BELONG, [`${HOME}`, `${HUMEN}`], undefined, true],
    [FORTRESS_BELONG, [HOME, MONSTE], undefined, false],
    [MILITARY_RANK, [1], undefined, true],
    [MILITARY_RANK, [2], undefined, false],
    [HERO_GOT, [], undefined, true],
    [11, [], undefined, false],
  ])('kind %d with %j and the extra %s is %s', async (kind, parameters, extra, met) => {
    const game = await ModelClient.start();
    game.withPlayer((ctx) => raiseLevel(ctx, 10));
    // The raised level has to reach the client before the check, which reads the client's own
    // data.
    await game.client.settle();
    expect(GameTools.checkUnlock(kind, parameters, extra)).toBe(met);
  });
});

describe('spending', () => {
  // The lock changes only the title of the dialog; the price is 5 in both cases.
  it.each([
    [false, '冷却引擎'],
    [true, '引擎过载'],
  ])('the price of the engine load is rounded up (locked: %s)', async (lock, title) => {
    const game = await ModelClient.start();
    await game.push(RoutoType.PushResourceChange, amount(ResourceId.ENGINE_LOAD, 601, lock));
    GameTools.onCleanupEngineLoad();
    await game.client.see(title);
    await game.client.see(/花费 5 蓝晶/);
    // Opening the dialog must cost nothing: the request goes out only after the confirming tap.
    expect(game.client.sent(RoutoType.ClearActorEngineLoad)).toHaveLength(0);
    await game.client.tap('确定');
    expect(game.client.sent(RoutoType.ClearActorEngineLoad)).toHaveLength(1);
  });

  it('a research is finished with exactly its price, and not with less', async () => {
    const game = await ModelClient.start();
    // 20 gems for the first hour, and 10 for the 31 minutes after it.
    const endTime = (TimeMgr.now() + 5460) * 1000;
    // `endTime` comes after the spread and so replaces the idle queue's own. It is in
    // milliseconds, hence the factor 1000 on a clock that counts seconds.
    const queueInfo = { ...idleQueue(QueueType.TECHNOLOGY_QUEUE, 1001), queueId: 9, endTime };
    await game.push(RoutoType.PushTechonlogyChange, { technologyId: 1001, level: 2, queueInfo });
    // One gem short of the price of 20 + 10 = 30, so a tip appears instead of the dialog.
    await game.push(RoutoType.PushResourceChange, amount(ResourceId.BLUE_GEM, 29));
    GameTools.onFinishedLevelupTechnology(1001);
    expect(game.client.tips).toEqual(['蓝晶不足']);

    await game.push(RoutoType.PushResourceChange, amount(ResourceId.BLUE_GEM, 30));
    // The confirmation below depends on this setting, so it is checked first.
    expect(ModelMgr.SettingModel.getTipsIsOpenById(GemCostTipType.FACILITY_TECHNOLOGY_UPGRADE)).toBe(true);
    GameTools.onFinishedLevelupTechnology(1001);
    await game.client.see(/30 蓝晶.*高压输电.*3级/);
    await game.client.tap('确定');
    // The queue is named by its own id 9, not by the technology's 1001.
    expect(game.client.sent(RoutoType.ImmediateCompletion)).toEqual([{ queueId: 9, useParticle: false }]);
  });
});

it('the rewards of several drops name a shared one once, at its first place', () => {
  const row = (dropId: number, itemId: number, num: number) => ({ dropId, itemType: 2, itemId, num });
  const dropCfg = [row(1, 101, 1), row(1, 102, 1), row(2, 102, 1), row(2, 101, 5)];
  ResTableMgr.adopt({ dropCfg });
  // Drop 2 is named first, so its rows lead: item 102 once, then 101 five times. Drop 1 adds 101
  // once, which counts as different because the number differs, and 102 once, which is a repeat
  // and falls out.
  expect(GameTools.getRewardsForCommonFormat('[[2,50],[1,50]]')).toEqual([dropCfg[2], dropCfg[3], dropCfg[0]]);
});

it('a red point is made once and shows 99 at most', async () => {
  const { client } = await ModelClient.start();
  const node = director.root.addChild(<node />);
  // The first call adds the point and the second must reuse it: a second point would give two
  // texts, and 250 is cut to 99.
  for (const count of [5, 250]) GameTools.updateRedPointNum(node, count);
  expect(client.texts(node)).toEqual(['99']);
});

// Writing a count never switches the point: a zero doesn't hide it and a five doesn't show it, as
// that is left to the caller.
it.each([
  [true, 0],
  [false, 5],
])('a red point whose `active` is %s stays so when its count becomes %i', async (active, count) => {
  await ModelClient.start();
  const point = mount(RedPoint, <RedPointView active={active} />);
  GameTools.updateRedPointNum(point.node, count);
  expect([point.node.active, point.label.text]).toEqual([active, String(count)]);
});

it("a player's words show as they stand, and his head has a frame without any rank", async () => {
  const { client } = await ModelClient.start();
  const line = mount(PlayerLine, <PlayerLineView />);
  // The name and the code look like markup and a placeholder on purpose. They must come out letter
  // for letter, and rank 0 must still give the plain frame.
  line.setData({ headId: 1005, name: '<b>{1}</c>', legionCode: '<u>', militaryRankId: 0 });
  expect([client.texts(line.node), line.head.ImgFrame.frame]).toEqual([['[<u>]<b>{1}</c>'], 'Kit/head']);
});

it('a projectile faces the way it flies', async () => {
  const { client } = await ModelClient.start();
  const { node } = mount(RotationChecker, <RotationChecker />);
  tween(node, moveBy(1, { x: -100, y: 100 }));
  await client.play(0.5);
  // Left and up by equal amounts is 135 degrees, counted counterclockwise from the right. It is
  // read halfway, while the node still moves.
  expect(node.angle).toBeCloseTo(135);
});

it('a width setter follows the window, also one that changed while it was off', async () => {
  await ModelClient.start();
  const { node } = mount(NodeWidthSetter, <NodeWidthSetter />);
  director.visibleSize = { width: 1600, height: 750 };
  expect(node.width).toBe(1600);
  node.active = false;
  director.visibleSize = { width: 1400, height: 750 };
  // The change to 1400 came while the node was off, so the setter has to read the width again when
  // it is switched on.
  node.active = true;
  expect(node.width).toBe(1400);
});
