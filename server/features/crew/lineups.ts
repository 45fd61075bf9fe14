import * as v from 'valibot';
import type { HeroInfo, LineupInfo, PlayerState } from '@/player/messages';
import { cellOfHero, heroIdsOf } from '@/player/rules/lineup';
import { CELLS, NO_CELL } from '@/runtime/rules/cells';
import { LineupType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { enumValues } from '@/runtime/rules/enums';
import { feature, GeneralError, handle, integer, refuse, type PlayerStep } from '@server/core';
import { CrewError } from './CrewError';
import { ownedHero } from './heroes';

declare module '@server/core/registries' {
  interface Player extends Pick<PlayerState, 'lineupInfos' | 'exchange' | 'takeOff'> {}
  interface Happenings {
    /** With the hero who has come in from outside to take his place. */
    leftLineup: { hero: HeroInfo; successor?: HeroInfo };
  }
}

/** The middle of the front column. */
const FIRST_HERO_CELL = 2;

const moveBody = v.object({ lineupId: v.enum(LineupType), heroId: integer, cellTo: v.picklist([NO_CELL, ...CELLS]) });
const switchBody = v.object({ value: v.boolean() });

export const lineupOf = ({ player }: PlayerStep, lineupId: LineupType): LineupInfo =>
  player.lineupInfos[lineupId] ?? refuse(GeneralError.NotFound);

/** Whoever stands in the cell goes where the hero came from, which may be outside the lineup. */
export function placeHero(ctx: PlayerStep, lineupId: LineupType, heroId: number, cellTo: number): LineupInfo {
  const hero = ownedHero(ctx, heroId);
  const lineup = lineupOf(ctx, lineupId);
  const { cells } = lineup;
  const cellFrom = cellOfHero(lineup, heroId);
  const occupant = cells[cellTo] ?? 0;
  const limit = ctx.tables.starshipLvCfg[ctx.player.basicInfo.level]?.maxLineupHeros ?? 0;
  const oneMore = cellTo !== NO_CELL && !cellFrom && !occupant;
  if (oneMore && heroIdsOf(lineup).length >= limit) refuse(CrewError.LineupFull, limit);

  if (cellFrom) cells[cellFrom] = occupant;
  if (cellTo !== NO_CELL) cells[cellTo] = heroId;
  if (cellFrom && cellTo === NO_CELL) ctx.emit('leftLineup', { hero });
  if (!cellFrom && occupant) ctx.emit('leftLineup', { hero: ownedHero(ctx, occupant), successor: hero });
  return lineup;
}

const emptyLineup = (lineupId: LineupType): LineupInfo => ({
  lineupId,
  cells: Object.fromEntries(CELLS.map((cell) => [cell, 0])),
});

export default feature({
  defaults: () => ({
    lineupInfos: Object.fromEntries(enumValues(LineupType).map((id) => [id, emptyLineup(id)])),
    exchange: false,
    takeOff: false,
  }),
  loginData: ({ player: { lineupInfos, exchange, takeOff } }) => ({ lineupInfos, exchange, takeOff }),
  on: {
    firstHeroChosen(ctx, heroId) {
      lineupOf(ctx, LineupType.NORMAL).cells[FIRST_HERO_CELL] = heroId;
    },
  },
  routes: [
    handle(RoutoType.LineupCellHero, moveBody, (ctx, move) => placeHero(ctx, move.lineupId, move.heroId, move.cellTo)),
    handle(RoutoType.SetExchange, switchBody, ({ player }, { value }) => ({ value: (player.exchange = value) })),
    handle(RoutoType.SetTakeOff, switchBody, ({ player }, { value }) => ({ value: (player.takeOff = value) })),
  ],
});
