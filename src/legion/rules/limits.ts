import type { LegionLevelRow } from '@/legion/tables';
import { LegionPositionType } from '@/runtime/config/CommonEnum';
import { DAY } from '@/runtime/rules/time';

/** In characters. */
export const MAX_LENGTH = { code: 3, name: 20, declaration: 40, notice: 80 };

/** Seconds for which an application or an invitation holds. */
export const OFFER_SPAN = DAY;

/** What a member's deeds bring the legion, and how much they count as his activity. */
export const MERITS = {
  joining: { exp: 2000 },
  dailyLogin: { exp: 1000, activity: 100 },
  firstClear: { exp: 500, activity: 20 },
};

/** How many may hold a position that is given by appointment. */
export function placesOf(level: LegionLevelRow, position: LegionPositionType): number {
  if (position === LegionPositionType.DEPUTY) return level.deputyNum;
  if (position === LegionPositionType.COMMANDER) return level.commanderNum;
  return position === LegionPositionType.ELITE ? level.eliteNum : Infinity;
}
