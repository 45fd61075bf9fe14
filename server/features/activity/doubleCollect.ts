/*
 * Keeps a count of free collections for each player during the double collection, and announces
 * the event to the whole server. The player's side resets the count when a run opens and spends it
 * through takeFreeCollection. The world's side is a chain of dues: awaitNews schedules the next
 * moment worth waking for, tellNews speaks if it is one to announce, then calls awaitNews again.
 */
import type { FreeCollections } from '@/activity/collect/messages';
import { FREE_COLLECTIONS } from '@/activity/rules/terms';
import { EnumActivityID } from '@/runtime/config/ClientEnum';
import { ActivityAchievementType, MarqueeTemplateId, RedDotType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { MINUTE_MS } from '@/runtime/rules/time';
import { feature, type PlayerStep, type Step } from '@server/core';
import { setRedDot } from '@server/features/player/redDots';
import { marquee } from '@server/features/social/notices/notices';
import { runningActivity, runOf } from './activities';

declare module '@server/core/registries' {
  interface Player {
    /** Of the present double collection, those that are used up. */
    freeCollections: number;
  }
  interface WorldDues {
    doubleCollectNews: undefined;
  }
}

const ID = EnumActivityID.DoubleCollect;
/**
 * Used both to schedule the early call and to recognise it in tellNews, so the two stay in step.
 */
const CALL_MINUTES = 10;

const stateOf = ({ player }: PlayerStep): FreeCollections => ({
  useFreeTimes: player.freeCollections,
  freeTotal: FREE_COLLECTIONS,
});

export const isDoubleCollect = (ctx: PlayerStep): boolean => runningActivity(ctx, ID) !== undefined;

/** Whether the next collection costs nothing. Then it is used up. */
export function takeFreeCollection(ctx: PlayerStep): boolean {
  // Outside the running phase, or with the allowance spent, nothing is counted and the caller has
  // to charge as usual.
  if (!isDoubleCollect(ctx) || ctx.player.freeCollections >= FREE_COLLECTIONS) return false;
  ctx.player.freeCollections++;
  // Pushed after counting, so that the client sees this collection as used.
  ctx.push(RoutoType.PushDoubleCollectInfo, stateOf(ctx));
  return true;
}

/** Everybody hears of it shortly before, and at the start. */
function awaitNews(step: Step): void {
  const run = runOf(step, ID);
  if (!run) return;
  // The close is no news, but it keeps the chain going: from then on runOf gives the following
  // run, whose moments can be scheduled.
  const moments = [run.startTime - CALL_MINUTES * MINUTE_MS, run.startTime, run.closeTime];
  // Strictly later, or the moment being handled would be scheduled again.
  const next = moments.find((time) => time > step.now);
  if (next) step.schedule(next, 'doubleCollectNews');
}

function tellNews(step: Step): void {
  // What lay in a standstill is no news.
  if (step.horizon - step.now > MINUTE_MS) return awaitNews(step);
  // Exactly 10 at the early call and 0 at the start. At the close the next start is four days off,
  // 5760 minutes, so neither notice goes out.
  const minutes = ((runOf(step, ID)?.startTime ?? 0) - step.now) / MINUTE_MS;
  if (minutes === 0) marquee(step, MarqueeTemplateId.DOUBLE_COLLECT_START, {});
  if (minutes === CALL_MINUTES) marquee(step, MarqueeTemplateId.DOUBLE_COLLECT_BEFORE_START, { minutes });
  awaitNews(step);
}

export default feature({
  defaults: () => ({ freeCollections: 0 }),
  activities: {
    [ActivityAchievementType.DOUBLE_COLLECT_RES]: {
      content: stateOf,
      // A new run starts with the full allowance, whatever was used in the last.
      opened: ({ player }) => void (player.freeCollections = 0),
      began: (ctx) => setRedDot(ctx, RedDotType.COLLECT_ACTIVITY, 1),
      closed: (ctx) => setRedDot(ctx, RedDotType.COLLECT_ACTIVITY, 0),
    },
  },
  world: { seed: { doubleCollect: awaitNews }, due: { doubleCollectNews: tellNews } },
});
