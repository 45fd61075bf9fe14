/*
 * Keeps the player's state in the recharge targets, together with the flag of the daily free box.
 * Targets change through a push, while the box is marked from the reply to its own request. Both
 * ways end in an announcement, so that what depends on the activity can be drawn again.
 */
import { IActitvitySubModel } from '@/activity/IActitvitySubModel';
import { WelfareType } from '@/runtime/config/ClientEnum';
import { ActivityAchievementType, PlanStatusType } from '@/runtime/config/CommonEnum';
import { askOnce } from '@/runtime/net/askOnce';
import { RoutoType } from '@/runtime/net/RoutoType';
import { onRoute } from '@/runtime/wiring';
import type { TargetChange, TargetChargeInfo } from './messages';

declare module '@/runtime/Models' {
  interface Models {
    ActivityRechargeModel: ActivityRechargeModel;
  }
}

/** Rewards for what was paid in all, one target after the other, and a free box each day. */
export class ActivityRechargeModel extends IActitvitySubModel<ActivityAchievementType.TARGET_CHARGE> {
  readonly activityAchievementType = ActivityAchievementType.TARGET_CHARGE;
  protected readonly blank = (): TargetChargeInfo => ({
    ifFirstCharge: false,
    ifDailyRewardGot: false,
    items: { planId: 0, planStatus: PlanStatusType.QUEST_STATUS_NONE, value: 0, configValue: 0 },
  });

  /**
   * The value in the reply to TakeDailyReward is used as the activity id whose box is marked as
   * taken.
   */
  override readonly wiring = [
    onRoute(RoutoType.PushTargetChargeChange, (change) => this.follow(change)),
    onRoute(RoutoType.TakeDailyReward, ({ value }) => this.markBoxTaken(value)),
  ];

  _onReqTakeDailyReward(body: { value: number }): void {
    askOnce(RoutoType.TakeDailyReward, body);
  }

  override isShowRedPointByID(activityId: number): number {
    const content = this.getActivityContentByID(activityId);
    if (!content) return 0;
    const isReached = content.items.planStatus === PlanStatusType.QUEST_NOT_TAKE_REWARD;
    // Gives 0 or 1 rather than a count: a reached target and a free box together still make 1. The
    // box counts only for the activity with the id WelfareType.Recharge.
    return Number(isReached || (activityId === WelfareType.Recharge && !content.ifDailyRewardGot));
  }

  private follow({ activityId, items, ifFirstCharge, ifDailyRewardGot = false }: TargetChange): void {
    const content = this.getActivityContentByID(activityId);
    if (!content) return;
    // Only one target is held at a time, so the pushed one replaces it whole.
    content.items = items;
    // The two flags are written together, and only if the push brings ifFirstCharge. A push about
    // the target alone must not reset the box, for which ifDailyRewardGot would default to false.
    if (ifFirstCharge !== undefined) Object.assign(content, { ifFirstCharge, ifDailyRewardGot });
    this.announce(activityId);
  }

  private markBoxTaken(activityId: number): void {
    const content = this.getActivityContentByID(activityId);
    if (content) content.ifDailyRewardGot = true;
    this.announce(activityId);
  }
}
