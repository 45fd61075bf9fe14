/*
 * Drives a countdown by hand: `pass` moves a faked clock and emits the second event itself, so no
 * test waits for real time. The handlers write their name and the remaining time into `heard`,
 * which shows both the order of calls and the value seen in each.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { director } from '@/engine';
import { startHeadless } from '@/engine/headless';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EventMgr } from '@/runtime/EventMgr';
import { CountdownComponent, CountdownState, type CountdownData } from './CountdownComponent';

let countdown: CountdownComponent;
let heard: string[];

const note = (what: string) => () => void heard.push(`${what} ${countdown.RemainingTime.toFixed(1)}`);

function start(seconds: number, handles: Partial<CountdownData> = {}): void {
  countdown.startCountdown({
    Timestamp: Date.now() / 1000 + seconds,
    StartHandle: note('start'),
    CountingHandle: note('counting'),
    ClosedHandle: note('closed'),
    FinishedHandle: note('finished'),
    ...handles,
  });
}

function pass(seconds: number): void {
  // Goes second by second, since one large jump with a single event would skip the counting calls
  // between.
  for (let second = 0; second < seconds; second++) {
    vi.setSystemTime(Date.now() + 1000);
    EventMgr.emit(CustomEvents.SecondOver);
  }
}

beforeEach(() => {
  startHeadless();
  vi.useFakeTimers({ toFake: ['Date'] });
  countdown = director.root.addChild(<CountdownComponent />).requireComponent(CountdownComponent);
  heard = [];
});

afterEach(() => void vi.useRealTimers());

// From 2.4 the ticks leave 1.4 and 0.4, and the third finishes at 0. A past or NaN end closes at
// once, and the later `closedCountdown` adds no second call.
it.each([
  [2.4, ['start 2.4', 'counting 1.4', 'counting 0.4', 'finished 0.0']],
  [-5, ['closed 0.0']],
  [Number.NaN, ['closed 0.0']],
])('an end %d seconds ahead', (seconds, calls) => {
  start(seconds);
  pass(5);
  countdown.closedCountdown();
  expect([heard, countdown.State]).toEqual([calls, CountdownState.Closed]);
});

it('rests with its node and catches up at once', () => {
  start(2);
  countdown.node.active = false;
  pass(5);
  expect(heard).toEqual(['start 2.0']);
  countdown.node.active = true;
  expect(heard).toEqual(['start 2.0', 'finished 0.0']);
});

// The first run is silent at its start, so 'start 2.0' comes from the restart inside the handler.
// The old run must not reset the new one when that handler returns.
it.each([
  ['FinishedHandle', 1],
  ['ClosedHandle', 0],
])('runs on when its %s starts it again', (handle, seconds) => {
  start(seconds, { StartHandle: undefined, [handle]: () => start(2) });
  pass(4);
  expect(heard).toEqual(['start 2.0', 'counting 1.0', 'finished 0.0']);
});
