import { EventState, EventTargetRewardState, UnlockConditionType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { HOUR, HOUR_MS } from '@/runtime/rules/time';
import type { EventCommonInfo } from '@/strategy/messages';
import type { StrategyEventRow } from '@/strategy/tables';
import { feature, GeneralError, integerArg, refuse, type PlayerStep, type Step } from '@server/core';
import { onlineUids, reachEach } from '@server/features/people/presence';

interface StoryEvent {
  state: EventState;
  endTime: number;
  /** Full hours that it has run. */
  hours: number;
  /** The share of each target that the server's own commanders reach in the event's time. */
  botShare: number;
  /** What people have done, by target id. */
  done: Record<number, number>;
  /** A legion's event fills one bar for each legion, by its id. */
  legionPoints: Record<number, number>;
}

/** One for all players. It follows the people, not the calendar. */
interface Storyline {
  /** The serial of the furthest main-line dungeon that a person has won. */
  front: number;
  /** Those that have opened. */
  events: Record<number, StoryEvent>;
}

declare module '@server/core/registries' {
  interface Records {
    /** One record. */
    storyline: Storyline;
  }
  interface WorldDues {
    /** Every hour while an event runs. */
    eventHour: undefined;
    /** After an event that ended by itself. */
    nextEvent: undefined;
    /** An event has opened for this person. */
    eventSeen: number;
  }
}

/** An event with its row. */
export interface Episode {
  row: StrategyEventRow;
  event: StoryEvent;
}

/** At the upper end the bots win alone; at the lower end it takes several busy people. */
const BOT_SHARE = { least: 0.55, most: 1 };

function storylineOf(step: Step): Storyline {
  const records = step.records('storyline');
  return records.get(0) ?? records.set(0, { front: 0, events: {} });
}

export const hasOpened = (step: Step, eventId: number): boolean => storylineOf(step).events[eventId] !== undefined;

const rowsOf = ({ tables }: Step): StrategyEventRow[] => Object.values(tables.strategyEventCfg);

/** All that have opened. */
export function episodes(step: Step): Episode[] {
  const { events } = storylineOf(step);
  return rowsOf(step).flatMap((row) => {
    const event = events[row.eventId];
    return event ? { row, event } : [];
  });
}

/** There is never more than one. */
export const runningEpisode = (step: Step): Episode | undefined =>
  episodes(step).find(({ event }) => event.state === EventState.ON_GOING);

export function commonInfo({ row, event }: Episode): EventCommonInfo {
  const { state, endTime, hours, botShare, done } = event;
  const targets = Object.entries(row.target).map(([id, { count }]) => {
    const byBots = Math.floor((count * botShare * hours * HOUR) / row.time);
    const reached = state === EventState.SUCCESS_OVER ? count : (done[Number(id)] ?? 0) + byBots;
    return { targetId: Number(id), value: Math.min(reached, count), configValue: count };
  });
  return { phaseId: row.phaseId, eventId: row.eventId, state, endTime, targets };
}

function open(step: Step, row: StrategyEventRow): void {
  const { eventId, phaseId, time } = row;
  const isNewPhase = episodes(step).every((episode) => episode.row.phaseId !== phaseId);
  if (isNewPhase) step.broadcast(RoutoType.StrategyPushStrategyInfo, { phaseId, events: {} });
  const event: StoryEvent = {
    state: EventState.ON_GOING,
    endTime: step.now + time * 1000,
    hours: 0,
    botShare: BOT_SHARE.least + (BOT_SHARE.most - BOT_SHARE.least) * step.random(),
    done: {},
    legionPoints: {},
  };
  storylineOf(step).events[eventId] = event;
  step.repeat(step.now + HOUR_MS, HOUR_MS, 'eventHour');
  step.broadcast(RoutoType.StrategyPushEventOpen, {
    ...commonInfo({ row, event }),
    contribution: 0,
    contributionReward: {},
    targetRewardState: EventTargetRewardState.NONE,
  });
  reachEach(
    step,
    onlineUids(step),
    (ctx) => ctx.emit('progressed'),
    (at, uid) => step.schedule(at, 'eventSeen', uid),
  );
}

function end(step: Step, episode: Episode, state: EventState): void {
  const { phaseId, eventId, endEvent } = episode.row;
  Object.assign(episode.event, { state, endTime: Math.min(episode.event.endTime, step.now) });
  step.cancel('eventHour');
  step.broadcast(RoutoType.StrategyPushEventCommonInfo, commonInfo(episode));
  if (state === EventState.SUCCESS_OVER) {
    const targetRewardState = EventTargetRewardState.UNRECEIVED;
    step.broadcast(RoutoType.StrategypushEventTargetRewardState, { phaseId, eventId, targetRewardState });
  }
  if (endEvent) step.broadcast(RoutoType.StrategyPushStrategyClose, { value: phaseId });
}

const isWon = (step: Step, dungeonId: number) =>
  (step.tables.dungeonCfg[dungeonId]?.serial ?? Infinity) <= storylineOf(step).front;

function nextRow(step: Step, isRoadOpen = (dungeonId: number) => !dungeonId || isWon(step, dungeonId)) {
  const { events } = storylineOf(step);
  return rowsOf(step).find(
    ({ eventId, preParameter: [before, dungeonId] }) =>
      !events[eventId] && (!before || events[before]) && isRoadOpen(dungeonId),
  );
}

/**
 * Ends what the people's victories have decided, and opens what may follow. An event has its whole time from its
 * opening, so somebody must be there to see it.
 */
function moveOn(step: Step): void {
  for (;;) {
    const running = runningEpisode(step);
    if (running && !isWon(step, running.row.endParameter)) return;
    if (running) end(step, running, EventState.SUCCESS_OVER);
    const next = nextRow(step);
    if (!next) return;
    open(step, next);
  }
}

/** Nobody plays in time that is being caught up with, not even one whose link has outlasted the standstill. */
function moveOnForPeople(step: Step): void {
  if (step.now < step.horizon) step.schedule(step.horizon, 'nextEvent');
  else if (onlineUids(step).length > 0) moveOn(step);
}

/** Ends the event once its targets are met or its time is up; until then, tells everybody how it stands. */
export function follow(step: Step, episode: Episode): void {
  const info = commonInfo(episode);
  const isMet = info.targets.every(({ value, configValue }) => value >= configValue);
  if (!isMet && step.now < info.endTime) return step.broadcast(RoutoType.StrategyPushEventCommonInfo, info);
  end(step, episode, isMet ? EventState.SUCCESS_OVER : EventState.FAILED_OVER);
  moveOnForPeople(step);
}

/** Before its time. */
export function endRunning(step: Step, state: EventState): void {
  end(step, runningEpisode(step) ?? refuse(GeneralError.NotFound), state);
  moveOn(step);
}

/** For a person who has won these dungeons. */
function advanceFront({ step, tables }: PlayerStep, dungeonIds: readonly number[]): void {
  const storyline = storylineOf(step);
  storyline.front = Math.max(storyline.front, ...dungeonIds.map((id) => tables.dungeonCfg[id]?.serial ?? 0));
  moveOn(step);
}

export default feature({
  conditions: { [UnlockConditionType.STRATEGY_CLOSED]: ({ step }, eventId) => hasOpened(step, eventId) },
  on: {
    login(ctx) {
      const won = Object.values(ctx.player.dungeons).filter(({ pass }) => pass);
      advanceFront(
        ctx,
        won.map(({ dungeonId }) => dungeonId),
      );
      // Events may have opened while he was away.
      ctx.emit('progressed');
    },
    deed(ctx, deed) {
      if (deed.kind === 'clearedDungeon') advanceFront(ctx, [deed.dungeonId]);
    },
  },
  world: { due: { nextEvent: moveOnForPeople, eventSeen: (step, uid) => step.player(uid).emit('progressed') } },
  commands: {
    event: {
      usage: '<event id>',
      about: "open an event of the server's storyline, and win those before it",
      run({ step }, eventId) {
        const last = integerArg(eventId);
        while (!hasOpened(step, last)) {
          const running = runningEpisode(step);
          if (running) end(step, running, EventState.SUCCESS_OVER);
          open(step, nextRow(step, () => true) ?? refuse(GeneralError.NotFound));
        }
      },
    },
    endevent: {
      usage: '[lost]',
      about: 'end the running event as won or lost',
      run: ({ step }, outcome) =>
        endRunning(step, outcome === 'lost' ? EventState.FAILED_OVER : EventState.SUCCESS_OVER),
    },
  },
});
