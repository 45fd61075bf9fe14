import type { StarshipLvRow } from '@/player/tables';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { oneTo } from '@/runtime/rules/lists';
import { DAY, HOUR, MINUTE, twoDigits } from '@/runtime/rules/time';
import { keyed } from '@content/define';

export const TOP_LEVEL = 60;

export function starship(lv: number): StarshipLvRow {
  const decade = Math.floor(lv / 10);
  return {
    lv,
    maxLineupHeros: Math.min(9, 5 + decade),
    heroMaxLevel: Math.min(60, 29 + lv),
    // Nobody dies at level 1, so that no defeat strands a new player.
    levelDeadRate: Math.min(20, lv - 1) / 100,
    militaryOrdersRecovery: 30 - 2 * decade,
    physicalRecovery: lv < 30 ? 6 : 5,
    rejoinLegionTime: lv < 10 ? lv * MINUTE : Math.min(DAY, (lv - 9) * HOUR),
    transferTime: (10 + 10 * decade) * MINUTE,
    starshipIcon: `Fortress_ship_${twoDigits(Math.min(6, decade + 1))}`,
  };
}

export default [keyed(ResTableNames.starshipLvCfg, 'lv', oneTo(TOP_LEVEL).map(starship))];
