import type { PlanInfo } from '@/plans/messages';
import { PlanStatusType, PlanType } from '@/runtime/config/CommonEnum';
import { feature, integerArg, type PlayerStep } from '@server/core';
import type { Deed } from '@server/core/registries';
import { advance } from '@server/features/player/goals';
import { openChapter } from './chapters';
import { newPlan, planRow, pushPlans } from './records';

function advancePlans(ctx: PlayerStep, deed?: Deed): void {
  const { mainPlans, secondaryPlans, dailyPlans } = ctx.player;
  const plans = [mainPlans, secondaryPlans, dailyPlans].flatMap((each) => Object.values(each));
  const hasChanged = (plan: PlanInfo) => {
    const goal = planRow(ctx, plan.planId)?.goal;
    return goal !== undefined && advance(ctx, plan, goal, deed);
  };
  pushPlans(ctx, plans.filter(hasChanged));
}

/** A main plan brings its chapter along; the others join their list. */
function listed(ctx: PlayerStep, planId: number): PlanInfo | undefined {
  const { tables, player } = ctx;
  const chapter = tables.mainPlanCfg[planId]?.planGroup;
  if (chapter && chapter !== player.planChapter) openChapter(ctx, chapter);
  if (tables.secondaryPlanCfg[planId]) {
    player.secondaryPlans[planId] ??= newPlan(ctx, PlanType.SECONDARY_PLAN, planId);
  }
  if (tables.dailyPlanCfg[planId]) player.dailyPlans[planId] ??= newPlan(ctx, PlanType.DAILY_PLAN, planId);
  return player.mainPlans[planId] ?? player.secondaryPlans[planId] ?? player.dailyPlans[planId];
}

export function achieve(ctx: PlayerStep, planId: number): void {
  const plan = listed(ctx, planId);
  if (!plan) throw new Error(`There is no plan ${planId}`);
  Object.assign(plan, { value: plan.configValue, planStatus: PlanStatusType.QUEST_NOT_TAKE_REWARD });
  pushPlans(ctx, [plan]);
}

export default feature({
  on: { deed: advancePlans, storing: (ctx) => advancePlans(ctx) },
  commands: {
    plan: {
      usage: '<plan id>',
      about: 'achieve a task plan, whether or not it is listed yet',
      run: (ctx, id) => achieve(ctx, integerArg(id)),
    },
  },
});
