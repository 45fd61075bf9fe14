import type { PlanStatusType, PlanType } from '@/runtime/config/CommonEnum';
import type { Collection } from '@/runtime/rules/bodies';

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

/** Those of one kind; without any there may be no list. */
export type SentPlans = Collection<PlanInfo> | undefined;

export interface DailyPlanRefreshInfo {
  removePlanId: number;
  /** Missing, or with the id 0, when no plan takes the place. */
  addPlanItem?: PlanInfo;
}

interface PlanRequest<Reply> {
  request: { Value: number };
  reply: Reply;
}

declare module '@/player/messages' {
  interface PlayerData {
    mainPlans?: SentPlans;
    secondaryPlans?: SentPlans;
    dailyPlans?: SentPlans;
  }
}

declare module '@/runtime/net/Messages' {
  interface Messages {
    MainPlanReward: PlanRequest<PlanInfo>;
    SecondaryReward: PlanRequest<PlanInfo>;
    DailyPlanReward: PlanRequest<DailyPlanRefreshInfo>;
    RefreshDailyPlan: PlanRequest<DailyPlanRefreshInfo>;
    /** Only those that have changed. */
    PushPlanDataChange: { push: SentPlans };
    PushMainPlanList: { push: SentPlans };
    PushDailyPlanList: { push: SentPlans };
  }
}
