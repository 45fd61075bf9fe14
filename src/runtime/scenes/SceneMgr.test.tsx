import { expect, test } from 'vitest';
import { Animation, director, prefab } from '@/engine';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { RuntimeText } from '@/runtime/RuntimeText';
import { GameMgr } from '@/runtime/start/GameMgr';
import { caption } from '@/runtime/text';
import { TimeMgr } from '@/runtime/TimeMgr';
import { fakeHosts } from '@testing/FakeHosts';
import { TestClient } from '@testing/TestClient';
import { IScene } from './IScene';
import { MainScene } from './MainScene';
import { SceneType } from './SceneDefine';
import { SceneMgr } from './SceneMgr';

const { SceneTypeMain: MAIN, SceneTypeBattleSingle: BATTLE } = SceneType;

class Battle extends IScene {
  readonly eSceneType = BATTLE;
  runs = 0;
  played = 0;

  override runSceneOver() {
    this.runs++;
    super.runSceneOver();
  }

  override OnUpdate(dt: number) {
    this.played += dt;
  }
}

async function start() {
  const { calls, createHosts } = fakeHosts();
  const prefabs = {
    '/src/Prefabs/Scenes/BattleScene.tsx': async () => ({
      default: prefab(Animation, () => (
        <node>
          <node name="Field" />
        </node>
      )),
    }),
  };
  const client = await TestClient.start({
    parts: { createHosts, prefabs, scenes: { [MAIN]: MainScene, [BATTLE]: Battle } },
  });
  calls.length = 0;
  const go = async (...request: Parameters<typeof SceneMgr.SwitchScene>) => {
    SceneMgr.SwitchScene(...request);
    await client.play();
    return SceneMgr.GetCurrentScene();
  };
  return { client, calls, go };
}

test('the main scene comes after the next frame, opens the home screen once, and is rebuilt only by force', async () => {
  const { client, calls, go } = await start();
  const [returns, runs] = [client.record(CustomEvents.BattleSceneBackToMain), client.record(CustomEvents.RunSceneOver)];
  SceneMgr.SwitchScene(MAIN, true);
  expect([SceneMgr.isSwtiching, SceneMgr.GetCurrentScene()]).toEqual([true, undefined]);
  await client.play();
  const first = SceneMgr.GetMainScene();
  expect([SceneMgr.isSwtiching, client.find('LoginPanel')?.activeInHierarchy]).toEqual([false, true]);
  await client.play();
  expect(client.find('LoginPanel')).toBeUndefined();

  expect(await go(MAIN, false, { openUiType: UIPanelType.ConsolePanel })).toBe(first);
  expect(await go(MAIN, true)).not.toBe(first);
  expect(first?.isUnInited).toBe(true);
  expect(calls).toEqual([['clean up'], ['panel', UIPanelType.MainUI, undefined], ['clean up']]);
  expect([returns.length, runs.length]).toEqual([1, 2]);
});

test('frames stand still while a battle loads; it then runs on scaled time and leads back to a panel', async () => {
  const { client, calls, go } = await start();
  const release = client.assets.hold('BattleScene');
  const battle = await go(BATTLE, true);
  const frame = GameMgr.curFrameCount;
  await client.play(1);
  expect([GameMgr.curFrameCount, SceneMgr.GetBattleScene()]).toEqual([frame, undefined]);

  release();
  await client.see('Field');
  TimeMgr.setTimeScale(2);
  await client.play(1);
  expect(SceneMgr.GetBattleScene()).toBe(battle);
  expect(battle).toMatchObject({ runs: 1, played: expect.closeTo(2, 1) });

  await go(MAIN, false, { openUiType: UIPanelType.UpdatingPanel, openUiParams: '2' });
  await client.play();
  expect(calls.slice(-2)).toEqual([['clean up'], ['panel', UIPanelType.UpdatingPanel, '2']]);
  expect([director.timeScale, client.find('Field')]).toEqual([1, undefined]);
});

test('of two switches that overlap only the later scene runs', async () => {
  const { client, go } = await start();
  const release = client.assets.hold('BattleScene');
  const [overtaken, later] = [await go(BATTLE, true), await go(BATTLE, true)];
  release();
  await client.play();
  expect([overtaken, later]).toMatchObject([{ runs: 0, isUnInited: true }, { runs: 1 }]);
});

test('a scene that cannot be fetched ends in a tip and the main scene', async () => {
  const { client, go } = await start();
  client.assets.fail('BattleScene');
  await go(BATTLE, true);
  await client.until(() => SceneMgr.GetMainScene()?.loadOver);
  expect([director.paused, client.tips]).toEqual([false, [caption(RuntimeText.SceneFailed)]]);
});
