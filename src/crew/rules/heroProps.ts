import type { Sciences, SoldierStats } from '@/crew/tables';
import { PropType } from '@/runtime/config/CommonEnum';

export const ENERGY_MAX = 100;
const BASE_STRENGTH = 40;
const STRENGTH_PER_SCIENCE = 4;
const GAIN_PER_SOLDIER_LEVEL = 0.01;
const GAIN_PER_SHIELD_LEVEL = 0.1;

/** A leader with his troops; the rows may be the player's or the monsters'. */
export interface Squad {
  hero: Sciences;
  soldier: SoldierStats;
  level: number;
  /** 1 until a breakthrough raises it. */
  soldierLevel?: number;
}

/** The four sciences at a level, by property type, without gene bonuses. */
export function sciencesAt(hero: Sciences, level: number) {
  // Counted in hundredths, or 2.2 × 50 would be rounded up to 111.
  const grown = (base: number, growth: number) =>
    Math.ceil(base + Math.round(growth * Math.max(level - 1, 0) * 100) / 100);
  return {
    [PropType.KINETIC_SCIENCE]: grown(hero.kinetic, hero.kineticGrowth),
    [PropType.ENERGY_SCIENCE]: grown(hero.energy, hero.energyGrowth),
    [PropType.PSIONIC_SCIENCE]: grown(hero.psionic, hero.psionicGrowth),
    [PropType.COMMAND_SCIENCE]: grown(hero.command, hero.commandGrowth),
  };
}

/** `conversion` is the constant `CommandConversionArmy`, of which only the whole part counts. */
export const troopsMaxOf = (command: number, conversion: string): number => command * parseInt(conversion, 10);

/** Every number of a squad, by property type: what the hero's page shows and what fights. */
export function heroProps({ hero, soldier, level, soldierLevel = 1 }: Squad, conversion: string) {
  const sciences = sciencesAt(hero, level);
  const kinetic = sciences[PropType.KINETIC_SCIENCE];
  const energy = sciences[PropType.ENERGY_SCIENCE];
  const command = sciences[PropType.COMMAND_SCIENCE];
  const drill = 1 + GAIN_PER_SOLDIER_LEVEL * (soldierLevel - 1);
  const shield = 1 + GAIN_PER_SHIELD_LEVEL * soldier.shieldLevel;
  const strength = (science: number, percent: number) =>
    Math.round(((BASE_STRENGTH + STRENGTH_PER_SCIENCE * science) * drill * percent) / 100);

  return {
    ...sciences,
    [PropType.TROOPS_MAX]: troopsMaxOf(command, conversion),
    [PropType.ENERGY_MAX]: ENERGY_MAX,
    [PropType.ENERGY_RECOVERY]: soldier.energyRecovery,
    [PropType.KINETIC_ATTACK]: strength(kinetic, soldier.kineticAttack),
    [PropType.KINETIC_DEFENSE]: strength((kinetic + command) / 2, soldier.kineticDefence),
    [PropType.KINETIC_HIT]: soldier.hit,
    [PropType.KINETIC_DODGE]: soldier.dodge,
    [PropType.KINETIC_CRIT]: soldier.crit,
    [PropType.KINETIC_ARMOR]: soldier.armor,
    [PropType.KINETIC_PIERCE_ARMOR]: soldier.pierce,
    [PropType.ENERGY_ATTACK]: strength(energy, soldier.energyAttack),
    [PropType.ENERGY_DEFENCE]: strength((energy + command) / 2, soldier.energyDefence * shield),
    [PropType.PSIONIC_ATTACK]: strength(sciences[PropType.PSIONIC_SCIENCE], soldier.psionicAttack),
    [PropType.PSIONIC_DEFENCE_RATIO]: soldier.psionicDefence,
  };
}
