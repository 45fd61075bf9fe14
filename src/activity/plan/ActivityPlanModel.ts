import { IActitvitySubModel } from '@/activity/IActitvitySubModel';
import { ActivityAchievementType } from '@/runtime/config/CommonEnum';
import { askOnce } from '@/runtime/net/askOnce';
import { RoutoType } from '@/runtime/net/RoutoType';

declare module '@/runtime/Models' {
  interface Models {
    ActivityPlanModel: ActivityPlanModel;
  }
}

export class ActivityPlanModel extends IActitvitySubModel<ActivityAchievementType.PlAN_ACHIEVEMENT> {
  readonly activityAchievementType = ActivityAchievementType.PlAN_ACHIEVEMENT;

  /** For the tasks of every kind of activity. */
  reqTakeActivityPlanReward(activityId: number, taskId: number): void {
    askOnce(RoutoType.TakeActivityPlanReward, { activityId, taskId });
  }
}
