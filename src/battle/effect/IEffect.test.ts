import { describe, expect, test, vi } from 'vitest';
import type { EffectRecord } from '@/battle/messages';
import { EffectFlyTrack, EffectFlyType } from '@/battle/rules/effectKinds';
import type { EffectRow } from '@/battle/tables';
import { distance, type Node, type Point } from '@/engine';
import { FRAME } from '@/engine/headless';
import { BattleEffectResParentType } from '@/runtime/config/ClientEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { BattleClient, FULL_TROOPS, hit, LEFT, RIGHT } from '@testing/features/BattleClient';

const { Laser, Bullet, Bomb, Joint, Water, CampBomb } = EffectFlyType;
const effectId = 900;
const ART = 'laserBeam';
const CLIP_SECONDS = 0.5;
const perFigure = { resParentType: BattleEffectResParentType.Soldier };

async function stageWith(look: Partial<EffectRow>): Promise<BattleClient> {
  const stage = await BattleClient.start({ effects: { [effectId]: { effectRes: ART, ...look } } });
  await stage.open();
  return stage;
}

/** Plays the record, and tells after how many seconds its values landed and it was done. */
async function timeOf(stage: BattleClient, record: EffectRecord) {
  const applied = stage.client.record(CustomEvents.EffectWorking);
  const playing = await stage.playEffects(record);
  const times = { values: NaN, done: NaN };
  for (let time = 0; time < 2; time += FRAME) {
    if (applied.includes(record) && Number.isNaN(times.values)) times.values = time;
    if (playing.done && Number.isNaN(times.done)) times.done = time;
    await stage.client.play();
  }
  expect([applied.filter((other) => other === record).length, playing.done]).toEqual([1, 1]);
  return times;
}

const about = (seconds: number) => expect.closeTo(seconds, 1.4);
const rounded = (points: Point[]) => points.map(({ x, y }) => `${Math.round(x)},${Math.round(y)}`).sort();
const placesOf = (nodes: Node[]) => rounded(nodes.map((node) => node.toWorld()));

describe('moments', () => {
  // From the left cell 1 to the right one is 258 units.
  const bullet = { effectFlyType: Bullet, effectFlyParam: EffectFlyTrack.Line };
  test.each<[string, Partial<EffectRow>, Partial<EffectRecord & { animationTime: number }>, number, number]>([
    ['a beam', { effectFlyType: Laser }, {}, CLIP_SECONDS, CLIP_SECONDS],
    ['a delayed beam', { effectFlyType: Laser }, { animationDelayTime: 300 }, 0.8, 0.8],
    ['a projectile', { ...bullet, flySpeed: 200, addFlySpeed: 1000 }, {}, 0.545, 0.545],
    ['a projectile without acceleration', { ...bullet, flySpeed: 258 }, {}, 1, 1],
    ['a fall', { effectFlyType: Bomb, effectFlyParam: 300, flySpeed: 400 }, {}, 0, 0.75],
    ['a fall without speed', { effectFlyType: CampBomb, effectFlyParam: 300 }, {}, 0, CLIP_SECONDS],
    ['a spray', { effectFlyType: Water }, {}, 0, 0.25],
    ['a chain', { effectFlyType: Joint, effectRes: 'chainBeam' }, {}, 0.444, 0.444],
    ['a beam with delayCalculate', { effectFlyType: Laser, delayCalculate: 100 }, {}, 0.1, CLIP_SECONDS],
    ['a beam with animationTime', { effectFlyType: Laser }, { animationTime: 200 }, CLIP_SECONDS, 0.2],
    ['a beam without art', { effectFlyType: Laser, effectRes: '' }, { animationDelayTime: 300 }, 0.3, 0.3],
    ['a dodged beam', { effectFlyType: Laser }, { isDodge: true }, 0, 0],
    ['a hit from an unknown unit', { effectFlyType: Laser }, { srcSpriteId: 999 }, 0, 0],
    ['a hit without a row', {}, { effectId: 999 }, 0, FRAME],
  ])('%s', async (_, look, record, values, done) => {
    const stage = await stageWith(look);
    const times = await timeOf(stage, Object.assign(hit(RIGHT[1], 900, { effectId }), record));
    expect(times).toEqual({ values: about(values), done: about(done) });
    expect(stage.troopsOf(RIGHT[1])).toBe(900);
    expect(stage.battle.layers.EffectLayer.children).toEqual([]);
  });
});

