import { MapAffiliationType, MapCampType, MapItemState, MapItemType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { textOf } from '@/runtime/rules/lookUps';
import { required } from '@/runtime/rules/records';
import type { WarTimes } from '@/war/messages';
import type { CoreInfo, MapItemInfo } from '@/world/messages';
import { CORE_DURABILITY, HOME_FORTRESS, NO_END } from '@/world/rules/holdings';
import type { MapRow } from '@/world/tables';
import { GeneralError, refuse, type Step } from '@server/core';
import { findLegion, memberUids } from '@server/features/legion/legions';

/** A legion, or with 0 the computer's force of that camp. */
export interface Holder {
  camp: MapCampType;
  legionId: number;
}

/** A fortress, a lode or a post. */
export interface MapItem extends Holder {
  id: number;
  /** When its holder took it, and when he has to leave. */
  since: number;
  until: number;
  protectedUntil: number;
  durability: number;
  /** When the damage is mended, or the insects are back at their post; 0 while neither is to come. */
  restoredAt: number;
}

/** A war that is declared and not yet fought. */
interface PendingWar extends WarTimes {
  warId: number;
  itemId: number;
  /** The attacker; 0 in a camp war. */
  legionId: number;
  battleTime: number;
}

declare module '@server/core/registries' {
  interface Records {
    mapItems: MapItem;
  }
  interface WorldHappenings {
    /** Its holder, state, durability or wars are new. */
    itemChanged: number;
  }
}

declare module '@server/core/feature' {
  interface Feature {
    /** The wars that it holds on the map. It calls `pushItem` when one begins or ends. */
    pendingWars?(step: Step): readonly PendingWar[];
  }
}

/** The topic of those who look at the map. */
export const MAP = 'worldMap';

const NPC_BADGES = { [MapCampType.HUMEN]: 12, [MapCampType.MONSTE]: 11 };

const PUSHES = {
  [MapItemType.MAP_FORTRESS]: RoutoType.WorldPushMapFortressInfo,
  [MapItemType.MAP_LODE]: RoutoType.WorldPushMapLodeInfo,
  [MapItemType.MAP_LIGATURES]: RoutoType.WorldPushMapLigaturesInfo,
};

/** Refuses an id that no item has, or none of the `type`. */
export function mapRow({ tables }: Step, id: number, type?: MapItemType): MapRow {
  const row = tables.mapCfg[id];
  return row && row.type === (type ?? row.type) ? row : refuse(GeneralError.NotFound);
}

export const maxDurability = ({ tables }: Step, id: number): number =>
  tables.mapPostsCfg[id]?.durability ?? CORE_DURABILITY;

/** What is changed in place is stored. An item that nothing has happened to is as the tables say. */
export function mapItem(step: Step, id: number): MapItem {
  const items = step.records('mapItems');
  const { camp } = mapRow(step, id);
  const durability = maxDurability(step, id);
  return (
    items.get(id) ??
    items.set(id, { id, camp, legionId: 0, since: 0, until: NO_END, protectedUntil: 0, durability, restoredAt: 0 })
  );
}

/** In the order of their ids. */
export const mapItems = (step: Step, type?: MapItemType): MapItem[] =>
  Object.values(step.tables.mapCfg)
    .filter((row) => row.type === (type ?? row.type))
    .map(({ id }) => mapItem(step, id));

export const holdingsOf = (step: Step, legionId: number, type?: MapItemType): MapItem[] =>
  legionId === 0 ? [] : mapItems(step, type).filter((item) => item.legionId === legionId);

export const isProtected = ({ now }: Step, item: MapItem): boolean =>
  item.id === HOME_FORTRESS || now < item.protectedUntil;

function affiliationOf({ camp, legionId }: Holder): MapAffiliationType {
  if (legionId !== 0) return MapAffiliationType.HUMEN_ACTOR;
  return camp === MapCampType.HUMEN ? MapAffiliationType.HUMEN_NPC : MapAffiliationType.MONSTER;
}

/** The name under which a legion or a force of the computer appears. */
export interface Banner {
  legionId: number;
  codeName: string;
  name: string;
  badgeId: number;
}

/** Nothing for a legion that is no more. */
export function bannerOfLegion(step: Step, legionId: number): Banner | undefined {
  const legion = legionId === 0 ? undefined : findLegion(step, legionId);
  return legion && { legionId, codeName: legion.codeName, name: legion.name, badgeId: legion.badgeId };
}

export const bannerOver = (step: Step, item: MapItem): Banner =>
  bannerOfLegion(step, item.legionId) ?? bannerOfForce(step, item);

function bannerOfForce(step: Step, { id, camp }: MapItem): Banner {
  const { tables } = step;
  const force = required(tables.npcLegionCfg[mapRow(step, id).npcLegion[camp]], `the force at ${id}`);
  const [codeName, name] = [textOf(tables, force.codeName), textOf(tables, force.name)];
  return { legionId: 0, codeName, name, badgeId: NPC_BADGES[camp] };
}

const allWars = (step: Step) => step.world.features.flatMap((feature) => feature.pendingWars?.(step) ?? []);

/** The one that is fought first comes first. */
export const warsOn = (step: Step, id: number, wars = allWars(step)): PendingWar[] =>
  wars.filter((war) => war.itemId === id).sort((a, b) => a.battleTime - b.battleTime);

function stateOf(step: Step, item: MapItem, [war]: readonly PendingWar[]) {
  if (isProtected(step, item)) return { state: MapItemState.PROTECT, stateEndTime: item.protectedUntil || NO_END };
  if (war) return { state: MapItemState.BATTLEING, stateEndTime: war.battleTime };
  return { state: MapItemState.UNPROTECT, stateEndTime: NO_END };
}

function infoOf(step: Step, item: MapItem, wars: readonly PendingWar[]): MapItemInfo {
  const { codeName, name } = bannerOver(step, item);
  const isPost = mapRow(step, item.id).type === MapItemType.MAP_LIGATURES;
  return {
    id: item.id,
    affiliationType: affiliationOf(item),
    mapCampType: item.camp,
    codeName,
    affiliationLegionId: item.legionId,
    affiliationLegionName: name,
    affiliationStartTime: item.since,
    affiliationEndTime: item.until,
    ...stateOf(step, item, wars),
    durability: item.durability,
    reinforcementsArriveTime: isPost ? item.restoredAt : 0,
    campWars: isPost ? wars.map(({ warId }) => ({ campWarId: warId })) : [],
  };
}

export function itemInfos(step: Step, type: MapItemType): MapItemInfo[] {
  const wars = allWars(step);
  return mapItems(step, type).map((item) => infoOf(step, item, warsOn(step, item.id, wars)));
}

export function coreInfo(step: Step, fortressId: number): CoreInfo {
  const item = mapItem(step, mapRow(step, fortressId, MapItemType.MAP_FORTRESS).id);
  const { legionId, codeName, name, badgeId } = bannerOver(step, item);
  const wars = warsOn(step, fortressId);
  return {
    fortressId,
    affiliationType: affiliationOf(item),
    ...stateOf(step, item, wars),
    legionInfo: { legionId, legionName: name, codeName, iconId: badgeId },
    normal: item.durability > 0,
    durability: item.durability,
    maxDurability: CORE_DURABILITY,
    countdownTime: item.restoredAt,
    legionWarList: wars.flatMap((war) => {
      const legionInfo = bannerOfLegion(step, war.legionId);
      return legionInfo ? { legionInfo, startTime: war.battleTime } : [];
    }),
  };
}

/** To those who look at the map, and wherever they are to the members of the legions that hold, attack or lost it. */
export function pushItem(step: Step, id: number, loserId = 0): void {
  const [item, wars] = [mapItem(step, id), warsOn(step, id)];
  const [route, info] = [PUSHES[mapRow(step, id).type], infoOf(step, item, wars)];
  const legionIds = [item.legionId, loserId, ...wars.map((war) => war.legionId)];
  const members = legionIds.flatMap((legionId) => findLegion(step, legionId) ?? []).flatMap(memberUids);
  const elsewhere = members.filter((uid) => !step.world.linkOf(uid)?.topics.has(MAP));
  step.pushToWatchers(MAP, route, info);
  step.pushTo(elsewhere, route, info);
  step.emit('itemChanged', id);
}
