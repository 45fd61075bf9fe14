import type { PlanInfo } from '@/plans/messages';
import { PlanStatusType, PlanType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { feature, handle, type PlayerStep } from '@server/core';
import { isTaken, newPlan, planBody, pushPlans, takeReward } from './records';

declare module '@server/core/registries' {
  interface Player {
    /** The chapter of the main plans; beyond the last when all are done. */
    planChapter: number;
  }
}

const rowsOf = ({ tables }: PlayerStep, chapter: number) =>
  Object.values(tables.mainPlanCfg).filter(({ planGroup }) => planGroup === chapter);

/** Deals what is missing of the chapter, and returns the plan that pays for the others, brought up to date. */
function fillChapter(ctx: PlayerStep): PlanInfo | undefined {
  const { mainPlans, planChapter } = ctx.player;
  const rows = rowsOf(ctx, planChapter);
  for (const { planId } of rows) mainPlans[planId] ??= newPlan(ctx, PlanType.MAIN_PLAN, planId);
  const plan = mainPlans[rows.find(({ isGroupRewardPlan }) => isGroupRewardPlan)?.planId ?? 0];
  if (plan?.planStatus !== PlanStatusType.QUEST_NOT_ACHIEVE) return plan;
  plan.value = rows.filter(({ planId }) => isTaken(mainPlans[planId])).length;
  plan.configValue = rows.length - 1;
  if (plan.value >= plan.configValue) plan.planStatus = PlanStatusType.QUEST_NOT_TAKE_REWARD;
  return plan;
}

export function openChapter(ctx: PlayerStep, chapter: number): void {
  Object.assign(ctx.player, { planChapter: chapter, mainPlans: {} });
  fillChapter(ctx);
  ctx.push(RoutoType.PushMainPlanList, ctx.player.mainPlans);
}

export default feature({
  defaults: () => ({ mainPlans: {}, planChapter: 1 }),
  loginData: ({ player }) => ({ mainPlans: player.mainPlans }),
  on: { login: (ctx) => void fillChapter(ctx) },
  routes: [
    handle(RoutoType.MainPlanReward, planBody, (ctx, { Value: planId }) => {
      const { mainPlans, planChapter } = ctx.player;
      const plan = takeReward(ctx, mainPlans, planId, PlanType.MAIN_PLAN);
      const chapterPlan = fillChapter(ctx);
      if (chapterPlan === plan) openChapter(ctx, planChapter + 1);
      else if (chapterPlan) pushPlans(ctx, [chapterPlan]);
      return plan;
    }),
  ],
});
