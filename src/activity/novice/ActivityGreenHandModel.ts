import { IActitvitySubModel } from '@/activity/IActitvitySubModel';
import { ActivityAchievementType } from '@/runtime/config/CommonEnum';

declare module '@/runtime/Models' {
  interface Models {
    ActivityGreenHandModel: ActivityGreenHandModel;
  }
}

export class ActivityGreenHandModel extends IActitvitySubModel<ActivityAchievementType.GREEN_HAND> {
  readonly activityAchievementType = ActivityAchievementType.GREEN_HAND;
}
