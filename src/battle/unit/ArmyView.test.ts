import { describe, expect, test } from 'vitest';
import type { AddBuffRecord, EffectRecord, HitRecord } from '@/battle/messages';
import { BuffEffectLocationType } from '@/battle/rules/effectKinds';
import { getAllSoldierPosBySoldierNum } from '@/battle/single/field';
import { Animation, Label, Sprite, type Node } from '@/engine';
import { BattleEffectResParentType } from '@/runtime/config/ClientEnum';
import { BattlEffectType, PropType } from '@/runtime/config/CommonEnum';
import { palette } from '@/ui/kit';
import { Effect } from '@content/battle/effects';
import { BattleClient, drillGround, FULL_TROOPS, hit, LEFT, RIGHT } from '@testing/features/BattleClient';

const { TROOPS, TROOPS_MAX, ENERGY, ENERGY_HURT_SHIED_VALUE: SHIELD } = PropType;
const { Middle, Front, Foot } = BuffEffectLocationType;
const DEATH_SECONDS = 1.2;

async function openStage(fixtures?: Parameters<typeof BattleClient.start>[0]): Promise<BattleClient> {
  const stage = await BattleClient.start(fixtures);
  await stage.open();
  return stage;
}

const placesOf = (nodes: Node[]) => nodes.map((node) => JSON.stringify(node.toWorld())).sort();

describe('figures', () => {
  test.each([
    [999, 13],
    [500, 7],
    [1, 1],
    [-5, 0],
    [1200, 13],
  ])('at %i troops of 1000 the last %i of thirteen stand', async (troops, standing) => {
    const stage = await openStage();
    await stage.apply(hit(LEFT[13], troops));
    await stage.client.play(DEATH_SECONDS);
    const depths = getAllSoldierPosBySoldierNum(13).map((spot) => spot.zIndex);
    expect(new Set(stage.figuresOf(LEFT[13]).map((figure) => figure.zIndex))).toEqual(
      new Set(depths.slice(13 - standing)),
    );
    expect(stage.nodeOf(LEFT[13]).opacity).toBe(standing > 0 ? 255 : 0);
  });

  test('a unit never shows the figures it came without, and a maximum of 0 counts as no troops', async () => {
    const stage = await BattleClient.start();
    const record = drillGround();
    const [, two, four] = record.battleReport.campInfos[0].spriteInfoList;
    Object.assign(two ?? {}, { [TROOPS_MAX]: 0 });
    Object.assign(four ?? {}, { [TROOPS]: 500 });
    await stage.enter(record);
    expect([stage.figuresOf(LEFT[2]).length, stage.nodeOf(LEFT[2]).opacity]).toEqual([0, 0]);
    expect(stage.figuresOf(LEFT[4])).toHaveLength(2);
  });

  test('a figure dies to the end while its neighbour flinches and rests', async () => {
    const stage = await openStage();
    await stage.apply(hit(LEFT[2], 500));
    await stage.client.play(0.7);
    const clips = stage.figuresOf(LEFT[2]).map((figure) => figure.getComponent(Animation)?.currentClip);
    expect(clips).toEqual(['artilleryWalker_die', 'artilleryWalker_stand']);
  });

  test.each([0.4, 0.95, 2])('a unit that is healed %f seconds after its end is whole again', async (seconds) => {
    const stage = await openStage();
    const badges = () => stage.art('badge').filter((badge) => badge.visible).length;
    await stage.apply(hit(LEFT[4], 0));
    expect(badges()).toBe(9);
    await stage.client.play(seconds);
    await stage.apply(hit(LEFT[4], FULL_TROOPS));
    await stage.client.play(DEATH_SECONDS);
    expect([stage.figuresOf(LEFT[4]).length, stage.nodeOf(LEFT[4]).opacity, badges()]).toEqual([4, 255, 10]);
  });

  test('the figure that falls next smokes, and smoke that comes too late is dropped', async () => {
    const stage = await openStage();
    const smokes = () =>
      stage.figuresOf(LEFT[2]).map((figure) => figure.find((node) => node.name.startsWith('Eff_'))?.name);
    // The prefabs wait for their sheet, so both count as held.
    const release = stage.client.assets.hold('DamageBuff');
    const releaseSheet = stage.client.assets.hold('machineSmoke');
    await stage.apply(hit(LEFT[2], 800));
    await stage.apply(hit(LEFT[2], 600));
    release();
    releaseSheet();
    await stage.client.play();
    expect(smokes()).toEqual(['Eff_MachineDamageBuff3', undefined]);
    expect(stage.art('Eff_MachineDamageBuff1')).toEqual([]);
    await stage.apply(hit(LEFT[2], FULL_TROOPS));
    expect(smokes()).toEqual([undefined, undefined]);
  });
});

