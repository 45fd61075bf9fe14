import { LegionText } from '@/legion/LegionText';
import { DAY, HOUR, MINUTE } from '@/runtime/rules/time';
import { caption } from '@/runtime/text';
import { UIText } from '@/ui/UIText';

const UNITS = [
  [DAY, LegionText.Days],
  [HOUR, LegionText.Hours],
  [MINUTE, UIText.Minutes],
  [1, LegionText.Seconds],
] as const;

/** In its largest unit alone: 5400 seconds are one hour. */
export function waitText(seconds: number): string {
  const [length, unit] = UNITS.find(([least]) => seconds >= least) ?? [];
  return length ? Math.floor(seconds / length) + caption(unit) : '';
}
