import { LineupType } from '@/runtime/config/CommonEnum';
import type { PlayerStep } from '@server/core';
import { lineupOf } from '@server/features/crew/lineups';

const FIELDED = 5;

/** Fills the normal lineup with the first heroes aboard. A client learns of it at its next login. */
export function fieldCrew(ctx: PlayerStep): void {
  const heroIds = Object.keys(ctx.player.heroInfos).slice(0, FIELDED).map(Number);
  lineupOf(ctx, LineupType.NORMAL).cells = Object.fromEntries(heroIds.map((heroId, index) => [index + 1, heroId]));
}
