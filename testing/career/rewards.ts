/*
 * Collects the rewards that wait for the player by sending the matching requests. Each exported
 * function reads the player's current state, picks what is ready and asks for it; where nothing is
 * ready, no request goes out. Plans are looked up anew after each reward, while the tasks of an
 * activity and the mails of a list are picked once per call.
 */
import type { PlanInfo, PlanInfos } from '@/plans/messages';
import {
  ActivityAchievementType,
  ActorCountType,
  EventTargetRewardState,
  FunctionUnlockType,
  MailListType,
  PlanStatusType,
} from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { hasUsesLeft } from '@/runtime/rules/counters';
import { enumValues } from '@/runtime/rules/enums';
import { dropsLeft } from '@/strategy/rules/boxes';
import type { PlayerStep } from '@server/core';
import { counterOf } from '@server/features/player/counters';
import { mailsIn } from '@server/features/social/mail/mailbox';
import { openBoxes } from '@server/features/strategy/boxes';
import { effortIn, rewardStateFor } from '@server/features/strategy/efforts';
import { episodes } from '@server/features/strategy/storyline';
import { ask } from '@server/career/ask';

const isDue = ({ planStatus }: Pick<PlanInfo, 'planStatus'>) => planStatus === PlanStatusType.QUEST_NOT_TAKE_REWARD;

/** One reward may make the next one due. */
function takeAll(plans: () => PlanInfos, take: (body: { Value: number }) => void): void {
  // Searches from the start after each reward, which is why `plans` is a function and not a list.
  // The loop ends only because `take` moves the plan out of the due state; a request that left it
  // there would repeat for ever.
  for (let due = Object.values(plans()).find(isDue); due; due = Object.values(plans()).find(isDue)) {
    take({ Value: due.planId });
  }
}

export function takePlanRewards(ctx: PlayerStep): void {
  const { player } = ctx;
  takeAll(
    () => player.mainPlans,
    (plan) => ask(ctx, RoutoType.MainPlanReward, plan),
  );
  takeAll(
    () => player.secondaryPlans,
    (plan) => ask(ctx, RoutoType.SecondaryReward, plan),
  );
  // The counter is read before each search. Once its uses are spent, the empty record ends the
  // loop, even if more daily plans are due.
  takeAll(
    () => (hasUsesLeft(counterOf(ctx, ActorCountType.DAILY_PLAN_COMPLETE_COUNT)) ? player.dailyPlans : {}),
    (plan) => ask(ctx, RoutoType.DailyPlanReward, plan),
  );
}

export function takeActivityRewards(ctx: PlayerStep): void {
  for (const [id, tasks] of Object.entries(ctx.player.activityTasks)) {
    const activityId = Number(id);
    // An activity without a row in the table has no subtype either, and is passed over like those
    // of another kind.
    if (ctx.tables.activityCfg[activityId]?.subType !== ActivityAchievementType.PlAN_ACHIEVEMENT) continue;
    // The list is fixed before the first request, so a task of this activity that becomes due
    // through a reward waits for the next call.
    for (const { planId: taskId } of Object.values(tasks).filter(isDue)) {
      ask(ctx, RoutoType.TakeActivityPlanReward, { activityId, taskId });
    }
  }
}

export function takeStrategyRewards(ctx: PlayerStep): void {
  const { functionIds, basicInfo } = ctx.player;
  if (!functionIds[FunctionUnlockType.STRATEGY]) return;
  for (const episode of episodes(ctx.step)) {
    const { eventId } = episode.row;
    if (rewardStateFor(ctx, episode) === EventTargetRewardState.UNRECEIVED) {
      ask(ctx, RoutoType.StrategyTakeTargetReward, { value: eventId });
    }
    for (const { row } of openBoxes(ctx, episode)) {
      // Worked out afresh for each box, after the target reward was asked for. It depends on what
      // the record holds for this box and on his pass level; when no drops are left, the box is
      // passed over.
      const isFull = dropsLeft(row, effortIn(ctx, eventId).boxes[row.boxId], basicInfo.passLevel).length > 0;
      if (isFull) ask(ctx, RoutoType.StrategyTakeContributionReward, { eventId, boxId: row.boxId });
    }
  }
}

export function readMail(ctx: PlayerStep): void {
  for (const mailListType of enumValues(MailListType)) {
    // A mail whose `reward` is not set counts as full. One request then empties the whole list.
    const full = mailsIn(ctx.step, ctx.player.uid, mailListType).filter(({ reward }) => !reward);
    if (full.length === 0) continue;
    ask(ctx, RoutoType.TakeMailsReward, { mailListType, mailIds: full.map(({ mailId }) => mailId) });
  }
}
