import { RewardType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { EventMgr } from '@/runtime/EventMgr';
import { RewardPopup } from '@/ui/goods/RewardPopup';

/** Shows what was bought, or what came with a granted hero. Its confirmation points the gems out in the resource bar. */
export class RechargeRewardPanel extends RewardPopup {
  protected readonly sequel = UIPanelType.RechargeRewardPanel;

  override onclickBtnClose(): void {
    const firstOther = this.page.find(({ type }) => type !== RewardType.RESOURCE);
    const named = this.page.filter((reward) => reward.type === RewardType.RESOURCE || reward === firstOther);
    EventMgr.emit(CustomEvents.ShowGetGoodsEff, { resourceIds: named.map(({ id }) => id) });
    super.onclickBtnClose();
  }
}
