import { TeamType } from '@/runtime/config/CommonEnum';
import type { TeamListPanelParam } from '@/team/messages';

function placeOf({ teamType, teamTypeValue: at }: TeamListPanelParam): string {
  if (teamType === TeamType.DUNGEON_TEAM) return `dungeon ${at.dungeonId}`;
  return `fortress ${at.fortressId} ${at.fortressPage} ${at.fortressIndex}`;
}

/** A cell is the same target, whichever force stands on it. */
export const isSameTarget = (a: TeamListPanelParam, b: TeamListPanelParam): boolean => placeOf(a) === placeOf(b);
