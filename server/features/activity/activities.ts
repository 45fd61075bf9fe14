import * as v from 'valibot';
import type { ActivityContents, ActivityInfo, ActivityKind, OpenActivity } from '@/activity/messages';
import type { ActivityRow } from '@/activity/tables';
import { ActivityState } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { DAY, HOUR, HOUR_MS } from '@/runtime/rules/time';
import { feature, GeneralError, handle, integer, integerArg, refuse, type PlayerStep, type Step } from '@server/core';
import { CALENDARS, nextTurn, stateOf, type Run } from './calendar';

/** What the activities of one kind do on the server. Each hook gets the activity's id. */
interface Keeper<Kind extends ActivityKind> {
  /** What the player's client is told of it. */
  content(ctx: PlayerStep, activityId: number): ActivityContents[Kind];
  /** Ends it for this player before its time. */
  isOver?(ctx: PlayerStep, activityId: number): boolean;
  /** A new run is announced to him: the place to begin anew. */
  opened?(ctx: PlayerStep, activityId: number): void;
  /** Its running phase has begun, or has ended. */
  began?(ctx: PlayerStep, activityId: number): void;
  ended?(ctx: PlayerStep, activityId: number): void;
  /** It is gone. What was left to take goes by letter. */
  closed?(ctx: PlayerStep, activityId: number): void;
  /** Pays the reward of a task that is reached, and tells the client of the task. */
  take?(ctx: PlayerStep, activityId: number, taskId: number): void;
}

declare module '@server/core/feature' {
  interface Feature {
    /** The kinds of activities that it keeps. Those of a kind that nobody keeps never open. */
    activities?: { [Kind in ActivityKind]?: Keeper<Kind> };
  }
}

declare module '@server/core/registries' {
  interface Player {
    /** Those that he has been told of, by id. */
    activities: Record<number, ActivityInfo>;
  }
  interface Dues {
    activityTurns: undefined;
  }
  interface WorldHappenings {
    /** The console has opened or closed it. */
    activityOrdered: number;
  }
  interface Records {
    /** Runs that the console has ordered, by activity. Until one closes, it goes before the calendar. */
    orderedRuns: Run;
  }
}

/** The present or next run, for what does not depend on a player. */
export function runOf(step: Step, activityId: number, born = 0): Run | undefined {
  const ordered = step.records('orderedRuns').get(activityId);
  return ordered && step.now < ordered.closeTime ? ordered : CALENDARS[activityId]?.(step.now, born);
}

function keeperOf({ step }: PlayerStep, kind: number): Keeper<ActivityKind> | undefined {
  const features = step.world.features.find(({ activities }) => activities && kind in activities);
  // The key is a number here, and the compiler cannot tell that it belongs to the keeper.
  return features?.activities?.[kind as ActivityKind] as Keeper<ActivityKind> | undefined;
}

/** The player's record of it, while its running phase is on. */
export function runningActivity({ player, now }: PlayerStep, activityId: number): ActivityInfo | undefined {
  const info = player.activities[activityId];
  return info && now >= info.startTime && now < info.suspendTime ? info : undefined;
}

/** Refuses unless the player has been told of it and it has not closed. */
export const openActivity = ({ player }: PlayerStep, activityId: number): ActivityInfo =>
  player.activities[activityId] ?? refuse(GeneralError.NotOpenYet);

const isOpenFor = (ctx: PlayerStep, { activityId, subType }: ActivityRow, { opens }: Run) =>
  ctx.now >= opens && !keeperOf(ctx, subType)?.isOver?.(ctx, activityId);

function contentOf(ctx: PlayerStep, info: ActivityInfo): OpenActivity {
  const content = keeperOf(ctx, info.subType)?.content(ctx, info.activityId);
  // The compiler cannot tell that the content is of the activity's kind.
  return { info, content: { activityId: info.activityId, ...content } as OpenActivity['content'] };
}

