import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { RewardPopup } from '@/ui/goods/RewardPopup';

/** Shows valuable rewards. */
export class RewardInfoPanel extends RewardPopup {
  protected readonly sequel = UIPanelType.RewardInfoPanel;

  /** Together with what the battle has brought. */
  protected override showAgain(): void {
    ModelMgr.BackpackModel.rewardFeedback.showValuables(this.cachedParms);
  }
}
