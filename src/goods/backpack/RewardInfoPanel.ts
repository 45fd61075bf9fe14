import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { SceneMgr } from '@/runtime/scenes/SceneMgr';
import { RewardPopup } from '@/ui/goods/RewardPopup';

/** Shows valuable rewards. */
export class RewardInfoPanel extends RewardPopup {
  protected readonly sequel = UIPanelType.RewardInfoPanel;

  /** What a battle covers before it was read comes again afterwards. */
  protected override onDisable(): void {
    if (this.isValid && SceneMgr.isInBattle) ModelMgr.BackpackModel.rewardFeedback.showValuables(this.cachedParms);
  }
}
