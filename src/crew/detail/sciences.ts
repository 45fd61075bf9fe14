/*
 * Turns a hero's record into the list of sciences for display, each with its texts, value and gene
 * bonus. The order of the constant table is the order of the list.
 */
import { sciencesAt } from '@/crew/rules/heroProps';
import type { HeroRow } from '@/crew/tables';
import { PropType } from '@/runtime/config/CommonEnum';
import type { ShownHero } from '@/ui/hero';
import { DetailText } from './DetailText';

export const SCIENCE_TEXTS = [
  { type: PropType.KINETIC_SCIENCE, name: DetailText.Kinetic, about: DetailText.AboutKinetic },
  { type: PropType.ENERGY_SCIENCE, name: DetailText.Energy, about: DetailText.AboutEnergy },
  { type: PropType.PSIONIC_SCIENCE, name: DetailText.Psionic, about: DetailText.AboutPsionic },
  { type: PropType.COMMAND_SCIENCE, name: DetailText.Command, about: DetailText.AboutCommand },
] as const;

export interface Science {
  name: DetailText;
  about: DetailText;
  value: number;
  /** What the genes add or take. */
  bonus: number;
}

/** The four sciences: the server's numbers where the record has them, else those of the tables. */
export function sciencesOf({ mainProps, heroGene, level = 1 }: ShownHero, row: HeroRow): Science[] {
  // The record's numbers replace the computed ones as a whole: a type they lack reads 0, not the
  // table's number. The bonus is listed beside the value and not added to it.
  const values = mainProps ?? sciencesAt(row, level);
  return SCIENCE_TEXTS.map(({ type, name, about }) => ({
    name,
    about,
    value: values[type] ?? 0,
    bonus: heroGene?.curGroup[type] ?? 0,
  }));
}
