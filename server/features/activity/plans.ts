/*
 * Keeps the activities that are made of tasks, such as the sign-in, by joining the shared task
 * functions to their client messages. Tasks begin with each run and end with it, and what is left
 * untaken goes out by letter.
 */
import type { ActivityPlanItem } from '@/activity/plan/messages';
import { ActivityAchievementType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { feature, type PlayerStep } from '@server/core';
import { beginTasks, endTasks, payTask, sendUntaken, takeTask, tasksOf } from './tasks';

const KIND = ActivityAchievementType.PlAN_ACHIEVEMENT;

const tell = (ctx: PlayerStep, activityId: number, items: ActivityPlanItem[]) =>
  ctx.push(RoutoType.PushPlanChange, { activityId, items });

export default feature({
  activities: {
    [KIND]: {
      content: (ctx, activityId) => ({ items: tasksOf(ctx, activityId) }),
      opened: beginTasks,
      take(ctx, activityId, planId) {
        // Refuses a task that is not reached or already taken, so it has to come before the
        // payment.
        const item = takeTask(ctx, activityId, planId);
        payTask(ctx, planId);
        tell(ctx, activityId, [item]);
      },
      // endTasks runs first, and what it returns is what the letter is made from.
      closed: (ctx, activityId) => sendUntaken(ctx, activityId, endTasks(ctx, activityId)),
    },
  },
  on: {
    activityTasksMoved(ctx, { activityId, items }) {
      // Funds have tasks too and tell of them by a message of their own, so other kinds are passed
      // over.
      if (ctx.tables.activityCfg[activityId]?.subType === KIND) tell(ctx, activityId, items);
    },
  },
});
