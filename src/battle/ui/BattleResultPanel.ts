/*
 * Opens the result of a battle: it sets the guide value, derives the outcome from the report, and
 * stamps the flag on the panel, with rays for a victory. The two ways out both go through
 * SceneMgr, one to the main scene, the other back into the battle's own scene type with its cached
 * data, marked as a replay.
 */
import type { AnyBattleRecord } from '@/battle/messages';
import { dungeonOf } from '@/battle/scene/battleSettings';
import { currentBattle } from '@/battle/scene/currentBattle';
import { ease, fadeIn, parallel, scaleTo, tween } from '@/engine';
import { SceneType } from '@/runtime/scenes/SceneDefine';
import { SceneMgr } from '@/runtime/scenes/SceneMgr';
import type { EffectHolder } from '@/ui/EffectHolder';
import type { GoodsRow } from '@/ui/goods';
import type { OutcomeFlag } from '@/ui/result/OutcomeFlag';
import { UIEffect } from '@/ui/UIEffect';
import { UIPanelBase } from '@/ui/UIPanelBase';
import type { CampStrength } from './CampStrength';
import { outcomeOf } from './outcome';

const STAMP = { scale: 1.5, seconds: 0.3 };

/** What the results of all battles share: the outcome, both camps' strength, the goods, and the two ways out. */
export abstract class BattleResultPanel<R extends AnyBattleRecord> extends UIPanelBase<R> {
  flag!: OutcomeFlag;
  rays!: EffectHolder;
  left!: CampStrength;
  right!: CampStrength;
  goods!: GoodsRow;

  protected override onShow(record: R): void {
    const { battleType, result } = record.battleReport;
    // Set before the outcome is checked, so that the guide has its value even when there is no
    // flag to show.
    this.setGuideValue({ battleType, result, ...dungeonOf(record) });
    const outcome = outcomeOf(record.battleReport);
    if (!outcome) return;
    if (outcome.isVictory) this.rays.play(UIEffect.RewardRays);
    this.flag.show(outcome);
    this.flag.node.scale = STAMP.scale;
    tween(this.flag.node, parallel(scaleTo(STAMP.seconds, 1, ease.cubicOut), fadeIn(STAMP.seconds)));
  }

  onclickBack(): void {
    SceneMgr.SwitchScene(SceneType.SceneTypeMain);
  }

  onclickPlayback(): void {
    const battle = currentBattle();
    // The scene type and the data both come from the current battle; without one the tap does
    // nothing.
    if (battle)
      SceneMgr.SwitchScene(battle.scene.eSceneType, true, { data: battle.getCachedBattleData(), isAgain: true });
  }
}
