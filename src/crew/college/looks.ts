/*
 * Gives the college its text colours and builds coloured fractions, such as 3/7 with just the 3
 * tinted.
 */
import { trustMarkup, type Markup } from '@/engine';
import { colored } from '@/runtime/text';

export const COLLEGE_COLORS = {
  enough: '#EAF4F4',
  gemsEnough: '#F5E531',
  notEnough: '#F0354A',
  met: '#42F430',
  figure: '#6DF8FB',
};

/** "value/bound" with the value in a colour. */
export const outOf = (value: number, bound: number, color = COLLEGE_COLORS.figure): Markup =>
  trustMarkup(`${colored(value, color)}/${bound}`);
