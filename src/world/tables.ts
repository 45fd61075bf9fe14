import type { FortressInside } from '@/fortress/tables';
import type { MapCampType, MapItemType, ResourceId } from '@/runtime/config/CommonEnum';

type Location = readonly [x: string, y: string];

export interface MapRow {
  id: number;
  type: MapItemType;
  area: number;
  /** Pixels from the map's lower left corner. */
  location: Location;
  /** `mapTypeCfg` ids, by `affiliationType` − 1. */
  look: readonly string[];
  objectScale: string;
  /** Empty where protection is not shown. */
  protectScale: string;
  /** The camp that has the item when the world begins. */
  camp: MapCampType;
  /** The `npcLegionCfg` row that holds it for each camp while no legion does. */
  npcLegion: Readonly<Record<MapCampType, number>>;
}

/** What the rows of fortresses, lodes and posts share. */
interface ItemRow<T extends MapItemType> {
  id: number;
  type: T;
  name: number;
  level: number;
  /** A goods text: what a war on it costs. */
  cost: string;
}

export interface MapFortressRow extends ItemRow<MapItemType.MAP_FORTRESS>, FortressInside {
  /** The ship levels of those who live here. */
  levelLower: number;
  upgradeMaxLevel: number;
  /** Pages of residential places. */
  capacity: number;
  /** What the bonuses raise; the next two lists hold a `propertyCfg` id for each. */
  propertyId: readonly number[];
  occupyLegionBuff: readonly number[];
  otherLegionBuff: readonly number[];
  /** In ten-thousandths: how much sooner insects return, and how much stronger, while they hold it. */
  zergRefresh: number;
  zergBuff: number;
  /** The fortresses whose cores its residents may attack. */
  canAttackList: readonly number[];
  /** 0 for none. */
  campaignId: number;
  /** Legion fund a minute. */
  legionRevenues: number;
}

export interface MapLodeRow extends ItemRow<MapItemType.MAP_LODE> {
  resourceId: ResourceId.ENERGY | ResourceId.ALLOY;
  /** A minute. */
  amount: number;
  /** On top of that an hour, for the legion that holds it. */
  amountBonus: number;
  minLegionLevel: number;
  /** One of these must be in human hands for a war on it. */
  fortressId: readonly number[];
  /** Legion fund a minute. */
  legionRevenues: number;
}

export interface MapPostRow extends ItemRow<MapItemType.MAP_LIGATURES> {
  durability: number;
  /** The most wars on it at once. */
  battleNum: number;
  /** What it takes to start one. */
  militaryRank: number;
}

export type MapItemRow = MapFortressRow | MapLodeRow | MapPostRow;

/** A look, as `resourceCfg` ids. */
export interface MapTypeRow {
  id: number;
  artResources: number;
  iconResources: number;
  /** The name bar. */
  frame: number;
}

export interface MapAreaRow {
  id: number;
  name: number;
  /** Where its name stands. */
  location: Location;
  /** The items whose camp is the area's. */
  ObjectId: readonly number[];
  prefab: string;
  lockPrefab: string;
  /** The ship level that opens it. */
  unlock: number;
}

export interface MistRow {
  id: number;
  area: number;
  location: Location;
  /** A `resourceCfg` id. */
  look: number;
  zIndex: number;
}

/** A force that the computer leads. */
export interface NpcLegionRow {
  npcLegionId: number;
  /** Text ids. */
  name: number;
  codeName: number;
}

declare module '@/runtime/config/Tables' {
  interface Tables {
    mapCfg: MapRow;
    mapFortressCfg: MapFortressRow;
    mapLodeCfg: MapLodeRow;
    mapPostsCfg: MapPostRow;
    mapTypeCfg: MapTypeRow;
    mapAreaCfg: MapAreaRow;
    mistUnlockCfg: MistRow;
    npcLegionCfg: NpcLegionRow;
  }
}