function close(ctx: PlayerStep, { activityId, subType }: ActivityInfo): void {
  delete ctx.player.activities[activityId];
  keeperOf(ctx, subType)?.closed?.(ctx, activityId);
}

/** Nobody is told of a run that is over by then. */
function moveOn(ctx: PlayerStep, { activityId, activityType, subType }: ActivityRow, run: Run): void {
  const { startTime, suspendTime, closeTime } = run;
  const known = ctx.player.activities[activityId];
  const state = stateOf(run, ctx.now);
  if (state === (known?.state ?? ActivityState.OVER)) return;
  const info = { activityId, activityType, subType, state, startTime, suspendTime, closeTime };
  ctx.player.activities[activityId] = info;
  const keeper = keeperOf(ctx, subType);
  if (!known) keeper?.opened?.(ctx, activityId);
  if (state === ActivityState.GOING) keeper?.began?.(ctx, activityId);
  if (state === ActivityState.OVER) keeper?.ended?.(ctx, activityId);
  if (known) ctx.push(RoutoType.PushActivityTimeInfo, info);
  else ctx.push(RoutoType.PushActivityOpen, contentOf(ctx, info));
}

/** Brings the player's activities to where the calendar stands now. */
function followCalendar(ctx: PlayerStep): void {
  const { horizon } = ctx.step;
  // A clock that leaps is followed in one stride: what lay wholly in between never was.
  if (ctx.now < horizon) return ctx.schedule(horizon, 'activityTurns');
  const turns: number[] = [];
  for (const row of Object.values(ctx.tables.activityCfg)) {
    if (!keeperOf(ctx, row.subType)) continue;
    const run = runOf(ctx.step, row.activityId, ctx.player.createTime);
    const known = ctx.player.activities[row.activityId];
    const isOpen = run !== undefined && isOpenFor(ctx, row, run);
    if (known && !(isOpen && known.startTime === run.startTime)) close(ctx, known);
    if (isOpen) moveOn(ctx, row, run);
    // One that begins anew at once has taken the place of the old.
    if (known && !ctx.player.activities[row.activityId])
      ctx.push(RoutoType.PushActivityClose, { value: row.activityId });
    if (run) turns.push(nextTurn(run, ctx.now));
  }
  const next = Math.min(...turns);
  if (Number.isFinite(next)) ctx.schedule(next, 'activityTurns');
}

function take(ctx: PlayerStep, { activityId, taskId }: { activityId: number; taskId: number }): void {
  const keeper = keeperOf(ctx, openActivity(ctx, activityId).subType);
  if (!keeper?.take) refuse(GeneralError.NotAllowed);
  keeper.take(ctx, activityId, taskId);
}

/** What the console orders goes before the calendar. */
export function orderRun(step: Step, activityId: number, isOpen: boolean, hours: number): void {
  if (!step.tables.activityCfg[activityId]) refuse(GeneralError.NotFound);
  const end = step.now + hours * HOUR_MS;
  const startTime = isOpen ? step.now : end;
  step.records('orderedRuns').set(activityId, { opens: startTime, startTime, suspendTime: end, closeTime: end });
  step.emit('activityOrdered', activityId);
  for (const { uid } of step.world.links()) followCalendar(step.player(uid));
}

export default feature({
  defaults: () => ({ activities: {} }),
  loginData: (ctx) => ({ activities: Object.values(ctx.player.activities).map((info) => contentOf(ctx, info)) }),
  routes: [handle(RoutoType.TakeActivityPlanReward, v.object({ activityId: integer, taskId: integer }), take)],
  due: { activityTurns: followCalendar },
  on: { login: followCalendar, progressed: followCalendar },
  commands: {
    activity: {
      usage: '<activity id> <open|close> [hours]',
      about: 'open or close an activity for everybody, for a day unless hours are given',
      run({ step }, id, what = '', hours) {
        if (!/^(open|close)$/.test(what)) throw new Error(`"${what}" is neither open nor close`);
        orderRun(step, integerArg(id), what === 'open', hours ? integerArg(hours) : DAY / HOUR);
      },
    },
  },
});
