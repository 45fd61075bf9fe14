import { IActitvitySubModel } from '@/activity/IActitvitySubModel';
import { ActivityAchievementType } from '@/runtime/config/CommonEnum';

declare module '@/runtime/Models' {
  interface Models {
    ActivityDailyBuffModel: ActivityDailyBuffModel;
  }
}

export class ActivityDailyBuffModel extends IActitvitySubModel<ActivityAchievementType.BUFF> {
  readonly activityAchievementType = ActivityAchievementType.BUFF;
}
