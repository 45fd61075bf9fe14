import type { PlanStatusType, PlanType } from '@/runtime/config/CommonEnum';

export interface PlanInfo {
  /** Of a row in the table of its type. */
  planId: number;
  planType: PlanType;
  planStatus: PlanStatusType;
  value: number;
  /** How much is asked for. */
  configValue: number;
  /** The place on the daily list, from 1; 0 for other plans. */
  position: number;
}

/** By plan id. */
export type PlanInfos = Record<number, PlanInfo>;

export interface DailyPlanRefreshInfo {
  removePlanId: number;
  /** Its id is 0 when no plan takes the place. */
  addPlanItem: PlanInfo | { planId: 0 };
}

interface PlanRequest<Reply> {
  request: { Value: number };
  reply: Reply;
}

declare module '@/player/messages' {
  interface PlayerData {
    mainPlans: PlanInfos;
    secondaryPlans: PlanInfos;
    dailyPlans: PlanInfos;
  }
}

declare module '@/runtime/net/Messages' {
  interface Messages {
    MainPlanReward: PlanRequest<PlanInfo>;
    SecondaryReward: PlanRequest<PlanInfo>;
    DailyPlanReward: PlanRequest<DailyPlanRefreshInfo>;
    RefreshDailyPlan: PlanRequest<DailyPlanRefreshInfo>;
    /** Only those that have changed. */
    PushPlanDataChange: { push: PlanInfos };
    PushMainPlanList: { push: PlanInfos };
    PushDailyPlanList: { push: PlanInfos };
  }
}
