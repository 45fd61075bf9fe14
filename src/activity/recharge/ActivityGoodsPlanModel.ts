/*
 * Holds, for each growth fund, whether it was bought and how its tiers stand, and counts the tiers
 * that can be paid out. A push updates both parts before the change is announced.
 */
import { IActitvitySubModel } from '@/activity/IActitvitySubModel';
import { ActivityAchievementType, PlanStatusType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { onRoute } from '@/runtime/wiring';
import type { GoodsPlanInfo } from './messages';

declare module '@/runtime/Models' {
  interface Models {
    ActivityGoodsPlanModel: ActivityGoodsPlanModel;
  }
}

/** Growth funds: a purchase that pays out tier by tier. */
export class ActivityGoodsPlanModel extends IActitvitySubModel<ActivityAchievementType.GOODS_PLAN> {
  readonly activityAchievementType = ActivityAchievementType.GOODS_PLAN;
  protected readonly blank = (): GoodsPlanInfo => ({ ifBuy: false, items: {} });
  override readonly wiring = [
    onRoute(RoutoType.PushGoodsPlanChange, ({ activityId, ifBuy, items = [] }) => {
      const content = this.getActivityContentByID(activityId);
      if (!content) return;
      content.ifBuy = ifBuy;
      // A push without items changes the purchase flag alone, since the list then defaults to
      // empty. Tiers that are not named keep their state.
      for (const item of items) content.items[item.planId] = item;
      this.announce(activityId);
    }),
  ];

  override isShowRedPointByID(activityId: number): number {
    const content = this.getActivityContentByID(activityId);
    // A reached tier pays only once the fund is bought, so until then two waiting tiers still
    // count as 0.
    if (!content?.ifBuy) return 0;
    return Object.values(content.items).filter((item) => item.planStatus === PlanStatusType.QUEST_NOT_TAKE_REWARD)
      .length;
  }
}
