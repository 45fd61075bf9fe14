/*
 * Builds a ranking list on request, with nothing stored between requests. The requested type picks
 * a maker from `BOARDS`, which turns the commanders' cards and merits, or the legions, into
 * entries. `boardOf` then sorts these, numbers them, finds the player's own and cuts the list to
 * the listed places.
 */
import { RankType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import type { RankInfo, RankListData } from '@/social/ranking/messages';
import { LISTED_PLACES } from '@/social/ranking/rules/boards';
import { feature, GeneralError, handle, refuse, valueBody, type PlayerStep } from '@server/core';
import { allLegions } from '@server/features/legion/legions';
import { allCards, cardOf, type Card } from '@server/features/people/people';
import { meritsOf, type Merits } from './merits';

interface Entry {
  row: Omit<RankInfo, 'rank'>;
  /** Decides between rows with the same `param2`: the higher goes first. */
  tieBreak: number;
  /**
   * Marks the row of the asking player or of his legion. It stays on the server, as does the
   * tie-break.
   */
  isOwn: boolean;
}

/**
 * Takes the part in which the commanders' boards differ and returns a maker of entries, so that
 * uid, name and card are filled in at one place.
 */
const commanders =
  (standing: (card: Card, merits: Merits) => Pick<RankInfo, 'param2' | 'param3'> & Pick<Entry, 'tieBreak'>) =>
  ({ step, player }: PlayerStep): Entry[] =>
    allCards(step).map((card) => {
      const { uid, name, legionCodeName } = card;
      const { tieBreak, ...params } = standing(card, meritsOf(step, card));
      const row = { uid, legionCode: legionCodeName, param1: name, ...params, badgeId: 0, basicInfo: card };
      return { row, tieBreak, isOwn: uid === player.uid };
    });

const legions = ({ step, player }: PlayerStep): Entry[] =>
  allLegions(step).map(({ legionId, codeName, name, level, exp, leaderUid, badgeId }) => ({
    row: { uid: 0, legionCode: codeName, param1: name, param2: level, param3: cardOf(step, leaderUid).name, badgeId },
    tieBreak: exp,
    isOwn: legionId === player.basicInfo.legionId,
  }));

/**
 * A type without an entry here is refused as a bad request. Level times are negated because the
 * higher tie-break goes first: times 100 and 200 become -100 and -200, and the earlier one leads.
 */
const BOARDS: Partial<Record<RankType, (ctx: PlayerStep) => Entry[]>> = {
  [RankType.ACTOR_LEVEL]: commanders(({ level }, { levelTime }) => ({
    param2: level,
    param3: levelTime,
    tieBreak: -levelTime,
  })),
  [RankType.ACTOR_MILITARY_RANK]: commanders(({ militaryRank }, { exploit }) => ({
    param2: militaryRank,
    param3: exploit,
    tieBreak: exploit,
  })),
  [RankType.LEGION_LEVEL]: legions,
};

function boardOf(ctx: PlayerStep, type: RankType): RankListData {
  const entries = BOARDS[type]?.(ctx) ?? refuse(GeneralError.BadRequest);
  // Sorting in place is harmless, since the makers build a new array for each request.
  entries.sort((a, b) => b.row.param2 - a.row.param2 || b.tieBreak - a.tieBreak);
  // If no row is the player's own, `findIndex` gives -1 and the place becomes 0.
  const myRank = entries.findIndex(({ isOwn }) => isOwn) + 1;
  // Numbering has to come before the cut: a player in place 301 then keeps that number, though his
  // row follows directly after the last listed one.
  const rankList = entries
    .map(({ row }, index) => ({ ...row, rank: index + 1 }))
    .filter(({ rank }) => rank <= LISTED_PLACES || rank === myRank);
  return { type, rankList, myRank };
}

export default feature({ routes: [handle(RoutoType.GetRankList, valueBody, (ctx, { value }) => boardOf(ctx, value))] });
