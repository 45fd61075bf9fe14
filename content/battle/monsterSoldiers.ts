/*
 * Turns a table of insect breeds into rows of the monster soldier config, with a name text for
 * each. COMMON_INSECTS holds the breeds written out in full, INSECTS adds two that are derived
 * from them, and rowsOf maps an entry to its row and text while the module loads. A row takes
 * name, body and stats; trait, weapon and castSound are not written here but are read from INSECTS
 * by the monsters that lead these troops, and end up in their skills. The default export joins the
 * rows with the reference rules for their columns.
 */
import { PLAIN_STATS, TYPE_ICONS } from '@content/crew/soldiers';
import { keyed, texts } from '@content/define';
import { references, to } from '@content/references';
import type { MonsterSoldierRow } from '@/battle/tables';
import type { SoldierStats } from '@/crew/tables';
import { HurtType, LifeFormType, SoldierType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { Effect } from './effects';
import type { Caster } from './skills';

const { ARMORED_TROOPS, ASSAULT_TROOPS, FIREPOWER_TROOPS, LOGISTIC_TROOPS } = SoldierType;
const { KINETIC, ENERGY, PSIONIC, ASSIST } = HurtType;

/**
 * Added to a soldier's id to number its name text: 3001 gives 9403001. Monster heroes use the same
 * base with ids from 2001, so the two id ranges must stay apart or two names would claim one
 * number.
 */
const NAME_TEXTS = 9400000;

/**
 * Ids count up from Swarmer, which makes PsionicQueen 3012. A member inserted in the middle shifts
 * the ids after it, and with them the row keys and text numbers, so new breeds belong at the end.
 */
export enum MonsterSoldier {
  Swarmer = 3001,
  Lancer,
  Spitter,
  Burrower,
  ShieldBeetle,
  Stinger,
  MortarBeetle,
  RoyalGuard,
  BroodMother,
  Queen,
  FrostLancer,
  PsionicQueen,
}

/**
 * The three fields picked from Caster keep their types there, so a breed's values can be passed to
 * the skill builder unchanged.
 */
interface Insect extends Pick<Caster, 'trait' | 'weapon' | 'castSound'> {
  name: string;
  body: Pick<MonsterSoldierRow, 'model' | 'modelNum' | 'type' | 'atkType'>;
  /**
   * Holds only what sets the breed apart; a stat left out keeps its value from PLAIN_STATS.
   */
  stats: Partial<SoldierStats>;
}

/**
 * Checked with satisfies instead of an annotation, so the compiler still knows which breeds are
 * present. Typed as a Partial, the lookups of Lancer and Queen below could be undefined and would
 * not pass strict checks as an Insect.
 */
const COMMON_INSECTS = {
  [MonsterSoldier.Swarmer]: {
    name: '噬群虫',
    trait: '单只不足为惧，可它们从不单独出现。',
    body: { model: 'swarmer', modelNum: 13, type: ASSAULT_TROOPS, atkType: KINETIC },
    stats: { kineticDefence: 85, energyDefence: 85, dodge: 500 },
    weapon: { hit: Effect.Bite, fire: 'zerg_fire_4' },
    castSound: 'zerg_cast_1',
  },
  [MonsterSoldier.Lancer]: {
    name: '镰刃虫',
    trait: '直立的猎手，前肢能切开中型装甲。',
    body: { model: 'lancer', modelNum: 8, type: ASSAULT_TROOPS, atkType: KINETIC },
    stats: { kineticAttack: 115, crit: 1500, pierce: 2 },
    weapon: { hit: Effect.Claws, fire: 'zerg_fire_1' },
    castSound: 'zerg_cast_3',
  },
  [MonsterSoldier.Spitter]: {
    name: '喷酸虫',
    trait: '把酸囊甩过头顶喷射，装甲挡不住它。',
    body: { model: 'spitter', modelNum: 8, type: FIREPOWER_TROOPS, atkType: ENERGY },
    stats: { energyAttack: 125, kineticDefence: 85, energyDefence: 85 },
    weapon: { hit: Effect.Acid, fire: 'zerg_fire_2', prelude: Effect.AcidSpray },
    castSound: 'zerg_cast_2',
  },
  [MonsterSoldier.Burrower]: {
    name: '掘地虫',
    trait: '从脚下破土而出，肩甲硬得像攻城锤。',
    body: { model: 'burrower', modelNum: 4, type: ARMORED_TROOPS, atkType: KINETIC },
    stats: { kineticAttack: 90, kineticDefence: 115, armor: 1 },
    weapon: { hit: Effect.Quake, fire: 'zerg_fire_9' },
    castSound: 'zerg_cast_5',
  },
  [MonsterSoldier.ShieldBeetle]: {
    name: '盾甲虫',
    trait: '张开鞘翅就是一堵墙，最好用重火力对付。',
    body: { model: 'shieldBeetle', modelNum: 4, type: ARMORED_TROOPS, atkType: KINETIC },
    stats: { kineticAttack: 80, kineticDefence: 125, armor: 2, shieldLevel: 1 },
    weapon: { hit: Effect.Claws, fire: 'zerg_fire_4' },
    castSound: 'zerg_cast_1',
  },
  [MonsterSoldier.Stinger]: {
    name: '毒刺蜂',
    trait: '飞得又快又飘，枪弹常常落空。',
    body: { model: 'stinger', modelNum: 8, type: ASSAULT_TROOPS, atkType: KINETIC },
    stats: { kineticAttack: 110, kineticDefence: 85, energyDefence: 85, dodge: 1500 },
    weapon: { hit: Effect.Spines, fire: 'zerg_fire_3' },
    castSound: 'zerg_cast_4',
  },
  [MonsterSoldier.MortarBeetle]: {
    name: '炮甲虫',
    trait: '背着一门活的迫击炮，被近身就毫无办法。',
    body: { model: 'mortarBeetle', modelNum: 2, type: FIREPOWER_TROOPS, atkType: ENERGY },
    stats: { energyAttack: 140, kineticDefence: 85, energyDefence: 80, armor: 1 },
    weapon: { hit: Effect.Bile, fire: 'zerg_fire_6', prelude: Effect.AcidSpray },
    castSound: 'zerg_cast_2',
  },
  [MonsterSoldier.RoyalGuard]: {
    name: '禁卫虫',
    trait: '只在女王附近出没，甲壳和巨颚都是虫群之最。',
    body: { model: 'royalGuard', modelNum: 2, type: ARMORED_TROOPS, atkType: KINETIC },
    stats: { kineticDefence: 120, energyDefence: 110, armor: 2, pierce: 2 },
    weapon: { hit: Effect.Claws, fire: 'zerg_fire_1' },
    castSound: 'zerg_cast_1',
  },
  [MonsterSoldier.BroodMother]: {
    name: '育母',
    trait: '不停产卵，补上虫群损失最大的一路。',
    body: { model: 'broodMother', modelNum: 1, type: LOGISTIC_TROOPS, atkType: ASSIST },
    stats: { kineticAttack: 70 },
    weapon: { hit: Effect.Bite, fire: 'zerg_fire_8', heal: Effect.Mend },
    castSound: 'zerg_cast_7',
  },
  [MonsterSoldier.Queen]: {
    name: '虫群女王',
    trait: '虫群的意志所在，一声尖啸直刺人心。',
    body: { model: 'queen', modelNum: 1, type: LOGISTIC_TROOPS, atkType: PSIONIC },
    stats: { psionicAttack: 115, psionicDefence: 1500, armor: 1 },
    weapon: { hit: Effect.BroodMind, fire: 'zerg_fire_7' },
    castSound: 'zerg_cast_8',
  },
} satisfies Partial<Record<MonsterSoldier, Insect>>;

/** Fights as its kin does, in a shell of its own. */
const breedOf = (kin: Insect, name: string, model: string): Insect => ({ ...kin, name, body: { ...kin.body, model } });

/**
 * The Record type demands an entry for each enum member, so a breed without data does not compile.
 * A derived breed shares the stats and weapon objects of its kin: changing Lancer's stats changes
 * FrostLancer's too. PsionicQueen sets castSound after the spread, because the Queen's would win
 * otherwise.
 */
export const INSECTS: Record<MonsterSoldier, Insect> = {
  ...COMMON_INSECTS,
  [MonsterSoldier.FrostLancer]: breedOf(COMMON_INSECTS[MonsterSoldier.Lancer], '霜镰虫', 'frostLancer'),
  [MonsterSoldier.PsionicQueen]: {
    ...breedOf(COMMON_INSECTS[MonsterSoldier.Queen], '长夜主宰', 'psionicQueen'),
    castSound: 'zerg_cast_6',
  },
};

function rowsOf(soldierId: number, { name, body, stats }: Insect) {
  // Later spreads win here. PLAIN_STATS comes first and the breed's stats replace its values, so
  // Swarmer ends with dodge 500 and both defences it names at 85. With the two spreads swapped,
  // the plain values would cover the breed's own.
  const row: MonsterSoldierRow = {
    soldierId,
    name: NAME_TEXTS + soldierId,
    ...body,
    icon: TYPE_ICONS[body.type],
    multiModel: body.model,
    lifeForms: LifeFormType.BIOLOGICAL,
    ...PLAIN_STATS,
    ...stats,
  };
  // The text is keyed by row.name, so the row and its text cannot disagree on the number.
  return [keyed(ResTableNames.monsterSoldierCfg, 'soldierId', [row]), texts({ [row.name]: name })];
}

/**
 * Object.entries returns keys as strings, hence the Number: adding '3001' to NAME_TEXTS would join
 * digits instead of summing.
 */
export default [
  ...Object.entries(INSECTS).flatMap(([soldierId, insect]) => rowsOf(Number(soldierId), insect)),
  references(ResTableNames.monsterSoldierCfg, {
    name: to.text,
    icon: to.frame('Atlas/Common'),
    model: to.asset('Sheets/'),
    multiModel: to.asset('Sheets/'),
  }),
];
