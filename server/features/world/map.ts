import * as v from 'valibot';
import { MapItemType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { numberOf } from '@/runtime/rules/lookUps';
import type { MapInfo, MapTagInfo } from '@/world/messages';
import { feature, GeneralError, handle, integer, noBody, refuse, valueBody, type PlayerStep } from '@server/core';
import { prospect } from './botHoldings';
import { itemInfos, MAP, mapRow } from './items';
import { WorldError } from './WorldError';

declare module '@server/core/registries' {
  interface Player {
    /** The oldest first. */
    mapMarks: MapTagInfo[];
    openAreas: number[];
  }
}

/** Refuses an item that the player cannot reach yet. */
export function requireOpenArea(ctx: PlayerStep, itemId: number): void {
  if (!ctx.player.openAreas.includes(mapRow(ctx.step, itemId).area)) refuse(WorldError.AreaLocked);
}

function openEarnedAreas(ctx: PlayerStep): void {
  const { openAreas, basicInfo } = ctx.player;
  for (const { id, unlock } of Object.values(ctx.tables.mapAreaCfg)) {
    if (unlock > basicInfo.level || openAreas.includes(id)) continue;
    openAreas.push(id);
    ctx.push(RoutoType.WorldPushUnlockArea, { value: id });
  }
}

function lookAtMap(ctx: PlayerStep): MapInfo {
  const { step, player } = ctx;
  prospect(step);
  ctx.watch(MAP);
  return {
    tagInfos: player.mapMarks,
    unlockAreas: player.openAreas,
    fortressInfos: itemInfos(step, MapItemType.MAP_FORTRESS),
    ligaturesInfos: itemInfos(step, MapItemType.MAP_LIGATURES),
    mineralVeinInfos: itemInfos(step, MapItemType.MAP_LODE),
  };
}

/** To mark an item again moves its mark to the end. */
function addMark(ctx: PlayerStep, id: number, type: MapItemType): MapTagInfo {
  const mark = { tagId: ctx.step.nextId('mapMark'), id, mapTagType: mapRow(ctx.step, id, type).type };
  requireOpenArea(ctx, id);
  const others = ctx.player.mapMarks.filter((other) => other.id !== id);
  if (others.length >= numberOf(ctx.tables, 'SignNumMax')) refuse(WorldError.TooManyMarks);
  ctx.player.mapMarks = [...others, mark];
  return mark;
}

export default feature({
  defaults: () => ({ mapMarks: [], openAreas: [] }),
  on: { login: openEarnedAreas, progressed: openEarnedAreas },
  routes: [
    handle(RoutoType.WorldGetMapInfo, noBody, lookAtMap),
    handle(RoutoType.WorldExitWorldMap, noBody, (ctx) => ctx.unwatch(MAP)),
    // Posts are taken in camp wars only.
    handle(RoutoType.WorldOccupyLigatures, valueBody, () => refuse(GeneralError.NotAllowed)),
    handle(RoutoType.WorldAddMapTag, v.object({ mapItemType: v.enum(MapItemType), id: integer }), (ctx, body) =>
      addMark(ctx, body.id, body.mapItemType),
    ),
    handle(RoutoType.WorldRemoveMapTag, valueBody, ({ player }, { value }) => {
      player.mapMarks = player.mapMarks.filter(({ tagId }) => tagId !== value);
      return { value };
    }),
  ],
});
