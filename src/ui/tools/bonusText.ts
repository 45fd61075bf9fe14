import type { PropertyRow } from '@/player/tables';
import { PropValueShowType } from '@/runtime/config/ClientEnum';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption } from '@/runtime/text';

const SHOWN_PER_UNIT: Partial<Record<PropValueShowType, number>> = {
  [PropValueShowType.SingleNumber]: 1,
  [PropValueShowType.Decimal]: 100,
  [PropValueShowType.ExtremeRatio]: 0.01,
};

function shownValue(valueType: PropValueShowType, value: number): number | '' {
  const factor = SHOWN_PER_UNIT[valueType];
  // Rounded, or 0.07 would show as 7.000000000000001.
  return factor ? Number((value * factor).toFixed(2)) : '';
}

/** An amount of what the row raises, with its unit; by default the bonus itself. */
export const amountText = ({ valueType, unit, value }: Readonly<PropertyRow>, amount = value): string =>
  shownValue(valueType, amount) + (valueType === PropValueShowType.SingleNumber ? caption(unit) : '%');

/** What a bonus does, with its size, which follows the words where they have no place for it. */
export function bonusText(row: Readonly<PropertyRow>): string {
  const words = caption(row.desc, shownValue(row.valueType, row.value));
  return ResTableMgr.GetTextById(row.desc).includes('{0}') ? words : `${words} +${amountText(row)}`;
}
