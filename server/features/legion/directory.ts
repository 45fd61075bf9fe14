/*
 * Lets a player page through the legions, search them, look at one, and walk into one that takes
 * anybody at once. Listing and searching share pageOf, which filters and sorts afresh for each
 * request and announces that the player has browsed. The other two routes look the legion up by
 * its id through namedLegion, which refuses an unknown one.
 */
import * as v from 'valibot';
import type { LegionListPage } from '@/legion/messages';
import { LegionJoinType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { feature, handle, integer, refuse, shortText, valueBody, type PlayerStep, type Step } from '@server/core';
import { cardOf } from '@server/features/people/people';
import type { Legion } from './Legion';
import { LegionError } from './LegionError';
import { allLegions, findLegion, simpleInfo } from './legions';
import { admit, requireMayJoin, whyClosed } from './membership';

declare module '@server/core/registries' {
  interface Happenings {
    browsedLegions: undefined;
  }
}

const PAGE_SIZE = 10;
const pageNumber = v.pipe(integer, v.minValue(1));

export const namedLegion = (step: Step, legionId: number): Legion =>
  findLegion(step, legionId) ?? refuse(LegionError.NoSuchLegion);

/** Those that the player could join come first, by level, then by age: an order that hardly shifts between two pages. */
function pageOf(ctx: PlayerStep, page: number, searched = ''): LegionListPage {
  // Depends on the asking player's level, so two players can see the same legions in a different
  // order.
  const isOpen = (legion: Legion) => legion.leastLevel <= ctx.player.basicInfo.level && !whyClosed(ctx.step, legion);
  const part = searched.trim().toLowerCase();
  // The filters make a new array, so the sort leaves the one from allLegions as it was. Legions
  // about to dissolve have an end time other than 0 and are dropped.
  const listed = allLegions(ctx.step)
    .filter(({ dissolveEndTime }) => dissolveEndTime === 0)
    .filter(({ name, codeName }) => [name, codeName].some((text) => text.toLowerCase().includes(part)))
    .sort((a, b) => Number(isOpen(b)) - Number(isOpen(a)) || b.level - a.level);
  // Pages count from 1: page 2 takes the entries 10 to 19, and a page past the end is empty.
  const onPage = listed.slice((page - 1) * PAGE_SIZE, page * PAGE_SIZE);
  ctx.emit('browsedLegions');
  return { page, legionList: onPage.map((legion) => simpleInfo(ctx.step, legion)) };
}

export default feature({
  routes: [
    handle(RoutoType.LegionGetListLegion, v.object({ value: pageNumber }), (ctx, { value }) => pageOf(ctx, value)),
    handle(RoutoType.LegionSearch, v.object({ page: pageNumber, searchValue: shortText }), (ctx, body) =>
      pageOf(ctx, body.page, body.searchValue),
    ),
    handle(RoutoType.LegionDetailInfo, valueBody, ({ step }, { value }) => {
      const legion = namedLegion(step, value);
      return {
        simpleInfo: simpleInfo(step, legion),
        leaderName: cardOf(step, legion.leaderUid).name,
        notice: legion.notice,
      };
    }),
    handle(RoutoType.AutoJoinLegion, valueBody, (ctx, { value }) => {
      const legion = namedLegion(ctx.step, value);
      requireMayJoin(ctx, legion);
      // Checked after requireMayJoin, so a player who couldn't join anyway hears that reason and
      // not that he must apply.
      if (legion.joinType !== LegionJoinType.AUTO_JOIN) refuse(LegionError.MustApply);
      admit(ctx.step, legion, ctx.player.uid);
    }),
  ],
});
