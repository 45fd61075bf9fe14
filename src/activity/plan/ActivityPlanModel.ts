import { IActitvitySubModel } from '@/activity/IActitvitySubModel';
import { ActivityAchievementType } from '@/runtime/config/CommonEnum';

declare module '@/runtime/Models' {
  interface Models {
    ActivityPlanModel: ActivityPlanModel;
  }
}

export class ActivityPlanModel extends IActitvitySubModel<ActivityAchievementType.PlAN_ACHIEVEMENT> {
  readonly activityAchievementType = ActivityAchievementType.PlAN_ACHIEVEMENT;
}
