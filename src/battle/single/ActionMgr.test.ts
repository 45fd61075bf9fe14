import { expect, test } from 'vitest';
import type { ActionRecord, SkillActionRecord } from '@/battle/messages';
import { Animation } from '@/engine';
import { AvatarSkillDirection, BattleEffectResParentType } from '@/runtime/config/ClientEnum';
import { ActionType, PropType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EffectType } from '@/runtime/config/SoundEnum';
import { required } from '@/runtime/rules/records';
import { caption } from '@/runtime/text';
import { BattleClient, drillGround, FULL_TROOPS, hit, LEFT, RIGHT, tables } from '@testing/features/BattleClient';
import { sampleBattle } from '@testing/features/battles';
import { SkillAndPlayerShow } from './SkillAndPlayerShow';

/** The cast of the hero who leads the four figures. */
const CAST = tables.skillCfg[tables.heroCfg[1010]?.skillId1 ?? 0];

const cast = (more?: Partial<SkillActionRecord>): SkillActionRecord => ({
  actionType: ActionType.SKILL_EFFECT,
  spriteId: LEFT[4],
  skillId: CAST?.skillId ?? 0,
  targetSpriteId: RIGHT[4],
  success: true,
  effectList: [hit(RIGHT[4], 600)],
  ...more,
});

async function begin(stage: BattleClient, ...rounds: ActionRecord[][]): Promise<void> {
  await stage.open(drillGround(...rounds));
  stage.battle.scene.goStartBattleState();
}

test('a cast shows its banner, then its clip with the start effect, and lands at the moment of the clip', async () => {
  const stage = await BattleClient.start();
  const { client } = stage;
  const clip = () => stage.figuresOf(LEFT[4])[0]?.getComponent(Animation)?.currentClip;
  await begin(stage, [cast()]);
  await client.play(0.5);
  expect(client.texts()).toContain(caption(CAST?.name ?? 0));
  expect(clip()).toBe('ironclad_stand');

  await client.play(0.4);
  expect([clip(), stage.art('buffRing').length, stage.troopsOf(RIGHT[4])]).toEqual(['ironclad_skill1', 1, FULL_TROOPS]);
  expect(client.sounds).toEqual(expect.arrayContaining(['cast_1', 'fire_2']));

  await client.play(0.2);
  expect([stage.troopsOf(RIGHT[4]), stage.art('SkillAndPlayerShow')]).toEqual([600, []]);
});

test('the banner shows the head of its hero, which is at hand since his tag shows it', async () => {
  const stage = await BattleClient.start();
  await begin(stage, [cast()]);
  const { head } = required(stage.art('SkillAndPlayerShow')[0], 'banner').requireComponent(SkillAndPlayerShow);
  expect([head.frame, head.texture !== null]).toEqual(['HeroHead/hero_1010', true]);
});

test('fields that are absent stall nothing', async () => {
  const stage = await BattleClient.start();
  const results = stage.client.record(CustomEvents.PlayBattleResultAnim);
  await begin(stage, [
    cast({ success: false, effectList: undefined }),
    cast({ effectList: undefined }),
    cast({ effectList: [hit(RIGHT[4], 600, { effectValueMap: undefined })] }),
  ]);
  await stage.client.until(() => results.length > 0);
  expect(stage.troopsOf(RIGHT[4])).toBe(600);
});

test('the cells of striker and target stand out for as long as a skill lasts', async () => {
  const stage = await BattleClient.start();
  const units = [...Object.values(LEFT), ...Object.values(RIGHT)];
  const showing = () =>
    ['cellLight', 'targetMark'].map((part) => units.filter((unit) => stage.nodeOf(unit).find(part)?.opacity));
  await begin(stage, [cast(), cast({ spriteId: RIGHT[4], targetSpriteId: LEFT[2] })]);
  await stage.client.play(0.5);
  expect(showing()).toEqual([[LEFT[4]], [RIGHT[4]]]);
  await stage.client.play(1);
  expect(showing()).toEqual([[RIGHT[4]], [LEFT[2]]]);
  await stage.client.play(1);
  expect(showing()).toEqual([[], []]);
});

test('rounds follow each other after a pause, also empty ones, and the result after the last', async () => {
  const stage = await BattleClient.start();
  const rounds = stage.client.record(CustomEvents.RoundChanged);
  const results = stage.client.record(CustomEvents.PlayBattleResultAnim);
  await begin(stage, [], []);
  const seen = [];
  for (const seconds of [1.1, 0.2, 1, 0.2]) {
    await stage.client.play(seconds);
    seen.push(`${rounds.length}/${results.length}`);
  }
  expect(seen).toEqual(['1/0', '2/0', '2/0', '2/1']);
});

test('a failed skill shows its fail effect on each figure, plays no effects and finishes once', async () => {
  const resParentType_fail = BattleEffectResParentType.Soldier;
  const stage = await BattleClient.start({ skills: { 1: { effectFaild: 'debuffRing', resParentType_fail } } });
  const skills = stage.client.record(CustomEvents.PlaySkillAnim);
  await begin(stage, [cast({ skillId: 1, success: false }), cast(), cast()]);
  await stage.client.play(0.7);
  expect(stage.art('debuffRing')).toHaveLength(4);
  await stage.client.play(0.8);
  expect([stage.art('debuffRing'), skills.length, stage.troopsOf(RIGHT[4])]).toEqual([[], 2, FULL_TROOPS]);
});

test.each<[string, Partial<ActionRecord>, string]>([
  ['an action of another type', { actionType: ActionType.TARGET_SKILL_EFFECT }, 'nothing'],
  ['a skill without a row', { skillId: 7 }, 'nothing'],
  ['a skill of an unknown unit', { spriteId: 999 }, 'nothing'],
  ['a cast whose banner fails', {}, 'SkillAndPlayerShow'],
])('%s still finishes, with its values applied', async (_, change, failing) => {
  const stage = await BattleClient.start();
  stage.client.assets.fail(failing);
  const results = stage.client.record(CustomEvents.PlayBattleResultAnim);
  await begin(stage, [Object.assign(cast(), change)]);
  await stage.client.until(() => results.length > 0);
  expect(stage.troopsOf(RIGHT[4])).toBe(600);
});

test('a unit aims up or down at the other kind of unit only', async () => {
  const stage = await BattleClient.start();
  const record = sampleBattle(tables, { left: [1001, 0, 1004], right: 216 });
  await stage.open(record);
  const aim = (actor: number, target: number) =>
    AvatarSkillDirection[stage.battle.getPlayerMgr().getDirctionType(actor, target)];
  expect(stage.unit(204).GetCachedData()[PropType.GRID_INDEX]).toBe(4);
  expect([aim(103, 204), aim(204, 103), aim(101, 204), aim(103, 101)]).toEqual(['Up', 'Down', 'Equal', 'Equal']);
});

test('a sound waits the whole seconds of its delay, and makes no echo of itself', async () => {
  const stage = await BattleClient.start();
  await stage.open();
  const heard = () => stage.client.sounds.filter((sound) => sound === 'hit_1').length;
  const hit = (delay: number) => stage.battle.getActionMgr().playSoundByIdAndDelayCfg([EffectType.hit_1, delay]);
  for (const delay of [0, 900, 1500]) hit(delay);
  await stage.client.play(0.05);
  hit(0);
  await stage.client.play(0.85);
  expect(heard()).toBe(1);
  await stage.client.play(0.2);
  expect(heard()).toBe(2);
});
