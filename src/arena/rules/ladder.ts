import type { ArenaPlayerInfo } from '@/arena/messages';
import type { AllTables } from '@/runtime/config/Tables';
import { numberOf } from '@/runtime/rules/lookUps';
import { DAY, HOUR, MINUTE } from '@/runtime/rules/time';

type Placed = Pick<ArenaPlayerInfo, 'rank' | 'titleId'>;
type LadderTables = Pick<AllTables, 'constValueCfg' | 'rankingRewardCfg'>;

export const STARS_PER_TITLE = 5;
export const LAST_LISTED_PLACE = 10_000;

// In seconds.
export const SEASON = 7 * DAY;
export const SETTLEMENT = 2 * HOUR;
export const COOLDOWN_PER_CHALLENGE = 5 * MINUTE;

/** A place counts only from a certain title on. */
export const isListed = (tables: LadderTables, { rank, titleId }: Placed): boolean =>
  rank <= LAST_LISTED_PLACE && titleId >= numberOf(tables, 'ArenaRankinglimit');

/** The position of the place's row in `rankingRewardCfg`; the one after the last for a place that doesn't count. */
export function bracketOf(tables: LadderTables, placed: Placed): number {
  const rows = tables.rankingRewardCfg;
  const index = rows.findIndex((row) => row.startRanking <= placed.rank && placed.rank <= row.destinationRanking);
  return index >= 0 && isListed(tables, placed) ? index : rows.length;
}

/** What the end of a season pays to a bracket. */
export const dropOfBracket = (tables: LadderTables, bracket: number): number =>
  tables.rankingRewardCfg[bracket]?.rankingReward ?? numberOf(tables, 'ArenaNotListed');
