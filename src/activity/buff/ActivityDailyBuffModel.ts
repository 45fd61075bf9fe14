/*
 * Keeps which buff each daily buff activity brings.
 */
import { IActitvitySubModel } from '@/activity/IActitvitySubModel';
import { ActivityAchievementType } from '@/runtime/config/CommonEnum';
import type { DailyBuffInfo } from './messages';

declare module '@/runtime/Models' {
  interface Models {
    ActivityDailyBuffModel: ActivityDailyBuffModel;
  }
}

export class ActivityDailyBuffModel extends IActitvitySubModel<ActivityAchievementType.BUFF> {
  readonly activityAchievementType = ActivityAchievementType.BUFF;
  /**
   * Runs when content is added, after construction, so a field can stand in for the method.
   * Content without a buff id gets 0.
   */
  protected readonly blank = (): DailyBuffInfo => ({ activityBuffId: 0 });
}
