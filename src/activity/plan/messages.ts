import type { ActivityAchievementType, PlanStatusType } from '@/runtime/config/CommonEnum';

/** A task of an activity. */
export interface ActivityPlanItem {
  /** An `activityTargetCfg` id. */
  planId: number;
  planStatus: PlanStatusType;
  value: number;
  configValue: number;
}

export interface ActivityPlanInfo {
  items: Record<number, ActivityPlanItem>;
}

declare module '@/activity/messages' {
  interface ActivityContents {
    [ActivityAchievementType.PlAN_ACHIEVEMENT]: ActivityPlanInfo;
  }
}
