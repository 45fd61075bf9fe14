/*
 * Binds the shared activity model to the novice privileges and supplies their empty content.
 */
import { IActitvitySubModel } from '@/activity/IActitvitySubModel';
import { ActivityAchievementType } from '@/runtime/config/CommonEnum';
import type { NovicePrivilegeInfo } from './messages';

declare module '@/runtime/Models' {
  interface Models {
    ActivityGreenHandModel: ActivityGreenHandModel;
  }
}

export class ActivityGreenHandModel extends IActitvitySubModel<ActivityAchievementType.GREEN_HAND> {
  readonly activityAchievementType = ActivityAchievementType.GREEN_HAND;
  /**
   * Being a function, it gives a new `props` object on each call.
   */
  protected readonly blank = (): NovicePrivilegeInfo => ({ props: {} });
}
