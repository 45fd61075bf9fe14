import type { PropertyRow } from '@/player/tables';
import { PropValueShowType } from '@/runtime/config/ClientEnum';
import { caption } from '@/runtime/text';

const SHOWN_PER_UNIT: Partial<Record<PropValueShowType, number>> = {
  [PropValueShowType.SingleNumber]: 1,
  [PropValueShowType.Decimal]: 100,
  [PropValueShowType.ExtremeRatio]: 0.01,
};

function shownValue({ valueType, value }: Readonly<PropertyRow>): number | '' {
  const factor = SHOWN_PER_UNIT[valueType];
  // Rounded, or 0.07 would show as 7.000000000000001.
  return factor ? Number((value * factor).toPrecision(12)) : '';
}

/** What a bonus does, with its size. */
export const bonusText = (row: Readonly<PropertyRow>): string => caption(row.desc, shownValue(row));
