import { expect, test } from 'vitest';
import { PropValueShowType } from '@/runtime/config/ClientEnum';
import { EquipType, RewardType } from '@/runtime/config/CommonEnum';
import { enumMembers } from './enums';
import { format, type FormatArgs } from './format';
import { getCommonGoodsInfo, isItemType, paresGameGoods } from './goods';
import { getPropShowValue, getRandomInt, shortAmount, strFormatBigThanNum } from './numbers';
import { ResetObjAll } from './records';
import { DAY, formatDate, formatDuration, largestUnit } from './time';

test.each<[string, FormatArgs, string]>([
  ['{0}~{1}, {0}', [3, 1.5], '3~1.5, 3'],
  ['{0}~{1}', [0], '0~{1}'],
  ['{0}/{1}', [[7, false]], '7/false'],
  ['{name} {toString}', [{ name: 'Ada' }], 'Ada {toString}'],
  ['{0}', [null], '{0}'],
  ['{0} and {1}', ['{1}', '$&'], '{1} and $&'],
])('format fills %j with %j', (text, values, expected) => {
  expect(format(text, ...values)).toBe(expected);
});

test.each([
  [
    '[[1,6,25000],[1,5,12500]]',
    [
      [1, 6, 25000],
      [1, 5, 12500],
    ],
  ],
  ['[1,2,50]', [[1, 2, 50]]],
  ...['', '[]', '[[]]', '7', '[1,2', 'null'].map((text): [string, number[][]] => [text, []]),
])('the goods of %j', (text, triples) => {
  expect(paresGameGoods(text)).toEqual(triples.map(([type, id, num]) => ({ type, id, num, value: num })));
});

test('a goods record takes the details of equipment, and the worn flag only when one is given', () => {
  const details = { strengthenLevel: 2, mainProp: { propType: 206, propValue: 9 }, secondaryProps: {}, status: 1 };
  const piece = { ...details, id: 777 };
  const plain = { type: RewardType.EQUIP, id: 5, num: 1, value: 1 };
  expect(getCommonGoodsInfo(RewardType.EQUIP, 5, 1, piece, false)).toEqual({
    ...plain,
    ...details,
    isEquipUsing: false,
  });
  expect(getCommonGoodsInfo(RewardType.EQUIP, 5, 1)).toStrictEqual(plain);
  expect([0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10].filter(isItemType)).toEqual([1, 2, 4, 7, 8, 9]);
});

test('amounts are cut, never rounded up', () => {
  const amounts = [99_999, 100_000, 99_999_999, 1e8, 1.05e8, 1.29e8, 1e9];
  expect(amounts.map((amount) => shortAmount(amount, 'W', 'Y'))).toEqual([
    '99999',
    '10W',
    '9999W',
    '1Y',
    '1.0Y',
    '1.2Y',
    '10Y',
  ]);
});

test.each([
  [0.07, PropValueShowType.Decimal, '7%'],
  [1234, PropValueShowType.ExtremeRatio, '12.34%'],
  [5, PropValueShowType.SingleNumber, '5'],
])('the property value %d of kind %d shows as %s', (value, kind, expected) => {
  expect(getPropShowValue(value, kind)).toBe(expected);
});

test('random numbers reach both ends and nothing beyond', () => {
  expect(new Set(Array.from({ length: 500 }, () => getRandomInt(2, 4)))).toEqual(new Set([2, 3, 4]));
});

test('a long text is shortened by whole characters', () => {
  expect(['😀😀😀', '😀😀😀😀'].map((text) => strFormatBigThanNum(text, 3))).toEqual(['😀😀😀', '😀😀…']);
});

test('a record that is overwritten ends with exactly the incoming fields', () => {
  const stored: Record<string, number> = { kept: 1, dropped: 2 };
  ResetObjAll(stored, { kept: 3, added: 4 });
  expect(stored).toStrictEqual({ kept: 3, added: 4 });
});

test('the member list of an enumeration holds each member once', () => {
  expect(enumMembers(EquipType).map(({ name, value }) => `${value} ${name[0]}`)).toEqual([
    '1 C',
    '2 W',
    '3 D',
    '4 E',
    '5 C',
  ]);
});

test('durations and dates fill their patterns', () => {
  expect(formatDuration(DAY + 3 * 3600 + 65.9, 'dd天 hh:m:ss')).toBe('1天 03:1:05');
  expect(formatDuration(DAY + 3600, 'hh:mm')).toBe('01:00');
  expect([DAY + 3661, 3600, 59, -5].map(largestUnit)).toEqual(['1d', '1h', '59s', '0s']);
  expect(formatDate(new Date(2031, 3, 5, 6, 7, 8, 90), 'yy/MM/d hh:mm:s q S')).toBe('2031/04/5 06:07:8 2 90');
});
