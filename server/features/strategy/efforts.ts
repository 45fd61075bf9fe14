/*
 * Turns what players do into points for the running strategy event and shows them as contribution
 * bars. A deed passes through contribute, which raises the event's shared `done` counts, credits
 * the points to the player or his legion, and lets the storyline follow. Personal points live in
 * the player's efforts, legion points in the event itself. Both are stored in full and are rounded
 * and capped only when a bar is read. Each event hour also credits legions for their bots.
 */
import { EventContributionType, EventState, EventTargetRewardState } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { sumOf } from '@/runtime/rules/lists';
import { numberOf } from '@/runtime/rules/lookUps';
import { HOUR } from '@/runtime/rules/time';
import type { BoxesTaken, StrategyEventInfo, StrategyPhaseInfo } from '@/strategy/messages';
import { feature, type Deed, type PlayerStep, type Step } from '@server/core';
import { allLegions, legionOf, memberUids, peopleIn, pushToLegion, type Legion } from '@server/features/legion/legions';
import { isBot } from '@server/features/people/bots';
import { worthOf } from '@server/features/player/goals';
import { commonInfo, episodes, follow, runningEpisode, type Episode } from './storyline';

/** A player's part in an event. */
interface Effort {
  /** On his own contribution bar. */
  points: number;
  /**
   * Per box id, what has been taken from it, as emptyBoxes notes it.
   */
  boxes: BoxesTaken;
  isRewarded: boolean;
}

declare module '@server/core/registries' {
  interface Player {
    /** By event id. */
    efforts: Record<number, Effort>;
  }
}

/** What each bot adds to its legion's bar in the event's time. */
const POINTS_PER_BOT = 3;
/** So that thirds add up to a whole. */
const ROUNDING = 1e-6;

/**
 * Decides where points are kept and read; credit and contributionTo must agree on it.
 */
const isForLegions = ({ row }: Episode) => row.contributionType === EventContributionType.LEGION;

/**
 * Creates the entry on first use, so even a mere look leaves one behind. The result is the stored
 * object itself, and changes to it are kept.
 */
export const effortIn = ({ player }: PlayerStep, eventId: number): Effort =>
  (player.efforts[eventId] ??= { points: 0, boxes: {}, isRewarded: false });

/**
 * Three times 100/3 may add up to slightly less than 100 and would be cut to 99; the small
 * addition brings it to 100. No points yet count as 0.
 */
const barAt = ({ tables }: Step, points = 0): number =>
  Math.min(Math.floor(points + ROUNDING), numberOf(tables, 'EventContributionMax'));

/** The player's own, or his legion's. */
export function contributionTo(ctx: PlayerStep, episode: Episode): number {
  const { row, event } = episode;
  // Goes by the legion that the player is in now, so a change of legion changes the bar.
  const points = isForLegions(episode)
    ? event.legionPoints[ctx.player.basicInfo.legionId]
    : effortIn(ctx, row.eventId).points;
  return barAt(ctx.step, points);
}

export function rewardStateFor(ctx: PlayerStep, { row, event }: Episode): EventTargetRewardState {
  // While the event runs, or if it ended in any way but success, there is no target reward to
  // speak of.
  if (event.state !== EventState.SUCCESS_OVER) return EventTargetRewardState.NONE;
  return effortIn(ctx, row.eventId).isRewarded ? EventTargetRewardState.RECEIVED : EventTargetRewardState.UNRECEIVED;
}

const eventInfo = (ctx: PlayerStep, episode: Episode): StrategyEventInfo => ({
  ...commonInfo(episode),
  contribution: contributionTo(ctx, episode),
  contributionReward: effortIn(ctx, episode.row.eventId).boxes,
  targetRewardState: rewardStateFor(ctx, episode),
});

