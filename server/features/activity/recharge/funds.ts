/*
 * Keeps the funds: goods bought once, whose tiers are tasks that pay out as they are reached.
 * Progress is tracked and shown before the purchase too, but only a buyer can take a tier. Unlike
 * plans, the tasks outlive a run, so closing marks the tiers it sends as taken instead of ending
 * them.
 */
import type { ActivityPlanItem } from '@/activity/plan/messages';
import { ActivityAchievementType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { feature, refuse, type PlayerStep } from '@server/core';
import { beginTasks, payTask, sendUntaken, takeTask, tasksOf, untakenTasks } from '@server/features/activity/tasks';
import { hasBought } from './orders';
import { RechargeError } from './RechargeError';

const KIND = ActivityAchievementType.GOODS_PLAN;

const isBought = (ctx: PlayerStep, activityId: number) =>
  hasBought(ctx, ctx.tables.activityCfg[activityId]?.goodsId ?? 0);

function tell(ctx: PlayerStep, activityId: number, items: ActivityPlanItem[]): void {
  ctx.push(RoutoType.PushGoodsPlanChange, { activityId, ifBuy: isBought(ctx, activityId), items });
}

export default feature({
  activities: {
    [KIND]: {
      content: (ctx, activityId) => ({ ifBuy: isBought(ctx, activityId), items: tasksOf(ctx, activityId) }),
      // A fund is sold once, so its tiers go on from one run to the next.
      opened(ctx, activityId) {
        // Only a player without tiers gets new ones; beginning again would lose what he has
        // reached and taken.
        if (Object.keys(tasksOf(ctx, activityId)).length === 0) beginTasks(ctx, activityId);
      },
      take(ctx, activityId, planId) {
        if (!isBought(ctx, activityId)) refuse(RechargeError.FundNotBought);
        const item = takeTask(ctx, activityId, planId);
        payTask(ctx, planId);
        tell(ctx, activityId, [item]);
      },
      closed(ctx, activityId) {
        // Without the purchase nothing is owed, and the tiers stay as they are for the next run.
        if (!isBought(ctx, activityId)) return;
        // Listed before the loop marks them as taken, since the letter needs them afterwards.
        const tiers = untakenTasks(ctx, activityId);
        // The tiers live on, so one left unmarked could be taken again in the next run after the
        // letter had paid it.
        for (const { planId } of tiers) takeTask(ctx, activityId, planId);
        sendUntaken(ctx, activityId, tiers);
      },
    },
  },
  on: {
    activityTasksMoved(ctx, { activityId, items }) {
      if (ctx.tables.activityCfg[activityId]?.subType === KIND) tell(ctx, activityId, items);
    },
    deed(ctx, deed) {
      if (deed.kind !== 'boughtGoods') return;
      const fund = Object.values(ctx.tables.activityCfg).find(({ goodsId }) => goodsId === deed.goods.goodsId);
      // No tier has moved, so the list is empty; the message is there to tell the client that the
      // fund is now bought.
      if (fund) tell(ctx, fund.activityId, []);
    },
  },
});
