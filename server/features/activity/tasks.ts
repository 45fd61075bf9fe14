import type { ActivityPlanItem } from '@/activity/plan/messages';
import type { ActivityTargetRow } from '@/activity/tables';
import { MailTemplateId, OriginType, PlanStatusType } from '@/runtime/config/CommonEnum';
import { textOf } from '@/runtime/rules/lookUps';
import { feature, GeneralError, refuse, type PlayerStep } from '@server/core';
import type { Deed } from '@server/core/registries';
import { goodsOfDrop, rewardWithHero, tidy } from '@server/features/goods/rewards';
import { advance, newTask } from '@server/features/player/goals';
import { sendLetter } from '@server/features/social/mail/letters';
import { runningActivity } from './activities';

declare module '@server/core/registries' {
  interface Player {
    /** The tasks of the open activities, by activity and task. */
    activityTasks: Record<number, Record<number, ActivityPlanItem>>;
  }
  interface Happenings {
    /** A deed or a state has moved these tasks. The activity's kind tells the client. */
    activityTasksMoved: { activityId: number; items: ActivityPlanItem[] };
  }
}

const rowsOf = ({ tables }: PlayerStep, activityId: number): ActivityTargetRow[] =>
  Object.values(tables.activityTargetCfg).filter((row) => row.activityId === activityId);

export const tasksOf = ({ player }: PlayerStep, activityId: number): Record<number, ActivityPlanItem> =>
  player.activityTasks[activityId] ?? {};

/** Sets the tasks of a new run. */
export function beginTasks(ctx: PlayerStep, activityId: number): void {
  const items = rowsOf(ctx, activityId).flatMap(({ planId, goal }) =>
    goal ? [[planId, { planId, ...newTask(ctx, goal) }] as const] : [],
  );
  ctx.player.activityTasks[activityId] = Object.fromEntries(items);
}

/** Those that were reached without their reward being taken. */
export function untakenTasks(ctx: PlayerStep, activityId: number): ActivityTargetRow[] {
  const items = tasksOf(ctx, activityId);
  const isDue = ({ planId }: ActivityTargetRow) => items[planId]?.planStatus === PlanStatusType.QUEST_NOT_TAKE_REWARD;
  return rowsOf(ctx, activityId).filter(isDue);
}

/** Ends them, and tells which were left untaken. */
export function endTasks(ctx: PlayerStep, activityId: number): ActivityTargetRow[] {
  const untaken = untakenTasks(ctx, activityId);
  delete ctx.player.activityTasks[activityId];
  return untaken;
}

/** What is due when an activity has closed goes by letter. */
export function sendUntaken(ctx: PlayerStep, activityId: number, tasks: readonly ActivityTargetRow[]): void {
  const { step, player, tables } = ctx;
  const goods = tidy(tasks.flatMap(({ dropId }) => goodsOfDrop(ctx, dropId)));
  const params = [textOf(tables, tables.activityCfg[activityId]?.name ?? 0)];
  if (goods.length > 0) sendLetter(step, player.uid, MailTemplateId.ACTIVITY_UNTAKE_REWARD, { params, goods });
}

/** Marks a reached task's reward as taken, or refuses. The caller pays. */
export function takeTask(ctx: PlayerStep, activityId: number, planId: number): ActivityPlanItem {
  const item = tasksOf(ctx, activityId)[planId];
  if (item?.planStatus !== PlanStatusType.QUEST_NOT_TAKE_REWARD) refuse(GeneralError.NotAllowed);
  item.planStatus = PlanStatusType.QUEST_COMPLETE;
  return item;
}

/** Pays what the task promises. */
export function payTask(ctx: PlayerStep, planId: number): void {
  const { dropId } = ctx.tables.activityTargetCfg[planId] ?? refuse(GeneralError.NotFound);
  rewardWithHero(ctx, goodsOfDrop(ctx, dropId), OriginType.ACTIVITY);
}

function moveTasks(ctx: PlayerStep, deed?: Deed): void {
  for (const activityId of Object.keys(ctx.player.activityTasks).map(Number)) {
    if (!runningActivity(ctx, activityId)) continue;
    const items = Object.values(tasksOf(ctx, activityId)).filter((item) => {
      const goal = ctx.tables.activityTargetCfg[item.planId]?.goal;
      return goal && advance(ctx, item, goal, deed);
    });
    if (items.length > 0) ctx.emit('activityTasksMoved', { activityId, items });
  }
}

export default feature({
  defaults: () => ({ activityTasks: {} }),
  on: { deed: moveTasks, storing: (ctx) => moveTasks(ctx) },
});
