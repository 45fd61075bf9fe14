/*
 * Checks how far a road moves along the loaded dungeon and chapter tables, which state each
 * dungeon then has, and why a fight is refused. `passed` makes the records and `roadAfter` a fresh
 * road that has followed them. Unless a test says otherwise no condition is met, so what opens
 * comes from the records alone.
 */
import { expect, test } from 'vitest';
import { loadContent } from '@content/load';
import { DungeonStateType } from '@/runtime/config/ClientEnum';
import type { DungeonRecords } from '@/warroom/messages';
import { Road } from './Road';

const { None, Lock, Unlock, Complete } = DungeonStateType;
const { dungeonCfg, chapterCfg } = await loadContent();

const passed = (ids: number[], battleCount = 1): DungeonRecords =>
  Object.fromEntries(ids.map((dungeonId) => [dungeonId, { dungeonId, pass: true, battleCount, closeTime: 0 }]));

const roadAfter = (records: DungeonRecords, isMet = () => false) =>
  new Road(dungeonCfg, chapterCfg, isMet).follow(records);

// Main-line states come from comparing serials with the progress, not from a dungeon's own record:
// passing 101 and 111 moves the progress to 112, so 103 counts as complete without a record.
test.each<[string, number[], Record<number, DungeonStateType>]>([
  ['nothing', [], { 101: Unlock, 102: Lock, 103: None, 106: None, 999: None }],
  ['the way to the timed dungeon', [101, 102, 103, 104, 105], { 105: Complete, 106: Unlock, 107: Unlock, 108: Lock }],
  ['the timed dungeon, which moves nothing', [105, 106], { 106: Complete, 107: Unlock, 109: None }],
  ['one far ahead', [101, 111], { 103: Complete, 111: Complete, 112: Unlock }],
  ['a chapter', [117, 217], { 218: Unlock, 301: Unlock, 302: Lock, 318: None }],
  ['all before a closed chapter', [416, 417], { 417: Unlock, 418: None, 501: Lock }],
  ['a dungeon that the tables have lost', [101, 199], { 102: Unlock }],
])('states after passing %s', (_, ids, states) => {
  const road = roadAfter(passed(ids));
  expect(Object.fromEntries(Object.keys(states).map((id) => [id, road.stateOf(Number(id))]))).toEqual(states);
});

test('the road enters a chapter once its condition holds, never goes back, and ends on its last dungeon', () => {
  let isMet = false;
  const road = roadAfter(passed([416, 417]), () => isMet);
  expect(road.progress).toEqual({ Chapter: 4, Dungeon: 417, Sort: 64 });
  isMet = true;
  expect(road.follow(road.records).progress).toEqual({ Chapter: 5, Dungeon: 501, Sort: 65 });
  expect(road.refusal(501)).toBeUndefined();
  isMet = false;
  // Empty records leave the progress at 501, but the dungeon's own condition is asked anew on each
  // refusal.
  expect(road.follow({}).refusal(501)).toEqual({ reason: 'condition', unlockId: dungeonCfg[501]?.unlockId[0] });
  isMet = true;
  // Nothing follows 2017, so the progress rests on it and it stays unlocked after a win. Its 99
  // fights therefore do not count against the limit.
  expect(road.follow(passed([2016, 2017], 99)).stateOf(2017)).toBe(Unlock);
  expect(road.refusal(2017)).toBeUndefined();
});

test.each([
  [101, 98, undefined],
  [101, 99, 'usedUp'],
  [106, 1, 'usedUp'],
  [107, 1, undefined],
  [108, 1, 'closed'],
  [999, 1, 'closed'],
])('dungeon %i after %i fights at each passed one is refused as %s', (dungeonId, battleCount, reason) => {
  expect(roadAfter(passed([101, 105, 106], battleCount)).refusal(dungeonId)?.reason).toBe(reason);
});
