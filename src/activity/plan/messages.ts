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

/** The tasks that have changed. */
export interface PlanChange {
  activityId: number;
  items: ActivityPlanItem[];
}

declare module '@/activity/messages' {
  interface ActivityContents {
    [ActivityAchievementType.PlAN_ACHIEVEMENT]: ActivityPlanInfo;
  }
}

declare module '@/runtime/net/Messages' {
  interface Messages {
    /** The new state comes in a push of the activity's kind. */
    TakeActivityPlanReward: { request: { activityId: number; taskId: number }; reply: undefined };
    PushPlanChange: { push: PlanChange };
  }
}
