/*
 * Swaps the single battle scene for a bare one, so that a test can enter and leave a battle
 * without any fighting.
 */
import { IScene } from '@/runtime/scenes/IScene';
import { SceneType } from '@/runtime/scenes/SceneDefine';
import { SceneMgr } from '@/runtime/scenes/SceneMgr';
import type { TestClient } from '@testing/TestClient';

class EmptyBattle extends IScene {
  readonly eSceneType = SceneType.SceneTypeBattleSingle;
}

/** A battle in which nothing happens. Returns the way back. */
export async function enterEmptyBattle(client: TestClient): Promise<() => Promise<void>> {
  // Must precede the switch, which is to find EmptyBattle under this scene type. The other scene
  // classes are carried over.
  SceneMgr.sceneClasses = { ...SceneMgr.sceneClasses, [SceneType.SceneTypeBattleSingle]: EmptyBattle };
  SceneMgr.SwitchScene(SceneType.SceneTypeBattleSingle);
  await client.until(() => SceneMgr.IsBattleScene());
  await client.play();
  return async () => {
    SceneMgr.SwitchScene(SceneType.SceneTypeMain);
    await client.until(() => SceneMgr.IsMainScene());
    await client.play();
  };
}
