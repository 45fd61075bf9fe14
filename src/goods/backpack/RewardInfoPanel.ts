import { UIPanelType } from '@/runtime/config/UIPanelType';
import { RewardPopup } from '@/ui/goods/RewardPopup';

/** Shows valuable rewards. */
export class RewardInfoPanel extends RewardPopup {
  protected readonly sequel = UIPanelType.RewardInfoPanel;
}
