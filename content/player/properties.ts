import type { PropertyRow } from '@/player/tables';
import { PropValueShowType } from '@/runtime/config/ClientEnum';
import { InteriorType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { format } from '@/runtime/rules/format';
import { twoDigits } from '@/runtime/rules/time';
import { keyed, texts } from '@content/define';
import { references, to } from '@content/references';

export enum Property {
  AlloySpeed = 1,
  EnergySpeed,
  AllOutput,
  MoreStamina,
  MoreOrders,
  PassOutput,
  PassStamina,
  CrewExp,
}

const { SingleNumber, ExtremeRatio } = PropValueShowType;
const I = InteriorType;

// prettier-ignore
const entries: [Property, InteriorType, PropValueShowType, value: number, icon: number, name: string, desc: string][] = [
  [Property.AlloySpeed, I.ALLOY_OUT_PUT_SPEED, ExtremeRatio, 2500, 14, '熔炉增压', '合金产量提高{0}%'],
  [Property.EnergySpeed, I.ENERGY_OUT_PUT_SPEED, ExtremeRatio, 2500, 4, '反应堆超频', '能源产量提高{0}%'],
  [Property.AllOutput, I.RESOURCES_OUT_PUT, ExtremeRatio, 1000, 16, '全舰动员', '合金与能源产量提高{0}%'],
  [Property.MoreStamina, I.PHYSICAL_MAX, SingleNumber, 20, 3, '轮班休整', '体力上限提高{0}点'],
  [Property.MoreOrders, I.MILITARY_ORDER_MAX, SingleNumber, 5, 20, '战时授权', '军令上限提高{0}点'],
  [Property.PassOutput, I.RESOURCES_OUT_PUT, ExtremeRatio, 2000, 18, '优先补给', '合金与能源产量提高{0}%'],
  [Property.PassStamina, I.PHYSICAL_MAX, SingleNumber, 30, 3, '军官舱室', '体力上限提高{0}点'],
  [Property.CrewExp, I.HERO_EXP_UP, ExtremeRatio, 5000, 12, '军团嘉奖', '船员的战斗经验提高{0}%'],
];

const POINTS = 9004100;
const nameId = (id: Property) => 9004100 + id;
const descId = (id: Property) => 9004200 + id;

export const buffIcon = (number: number): string => `icon_buff_${twoDigits(number)}`;

const rows = entries.map(([id, propId, valueType, value, icon]): PropertyRow => ({
  id,
  propId,
  valueType,
  value,
  icon: buffIcon(icon),
  name: nameId(id),
  desc: descId(id),
  unit: valueType === SingleNumber ? POINTS : 0,
}));

/** What the bonus does, with its size. */
export function bonusWords(property: Property): string {
  const [, , valueType, value = 0, , , desc = ''] = entries.find(([id]) => id === property) ?? [];
  return format(desc, valueType === ExtremeRatio ? value / 100 : value);
}

export default [
  keyed(ResTableNames.propertyCfg, 'id', rows),
  texts({ [POINTS]: '点' }),
  ...entries.map(([id, , , , , name, desc]) => texts({ [nameId(id)]: name, [descId(id)]: desc })),
  references(ResTableNames.propertyCfg, {
    icon: to.frame('Atlas/Property'),
    name: to.text,
    desc: to.text,
    unit: to.text,
  }),
];
