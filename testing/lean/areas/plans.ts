/*
 * Plans may come as lists or maps, at the login and in pushes; `addPlanItem` may be absent.
 */
import type { LeanArea } from '@testing/lean/LeanArea';

export default {
  missing: {
    RefreshDailyPlan: ['addPlanItem'],
    DailyPlanReward: ['addPlanItem'],
  },
  collections: {
    ActorLogin: ['mainPlans', 'secondaryPlans', 'dailyPlans'],
    PushPlanDataChange: [''],
    PushMainPlanList: [''],
    PushDailyPlanList: [''],
  },
} satisfies LeanArea;
