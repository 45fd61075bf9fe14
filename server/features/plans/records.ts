import * as v from 'valibot';
import type { PlanInfo, PlanInfos } from '@/plans/messages';
import { OriginType, PlanStatusType, PlanType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { GeneralError, integer, refuse, type PlayerStep } from '@server/core';
import { goodsOfDrop, rewardWithHero } from '@server/features/goods/rewards';
import { newTask } from '@server/features/player/goals';
import { PlanError } from './PlanError';

declare module '@server/core/registries' {
  interface Player {
    /** Those of one chapter. */
    mainPlans: PlanInfos;
    /** Of each chain, the steps behind the player and the one before him. */
    secondaryPlans: PlanInfos;
    dailyPlans: PlanInfos;
  }
  interface Deeds {
    tookPlanReward: { planType: PlanType };
  }
}

const ORIGINS = {
  [PlanType.MAIN_PLAN]: OriginType.MAIN_PLAN,
  [PlanType.SECONDARY_PLAN]: OriginType.SECONDARY_PLAN,
  [PlanType.DAILY_PLAN]: OriginType.DAILY_PLAN,
};

type PlanKind = keyof typeof ORIGINS;

/** A plan's id. */
export const planBody = v.object({ Value: integer });

const UNASKED = { planStatus: PlanStatusType.QUEST_NOT_ACHIEVE, value: 0, configValue: 0 };

export const planRow = ({ tables }: PlayerStep, planId: number) =>
  tables.mainPlanCfg[planId] ?? tables.secondaryPlanCfg[planId] ?? tables.dailyPlanCfg[planId];

export function newPlan(ctx: PlayerStep, planType: PlanKind, planId: number, position = 0): PlanInfo {
  const goal = planRow(ctx, planId)?.goal;
  return { planId, planType, position, ...(goal ? newTask(ctx, goal) : UNASKED) };
}

export const isTaken = (plan: PlanInfo | undefined): boolean => plan?.planStatus === PlanStatusType.QUEST_COMPLETE;

/** Pays for an achieved plan, once. */
export function takeReward(ctx: PlayerStep, plans: PlanInfos, planId: number, planType: PlanKind): PlanInfo {
  const plan = plans[planId] ?? refuse(GeneralError.NotFound);
  if (plan.planStatus !== PlanStatusType.QUEST_NOT_TAKE_REWARD) refuse(PlanError.NotAchieved);
  plan.planStatus = PlanStatusType.QUEST_COMPLETE;
  rewardWithHero(ctx, goodsOfDrop(ctx, planRow(ctx, planId)?.dropId ?? 0), ORIGINS[planType]);
  ctx.emit('deed', { kind: 'tookPlanReward', planType });
  return plan;
}

export function pushPlans(ctx: PlayerStep, plans: readonly PlanInfo[]): void {
  if (plans.length === 0) return;
  ctx.push(RoutoType.PushPlanDataChange, Object.fromEntries(plans.map((plan) => [plan.planId, plan])));
}