export function strategyInfos(ctx: PlayerStep): Record<number, StrategyPhaseInfo> {
  const phases: Record<number, StrategyPhaseInfo> = {};
  for (const episode of episodes(ctx.step)) {
    const { phaseId, eventId, endEvent } = episode.row;
    const phase = (phases[phaseId] ??= { phaseId, events: {} });
    phase.events[eventId] = eventInfo(ctx, episode);
    // The phase counts as closed once the event marked as its end is no longer running.
    if (endEvent && episode.event.state !== EventState.ON_GOING) phase.closed = true;
  }
  return phases;
}

function pushContribution(ctx: PlayerStep, episode: Episode): void {
  const { phaseId, eventId } = episode.row;
  const contribution = contributionTo(ctx, episode);
  ctx.push(RoutoType.StrategyPushContributionChange, { phaseId, eventId, contribution });
}

function creditLegion(step: Step, { row, event }: Episode, legion: Legion, points: number): void {
  const { phaseId, eventId } = row;
  const total = (event.legionPoints[legion.legionId] ?? 0) + points;
  // Keeps the uncapped fraction; rounding here would lose the small hourly shares of the bots.
  event.legionPoints[legion.legionId] = total;
  const contribution = barAt(step, total);
  pushToLegion(step, legion, RoutoType.StrategyPushContributionChange, { phaseId, eventId, contribution });
}

/** Adds points to the player's bar, or to that of his legion. Without a legion, nobody has them. */
export function credit(ctx: PlayerStep, episode: Episode, points: number): void {
  if (isForLegions(episode)) {
    const legion = legionOf(ctx.step, ctx.player.uid);
    if (legion) creditLegion(ctx.step, episode, legion, points);
  } else {
    effortIn(ctx, episode.row.eventId).points += points;
    pushContribution(ctx, episode);
  }
}

function contribute(ctx: PlayerStep, deed: Deed): void {
  const episode = runningEpisode(ctx.step);
  if (!episode) return;
  const { row, event } = episode;
  const worths = Object.entries(row.target).map(([id, goal]) => ({ id: Number(id), worth: worthOf(deed, goal) }));
  // A target's contribution is the amount worth 100 points: with 50, a worth of 2 gives 100 * 2 /
  // 50 = 4. Where none is given, dividing by Infinity makes it 0.
  const points = sumOf(worths, ({ id, worth }) => (100 * worth) / (row.contribution[id] ?? Infinity));
  if (points === 0) return;
  // Counts for the event as a whole, also when the player has no legion to receive the points.
  for (const { id, worth } of worths) event.done[id] = (event.done[id] ?? 0) + worth;
  credit(ctx, episode, points);
  // Comes last, when the counts and the bar already include this deed.
  follow(ctx.step, episode);
}

/** Only in legions with people, since nobody else sees their bars. */
function rallyLegions(step: Step, episode: Episode): void {
  for (const legion of allLegions(step).filter((other) => peopleIn(other).length > 0)) {
    const bots = memberUids(legion).filter(isBot).length;
    // Spreads the bots' points over the event: 4 bots in an event of 24 hours bring 4 * 3 / 24 =
    // 0.5 an hour, 12 by the end.
    creditLegion(step, episode, legion, (bots * POINTS_PER_BOT * HOUR) / episode.row.time);
  }
}

/** Another legion has other bars. */
function changeBars(step: Step, uid: number): void {
  if (isBot(uid)) return;
  // Covers every legion event in the list, not just the running one, since earlier bars belong to
  // the legion too.
  for (const episode of episodes(step).filter(isForLegions)) pushContribution(step.player(uid), episode);
}

export default feature({
  defaults: () => ({ efforts: {} }),
  loginData: (ctx) => ({ strategyInfos: strategyInfos(ctx) }),
  on: { deed: contribute },
  world: {
    due: {
      eventHour(step) {
        const episode = runningEpisode(step);
        if (!episode) return;
        // Counted before the storyline follows, so that it sees the hour that has just ended.
        episode.event.hours++;
        if (isForLegions(episode)) rallyLegions(step, episode);
        follow(step, episode);
      },
    },
    on: {
      legionJoined: (step, { uid }) => changeBars(step, uid),
      legionLeft: (step, { uid }) => changeBars(step, uid),
    },
  },
});
