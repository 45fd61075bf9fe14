/*
 * Defines the twelve kinds of troops and how the types counter one another. Each soldier is
 * written briefly, as its differences from plain stats, and is then expanded into a full table row
 * with text ids, icons and figure names. The counter table is worked out for every pair of types
 * from a short list of who preys on whom. The keys of SOLDIERS double as figure names, so renaming
 * one changes which assets its row refers to.
 */
import { keyed, listed, texts } from '@content/define';
import { follow, references, to, type Pointer } from '@content/references';
import { hostileFigureOf } from '@/battle/rules/figures';
import type { FigureCount, SoldierRow, SoldierStats } from '@/crew/tables';
import { HurtType, LifeFormType, SoldierType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';

const { ARMORED_TROOPS, ASSAULT_TROOPS, FIREPOWER_TROOPS, LOGISTIC_TROOPS } = SoldierType;
const { KINETIC, ENERGY, PSIONIC, ASSIST } = HurtType;
const { BIOLOGICAL, MECHANIES } = LifeFormType;

/**
 * Soldier 101 is named by text 9100101. Ids must stay below 1000, since propTypes.ts files its own
 * names from 9101000 upwards.
 */
const NAME_TEXTS = 9100000;
/**
 * The damage type is added to this base. The captions themselves are not written here; the rows
 * only point to them.
 */
const ATTACK_TYPE_TEXTS = 130012;
/**
 * Factors for the type that counters, for an even match and for the type that is countered.
 */
export const RESTRAINT = { beats: 1.15, even: 1, beaten: 0.85 };

/** Plain troops; each kind of soldier says only where it differs. */
export const PLAIN_STATS: SoldierStats = {
  kineticAttack: 100,
  kineticDefence: 100,
  energyAttack: 100,
  energyDefence: 100,
  psionicAttack: 100,
  hit: 9500,
  dodge: 0,
  crit: 1000,
  psionicDefence: 500,
  armor: 0,
  pierce: 0,
  shieldLevel: 0,
  energyRecovery: 50,
};

/**
 * The Record type makes the compiler demand an icon for each type, so a new soldier type cannot be
 * forgotten here.
 */
export const TYPE_ICONS: Record<SoldierType, string> = {
  [ARMORED_TROOPS]: 'Common_ui_bingzhong_zhuangjia',
  [ASSAULT_TROOPS]: 'Common_ui_bingzhong_tuji',
  [FIREPOWER_TROOPS]: 'Common_ui_bingzhong_huoli',
  [LOGISTIC_TROOPS]: 'Common_ui_bingzhong_fuzhu',
};

/**
 * Three types form a ring: armored beats assault, assault beats firepower, firepower beats
 * armored. Logistic troops are absent on both sides and so are even with everyone.
 */
const PREY: Partial<Record<SoldierType, SoldierType>> = {
  [ARMORED_TROOPS]: ASSAULT_TROOPS,
  [ASSAULT_TROOPS]: FIREPOWER_TROOPS,
  [FIREPOWER_TROOPS]: ARMORED_TROOPS,
};

/**
 * The icon is a string to keep its leading zero: '01' becomes soldier_icon_01. The grouped
 * parameters are type, damage type and life form, then the number of figures and the icon.
 */
const soldier = (
  soldierId: number,
  name: string,
  [type, atkType, lifeForms]: [SoldierType, HurtType, LifeFormType],
  [modelNum, icon]: [FigureCount, string],
  stats: Partial<SoldierStats>,
  /** What the troops are good at, in a line. */
  trait: string,
) => ({ soldierId, name, type, atkType, lifeForms, modelNum, soldierIcon: `soldier_icon_${icon}`, stats, trait });

/** The troops that heroes lead, by the name of their figure. */
export const SOLDIERS = {
  shieldTrooper: soldier(
    101,
    '壁垒盾卫',
    [ARMORED_TROOPS, KINETIC, BIOLOGICAL],
    [8, '17'],
    { kineticAttack: 85, kineticDefence: 115, energyDefence: 110, armor: 1, shieldLevel: 2 },
    '举盾结阵的步兵。护盾厚实，最能抵挡能量攻击。',
  ),
  ironclad: soldier(
    102,
    '铁卫重装',
    [ARMORED_TROOPS, KINETIC, BIOLOGICAL],
    [4, '01'],
    { kineticAttack: 95, kineticDefence: 120, armor: 2, shieldLevel: 1 },
    '门板一样宽的外骨骼，顶着虫潮用转轮机枪还击。',
  ),
  walkerTank: soldier(
    103,
    '泰坦机甲',
    [ARMORED_TROOPS, KINETIC, MECHANIES],
    [1, '03'],
    { kineticDefence: 120, psionicAttack: 90, armor: 3, pierce: 1, shieldLevel: 1 },
    '会走路的要塞。装甲全军最厚，寻常弹药只能蹭掉漆。',
  ),
  bladeDrone: soldier(
    201,
    '念控刃群',
    [ASSAULT_TROOPS, PSIONIC, MECHANIES],
    [13, '15'],
    { psionicAttack: 110, kineticDefence: 90, energyDefence: 90, dodge: 1000 },
    '由意念牵引的飞刃，无视装甲，也很难被枪弹击中。',
  ),
  jumpTrooper: soldier(
    202,
    '跃袭兵',
    [ASSAULT_TROOPS, ENERGY, BIOLOGICAL],
    [8, '02'],
    { energyAttack: 115, dodge: 800, crit: 1500, shieldLevel: 1 },
    '背着喷射器跃入敌阵，光刃出手，常常一击致命。',
  ),
  hound: soldier(
    203,
    '机械猎犬',
    [ASSAULT_TROOPS, KINETIC, MECHANIES],
    [4, '08'],
    { kineticAttack: 115, dodge: 600, crit: 1500, armor: 1, pierce: 2 },
    '四足猎杀机。身手敏捷，刃颚能撕开中型装甲。',
  ),
  gunner: soldier(
    301,
    '脉冲枪兵',
    [FIREPOWER_TROOPS, ENERGY, BIOLOGICAL],
    [13, '12'],
    { energyAttack: 130, kineticDefence: 90, energyDefence: 90 },
    '列队齐射的脉冲步枪手。光束从不落空，也不怕装甲。',
  ),
  rocketeer: soldier(
    302,
    '火箭兵',
    [FIREPOWER_TROOPS, KINETIC, BIOLOGICAL],
    [8, '11'],
    { kineticAttack: 135, kineticDefence: 90, energyDefence: 90, pierce: 3 },
    '肩扛破甲火箭，再厚的甲壳也打得穿。需要前排掩护。',
  ),
  artilleryWalker: soldier(
    303,
    '雷霆步行炮',
    [FIREPOWER_TROOPS, ENERGY, MECHANIES],
    [2, '05'],
    { energyAttack: 145, kineticDefence: 80, energyDefence: 80, armor: 1 },
    '四足钉进地面才敢开火的长炮。火力最猛，也最怕近身。',
  ),
  engineer: soldier(
    401,
    '灵能技师',
    [LOGISTIC_TROOPS, PSIONIC, BIOLOGICAL],
    [8, '10'],
    { psionicAttack: 110, psionicDefence: 2000, shieldLevel: 1 },
    '用谐振叉直击虫群的神经，自己也不易受灵能伤害。',
  ),
  medicDrone: soldier(
    402,
    '医疗蜂群',
    [LOGISTIC_TROOPS, ASSIST, MECHANIES],
    [4, '18'],
    { kineticDefence: 115, dodge: 1500, shieldLevel: 2 },
    '穿梭火线，救治伤得最重的友军；无人受伤时才会开火。',
  ),
  repairRig: soldier(
    403,
    '抢修工程车',
    [LOGISTIC_TROOPS, ASSIST, MECHANIES],
    [2, '19'],
    { kineticDefence: 125, energyDefence: 120, armor: 2 },
    '开上战场的修理厂，抢修损失最大的友军，自己也很耐打。',
  ),
};

/**
 * Follows the literal keys of SOLDIERS, which is why that object has no wider type annotation; a
 * Record over string would reduce this to string.
 */
export type SoldierModel = keyof typeof SOLDIERS;

/**
 * The soldier's own stats are spread after the plain ones and win. The shield trooper ends up with
 * kineticAttack 85 but keeps the plain hit of 9500. The Chinese name is replaced by its text id,
 * and the trait does not enter the row.
 */
const rows = Object.entries(SOLDIERS).map(
  ([model, { soldierId, type, atkType, lifeForms, modelNum, soldierIcon, stats }]): SoldierRow => ({
    soldierId,
    name: NAME_TEXTS + soldierId,
    type,
    icon: TYPE_ICONS[type],
    atkType,
    typeName: ATTACK_TYPE_TEXTS + atkType,
    lifeForms,
    soldierIcon,
    model,
    multiModel: model,
    modelNum,
    ...PLAIN_STATS,
    ...stats,
  }),
);

/**
 * Armored against assault gives 1.15, the reverse 0.85, and armored against armored 1. For
 * logistic troops the lookup is undefined, which equals no type, so they fall through to even.
 */
function restraint(type1: SoldierType, type2: SoldierType): number {
  if (PREY[type1] === type2) return RESTRAINT.beats;
  return PREY[type2] === type1 ? RESTRAINT.beaten : RESTRAINT.even;
}

/**
 * Crossed with itself below, this gives 16 rows: three where type1 beats type2, three where it is
 * beaten and ten even ones.
 */
const types = [ARMORED_TROOPS, ASSAULT_TROOPS, FIREPOWER_TROOPS, LOGISTIC_TROOPS];

/**
 * A model name stands for two figures, its own and the hostile one, so both are followed as assets
 * under Sheets/.
 */
const toFigures: Pointer = (model, stock) => follow(to.asset('Sheets/'), [model, hostileFigureOf(model)], stock);

/**
 * Names are written under the same NAME_TEXTS sum that the rows use; the two must change together.
 */
export default [
  keyed(ResTableNames.soldiersCfg, 'soldierId', rows),
  texts(Object.fromEntries(Object.values(SOLDIERS).map(({ soldierId, name }) => [NAME_TEXTS + soldierId, name]))),
  listed(
    ResTableNames.armsRestrainCfg,
    types.flatMap((type1) => types.map((type2) => ({ type1, type2, armsRestrain: restraint(type1, type2) }))),
  ),
  references(ResTableNames.soldiersCfg, {
    name: to.text,
    typeName: to.text,
    icon: to.frame('Atlas/Common'),
    soldierIcon: to.frame('Atlas/Soldier'),
    model: toFigures,
    multiModel: toFigures,
  }),
];
