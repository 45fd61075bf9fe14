import { SceneMgr } from '@/runtime/scenes/SceneMgr';
import { BattleSceneSingle } from './BattleSceneSingle';
import type { SceneBattleLogicSingle } from './SceneBattleLogicSingle';

/** The single battle on screen, if there is one. Its `scene` takes the requests of the flow. */
export function currentBattle(): SceneBattleLogicSingle | undefined {
  const scene = SceneMgr.GetCurrentScene();
  return scene instanceof BattleSceneSingle ? scene.getSceneBattleLogic() : undefined;
}
