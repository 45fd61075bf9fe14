import type { DailyPlanRefreshInfo, PlanInfo } from '@/plans/messages';
import { DAILY_PLANS } from '@/plans/rules/daily';
import type { DailyPlanRow } from '@/plans/tables';
import { PlanQuality } from '@/runtime/config/ClientEnum';
import { ActorCountType, FunctionUnlockType, PlanStatusType, PlanType, RedDotType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { paresGameGoods } from '@/runtime/rules/goods';
import { oneTo } from '@/runtime/rules/lists';
import { constantOf } from '@/runtime/rules/lookUps';
import { feature, GeneralError, handle, refuse, type PlayerStep } from '@server/core';
import { drawByWeight } from '@server/features/goods/drawByWeight';
import { counterOf, spendUse } from '@server/features/player/counters';
import { takePrice } from '@server/features/player/goods';
import { setRedDot } from '@server/features/player/redDots';
import { facilitiesAboard, facilityLevel } from '@server/features/starship/facilities';
import { freeTroopInfo } from '@server/features/starship/freeTroops';
import { technologyLevel } from '@server/features/starship/research';
import { PlanError } from './PlanError';
import { newPlan, planBody, takeReward } from './records';

/** How often each quality is drawn, so that a swap is worth its price. */
const WEIGHTS: Record<PlanQuality, number> = {
  [PlanQuality.Quality1]: 8,
  [PlanQuality.Quality2]: 6,
  [PlanQuality.Quality3]: 4,
  [PlanQuality.Quality4]: 2,
};

/** Says that nothing takes the place. */
const NO_PLAN: PlanInfo = {
  planId: 0,
  planType: PlanType.PLAN_TYPE_NONE,
  planStatus: PlanStatusType.QUEST_STATUS_NONE,
  value: 0,
  configValue: 0,
  position: 0,
};

/** In the end all is built and researched, and some things can be done only so often a day. */
function isPossible(ctx: PlayerStep, { goal }: DailyPlanRow, isNewDay: boolean): boolean {
  switch (goal.kind) {
    case 'builds':
    case 'hurries':
      return facilitiesAboard(ctx).some(({ key, facilityUpCfg }) => facilityUpCfg[facilityLevel(ctx, key) + 1]);
    case 'researches':
      return Object.values(ctx.tables.techCfg).some(
        ({ technologyId, techLevelCfg }) => techLevelCfg[technologyLevel(ctx, technologyId) + 1],
      );
    // A new day's plans are dealt before these are renewed.
    case 'rankSupplies':
      return isNewDay || ctx.player.militaryRankInfo.supplies.some(({ reward }) => !reward);
    case 'freeTroops':
      return isNewDay || freeTroopInfo(ctx).count > 0;
    case 'campaignFights': {
      const { count, maxCount } = counterOf(ctx, ActorCountType.CAMPAIGN_COUNT);
      return isNewDay || count + goal.count <= maxCount;
    }
    default:
      return true;
  }
}

/** None that is listed. Nothing when the player's functions allow no other. */
function drawPlan(ctx: PlayerStep, position: number, isNewDay = false): PlanInfo | undefined {
  const { dailyPlans, functionIds } = ctx.player;
  const lots = Object.values(ctx.tables.dailyPlanCfg)
    .filter(({ planId, functions }) => !dailyPlans[planId] && functions.every((id) => functionIds[id]))
    .filter((row) => isPossible(ctx, row, isNewDay))
    .map(({ planId, quality }) => [planId, WEIGHTS[quality]] as const);
  return lots.length > 0 ? newPlan(ctx, PlanType.DAILY_PLAN, drawByWeight(lots, ctx.random), position) : undefined;
}

function dealDay(ctx: PlayerStep): void {
  const { player } = ctx;
  if (!player.functionIds[FunctionUnlockType.DAILY_PLAN]) return;
  player.dailyPlans = {};
  for (const position of oneTo(DAILY_PLANS)) {
    const plan = drawPlan(ctx, position, true);
    if (plan) player.dailyPlans[plan.planId] = plan;
  }
  ctx.push(RoutoType.PushDailyPlanList, player.dailyPlans);
  setRedDot(ctx, RedDotType.DAILY_PLAN, Object.keys(player.dailyPlans).length);
}

/** Another plan takes its place. */
function swap(ctx: PlayerStep, { planId, position }: PlanInfo): DailyPlanRefreshInfo {
  const { dailyPlans } = ctx.player;
  const next = drawPlan(ctx, position);
  delete dailyPlans[planId];
  if (next) dailyPlans[next.planId] = next;
  return { removePlanId: planId, addPlanItem: next ?? NO_PLAN };
}

export default feature({
  defaults: () => ({ dailyPlans: {} }),
  loginData: ({ player }) => ({ dailyPlans: player.dailyPlans }),
  on: {
    newDay: dealDay,
    functionOpened(ctx, functionId) {
      if (functionId === FunctionUnlockType.DAILY_PLAN) dealDay(ctx);
    },
    login(ctx) {
      if (Object.keys(ctx.player.dailyPlans).length === 0) dealDay(ctx);
    },
  },
  routes: [
    handle(RoutoType.DailyPlanReward, planBody, (ctx, { Value: planId }) => {
      const plan = takeReward(ctx, ctx.player.dailyPlans, planId, PlanType.DAILY_PLAN);
      spendUse(ctx, ActorCountType.DAILY_PLAN_COMPLETE_COUNT, PlanError.NoCompletionLeft);
      return swap(ctx, plan);
    }),
    handle(RoutoType.RefreshDailyPlan, planBody, (ctx, { Value: planId }) => {
      const plan = ctx.player.dailyPlans[planId] ?? refuse(GeneralError.NotFound);
      takePrice(ctx, paresGameGoods(constantOf(ctx.tables, 'DailyPlanRefreshGemCost')));
      return swap(ctx, plan);
    }),
  ],
});
