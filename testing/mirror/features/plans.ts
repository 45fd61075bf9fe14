/*
 * Exercises the main, secondary and daily plans. The happening achieves open plans on the server,
 * which makes them claimable, and the requests then claim them or swap a daily one through the
 * client's TaskModel. Requests choose by the status the client knows, the happening by the status
 * in the server's record. Both views return the three lists unchanged.
 */
import type { PlanInfos } from '@/plans/messages';
import { PlanStatusType } from '@/runtime/config/CommonEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { achieve } from '@server/features/plans/plans';
import type { Draw } from '@testing/Draw';
import type { MirrorFeature } from '@testing/mirror/MirrorFeature';

/** Mostly one that can be claimed. */
function someOf(plans: PlanInfos | null, draw: Draw): number {
  const all = Object.values(plans ?? {});
  const ready = all.filter(({ planStatus }) => planStatus === PlanStatusType.QUEST_NOT_TAKE_REWARD);
  // Falls back to the whole list when nothing can be claimed, so a claim for a plan that is not
  // ready is sent too. With statuses open, claimable and open, only the second can be drawn.
  const choices = ready.length > 0 ? ready : all;
  // An empty or null list gives 0, so draw.pick is not called on nothing and the request still
  // goes out.
  return choices.length > 0 ? draw.pick(choices).planId : 0;
}

export default {
  requests: {
    'claim a main plan': (draw) => ModelMgr.TaskModel.reqMainPlanReward(someOf(ModelMgr.TaskModel.mainPlans, draw)),
    'claim a secondary plan': (draw) =>
      ModelMgr.TaskModel.reqSecondaryReward(someOf(ModelMgr.TaskModel.secondaryPlans, draw)),
    'claim a daily plan': (draw) => ModelMgr.TaskModel.reqDailyPlanReward(someOf(ModelMgr.TaskModel.dailyPlans, draw)),
    'swap a daily plan': (draw) => ModelMgr.TaskModel.reqRefreshDailyPlan(someOf(ModelMgr.TaskModel.dailyPlans, draw)),
  },

  happenings: {
    'plans are achieved'(ctx, draw) {
      const { mainPlans, secondaryPlans, dailyPlans } = ctx.player;
      for (const plans of [mainPlans, secondaryPlans, dailyPlans]) {
        // Filtered anew for each list, so at most one plan per list is achieved in a step, and a
        // list with no open plan is passed over.
        const open = Object.values(plans).filter(({ planStatus }) => planStatus === PlanStatusType.QUEST_NOT_ACHIEVE);
        if (open.length > 0) achieve(ctx, draw.pick(open).planId);
      }
    },
  },

  routes: [
    RoutoType.MainPlanReward,
    RoutoType.SecondaryReward,
    RoutoType.DailyPlanReward,
    RoutoType.RefreshDailyPlan,
    RoutoType.PushPlanDataChange,
    RoutoType.PushMainPlanList,
    RoutoType.PushDailyPlanList,
  ],

  mirrored() {
    const { mainPlans, secondaryPlans, dailyPlans } = ModelMgr.TaskModel;
    return { mainPlans, secondaryPlans, dailyPlans };
  },
  stored: ({ player: { mainPlans, secondaryPlans, dailyPlans } }) => ({ mainPlans, secondaryPlans, dailyPlans }),
} satisfies MirrorFeature;
