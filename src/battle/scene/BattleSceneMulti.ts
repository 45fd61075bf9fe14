/*
 * Builds the logic of a team battle, and returns undefined for a record of any other kind before
 * the layers are touched.
 */
import type { AnyBattleRecord } from '@/battle/messages';
import { isTeamRecord } from '@/battle/rules/teams';
import { SceneType } from '@/runtime/scenes/SceneDefine';
import type { BattleScene } from './BattleScene';
import { BattleSceneBase } from './BattleSceneBase';
import { SceneBattleLogicMulti } from './SceneBattleLogicMulti';

/** A battle of two queues, whose members duel on two lines. */
export class BattleSceneMulti extends BattleSceneBase<SceneBattleLogicMulti> {
  readonly eSceneType = SceneType.SceneTypeBattleMulti;

  protected createBattleLogic(record: AnyBattleRecord, layers: BattleScene): SceneBattleLogicMulti | undefined {
    if (!isTeamRecord(record)) return undefined;
    // Comes before the logic, whose constructor already hands itself, and with it these layers, to
    // its managers.
    layers.frameTeams();
    return new SceneBattleLogicMulti(this, record, layers);
  }
}
