import type { AnyBattleRecord } from '@/battle/messages';
import { isTeamRecord } from '@/battle/rules/teams';
import { SceneType } from '@/runtime/scenes/SceneDefine';
import type { BattleScene } from './BattleScene';
import { BattleSceneBase } from './BattleSceneBase';
import { SceneBattleLogicSingle } from './SceneBattleLogicSingle';

/** A battle of two camps on their grids. */
export class BattleSceneSingle extends BattleSceneBase<SceneBattleLogicSingle> {
  readonly eSceneType = SceneType.SceneTypeBattleSingle;

  protected createBattleLogic(record: AnyBattleRecord, layers: BattleScene): SceneBattleLogicSingle | undefined {
    if (isTeamRecord(record)) return undefined;
    // The right camp stands on the same cells as the left one, seen in a mirror.
    layers.Right.scaleX = -1;
    return new SceneBattleLogicSingle(this, record, layers);
  }
}
