import type { PlanInfo } from '@/plans/messages';
import { PlanType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { groupBy } from '@/runtime/rules/records';
import { feature, handle, type PlayerStep } from '@server/core';
import { isTaken, newPlan, planBody, pushPlans, takeReward } from './records';

/** Of each chain the next step, once the ship is up to it and it leads to what is open. Returns those that are new. */
function offerSteps(ctx: PlayerStep): PlanInfo[] {
  const { tables, player } = ctx;
  const chains = groupBy(Object.values(tables.secondaryPlanCfg), ({ planGroup }) => planGroup);
  return [...chains.values()].flatMap((steps) => {
    const next = steps.find(({ planId }) => !isTaken(player.secondaryPlans[planId]));
    if (!next || player.secondaryPlans[next.planId] || player.basicInfo.level < next.shipLevel) return [];
    const functionId = tables.skipCfg[Number(next.skipId)]?.functionId;
    if (functionId && !player.functionIds[functionId]) return [];
    return (player.secondaryPlans[next.planId] = newPlan(ctx, PlanType.SECONDARY_PLAN, next.planId));
  });
}

export default feature({
  defaults: () => ({ secondaryPlans: {} }),
  loginData: ({ player }) => ({ secondaryPlans: player.secondaryPlans }),
  on: {
    login: (ctx) => void offerSteps(ctx),
    storing: (ctx) => pushPlans(ctx, offerSteps(ctx)),
  },
  routes: [
    handle(RoutoType.SecondaryReward, planBody, (ctx, { Value: planId }) =>
      takeReward(ctx, ctx.player.secondaryPlans, planId, PlanType.SECONDARY_PLAN),
    ),
  ],
});
