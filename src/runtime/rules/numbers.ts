import { PropValueShowType } from '@/runtime/config/ClientEnum';

/** A whole number from `low` to `high`, both included. */
export const getRandomInt = (low: number, high: number): number => low + Math.floor(Math.random() * (high - low + 1));

/** From `low` up to `high`, by the luck of a step. */
export const between = ({ random }: { random: () => number }, low: number, high: number): number =>
  low + random() * (high - low);

/** The whole number in a text that the player has typed; 0 for one that is no number. */
export const typedNumber = (text: string): number => Math.trunc(Number(text)) || 0;

/** An amount of at most five digits: 99999, then 10万 … 9999万, then 1.2亿. Digits are cut, never rounded up. */
export function shortAmount(amount: number, tenThousands: string, hundredMillions: string): string {
  if (amount < 1e5) return String(amount);
  if (amount < 1e8) return Math.floor(amount / 1e4) + tenThousands;
  return (amount % 1e8 === 0 ? amount / 1e8 : (Math.floor(amount / 1e7) / 10).toFixed(1)) + hundredMillions;
}

// Twelve digits drop the noise of binary fractions: 0.07 × 100 is 7.000000000000001.
const percent = (value: number) => `${Number(value.toPrecision(12))}%`;

export function getPropShowValue(value: number, showType: PropValueShowType): string {
  if (showType === PropValueShowType.Decimal) return percent(value * 100);
  if (showType === PropValueShowType.ExtremeRatio) return percent(value / 100);
  return String(value);
}

export const getEquipStrengthenLvStr = (level?: number): string => (level ? `+${level}` : '');

export const GetRomanNum = (number: number): string => 'ⅠⅡⅢⅣⅤⅥⅦⅧⅨⅩ'[number - 1] ?? '';

/** Shortens a text to `limit` characters, the last of which is then an ellipsis. */
export function strFormatBigThanNum(text: string, limit: number): string {
  const characters = [...text];
  return characters.length <= limit ? text : `${characters.slice(0, limit - 1).join('')}…`;
}
