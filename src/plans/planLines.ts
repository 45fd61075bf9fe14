import { trustMarkup, type Markup } from '@/engine';
import { caption } from '@/runtime/text';
import { palette } from '@/ui/kit';
import type { PlanInfo } from './messages';
import { PlanText } from './PlanText';

const progressIn =
  (words: string, done: string, all: string) =>
  ({ value, configValue }: PlanInfo): Markup =>
    trustMarkup(
      `<color=${words}>${caption(PlanText.Progress)}</color><color=${done}>${value}</color><color=${all}>/${configValue}</color>`,
    );

export const progressLine = progressIn('#749499', '#6ff7ff', '#b6ffff');
/** For the detail of a main plan. */
export const brightProgressLine = progressIn('#ffffff', palette.light, '#ffffff');

/** What a row says: what to do, and beneath it how much of that is done. */
export function targetLine({ value, configValue }: PlanInfo, target: string, showsProgress: boolean): Markup {
  const progress = showsProgress ? `\n(<color=${palette.light}>${value}</color>/${configValue})` : '';
  return trustMarkup(`<color=#979ea4>${target}${progress}</color>`);
}
