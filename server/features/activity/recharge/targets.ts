import type { TargetChargeInfo } from '@/activity/recharge/messages';
import { WelfareType } from '@/runtime/config/ClientEnum';
import { ActivityAchievementType, OriginType, PlanStatusType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { paresGameGoods } from '@/runtime/rules/goods';
import { constantOf } from '@/runtime/rules/lookUps';
import { required } from '@/runtime/rules/records';
import { dayStart, feature, GeneralError, handle, refuse, valueBody, type PlayerStep } from '@server/core';
import { openActivity } from '@server/features/activity/activities';
import { payTask } from '@server/features/activity/tasks';
import { reward } from '@server/features/goods/rewards';
import { RechargeError } from './RechargeError';

declare module '@server/core/registries' {
  interface Player {
    recharge: {
      /** All that he ever paid, in yuan. */
      paid: number;
      targetsTaken: number;
      boxTime: number;
    };
  }
}

const ID = WelfareType.Recharge;

function stateOf({ player, tables, now }: PlayerStep): TargetChargeInfo {
  const { paid, targetsTaken, boxTime } = player.recharge;
  const targets = Object.values(tables.activityTargetCfg).filter(({ activityId }) => activityId === ID);
  const { planId, parameters } = required(targets[targetsTaken] ?? targets.at(-1), 'the recharge targets');
  const configValue = required(parameters[0], `the amount of target ${planId}`);
  const isReached = paid >= configValue;
  const open = isReached ? PlanStatusType.QUEST_NOT_TAKE_REWARD : PlanStatusType.QUEST_NOT_ACHIEVE;
  const planStatus = targetsTaken < targets.length ? open : PlanStatusType.QUEST_COMPLETE;
  return {
    ifFirstCharge: targetsTaken === 0,
    ifDailyRewardGot: boxTime >= dayStart(now),
    items: { planId, planStatus, value: paid, configValue },
  };
}

const tell = (ctx: PlayerStep) => ctx.push(RoutoType.PushTargetChargeChange, { activityId: ID, ...stateOf(ctx) });

function take(ctx: PlayerStep, _activityId: number, planId: number): void {
  const { items } = stateOf(ctx);
  if (items.planId !== planId || items.planStatus !== PlanStatusType.QUEST_NOT_TAKE_REWARD) {
    refuse(GeneralError.NotAllowed);
  }
  ctx.player.recharge.targetsTaken++;
  payTask(ctx, planId);
  tell(ctx);
}

function takeBox(ctx: PlayerStep, activityId: number): void {
  if (openActivity(ctx, activityId).subType !== ActivityAchievementType.TARGET_CHARGE) refuse(GeneralError.NotFound);
  if (stateOf(ctx).ifDailyRewardGot) refuse(RechargeError.BoxTaken);
  ctx.player.recharge.boxTime = ctx.now;
  reward(ctx, paresGameGoods(constantOf(ctx.tables, 'DailyBoxGoods')), OriginType.ACTIVITY_DAILY_REWARD);
}

export default feature({
  defaults: () => ({ recharge: { paid: 0, targetsTaken: 0, boxTime: 0 } }),
  activities: { [ActivityAchievementType.TARGET_CHARGE]: { content: stateOf, take } },
  on: {
    newDay: tell,
    deed(ctx, deed) {
      if (deed.kind !== 'boughtGoods') return;
      ctx.player.recharge.paid += deed.goods.price;
      tell(ctx);
    },
  },
  routes: [
    handle(RoutoType.TakeDailyReward, valueBody, (ctx, { value }) => {
      takeBox(ctx, value);
      return { value };
    }),
  ],
});
