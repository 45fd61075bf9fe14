import type { BattleRecord } from '@/battle/messages';
import { SceneType } from '@/runtime/scenes/SceneDefine';
import type { BattleScene } from './BattleScene';
import { BattleSceneBase } from './BattleSceneBase';
import { SceneBattleLogicSingle } from './SceneBattleLogicSingle';

/** A battle of two camps on their grids. */
export class BattleSceneSingle extends BattleSceneBase<SceneBattleLogicSingle> {
  readonly eSceneType = SceneType.SceneTypeBattleSingle;

  protected createBattleLogic(record: BattleRecord, layers: BattleScene): SceneBattleLogicSingle {
    // The right camp stands on the same cells as the left one, seen in a mirror.
    layers.Right.scaleX = -1;
    return new SceneBattleLogicSingle(this, record, layers);
  }
}
