/*
 * Defines how each hero property is named and how its value is formatted. One list feeds both the
 * property rows and their captions, and a shared id formula ties the two together, so a property
 * added to the list gets both at once.
 */
import { keyed, texts } from '@content/define';
import { references, to } from '@content/references';
import { PropValueShowType } from '@/runtime/config/ClientEnum';
import { PropType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';

const { SingleNumber, ExtremeRatio } = PropValueShowType;

/**
 * Both the row and its caption take their id from here; property 5 would get text 9101005.
 * Changing the base moves both together.
 */
const nameId = (propType: PropType) => 9101000 + propType;

/**
 * List each property once: a repeated one would yield two rows under the same key, while
 * Object.fromEntries would keep only the last name.
 */
const PROPS: [PropType, name: string, PropValueShowType][] = [
  [PropType.KINETIC_SCIENCE, '动力学', SingleNumber],
  [PropType.ENERGY_SCIENCE, '能量学', SingleNumber],
  [PropType.PSIONIC_SCIENCE, '灵能学', SingleNumber],
  [PropType.COMMAND_SCIENCE, '指挥学', SingleNumber],
  [PropType.TROOPS, '兵力', SingleNumber],
  [PropType.TROOPS_MAX, '兵力上限', SingleNumber],
  [PropType.ENERGY, '蓄能', SingleNumber],
  [PropType.ENERGY_MAX, '蓄能上限', SingleNumber],
  [PropType.ENERGY_RECOVERY, '蓄能恢复', SingleNumber],
  [PropType.KINETIC_ATTACK, '动能攻击', SingleNumber],
  [PropType.KINETIC_DEFENSE, '动能防御', SingleNumber],
  [PropType.KINETIC_HIT, '动能命中', ExtremeRatio],
  [PropType.KINETIC_DODGE, '动能闪避', ExtremeRatio],
  [PropType.KINETIC_CRIT, '暴击率', ExtremeRatio],
  [PropType.KINETIC_ARMOR, '装甲等级', SingleNumber],
  [PropType.KINETIC_PIERCE_ARMOR, '穿甲等级', SingleNumber],
  [PropType.ENERGY_ATTACK, '能量攻击', SingleNumber],
  [PropType.ENERGY_DEFENCE, '能量防御', SingleNumber],
  [PropType.PSIONIC_ATTACK, '灵能强度', SingleNumber],
  [PropType.PSIONIC_DEFENCE_RATIO, '灵能抵抗', ExtremeRatio],
];

export default [
  keyed(
    ResTableNames.propTypeCfg,
    'propType',
    PROPS.map(([propType, , format]) => ({ propType, name: nameId(propType), format })),
  ),
  texts(Object.fromEntries(PROPS.map(([propType, name]) => [nameId(propType), name]))),
  references(ResTableNames.propTypeCfg, { name: to.text }),
];
