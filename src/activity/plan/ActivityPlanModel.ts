/*
 * Keeps the task states of plan activities, merges the server's changes into them and sends the
 * request for a task's reward. The request changes nothing here; a task gets its new state only
 * when a push comes in. The content itself is held by the base class and looked up by activity id.
 */
import { IActitvitySubModel } from '@/activity/IActitvitySubModel';
import { ActivityAchievementType, PlanStatusType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EventMgr } from '@/runtime/EventMgr';
import { askOnce } from '@/runtime/net/askOnce';
import { RoutoType } from '@/runtime/net/RoutoType';
import { onRoute } from '@/runtime/wiring';
import type { ActivityPlanInfo, PlanChange } from './messages';

declare module '@/runtime/config/CustomEvents' {
  interface Events {
    /** The activity's id. */
    PushPlanChange: number;
  }
}

declare module '@/runtime/Models' {
  interface Models {
    ActivityPlanModel: ActivityPlanModel;
  }
}

export class ActivityPlanModel extends IActitvitySubModel<ActivityAchievementType.PlAN_ACHIEVEMENT> {
  readonly activityAchievementType = ActivityAchievementType.PlAN_ACHIEVEMENT;
  protected readonly blank = (): ActivityPlanInfo => ({ items: {} });

  override readonly wiring = [onRoute(RoutoType.PushPlanChange, (change) => this.updateActivityContent(change))];

  /**
   * Counts the tasks whose reward waits to be taken, so three such tasks give 3. An activity
   * without content gives 0.
   */
  override isShowRedPointByID(activityId: number): number {
    const tasks = Object.values(this.getActivityContentByID(activityId)?.items ?? {});
    return tasks.filter(({ planStatus }) => planStatus === PlanStatusType.QUEST_NOT_TAKE_REWARD).length;
  }

  updateActivityContent({ activityId, items }: PlanChange): void {
    const content = this.getActivityContentByID(activityId);
    // A change for an activity whose content is not held is dropped, without any event.
    if (!content) return;
    // Items are replaced one by one under their plan id, so tasks that the push leaves out keep
    // their state. This has to be done before the announcements, whose listeners read the content.
    for (const item of items) content.items[item.planId] = item;
    this.announce(activityId);
    EventMgr.emit(CustomEvents.PushPlanChange, activityId);
  }

  /** For the tasks of every kind of activity. */
  reqTakeActivityPlanReward(activityId: number, taskId: number): void {
    askOnce(RoutoType.TakeActivityPlanReward, { activityId, taskId });
  }
}
