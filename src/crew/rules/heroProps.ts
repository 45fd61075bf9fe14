import type { Sciences, SoldierStats } from '@/crew/tables';
import type { PropMap } from '@/player/messages';
import { PropType } from '@/runtime/config/CommonEnum';
import { sumOf } from '@/runtime/rules/lists';
import type { Some } from '@/runtime/rules/records';

export const ENERGY_MAX = 100;
const BASE_STRENGTH = 40;
const STRENGTH_PER_SCIENCE = 4;
const GAIN_PER_SOLDIER_LEVEL = 0.01;
const GAIN_PER_SHIELD_LEVEL = 0.1;
/** Shares count in ten-thousandths. */
export const WHOLE = 10_000;

export const SCIENCES = [
  PropType.KINETIC_SCIENCE,
  PropType.ENERGY_SCIENCE,
  PropType.PSIONIC_SCIENCE,
  PropType.COMMAND_SCIENCE,
] as const;
type ScienceType = (typeof SCIENCES)[number];

/** A value for each of the four sciences. */
export const byScience = (valueOf: (science: ScienceType) => number): PropMap =>
  Object.fromEntries(SCIENCES.map((science) => [science, valueOf(science)]));

/** The bonus, in ten-thousandths, that raises a value by a share of itself. */
const SHARES: Some<PropType, PropType> = {
  [PropType.KINETIC_ATTACK]: PropType.KINETIC_ATTACK_PER,
  [PropType.KINETIC_DEFENSE]: PropType.KINETIC_DEFENSE_PER,
  [PropType.ENERGY_ATTACK]: PropType.ENERGY_ATTACK_PER,
  [PropType.ENERGY_DEFENCE]: PropType.ENERGY_DEFENSE_PER,
  [PropType.PSIONIC_ATTACK]: PropType.PSIONIC_ATTACK_PER,
  [PropType.TROOPS_MAX]: PropType.MAX_TROOPS_PER,
};

/** Bonuses that raise attack, defence and troops all by the same share. */
export const allShares = (share: number): PropMap =>
  Object.fromEntries(Object.values(SHARES).map((type) => [type, share]));

/** A leader with his troops; the rows may be the player's or the monsters'. */
export interface Squad {
  hero: Sciences;
  soldier: SoldierStats;
  level: number;
  /** 1 until a breakthrough raises it. */
  soldierLevel?: number;
  /** They count in all that follows from the sciences, but not in the sciences themselves: the screens add them. */
  genes?: PropMap;
  /** What equipment, technology and the like add. Entries that are none of a squad's numbers are passed over. */
  bonuses?: readonly PropMap[];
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
export function heroProps(squad: Squad, conversion: string) {
  const { hero, soldier, level, soldierLevel = 1, genes = {}, bonuses = [] } = squad;
  const bonus = (type: PropType | undefined) => (type ? sumOf(bonuses, (map) => map[type] ?? 0) : 0);
  const raised = (type: PropType, base: number) => Math.round((base + bonus(type)) * (1 + bonus(SHARES[type]) / WHOLE));
  const grown = sciencesAt(hero, level);
  const inForce = (science: ScienceType) => Math.max(raised(science, grown[science]) + (genes[science] ?? 0), 1);
  const kinetic = inForce(PropType.KINETIC_SCIENCE);
  const energy = inForce(PropType.ENERGY_SCIENCE);
  const command = inForce(PropType.COMMAND_SCIENCE);
  const drill = 1 + GAIN_PER_SOLDIER_LEVEL * (soldierLevel - 1);
  const shield = 1 + GAIN_PER_SHIELD_LEVEL * soldier.shieldLevel;
  const strength = (science: number, percent: number) =>
    Math.round(((BASE_STRENGTH + STRENGTH_PER_SCIENCE * science) * drill * percent) / 100);

  const bare = {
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
    [PropType.PSIONIC_ATTACK]: strength(inForce(PropType.PSIONIC_SCIENCE), soldier.psionicAttack),
    [PropType.PSIONIC_DEFENCE_RATIO]: soldier.psionicDefence,
  };
  const raise = ([type, base]: [string, number]) => [type, raised(Number(type), base)] as const;
  const props: PropMap = Object.fromEntries(Object.entries({ ...grown, ...bare }).map(raise));
  return { ...props, [PropType.TROOPS_MAX]: raised(PropType.TROOPS_MAX, troopsMaxOf(command, conversion)) };
}
