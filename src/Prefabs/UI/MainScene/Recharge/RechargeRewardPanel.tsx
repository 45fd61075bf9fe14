/*
 * Binds the shared reward popup view to this panel and adds no layout of its own.
 */
import { RechargeRewardPanel } from '@/activity/recharge/RechargeRewardPanel';
import { prefab } from '@/engine';
import { RewardPopupView } from '@/ui/goods/RewardPopup';

export default prefab(RechargeRewardPanel, (panel) => <RewardPopupView panel={panel} />);