describe('order', () => {
  const twoBlows = () => hit(RIGHT[1], 800, { effectId, effectList: [hit(RIGHT[1], 500)] });

  test('the values land before the sub-effects, and the list is done after its slowest record', async () => {
    const stage = await stageWith({ effectFlyType: Laser });
    const playing = await stage.playEffects(twoBlows(), hit(RIGHT[2], 700));
    await stage.client.play(0.2);
    expect([stage.troopsOf(RIGHT[1]), stage.troopsOf(RIGHT[2]), playing.done]).toEqual([FULL_TROOPS, 700, 0]);
    await stage.client.play(1);
    expect([stage.troopsOf(RIGHT[1]), playing.done]).toEqual([500, 1]);
  });

  test.each([
    ['switched off', (node: Node) => (node.active = false)],
    ['destroyed', (node: Node) => node.destroy()],
  ])('an effect whose node is %s still does each once, and the next one is seen', async (_, disturb) => {
    const logged = vi.spyOn(console, 'error').mockImplementation(() => {});
    const stage = await stageWith({ effectFlyType: Laser, delayCalculate: 400 });
    const applied = stage.client.record(CustomEvents.EffectWorking);
    const playing = await stage.playEffects(twoBlows());
    stage.art(ART).forEach(disturb);
    await stage.client.play(1);
    expect([applied.length, stage.troopsOf(RIGHT[1]), playing.done]).toEqual([2, 500, 1]);
    expect(logged).toHaveBeenCalledOnce();
    logged.mockRestore();
    await stage.playEffects(twoBlows());
    expect(stage.art(ART)).toHaveLength(1);
  });

  test('the blast of a shell is the larger, the more the shell took', async () => {
    const stage = await stageWith({ effectFlyType: Bomb });
    const blast = hit(RIGHT[1], 0, { effectId, targetPropMap: undefined, effectValueMap: undefined });
    const sizes: number[] = [];
    for (const troops of [980, 500]) {
      await stage.playEffects(hit(RIGHT[1], troops, { effectList: [blast] }));
      sizes.push((await stage.client.until(() => stage.art(ART)[0])).scaleY);
      await stage.client.play(1);
    }
    expect(sizes[1]).toBeGreaterThan(1.5 * (sizes[0] ?? 0));
  });

  test('a record of an unknown kind is passed over', async () => {
    const stage = await stageWith({});
    const playing = await stage.playEffects(Object.assign(twoBlows(), { battleffectType: 9 }));
    expect([playing.done, stage.troopsOf(RIGHT[1])]).toEqual([1, FULL_TROOPS]);
  });
});

describe.each([
  ['left', LEFT, RIGHT],
  ['right', RIGHT, LEFT],
])('from the %s camp', (_, own, other) => {
  const shot = hit(other[4], FULL_TROOPS, { effectId, srcSpriteId: own[8] });

  async function withThreeOfEight(look: Partial<EffectRow>): Promise<BattleClient> {
    const stage = await stageWith(look);
    await stage.apply(hit(own[8], 300));
    await stage.client.play(1);
    expect(stage.figuresOf(own[8])).toHaveLength(3);
    return stage;
  }

  test('a beam leaves each standing figure and ends on the target', async () => {
    const stage = await withThreeOfEight({ effectFlyType: Laser, ...perFigure });
    await stage.playEffects(shot);
    expect(placesOf(stage.art(ART))).toEqual(placesOf(stage.figuresOf(own[8])));
    for (const beam of stage.art(ART))
      expect(distance(beam.toWorld({ x: beam.width, y: 0 }), stage.nodeOf(other[4]).toWorld())).toBeCloseTo(0);
  });

  test.each([EffectFlyTrack.Line, EffectFlyTrack.Curve])('projectiles on track %i do so, nose first', async (track) => {
    const stage = await withThreeOfEight({ effectFlyType: Bullet, effectFlyParam: track, flySpeed: 300, ...perFigure });
    await stage.playEffects(shot);
    expect(placesOf(stage.art(ART))).toEqual(placesOf(stage.figuresOf(own[8])));
    const aim = stage.nodeOf(other[4]).toWorld();
    const isNear = (node: Node) => distance(node.toWorld(), aim) < 40;
    const near = await stage.client.until(() => stage.art(ART).find(isNear));
    const nose = near.toWorld({ x: distance(near.toWorld(), aim) / stage.battle.layers.field.scale, y: 0 });
    expect(distance(nose, aim)).toBeLessThan(8);
  });

  test("falling effects meet the target's standing figures, and the blow that ends a unit is still seen", async () => {
    const stage = await withThreeOfEight({ effectFlyType: Bomb, ...perFigure });
    await stage.playEffects(hit(own[8], 300, { effectId }));
    expect(placesOf(stage.art(ART))).toEqual(placesOf(stage.figuresOf(own[8])));
    await stage.client.play(1);
    await stage.playEffects(hit(own[8], 0), hit(own[8], 0, { effectId }));
    expect(stage.art(ART)).toHaveLength(1);
  });

  test('a spray leaves towards the enemy, and a camp bomb meets the middle cell', async () => {
    const stage = await BattleClient.start({
      effects: { 1: { effectRes: 'spray', effectFlyType: Water }, 2: { effectRes: ART, effectFlyType: CampBomb } },
    });
    await stage.open();
    await stage.playEffects({ ...shot, effectId: 1 }, { ...shot, effectId: 2 });
    expect(placesOf(stage.art(ART))).toEqual(placesOf([stage.nodeOf(other[13])]));
    await stage.client.play(0.2);
    expect(placesOf(stage.art('spray'))).toEqual(rounded([stage.nodeOf(own[8]).toWorld({ x: 84.52, y: 181.3 })]));
  });
});