describe('words', () => {
  const wordsOf = (stage: BattleClient) => [...stage.art('NormalWord'), ...stage.art('ArtWord')];
  const describeWord = (word: Node) => {
    const { text, color } = word.requireComponent(Label);
    return `${word.name === 'ArtWord' ? 'large ' : ''}${text} ${color}`;
  };

  test.each<[Partial<HitRecord>, ...string[]]>([
    [{}, '-80 #FF4B21'],
    [{ isCrit: true, isArmor: true }, 'large -80 #FFFFFF'],
    [{ isArmor: true }, '-80 #ECB532'],
    [{ isNoArmor: true }, '-80 #E3E3E3'],
    [{ effectValueMap: { [TROOPS]: 30 }, isCrit: true }, '+30 #1ACB50'],
    [{ effectValueMap: { [TROOPS]: -80, [ENERGY]: 0 } }, '-80 #FF4B21', '+0 #46AEFF'],
    [{ effectValueMap: { [TROOPS]: -80, [SHIELD]: 20 } }, '-80 #FF4B21', '护盾-20 #FFFFFF'],
    [{ isDodge: true, isImmune: true }, '闪避 #d5fbff'],
    [{ isPsionicDef: true, isImmune: true }, '灵能抵抗 #d5fbff'],
    [{ isImmune: true }, '免疫 #d5fbff'],
    [{ effectValueMap: undefined, effectId: 900 }, '眩晕 #ffdacc'],
    [{ effectValueMap: { [TROOPS]: 0 } }],
  ])('%j', async (change, ...words) => {
    const stage = await openStage({ effects: { 900: { effectType: 109 } } });
    await stage.playEffects(hit(RIGHT[1], 920, change));
    expect(wordsOf(stage).map(describeWord)).toEqual(words);
  });

  test('effect words stack in the lowest free places, and all go back to their pool', async () => {
    const stage = await openStage();
    const dodge = () => hit(RIGHT[1], FULL_TROOPS, { isDodge: true });
    await stage.playEffects(dodge());
    await stage.client.play(0.7);
    await stage.playEffects(dodge(), dodge());
    const [first] = wordsOf(stage);
    expect(wordsOf(stage).map((word) => word.y)).toEqual([0, 30, 60]);
    await stage.client.play(0.6);
    await stage.playEffects(dodge());
    expect(wordsOf(stage).map((word) => word.y)).toEqual([30, 60, 0]);
    expect(wordsOf(stage).at(-1)).toBe(first);
  });
});

describe('buff art', () => {
  const art = (artEffect: string, effectLocation: BuffEffectLocationType, buffShowLevel = 1) =>
    ({ artEffect, effectLocation, buffShowLevel, isEffectUnderArmy: effectLocation === Foot ? 1 : 0 }) as const;
  const buffs = {
    901: art('buffStun', Middle, 9),
    902: art('buffHarm', Middle, 6),
    903: art('buffShield', Middle, 6),
    904: art('buffDefenceUp', Front),
    905: art('buffAttackUp', Foot),
    906: { ...art('buffHarm', Middle), resParentType: BattleEffectResParentType.Soldier },
  };
  const owner = RIGHT[4];
  const add = (buffId: number): AddBuffRecord => ({
    battleffectType: BattlEffectType.ADD_BUFF_EFFECT,
    effectId: Effect.Unseen,
    buff: { buffUid: buffId, buffId, buffLevel: 1, ownerSpriteId: owner },
  });
  const remove = (...removebuffUids: number[]): EffectRecord => ({
    battleffectType: BattlEffectType.REMOVE_BUFF_EFFECT,
    effectId: Effect.Unseen,
    spriteId: owner,
    removebuffUids,
  });
  const shown = ({ battle: { layers } }: BattleClient) =>
    [layers.EffectLayerUnderArmy, layers.EffectLayer].map((layer) => layer.children.map(({ name }) => name).sort());

  test('each place shows its most important buff, on the layer of its own row, until the unit falls', async () => {
    const stage = await openStage({ buffs });
    await stage.apply(add(901), add(903), add(902), add(904), add(905));
    expect(shown(stage)).toEqual([['buffAttackUp'], ['buffDefenceUp', 'buffStun']]);
    const [front] = stage.art('buffDefenceUp');
    expect(front?.toWorld().x).toBeCloseTo(stage.nodeOf(owner).toWorld({ x: 75, y: 0 }).x);
    expect(front?.scaleX).toBe(-1);

    await stage.apply(remove(901, 99));
    expect(shown(stage)).toEqual([['buffAttackUp'], ['buffDefenceUp', 'buffShield']]);
    expect(stage.art('buffDefenceUp')).toEqual([front]);
    expect(stage.art('buffShield')[0]?.getComponent(Sprite)?.color).toBe(palette.enemy);

    await stage.apply({ ...add(902), battleffectType: BattlEffectType.BUFF_OVERRIDE_EFFECT, removebuffUid: 903 });
    expect(
      stage
        .unit(owner)
        .buffs.getBuffInfoList()
        .map(({ buffUid }) => buffUid),
    ).toEqual([902, 904, 905]);
    expect(stage.art('buffHarm')).toHaveLength(1);

    await stage.apply(hit(owner, 0));
    expect(shown(stage)).toEqual([['scorch'], ['bigExplosion', 'deathDust']]);
    await stage.client.play(1);
    expect(shown(stage)).toEqual([['scorch'], []]);
  });

  test('art for each figure sits on the mirrored figures that stand', async () => {
    const stage = await openStage({ buffs });
    await stage.apply(add(906));
    expect(placesOf(stage.art('buffHarm'))).toEqual(placesOf(stage.figuresOf(owner)));
    await stage.apply(hit(owner, 500));
    await stage.client.play(DEATH_SECONDS);
    expect(placesOf(stage.art('buffHarm'))).toEqual(placesOf(stage.figuresOf(owner)));
  });

  test('art that arrives after its buff has gone is dropped', async () => {
    const stage = await openStage({ buffs });
    const release = stage.client.assets.hold('buffHarm');
    await stage.apply(add(906));
    await stage.apply(remove(906));
    release();
    await stage.client.play();
    expect(shown(stage)).toEqual([[], []]);
  });
});
