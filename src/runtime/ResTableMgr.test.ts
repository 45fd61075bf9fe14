/*
 * Checks the table look-ups, and the helpers in `Util` and the text functions that build on them,
 * against a few small tables. Each test starts from the same adopted rows, so the expected values
 * can be worked out from the set-up.
 */
import { beforeEach, expect, test } from 'vitest';
import { ResTableNames } from './config/ResTableNames';
import { ResTableMgr } from './ResTableMgr';
import { RuntimeText } from './RuntimeText';
import { colored, fillMarkup, richCaption } from './text';
import { Util } from './Util';

const drop = (dropId: number, itemId: number) => ({ dropId, itemType: 2, itemId, num: 1 });

beforeEach(() => {
  // The manager is shared, so the tables of the test before are dropped first.
  ResTableMgr.tearDown();
  ResTableMgr.adopt({
    textCfg: {
      1: { key: 1, text: '', title: 'Title' },
      2: { key: 2, text: '<b>{0}</b>: {1}', title: '' },
      [RuntimeText.SecondaryPropCount]: { text: '{0}-{1}' },
    },
    dropCfg: [drop(5, 1), drop(6, 2), drop(5, 3)],
    buffCfg: [
      { buffId: 1, level: 12 },
      { buffId: 11, level: 2 },
    ],
    equipPriceCfg: { 9: { equipId: 9, price0: '[1,6,10]', price3: '[1,6,40]' } },
    equipStrengthenCfg: [1, 2].map((level) => ({
      equipTypeID: 101,
      strengthenLevel: level,
      strengthenRatio: level * 2000,
    })),
  });
});

test('copies are private, shared rows cannot be changed', () => {
  // This changes a copy; the title read below still comes from the shared row.
  Object.assign(ResTableMgr.GetConfigByID(ResTableNames.textCfg, '1') ?? {}, { title: 'changed' });
  ResTableMgr.GetConfigs(ResTableNames.dropCfg)?.pop();
  expect(ResTableMgr.GetTitleById(1)).toBe('Title');
  expect(ResTableMgr.rows(ResTableNames.dropCfg)).toHaveLength(3);
  // Adopted rows are frozen in development, and writing to a frozen object in a module throws.
  expect(() => Object.assign(ResTableMgr.row(ResTableNames.textCfg, 1) ?? {}, { title: '' })).toThrow(TypeError);
});

test('what is not there gives an empty result', () => {
  expect(ResTableMgr.GetConfigs(ResTableNames.heroCfg)).toBeNull();
  // Past the end, a property that is not enumerable, an inherited one and no key at all: none
  // counts as a row.
  for (const key of [3, 'length', 'constructor', undefined])
    expect(ResTableMgr.GetConfigByID(ResTableNames.dropCfg, key)).toBeNull();
  // An empty text that exists is kept; the fallback is for a missing row only.
  expect([1, 404].map((id) => ResTableMgr.GetTextById(id, 'fallback'))).toEqual(['', 'fallback']);
  expect([ResTableMgr.GetConstValueByKey('None'), ResTableMgr.getDropCfgByID(7)]).toEqual(['', []]);
});

test('lists are found by position, drops by id in table order, buffs by id and level', () => {
  // Key 1 is the second position of the list, not a drop id.
  expect(ResTableMgr.GetConfigByID(ResTableNames.dropCfg, 1)).toEqual(drop(6, 2));
  expect(Util.getDropCfgsByDropId('5')).toEqual([drop(5, 1), drop(5, 3)]);
  expect(ResTableMgr.GetBuffCfgByBuffIdAndLv(1, 12)).toBe(ResTableMgr.row(ResTableNames.buffCfg, 0));
  // Buffs 1 at level 12 and 11 at level 2 would share a key if the two numbers were simply joined.
  expect(ResTableMgr.GetBuffCfgByBuffIdAndLv(1, 2)).toBeUndefined();
});

test('prices, ratios and property ranges of equipment', () => {
  // No level reads `price0`, level 3 reads `price3`, and level 4 has no price. The amount is the
  // third number of the list.
  expect([undefined, 3, 4].map((level) => Util.getEquipPrice(9, level)[0]?.num)).toEqual([10, 40, undefined]);
  // Level 2 gives 2 * 2000 = 4000; level 3 has no row and gives 0.
  expect([2, 3].map((level) => Util.getStrengthenRatio(101, level))).toEqual([4000, 0]);
  // The range comes from the keys, compared as numbers: as text, 10 would sort before 2 and the
  // range would end at 2.
  expect(Util.getEquipSecondaryPropCountStr({ extraPropNum: { 2: 50, 10: 1, 1: 9 } })).toBe('1-10');
});

test('rich captions keep their own tags and escape those of their values', () => {
  // A placeholder inside a value is not filled in turn, so its `{1}` stays although 5 is given.
  expect(richCaption(2, '<u>{1}', 5)).toBe('<b>&lt;u&gt;{1}</b>: 5');
  // Without values the caption keeps its placeholders for a later fill, and `{1}` stays when only
  // one value comes.
  expect(fillMarkup(richCaption(2), colored('<u>', '#ff0000'))).toBe('<b><color=#ff0000>&lt;u&gt;</color></b>: {1}');
});
