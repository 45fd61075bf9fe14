/*
 * Rolls the size of a blow or a healing from the two sides' properties, buffs and dice, and leaves
 * the units unchanged. The striker's `atkType` selects a `DamageKind`, which names the properties
 * to compare and a possible escape. Unless the target escapes, the loss is a product of factors,
 * handed back with the flags that explain it.
 */
import type { HitRecord } from '@/battle/messages';
import { HurtType, PropType } from '@/runtime/config/CommonEnum';
import type { Dice } from '@/runtime/rules/Dice';
import type { Unit } from './Unit';

const LOSS_RATE = 0.5;
const HEAL_RATE = 0.25;
/** Blows grow heavier each round, so that healers cannot keep a battle going for ever. */
export const LOSS_GAIN_PER_ROUND = 0.2;
const SPREAD = 0.1;
const DEFAULT_CRIT = 1000;
export const CRIT_FACTOR = 1.5;
export const ARMOR_FACTOR = 0.8;

type Flags = Pick<HitRecord, 'isDodge' | 'isPsionicDef' | 'isImmune' | 'isCrit' | 'isArmor' | 'isNoArmor'>;

export interface Blow {
  loss: number;
  flags: Flags;
}

interface DamageKind {
  attack: PropType;
  defence: PropType;
  /** How the target escapes the blow altogether, if it does. */
  escape?(striker: Unit, target: Unit, dice: Dice): Flags | undefined;
  meetsArmor?: true;
}

const KINETIC: DamageKind = {
  attack: PropType.KINETIC_ATTACK,
  defence: PropType.KINETIC_DEFENSE,
  escape: (striker, target, dice) =>
    dice.chance(striker.prop(PropType.KINETIC_HIT) - target.prop(PropType.KINETIC_DODGE))
      ? undefined
      : { isDodge: true },
  meetsArmor: true,
};

const DAMAGE_KINDS: Record<HurtType, DamageKind> = {
  [HurtType.KINETIC]: KINETIC,
  [HurtType.ASSIST]: KINETIC,
  [HurtType.ENERGY]: { attack: PropType.ENERGY_ATTACK, defence: PropType.ENERGY_DEFENCE },
  [HurtType.PSIONIC]: {
    attack: PropType.PSIONIC_ATTACK,
    defence: PropType.PSIONIC_ATTACK,
    escape: (_striker, target, dice) =>
      dice.chance(target.prop(PropType.PSIONIC_DEFENCE_RATIO)) ? { isPsionicDef: true } : undefined,
  },
};

const spread = (dice: Dice) => dice.between(1 - SPREAD, 1 + SPREAD);

/**
 * Armour must exceed the piercing value to count: 50 against 50 is pierced, 51 against 50 is not.
 */
function armorFlags(striker: Unit, target: Unit): Flags {
  const armor = target.prop(PropType.KINETIC_ARMOR);
  if (armor <= 0) return {};
  return armor > striker.prop(PropType.KINETIC_PIERCE_ARMOR) ? { isArmor: true } : { isNoArmor: true };
}

/** What one blow would cost the target. `factor` joins the skill's power and the restraint of the troops. */
export function rollBlow(striker: Unit, target: Unit, round: number, factor: number, dice: Dice): Blow {
  const kind = DAMAGE_KINDS[striker.fighter.hero.atkType];
  const escaped = target.has('immune') ? { isImmune: true } : kind.escape?.(striker, target, dice);
  if (escaped) return { loss: 0, flags: escaped };

  // Reads `props` directly because `prop` would turn a missing crit value into 0 and the default
  // would never apply.
  const flags: Flags = {
    ...(dice.chance(striker.fighter.props[PropType.KINETIC_CRIT] ?? DEFAULT_CRIT) && { isCrit: true }),
    ...(kind.meetsArmor && armorFlags(striker, target)),
  };
  const attack = striker.buffed(kind.attack, 'attack');
  const defence = target.buffed(kind.defence, 'defence');
  // Without attack and defence the division would be 0 / 0, so both sides count as equal.
  const edge = attack + defence > 0 ? attack / (attack + defence) : 0.5;
  const fury = 1 + LOSS_GAIN_PER_ROUND * (round - 1);
  const luck = (flags.isCrit ? CRIT_FACTOR : 1) * (flags.isArmor ? ARMOR_FACTOR : 1) * spread(dice);
  // In round 3, 800 of 1000 troops give a strength of 900; attack 300 against defence 100 gives an
  // edge of 0.75. With factor and luck at 1 that is 0.5 * 1.4 * 900 * 0.75 = 472.5, so 473. The
  // loss may exceed the target's troops; `suffer` limits it.
  return { loss: Math.ceil(LOSS_RATE * fury * striker.strength * edge * factor * luck), flags };
}

/**
 * Does not grow with the rounds, and `Unit.heal` cuts off what exceeds the maximum.
 */
export function rollHealing(healer: Unit, factor: number, dice: Dice): number {
  return Math.ceil(HEAL_RATE * healer.strength * factor * spread(dice));
}
