import { describe, expect, test } from 'vitest';
import type { ActionRecord } from '@/battle/messages';
import { director } from '@/engine';
import { ActionType } from '@/runtime/config/CommonEnum';
import { SceneType } from '@/runtime/scenes/SceneDefine';
import { SceneMgr } from '@/runtime/scenes/SceneMgr';
import { TimeMgr } from '@/runtime/TimeMgr';
import { BattleClient, drillGround, hit, LEFT, RIGHT } from '@testing/features/BattleClient';

const SKILL = 900;
const skill: ActionRecord = {
  actionType: ActionType.SKILL_EFFECT,
  skillId: SKILL,
  spriteId: LEFT[1],
  targetSpriteId: RIGHT[1],
  success: true,
  effectList: [hit(RIGHT[1], 500)],
};

const viewOf = ({ battle: { layers } }: BattleClient) => {
  const { x, y, scale } = layers.camera.node;
  return { x, y, scale };
};
const AT_REST = { x: 0, y: 0, scale: 1 };

async function inMidSkill(): Promise<BattleClient> {
  const stage = await BattleClient.start({ skills: { [SKILL]: { isActingShow: 1 } } });
  await stage.open(drillGround([skill], [skill]));
  stage.battle.scene.goStartBattleState();
  await stage.client.until(() => viewOf(stage).scale > 1.1, 'the close view');
  return stage;
}

describe('the last blow slows time, which runs on', () => {
  const ends: [string, (stage: BattleClient) => unknown, number][] = [
    ['by itself', ({ client }) => client.play(1), 1],
    ['with the speed key', () => TimeMgr.setTimeScale(2), 2],
    ['with a skip', ({ battle }) => battle.scene.goBattleEndState(), 1],
    [
      'in the next scene',
      ({ client }) => {
        SceneMgr.SwitchScene(SceneType.SceneTypeMain);
        return client.until(() => SceneMgr.IsMainScene());
      },
      1,
    ],
  ];
  test.each(ends)('%s', async (_, end, speed) => {
    const stage = await BattleClient.start();
    await stage.open();
    stage.battle.scene.goStartBattleState();
    for (const unit of Object.values(RIGHT)) {
      expect(director.timeScale).toBe(1);
      await stage.playEffects(hit(unit, 0));
    }
    expect(director.timeScale).toBeLessThan(1);
    await end(stage);
    expect(director.timeScale).toBe(speed);
    await stage.client.play(2);
    expect(director.timeScale).toBe(speed);
  });
});

test('the view finishes its way before it turns to what comes next', async () => {
  const stage = await inMidSkill();
  const { scale } = viewOf(stage);
  stage.battle.filming.showAll();
  await stage.client.play(0.1);
  expect(viewOf(stage).scale).toBeGreaterThan(scale);
});

test('at double speed the view goes half as close, but all the way to the last blow', async () => {
  const stage = await BattleClient.start();
  await stage.open();
  const { filming } = stage.battle;
  const zoomAfter = async (speed: number, turn: () => void) => {
    TimeMgr.setTimeScale(speed);
    turn();
    await stage.client.play(2);
    return viewOf(stage).scale;
  };
  const far = await zoomAfter(1, () => filming.showAll());
  const close = await zoomAfter(1, () => filming.follow(skill, true));
  expect(await zoomAfter(2, () => filming.follow(skill, true))).toBeCloseTo((far + close) / 2);

  await stage.playEffects(...Object.values(RIGHT).map((unit) => hit(unit, 0)));
  const lastBlow = () => filming.feel(stage.unit(RIGHT[1]), 1, false);
  expect(await zoomAfter(2, lastBlow)).toBeCloseTo(await zoomAfter(1, lastBlow));
});

test('whoever announces a skill is in sight while his banner hangs, wherever the last one was', async () => {
  const helping = (from: number, to: number) => ({ ...skill, spriteId: from, targetSpriteId: to, effectList: [] });
  const stage = await BattleClient.start({ skills: { [SKILL]: { isActingShow: 1 } } });
  await stage.open(drillGround([helping(RIGHT[8], RIGHT[13]), helping(LEFT[8], LEFT[13])]));
  stage.battle.scene.goStartBattleState();
  const left = () => Math.min(...stage.art('banner').map((banner) => banner.toWorld().x));
  await stage.client.until(() => left() < 0, 'a banner out of sight');
  await stage.client.play(0.35);
  expect(left()).toBeGreaterThan(0);
});

test('a skip in mid-skill leaves the view at rest, and a last blow that lands behind the result changes nothing', async () => {
  const stage = await inMidSkill();
  stage.battle.scene.goBattleEndState();
  await stage.client.play(2);
  for (const unit of Object.values(RIGHT)) await stage.apply(hit(unit, 0, { isCrit: true }));
  expect([viewOf(stage), director.timeScale]).toEqual([AT_REST, 1]);
});

test('a window that is turned in mid-skill stays filled, to the end of the fight', async () => {
  const stage = await inMidSkill();
  const { Bg } = stage.battle.layers;
  const isFilled = () => {
    const { x, y, width, height } = Bg.node.worldBox;
    const window = director.visibleSize;
    return Math.max(x, y) < 0.01 && x + width > window.width - 0.01 && y + height > window.height - 0.01;
  };
  for (const window of [
    { width: 1334, height: 1000 },
    { width: 1667, height: 750 },
  ]) {
    director.visibleSize = window;
    expect(isFilled()).toBe(true);
    await stage.client.play(1);
    expect(isFilled()).toBe(true);
  }
  stage.battle.scene.goBattleEndState();
  await stage.client.play(1);
  expect([isFilled(), viewOf(stage)]).toEqual([true, AT_REST]);
});
