import { SceneMgr } from '@/runtime/scenes/SceneMgr';
import { BattleSceneBase } from './BattleSceneBase';
import type { SceneBattleLogicBase } from './SceneBattleLogicBase';

/** The battle on screen, if there is one. Its `scene` takes the requests of the flow. */
export function currentBattle(): SceneBattleLogicBase | undefined {
  const scene = SceneMgr.GetCurrentScene();
  return scene instanceof BattleSceneBase ? scene.getSceneBattleLogic() : undefined;
}
