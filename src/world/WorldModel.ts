/*
 * Keeps what the client knows of the world map and answers questions about it. Server messages
 * reach it through `wiring`, change the items, marks or open areas, and are announced as events;
 * the getters join that state with the configuration tables. A whole map has to arrive before news
 * of single items counts, because only `takeMap` creates entries and `takeItem` merely updates
 * them. The request methods return nothing: their results come back later through the same wiring.
 */
import { FunctionUnlockType, MapCampType, MapItemType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { EventMgr } from '@/runtime/EventMgr';
import type { IModel } from '@/runtime/Models';
import { askOnce } from '@/runtime/net/askOnce';
import { NetworkMgr } from '@/runtime/net/NetworkMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { listOf } from '@/runtime/rules/bodies';
import { nothing, onEvent, onRoute } from '@/runtime/wiring';
import { homeSlot } from '@/ui/home/HomePlaces';
import { CampWarRequests, MAP_WAR_NEWS } from './CampWarRequests';
import type { MapInfo, MapItemInfo, MapTagInfo, SentMapItem } from './messages';
import { NO_END } from './rules/holdings';
import type { MapItemRow, MapRow, MapTypeRow } from './tables';

declare module '@/runtime/Models' {
  interface Models {
    WorldModel: WorldModel;
  }
}

/**
 * `Config` is the fixed table row, while `ServerData` is swapped for a new object whenever the
 * server tells of the item.
 */
export interface MapItemData {
  readonly Config: Readonly<MapRow>;
  ServerData: MapItemInfo;
}

/**
 * `getMapItemConfigByID` picks the table by the item's `type`, so a new type of map item needs an
 * entry here.
 */
const TYPE_TABLES = {
  [MapItemType.MAP_FORTRESS]: ResTableNames.mapFortressCfg,
  [MapItemType.MAP_LODE]: ResTableNames.mapLodeCfg,
  [MapItemType.MAP_LIGATURES]: ResTableNames.mapPostsCfg,
};

/** Each of these routes brings one item, and has an event of its own name. */
export const ITEM_NEWS = [
  'WorldOccupyLigatures',
  'WorldPushMapFortressInfo',
  'WorldPushMapLigaturesInfo',
  'WorldPushMapLodeInfo',
] as const;

/**
 * Fills in what the server left out. The sent fields are spread last and win over the defaults: a
 * message with durability 40 and no end time gives 40 and `NO_END`. Nothing is merged with the
 * item's earlier data, so an omitted field falls back to its default and does not keep its old
 * value.
 */
const whole = (sent: SentMapItem): MapItemInfo => ({
  codeName: '',
  affiliationLegionId: 0,
  affiliationLegionName: '',
  affiliationStartTime: 0,
  affiliationEndTime: NO_END,
  durability: 0,
  reinforcementsArriveTime: 0,
  campWars: [],
  ...sent,
});

/** The fortresses, lodes and posts as the server last told of them, the player's marks and his open areas. */
export class WorldModel extends CampWarRequests implements IModel {
  /**
   * The handlers are arrow functions because this field is initialised before `items`, `marks` and
   * `areas`; they read those only when a message comes. Details of a lode are not stored, but
   * `attackers` becomes an empty list when missing, since the lode's panel goes through it without
   * a check.
   */
  readonly wiring = [
    onEvent(CustomEvents.GetRoleData, () => this.glanceAtMap()),
    onEvent(CustomEvents.PushFunctionUnlock, (id) => id === FunctionUnlockType.WORLD && this.glanceAtMap()),
    onRoute(RoutoType.WorldGetMapInfo, (map) => this.takeMap(map), CustomEvents.WorldGetMapInfo),
    ...ITEM_NEWS.map((name) => onRoute(RoutoType[name], (info) => this.takeItem(info), CustomEvents[name])),
    onRoute(RoutoType.WorldAddMapTag, (mark) => this.addMark(mark), CustomEvents.WorldAddMapTag),
    onRoute(RoutoType.WorldRemoveMapTag, ({ value }) => this.removeMark(value), CustomEvents.WorldRemoveMapTag),
    onRoute(RoutoType.WorldPushUnlockArea, ({ value }) => void this.areas.add(value), CustomEvents.WorldPushUnlockArea),
    onRoute(RoutoType.WorldGetLodeInfo, (lode) => ({ attackers: [], ...lode }), CustomEvents.WorldGetLodeInfo),
    onRoute(RoutoType.WorldGiveUpLode, nothing, CustomEvents.WorldGiveUpLode),
    homeSlot('WorldPanelLayer', 'UI/MainScene/WorldPanel'),
    ...MAP_WAR_NEWS,
  ];

  /**
   * Keyed by the id of the `mapCfg` row. An entry exists only if that row does, so `Config` is
   * there for every item.
   */
  private readonly items = new Map<number, MapItemData>();
  /**
   * Replaced by a new array on each change, so a list that was handed out earlier stays as it was.
   */
  private marks: MapTagInfo[] = [];
  /**
   * A newly opened area is added in place, while a whole map replaces the set.
   */
  private areas = new Set<number>();

  get TotalMapItemData(): ReadonlyMap<number, Readonly<MapItemData>> {
    return this.items;
  }

  /** The oldest first. */
  get MapItemMarkList(): readonly MapTagInfo[] {
    return this.marks;
  }

  /**
   * Undefined until a map that contains the item has come.
   */
  getMapItemDataByID(id: number): Readonly<MapItemData> | undefined {
    return this.items.get(id);
  }

  /** Its `type` tells which of the three tables it is from. */
  getMapItemConfigByID(id: number): Readonly<MapItemRow> | undefined {
    const item = this.items.get(id);
    return item && ResTableMgr.row(TYPE_TABLES[item.Config.type], id);
  }

  /** How it looks in the hands of its holder. */
  getMapItemLookByID(id: number): Readonly<MapTypeRow> | undefined {
    const item = this.items.get(id);
    // Holder types count from 1 and the list of looks from 0: type 1 takes `look[0]`, type 2 takes
    // `look[1]`. An unknown item, or a type that has no look, leaves this undefined, and no table
    // is asked.
    const lookId = item?.Config.look[item.ServerData.affiliationType - 1];
    return lookId === undefined ? undefined : ResTableMgr.row(ResTableNames.mapTypeCfg, lookId);
  }

  /** A frame of the atlas `WorldMapItem`, or the empty text. */
  getMapItemViewByID(id: number): string {
    const look = this.getMapItemLookByID(id);
    return look ? ResTableMgr.GetResourceNameByID(look.artResources) : '';
  }

  /**
   * An item that is not known yet counts as locked.
   */
  checkMapItemUnlock(id: number): boolean {
    const item = this.items.get(id);
    return item !== undefined && this.checkUnlockArea(item.Config.area);
  }

  checkUnlockArea(areaId: number): boolean {
    return this.areas.has(areaId);
  }

  /** Human as soon as one of its items is; 0 while none of them is known. */
  getAreaMapCampType(areaId: number): MapCampType | 0 {
    // An area without a row is treated as one without items.
    const ids = ResTableMgr.row(ResTableNames.mapAreaCfg, areaId)?.ObjectId ?? [];
    // The empty list makes `flatMap` drop the items that the server has not told of, so they have
    // no say in the camp.
    const camps = ids.flatMap((id) => this.items.get(id)?.ServerData.mapCampType ?? []);
    // One human item decides for the whole area, wherever it stands in the list. Without one, the
    // last known item's camp is taken, and 0 if the list is empty.
    return camps.includes(MapCampType.HUMEN) ? MapCampType.HUMEN : (camps.at(-1) ?? 0);
  }

  checkMapItemMark(id: number): boolean {
    return this.getMapItemMarkData(id) !== undefined;
  }

  /**
   * Searches by the item's id alone. If an item bears marks of several types, the one added first
   * is found.
   */
  getMapItemMarkData(id: number): Readonly<MapTagInfo> | undefined {
    return this.marks.find((mark) => mark.id === id);
  }

  onReqMsgWorldGetMapInfo(): void {
    NetworkMgr.SendSocketMsg(RoutoType.WorldGetMapInfo);
  }

  onReqMsgWorldExitWorldMap(): void {
    NetworkMgr.SendSocketMsg(RoutoType.WorldExitWorldMap);
  }

  onReqMsgWorldOccupyLigatures(postId: number): void {
    askOnce(RoutoType.WorldOccupyLigatures, { value: postId });
  }

  onReqMsgWorldAddMapTag(mapItemType: MapItemType, id: number): void {
    askOnce(RoutoType.WorldAddMapTag, { mapItemType, id });
  }

  /**
   * Takes the id of the mark itself, not that of the marked item.
   */
  onReqMsgWorldRemoveMapTag(tagId: number): void {
    askOnce(RoutoType.WorldRemoveMapTag, { value: tagId });
  }

  onReqMsgWorldGetLodeInfo(lodeId: number): void {
    NetworkMgr.SendSocketMsg(RoutoType.WorldGetLodeInfo, { value: lodeId });
  }

  onReqMsgWorldGiveUpLode(lodeId: number): void {
    askOnce(RoutoType.WorldGiveUpLode, { value: lodeId });
  }

  /** For the screens that name map items while the map is not shown. */
  private glanceAtMap(): void {
    // The map is asked for first and left directly afterwards. The answer comes later and is
    // stored by `takeMap` like any other, so the items are known though the map was never opened.
    this.onReqMsgWorldGetMapInfo();
    this.onReqMsgWorldExitWorldMap();
  }

  /**
   * Marks and areas are replaced as a whole, and a missing list empties them. Items are only added
   * or overwritten: one that the message does not mention keeps its entry.
   */
  private takeMap(map: Partial<MapInfo>): void {
    this.marks = listOf(map.tagInfos);
    this.areas = new Set(map.unlockAreas);
    for (const info of [map.fortressInfos, map.ligaturesInfos, map.mineralVeinInfos].flatMap(listOf)) {
      const Config = ResTableMgr.row(ResTableNames.mapCfg, info.id);
      // An id without a configuration row is skipped, because the getters read `Config` without a
      // check.
      if (Config) this.items.set(Config.id, { Config, ServerData: whole(info) });
    }
  }

  /**
   * News of an unknown item, or without a body, changes nothing. Otherwise the existing entry is
   * altered in place, so whoever holds it sees the new data, and a general event follows for
   * listeners that do not care which route brought it.
   */
  private takeItem(info: SentMapItem | undefined): void {
    const item = info && this.items.get(info.id);
    if (!item) return;
    item.ServerData = whole(info);
    EventMgr.emit(CustomEvents.WorldUpdateMapItemServerData);
  }

  /**
   * A mark with the same item and type is replaced, and the new one goes to the end. With marks of
   * one type on 101 and 102, marking 101 again gives the order 102, 101. A mark of another type on
   * 101 would stay.
   */
  private addMark(mark: MapTagInfo): void {
    this.marks = [...this.marks.filter(({ id, mapTagType }) => id !== mark.id || mapTagType !== mark.mapTagType), mark];
  }

  private removeMark(tagId: number): void {
    this.marks = this.marks.filter((mark) => mark.tagId !== tagId);
  }
}
