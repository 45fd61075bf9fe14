/*
 * Shows the reward popup by passing the panel to the shared RewardPopupView.
 */
import { prefab } from '@/engine';
import { RewardInfoPanel } from '@/goods/backpack/RewardInfoPanel';
import { RewardPopupView } from '@/ui/goods/RewardPopup';

export default prefab(RewardInfoPanel, (panel) => <RewardPopupView panel={panel} />);
