import { describe, expect, it, test } from 'vitest';
import { checkTriggerPanelValue } from './panelValue';
import { getNextRTContentData, getRealContentString } from './typing';
import { pointAt } from './pointAt';
import { wayClear } from './wayClear';

/** All that is seen of a line while it is typed. */
function typed(line: string): string[] {
  const parts: string[] = [];
  for (let data = { String: line, EndString: '', CurrIndex: 0 }; data.CurrIndex < line.length;) {
    const next = getNextRTContentData(data);
    parts.push(getRealContentString(next.String));
    data = { String: line, EndString: next.EndString, CurrIndex: next.Index + 1 };
  }
  return parts;
}

test('a line is typed letter by letter, with its tags balanced and its rests unseen', () => {
  expect(typed('甲|<color=#17d7f4>乙<b>丙</b></color><size=30>丁</size>。')).toEqual([
    '甲',
    '甲',
    '甲<color=#17d7f4>乙</color>',
    '甲<color=#17d7f4>乙<b>丙</b></color>',
    '甲<color=#17d7f4>乙<b>丙</b></color><size=30>丁</size>',
    '甲<color=#17d7f4>乙<b>丙</b></color><size=30>丁</size>。',
  ]);
});

const [WON, LOST] = [2, 3];

test.each([
  ['MainUI', '1', 1, true],
  ['MainUI', '1', 2, false],
  ['FortressPanel', '0', 0, true],
  ['FortressPanel', '0', null, false],
  ['ArenaPanel', '7', null, true],
  ['ArenaPanel', '{', null, false],
  ['SettlePanel', '{"battleType":1,"dungeonId":101,"result":2}', { battleType: 1, dungeonId: 101, result: WON }, true],
  [
    'SettlePanel',
    '{"battleType":1,"dungeonId":101,"result":2}',
    { battleType: 1, dungeonId: 101, result: LOST },
    false,
  ],
  ['SettlePanel', '{"battleType":1,"dungeonId":0}', { battleType: 1, dungeonId: 105, result: LOST }, true],
  ['SettlePanel', '{"battleType":2,"result":2}', { battleType: 2, result: LOST }, true],
  ['StartFightPanel', '{"participation":0,"dungeonId":105}', { ParticipationType: 2, DungeonID: 105 }, true],
  ['StartFightPanel', '{"participation":1,"dungeonId":0}', { ParticipationType: 2, DungeonID: 105 }, false],
])('%s with %s meets %j: %s', (panel, parameter, value, meets) => {
  expect(checkTriggerPanelValue(panel, parameter, value)).toBe(meets);
});

describe('a box makes way for what it speaks of', () => {
  const room = { x: 0, y: 0, width: 1000, height: 700 };
  const box = { x: 0, y: 100, width: 500, height: 100 };
  const at = (x: number, y: number, height = 50) => ({ x, y, width: 100, height });

  it.each([
    ['not for a thing beside it', at(600, 120), 0],
    ['upwards', at(100, 90), 60],
    ['downwards', at(100, 180), -40],
    ['never off the screen', at(100, 20, 150), 90],
    ['nor where there is no room at all', at(100, 60, 620), 0],
  ])('%s', (_, obstacle, way) => {
    expect(wayClear(box, obstacle, room)).toBe(way);
  });
});

describe('the hand points', () => {
  const screen = { x: 0, y: 0, width: 1000, height: 700 };
  const key = (x: number, y: number) => ({ x, y, width: 200, height: 70 });
  const BENEATH = { x: 0, angle: 0 };
  const RIGHT = { y: 0, angle: 90 };
  const LEFT = { y: 0, angle: -90 };
  const ABOVE = { x: 0, angle: 180 };

  it.each([
    ['from beneath', key(400, 300), [], BENEATH],
    ['from beneath, at the upper edge too', key(0, 630), [], BENEATH],
    ['from the side at the foot', key(400, 20), [], RIGHT],
    ['from the left in the corner', key(780, 20), [], LEFT],
    ['from above, where another key stands beside its own', key(780, 20), [key(560, 20)], ABOVE],
    ['past the words beneath', key(400, 300), [{ x: 400, y: 260, width: 200, height: 24 }], RIGHT],
    [
      'over a part of something large rather than over words',
      key(780, 20),
      [
        { x: 200, y: 0, width: 500, height: 200 },
        { x: 780, y: 100, width: 200, height: 24 },
      ],
      LEFT,
    ],
    [
      'at the end of its side that is free',
      key(780, 20),
      [key(560, 20), { x: 860, y: 100, width: 120, height: 24 }],
      { x: -0.8, y: 1, angle: 180 },
    ],
    [
      'over the blank end of a key, where the words above it fill its whole side',
      key(750, 20),
      [key(530, 20), { x: 750, y: 125, width: 200, height: 24 }],
      { x: expect.closeTo(0.38), angle: 90 },
    ],
    ['from beneath, where everything is full', key(400, 300), [screen], BENEATH],
  ])('%s', (_, target, others, approach) => {
    const { x, y } = target;
    const words = { x: x + 70, y: y + 20, width: 60, height: 30 };
    expect(pointAt(target, { width: 100, height: 110 }, screen, { others, words })).toMatchObject(approach);
  });
});
