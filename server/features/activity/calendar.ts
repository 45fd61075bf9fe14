import { BUFF_DELAY_HOURS, GRACE_DAYS, NOVICE_DAYS } from '@/activity/rules/terms';
import { ActivityState } from '@/runtime/config/CommonEnum';
import { DAY_MS, dayStart, WEEK_MS, weekStart } from '@/runtime/rules/calendar';
import { HOUR_MS } from '@/runtime/rules/time';

/** One run of an activity: announced, begun, ended, gone. */
export interface Run {
  opens: number;
  startTime: number;
  suspendTime: number;
  closeTime: number;
}

/** Gives the run that is on at a time, or else the next one; none when there is no more. */
type Calendar = (now: number, born: number) => Run | undefined;

const NEVER = Date.UTC(2100, 0, 1);
/** Some Monday's reset, from which the turns are counted. */
const ORIGIN = weekStart(WEEK_MS);
/** From the week's reset on Monday at 5 to Friday at 5, and to Friday at 10. */
const FRIDAY_MS = 4 * DAY_MS;
const FRIDAY_MORNING_MS = FRIDAY_MS + 5 * HOUR_MS;

const TURN_MS = 2 * DAY_MS;
const GRACE_MS = GRACE_DAYS * DAY_MS;
const NOVICE_MS = NOVICE_DAYS * DAY_MS;
const BUFF_DELAY_MS = BUFF_DELAY_HOURS * HOUR_MS;
/** Until the evening after the final. */
const TOURNAMENT_MS = 3 * DAY_MS + 10 * HOUR_MS;

const from = (startTime: number, ms: number, grace = 0): Run => ({
  opens: startTime,
  startTime,
  suspendTime: startTime + ms,
  closeTime: startTime + ms + grace,
});

const always: Calendar = (_now, born) => from(born, NEVER - born);

function recurring(everyMs: number, offsetMs: number, lengthMs: number, grace = 0): Calendar {
  return (now) => {
    const latest = now - ((now - ORIGIN - offsetMs) % everyMs);
    const run = from(latest, lengthMs, grace);
    return now < run.closeTime ? run : from(latest + everyMs, lengthMs, grace);
  };
}

/** A player's own nth week aboard. */
const ownWeek =
  (nth: number): Calendar =>
  (now, born) => {
    const run = from(dayStart(born) + (nth - 1) * WEEK_MS, WEEK_MS, GRACE_MS);
    return now < run.closeTime ? run : undefined;
  };

/** Six kinds in turn, a new one every day, each for two days and a day of grace. Nobody comes aboard halfway through. */
function inTurn(place: number): Calendar {
  const turns = recurring(6 * DAY_MS, place * DAY_MS, TURN_MS, GRACE_MS);
  return (now, born) => {
    const run = turns(now, born);
    return run && run.startTime < dayStart(born) ? turns(run.closeTime, born) : run;
  };
}

export const CALENDARS: Record<number, Calendar> = {
  1: (now, born) => (now < born + NOVICE_MS ? from(born, NOVICE_MS) : undefined),
  2: ownWeek(1),
  3: ownWeek(2),
  4: ownWeek(3),
  101: always,
  102: always,
  103: always,
  104: recurring(4 * WEEK_MS, 0, 2 * WEEK_MS, GRACE_MS),
  201: recurring(WEEK_MS, FRIDAY_MORNING_MS, TOURNAMENT_MS),
  301: inTurn(0),
  302: inTurn(1),
  303: inTurn(2),
  304: inTurn(3),
  305: inTurn(4),
  501: inTurn(5),
  401: (now) => {
    const opens = dayStart(now);
    return { opens, startTime: opens + BUFF_DELAY_MS, suspendTime: opens + DAY_MS, closeTime: opens + DAY_MS };
  },
  402: recurring(WEEK_MS, 0, WEEK_MS),
  601: recurring(WEEK_MS, FRIDAY_MS, 3 * DAY_MS),
  701: recurring(WEEK_MS, FRIDAY_MORNING_MS, WEEK_MS),
  1001: recurring(WEEK_MS, FRIDAY_MORNING_MS, WEEK_MS),
};

export function stateOf({ startTime, suspendTime }: Run, now: number): ActivityState {
  if (now < startTime) return ActivityState.NOT_START;
  return now < suspendTime ? ActivityState.GOING : ActivityState.OVER;
}

/** When something changes next. */
export const nextTurn = ({ opens, startTime, suspendTime, closeTime }: Run, now: number): number =>
  [opens, startTime, suspendTime, closeTime].find((time) => time > now) ?? Infinity;
