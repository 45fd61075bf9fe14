/*
 * Pins down the bus's delivery rules: order, nesting, changes to the listeners during an emission,
 * receivers and failures. The tests share the one `EventMgr` and register under `owner`, so that a
 * single call can clear up after each.
 */
import { afterEach, expect, test } from 'vitest';
import { CustomEvents } from './config/CustomEvents';
import { EventMgr } from './EventMgr';

const { SecondOver, RunSceneOver } = CustomEvents;
const owner = {};

// Also removes the inline listeners, to which no reference is kept for `off`.
afterEach(() => EventMgr.targetOff(owner));

test('delivery is in order and nested; a listener removed meanwhile is skipped, one added waits', () => {
  const heard: string[] = [];
  const removed = () => heard.push('removed');
  const added = () => heard.push('added');
  const first = () => {
    heard.push('first');
    EventMgr.off(SecondOver, removed, owner);
    EventMgr.on(SecondOver, added, owner);
    // Runs its listener to the end before `first` returns, so 'nested' comes before 'last'.
    EventMgr.emit(RunSceneOver);
  };
  EventMgr.on(SecondOver, first, owner);
  EventMgr.on(SecondOver, removed, owner);
  EventMgr.on(SecondOver, () => heard.push('last'), owner);
  EventMgr.on(RunSceneOver, () => heard.push('nested'), owner);

  EventMgr.emit(SecondOver);
  // `splice(0)` also empties the list for the next emission.
  expect(heard.splice(0)).toEqual(['first', 'nested', 'last']);
  EventMgr.emit(SecondOver);
  // `first` registers `added` again here, but the same pair of listener and target is kept once.
  expect(heard).toEqual(['first', 'nested', 'last', 'added']);
});

test('a listener runs once for each of its targets, which is its receiver', () => {
  const other = {};
  const receivers: object[] = [];
  function listener(this: object) {
    receivers.push(this);
  }
  // The second `owner` is a duplicate and is ignored.
  for (const target of [owner, owner, other]) EventMgr.on(SecondOver, listener, target);
  EventMgr.emit(SecondOver);
  EventMgr.targetOff(other);
  EventMgr.emit(SecondOver);
  expect(receivers.map((receiver) => receiver === owner)).toEqual([true, false, true]);
});

test('a failing listener ends the emission and reaches the emitter', () => {
  EventMgr.on(SecondOver, () => JSON.parse('{'), owner);
  // Reaching this listener would throw something other than a `SyntaxError`.
  EventMgr.on(SecondOver, () => expect.unreachable(), owner);
  expect(() => EventMgr.emit(SecondOver)).toThrow(SyntaxError);
});
