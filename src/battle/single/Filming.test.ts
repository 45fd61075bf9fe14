import { expect, test } from 'vitest';
import type { ActionRecord } from '@/battle/messages';
import { director } from '@/engine';
import { ActionType } from '@/runtime/config/CommonEnum';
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

test('a skip in mid-skill leaves the view at rest', async () => {
  const stage = await inMidSkill();
  stage.battle.scene.goBattleEndState();
  await stage.client.play(2);
  expect(viewOf(stage)).toEqual(AT_REST);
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
