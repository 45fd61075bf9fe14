import type { HeroInfo } from '@/player/messages';
import { PropType } from '@/runtime/config/CommonEnum';
import { sumOf } from '@/runtime/rules/lists';
import { required } from '@/runtime/rules/records';
import type { PlayerStep } from '@server/core';

const { KINETIC_ATTACK, KINETIC_DEFENSE, ENERGY_ATTACK, ENERGY_DEFENCE, PSIONIC_ATTACK } = PropType;
const POINTS = [KINETIC_ATTACK, KINETIC_DEFENSE, ENERGY_ATTACK, ENERGY_DEFENCE, PSIONIC_ATTACK];

/** Of his greatest might. Who sends less to a team's battle only watches it. */
export const LEAST_PART = 0.2;

/** What heroes are worth in battle at full strength, so that nobody is judged by his losses. */
export const mightOf = (heroes: readonly HeroInfo[]): number =>
  sumOf(heroes, ({ troopsMax, mainProps }) => troopsMax * sumOf(POINTS, (point) => mainProps[point] ?? 0));

/** That of the best aboard, as many as the ship can field. */
export function greatestMight({ player, tables }: PlayerStep): number {
  const places = required(tables.starshipLvCfg[player.basicInfo.level], 'the ship').maxLineupHeros;
  const each = Object.values(player.heroInfos).map((hero) => mightOf([hero]));
  return sumOf(each.sort((a, b) => b - a).slice(0, places), (might) => might);
}
