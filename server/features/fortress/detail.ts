/*
 * Answers what the client asks about a fortress: the whole detail, one page of its houses, or a
 * single ship. Opening the detail or a page also makes the player an onlooker, who from then on
 * gets the fortress's pushes. When the fortress changes on the map, its onlookers are sent the
 * detail again. The parts come from the ships, nests, monsters and claims, and are put together
 * anew for each answer.
 */
import * as v from 'valibot';
import type { AboriginesInfo, FortressDetailInfo, Page } from '@/fortress/messages';
import { byIndex } from '@/fortress/rules/pages';
import { FortressResType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { groupBy } from '@/runtime/rules/records';
import { feature, GeneralError, handle, integer, refuse, type PlayerStep, type Step } from '@server/core';
import { coreInfo } from '@server/features/world/items';
import { resPage, sendBotsToCollect } from './claims';
import { monsterInfos } from './hunting';
import { nestInfos } from './nests';
import { fortressRow, lookAt, pushToOnlookers } from './onlookers';
import { pageCount, shipInfo, shipsIn } from './residents';

const pageBody = v.object({ fortressId: integer, page: integer });

function housesOn(step: Step, fortressId: number, page: number): Page<AboriginesInfo> {
  // Pages count from 1: with three of them, 0 and 4 are refused.
  if (page < 1 || page > pageCount(step, fortressId)) refuse(GeneralError.NotFound);
  const ships = shipsIn(step, fortressId).filter((ship) => ship.page === page);
  const nests = nestInfos(step, fortressId).filter((nest) => nest.page === page);
  return byIndex([...nests, ...ships.map((ship) => shipInfo(step, fortressId, ship))]);
}

function detailOf(step: Step, fortressId: number, page: number): FortressDetailInfo {
  // Pairs of page number and monsters; a page without monsters gets no entry.
  const monsterPages = [...groupBy(monsterInfos(step, fortressId), (monster) => monster.page)];
  return {
    ...coreInfo(step, fortressId),
    capacity: shipsIn(step, fortressId).length,
    areaMaxPage: pageCount(step, fortressId),
    aboriginesInfos: housesOn(step, fortressId, page),
    alloyResInfos: resPage(step, fortressId, FortressResType.ALLOY).areaActorIndex,
    energyResInfos: resPage(step, fortressId, FortressResType.ENERGY).areaActorIndex,
    monsterInfos: Object.fromEntries(monsterPages.map(([number, monsters]) => [number, byIndex(monsters)])),
  };
}

/** From here on the fortress's changes reach the player. */
export function visit(ctx: PlayerStep, { fortressId, page }: v.InferOutput<typeof pageBody>): FortressDetailInfo {
  // The bots come before `lookAt`. A player who was not looking yet gets their claims in the
  // answer and not as extra pushes, and he does not count as the onlooker who saw them arrive,
  // which would put their `takenAt` at this moment.
  sendBotsToCollect(ctx.step, fortressRow(ctx, fortressId).id);
  lookAt(ctx, fortressId);
  return detailOf(ctx.step, fortressId, page);
}

export default feature({
  routes: [
    handle(RoutoType.GetFortressInfo, pageBody, visit),
    handle(RoutoType.GetFortressAreaPageInfo, pageBody, (ctx, { fortressId, page }) => {
      // Built before `lookAt`, so that a page that is refused leaves the player's view where it
      // was.
      const areaActorIndex = housesOn(ctx.step, fortressId, page);
      lookAt(ctx, fortressId);
      return { page, areaActorIndex };
    }),
    handle(RoutoType.GetFortressActorInfo, v.object({ Value: integer }), ({ step, player }, { Value }) => {
      // A `fortressInView` of 0 means that he looks at none, and the ship is then sought in his
      // home fortress.
      const fortressId = player.fortressInView || player.fortressInfo.fortressId;
      const ship = shipsIn(step, fortressId).find(({ uid }) => uid === Value) ?? refuse(GeneralError.NotFound);
      return shipInfo(step, fortressId, ship);
    }),
  ],
  world: {
    on: {
      // The push carries the houses of page 1, whichever page an onlooker has open.
      itemChanged(step, id) {
        // Nobody looks at a fortress that has no ships yet.
        if (step.records('ships').get(id)) pushToOnlookers(step, id, RoutoType.PushFortressInfo, detailOf(step, id, 1));
      },
    },
  },
});
