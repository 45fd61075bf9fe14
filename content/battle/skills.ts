/*
 * Works out the three skills of a caster, a normal attack, a charged cast and an opening effect,
 * and turns them into config rows. skillsOf builds each as a row, a name, a description and its
 * buffs; skillRows then spreads these over the skill, buff and text tables. Each builder starts
 * from plainRow and overrides what it needs, and perksOf supplies the extras, clauses and buffs of
 * the perks. Descriptions of blows are written from the finished row, so the words follow the
 * numbers.
 */
import { skillIdsOf } from '@content/crew/cast';
import { keyed, listed, texts, type Rows } from '@content/define';
import { references, to } from '@content/references';
import type { Audience, Reach, SkillExtra, SkillRow } from '@/battle/tables';
import { BattleEffectResParentType } from '@/runtime/config/ClientEnum';
import { type HeroQuality, HurtType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { buffRows, percent, toSkillIcon } from './buffs';
import { Effect, toEffect, toEffectArt } from './effects';
import { workOut, type Perk, type PerkContext } from './perks';
import { sound, type SoundName } from './sound';

/**
 * Both text bases are added to the same skillId and lie 30000 apart, so an id of 30000 or more
 * would carry a name into the range of the descriptions.
 */
const NAME_TEXTS = 9200000;
const DESCRIPTION_TEXTS = 9230000;
/**
 * The total for the whole cast, however many blows it has; a normal attack has 1.
 */
const CAST_POWER = 1.5;
/** Milliseconds into the figures' clips at which their muzzles flash. */
const TRIGGER = { attack: 300, cast: 400 };

/** How a blow looks and sounds. */
export interface Weapon {
  hit: Effect;
  fire: SoundName;
  prelude?: Effect;
  /**
   * Left out by weapons without a healing effect; the row then holds 0.
   */
  heal?: Effect;
}

/** How a cast differs from one blow of the usual weapon at one target. */
interface Volley extends Partial<Weapon> {
  /**
   * A single target when left out.
   */
  reach?: Reach;
  /**
   * One when left out. More blows split the show, not the power: the description calls the amount
   * a total.
   */
  blows?: number;
}

export interface Repertoire {
  /** Cast when fully charged. Icons are frames of the atlas `Skill`, without their prefix. */
  cast: [name: string, icon: string, Volley, ...Perk[]];
  /** Works when the battle opens. */
  opening: [name: string, icon: string, ...Perk[]];
}

export interface Caster {
  heroId: number;
  quality: HeroQuality;
  atkType: HurtType;
  weapon: Weapon;
  castSound: SoundName;
  /** A line on the troops, which leads the description of the opening skill. */
  trait: string;
}

const DAMAGE: Record<HurtType, string> = {
  [HurtType.KINETIC]: '动能',
  [HurtType.ENERGY]: '能量',
  [HurtType.PSIONIC]: '灵能',
  [HurtType.ASSIST]: '动能',
};

/**
 * Keyed by reach first, then by whether the skill harms or heals.
 */
const TARGETS: Record<Reach, { struck: string; healed: string }> = {
  single: { struck: '当面之敌', healed: '伤势最重的友军' },
  row: { struck: '同一行的敌军', healed: '伤势最重的那一行友军' },
  column: { struck: '同一排的敌军', healed: '伤势最重的那一排友军' },
  camp: { struck: '敌方全体', healed: '所有受伤的友军' },
};

/**
 * Takes the row itself, not separate figures, so the text cannot differ from what is stored. With
 * power 1.5, reach 'row' and 2 blows it announces two blows at the row, 150% in total, shared
 * among the targets.
 */
function describeBlows({ power, reach, blows }: SkillRow, atkType: HurtType): string {
  const amount = (blows === 1 ? '' : '合计') + percent(power);
  const shared = reach === 'single' ? '' : '，由它们分摊';
  // Healers leave here, before any damage type or count of blows is named.
  if (atkType === HurtType.ASSIST) return `为${TARGETS[reach].healed}提供${amount}的治疗${shared}`;
  const struck = `对${TARGETS[reach].struck}${blows > 1 ? `连击${blows}次，` : ''}`;
  return `${struck}造成${amount}的${DAMAGE[atkType]}伤害${shared}`;
}

/** A skill that shows nothing and does nothing. */
const plainRow = (skillId: number, icon: string): SkillRow => ({
  skillId,
  name: NAME_TEXTS + skillId,
  desc: DESCRIPTION_TEXTS + skillId,
  icon: `skill_${icon}`,
  isActingShow: 0,
  actionPostfix: '',
  delayTriggerEffect: 0,
  atkSound: [],
  castSound: [],
  effectStart: '',
  resParentType_start: BattleEffectResParentType.Army,
  effectFaild: 'debuffRing',
  resParentType_fail: BattleEffectResParentType.Army,
  power: 0,
  reach: 'single',
  blows: 1,
  preludeEffectId: 0,
  hitEffectId: 0,
  healEffectId: 0,
  extras: [],
});

/**
 * Turns a weapon into columns of the row. An effect the weapon lacks becomes 0, the same value
 * plainRow uses for no effect.
 */
const armedWith = ({ hit, fire, prelude, heal }: Weapon) => ({
  atkSound: sound(fire),
  preludeEffectId: prelude ?? 0,
  hitEffectId: hit,
  healEffectId: heal ?? 0,
});

function perksOf(skillId: number, perks: readonly Perk[], context: PerkContext) {
  const worked = perks.map((perk, index) => {
    // Ids come from the position among all perks, also those without a buff, so skill 7 with
    // 'charge' first and 'burn' second uses only 71. More than ten perks would run into the ids of
    // the next skill.
    const buffId = skillId * 10 + index;
    const { extra, says, buff } = workOut(perk, context, buffId);
    // workOut returns a buff only for perks that need one; the others add an extra and a clause
    // but no row. One buff may expand into several rows, which are flattened below.
    return { extra, says, buffs: buff ? buffRows(buffId, buff) : [] };
  });
  return {
    extras: worked.map(({ extra }) => extra),
    clauses: worked.map(({ says }) => says),
    buffs: worked.flatMap(({ buffs }) => buffs),
  };
}

/**
 * Reach and blows stay at plainRow's single target and one blow. An attacker of type ASSIST gets
 * another icon and name, and its description speaks of healing.
 */
function attackSkill({ heroId, atkType, weapon }: Caster) {
  const row: SkillRow = {
    ...plainRow(skillIdsOf(heroId).atkSkillId, atkType === HurtType.ASSIST ? 'heal_06' : 'attack_02'),
    ...armedWith(weapon),
    actionPostfix: '_atk',
    delayTriggerEffect: TRIGGER.attack,
    power: 1,
  };
  const name = atkType === HurtType.ASSIST ? '战地救护' : '普通攻击';
  // The empty buffs give this skill the same shape as the other two, which skillRows relies on.
  return { row, name, description: `${describeBlows(row, atkType)}。`, buffs: [] };
}

/** The words that rise as the cast is fired. */
function calloutsOf({ weapon }: Caster, { blows = 1, hit = weapon.hit }: Volley, perks: readonly Perk[]): SkillExtra[] {
  const word = (to: Audience, effectId: Effect): SkillExtra => ({ to, kind: 'word', effectId });
  // One word for each audience that is charged, shown to that audience and not to the caster.
  const charged = perks.filter(([, what]) => what === 'charge').map(([to]) => word(to, Effect.Charging));
  // Several blows take precedence over a change of weapon: a volley with both shows only Flurry.
  if (blows > 1) return [word('self', Effect.Flurry), ...charged];
  return hit === weapon.hit ? charged : [word('self', Effect.OtherWeapon), ...charged];
}

function castSkill(caster: Caster, [name, icon, volley, ...perks]: Repertoire['cast']) {
  // Takes reach and blows out, so that what remains in weapon is just the parts that replace the
  // usual ones.
  const { reach = 'single', blows = 1, ...weapon } = volley;
  const skillId = skillIdsOf(caster.heroId).skillId1;
  // Passing a reach is what marks these perks as cast: it gives them full strength and their cast
  // duration, and sizes the buffs of those struck or healed.
  const { extras, clauses, buffs } = perksOf(skillId, perks, { quality: caster.quality, reach });
  const rallies = perks.some(([audience]) => audience === 'allies');
  // A single order is enough, however many perks address the allies.
  const order: SkillExtra[] = rallies ? [{ to: 'self', kind: 'order', effectId: Effect.Order }] : [];
  // The volley is spread after the caster's weapon and replaces it part by part: Stinger's cast
  // changes the fire sound to zerg_fire_5 and keeps its usual hit effect. In extras the callouts
  // and the order stand before the perks' own.
  const row: SkillRow = {
    ...plainRow(skillId, icon),
    ...armedWith({ ...caster.weapon, ...weapon }),
    isActingShow: 1,
    actionPostfix: '_skill',
    delayTriggerEffect: TRIGGER.cast,
    effectStart: 'buffRing',
    castSound: sound(caster.castSound),
    power: CAST_POWER,
    reach,
    blows,
    extras: [...calloutsOf(caster, volley, perks), ...order, ...extras],
  };
  return { row, name, description: `${[describeBlows(row, caster.atkType), ...clauses].join('；')}。`, buffs };
}

function openingSkill({ heroId, quality, trait }: Caster, [name, icon, ...perks]: Repertoire['opening']) {
  const skillId = skillIdsOf(heroId).skillId2;
  // No reach is given, so the perks use their opening strength and turns.
  const { extras, clauses, buffs } = perksOf(skillId, perks, { quality });
  // Keeps plainRow's power of 0 and its lack of effects and sounds; the skill acts only through
  // its extras.
  const row: SkillRow = { ...plainRow(skillId, icon), extras };
  // The trait is joined without a separator, so it must end with its own full stop.
  return { row, name, description: `${trait}开战时，${clauses.join('；')}。`, buffs };
}

/** A hero's three skills, each with its buffs and a description written from its own numbers. */
export function skillsOf(caster: Caster, { cast, opening }: Repertoire) {
  return { attack: attackSkill(caster), cast: castSkill(caster, cast), opening: openingSkill(caster, opening) };
}

/**
 * The attack is listed with no buffs. Texts are keyed by the numbers in the row, so they cannot be
 * filed under another skill.
 */
export function skillRows(skills: ReturnType<typeof skillsOf>): Rows[] {
  return Object.values(skills).flatMap(({ row, name, description, buffs }) => [
    keyed(ResTableNames.skillCfg, 'skillId', [row]),
    listed(ResTableNames.buffCfg, buffs),
    texts({ [row.name]: name, [row.desc]: description }),
  ]);
}

export default [
  references(ResTableNames.skillCfg, {
    name: to.text,
    desc: to.text,
    icon: toSkillIcon,
    atkSound: to.sound,
    castSound: to.sound,
    effectStart: toEffectArt,
    effectFaild: toEffectArt,
    preludeEffectId: toEffect,
    hitEffectId: toEffect,
    healEffectId: toEffect,
  }),
];
