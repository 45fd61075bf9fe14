/*
 * Registers a single buff id as the content of BUFF activities.
 */
import type { ActivityAchievementType } from '@/runtime/config/CommonEnum';

export interface DailyBuffInfo {
  activityBuffId: number;
}

declare module '@/activity/messages' {
  interface ActivityContents {
    [ActivityAchievementType.BUFF]: DailyBuffInfo;
  }
}
