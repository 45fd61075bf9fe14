import { IActitvitySubModel } from '@/activity/IActitvitySubModel';
import { ActivityAchievementType } from '@/runtime/config/CommonEnum';

declare module '@/runtime/Models' {
  interface Models {
    ActivityExchangeStoreModel: ActivityExchangeStoreModel;
  }
}

export class ActivityExchangeStoreModel extends IActitvitySubModel<ActivityAchievementType.SHOP> {
  readonly activityAchievementType = ActivityAchievementType.SHOP;
}
