import type { MapAffiliationType, MapCampType, MapItemState, MapItemType } from '@/runtime/config/CommonEnum';
import type { Sent } from '@/runtime/rules/bodies';
import type { WarTimes } from '@/war/messages';

/** Who has an item, and whether it can be attacked. */
interface Standing {
  affiliationType: MapAffiliationType;
  state: MapItemState;
  stateEndTime: number;
  /** Of a fortress's core or of a post. */
  durability: number;
}

export interface MapItemInfo extends Standing {
  id: number;
  mapCampType: MapCampType;
  codeName: string;
  /** 0 where the computer holds it. */
  affiliationLegionId: number;
  affiliationLegionName: string;
  affiliationStartTime: number;
  affiliationEndTime: number;
  /** When insects arrive at a post; 0 while none are on their way. */
  reinforcementsArriveTime: number;
  campWars: { campWarId: number }[];
}

/** What nobody's legion holds may come without its names, and each kind of item without what only others have. */
export type SentMapItem = Pick<MapItemInfo, 'id' | 'affiliationType' | 'mapCampType' | 'state' | 'stateEndTime'> &
  Partial<MapItemInfo>;

export interface MapTagInfo {
  tagId: number;
  /** The marked item. */
  id: number;
  mapTagType: MapItemType;
}

export interface MapInfo {
  tagInfos: MapTagInfo[];
  unlockAreas: number[];
  fortressInfos: SentMapItem[];
  ligaturesInfos: SentMapItem[];
  mineralVeinInfos: SentMapItem[];
}

export interface LodeAttacker extends WarTimes {
  badgeId: number;
  codeName: string;
  legionName: string;
}

export interface LodeInfo {
  affiliationEndTime: number;
  attackers: LodeAttacker[];
}

/** Without attackers, there are none. */
export type SentLodeInfo = Sent<LodeInfo, 'attackers'>;

export interface CoreWar {
  legionInfo: { legionId: number; codeName: string; name: string };
  /** When it is fought. */
  startTime: number;
}

/** What the detail of a fortress tells of its core. */
export interface CoreInfo extends Standing {
  fortressId: number;
  legionInfo: { legionId: number; legionName: string; codeName: string; iconId: number };
  /** The core is not broken. */
  normal: boolean;
  maxDurability: number;
  /** When the core is whole again; 0 while it is. */
  countdownTime: number;
  legionWarList: CoreWar[];
}

type ByValue<Reply> = { request: { value: number }; reply: Reply };

declare module '@/runtime/net/Messages' {
  interface Messages {
    /** The items' pushes come from here on, until the map is left. */
    WorldGetMapInfo: { request: undefined; reply: Partial<MapInfo> };
    WorldExitWorldMap: { request: undefined; reply: undefined };
    WorldOccupyLigatures: ByValue<SentMapItem | undefined>;
    WorldAddMapTag: { request: { mapItemType: MapItemType; id: number }; reply: MapTagInfo };
    /** Both values are the `tagId`. */
    WorldRemoveMapTag: ByValue<{ value: number }>;
    WorldGetLodeInfo: ByValue<SentLodeInfo>;
    WorldGiveUpLode: ByValue<undefined>;
    WorldPushMapFortressInfo: { push: SentMapItem | undefined };
    WorldPushMapLigaturesInfo: { push: SentMapItem | undefined };
    WorldPushMapLodeInfo: { push: SentMapItem | undefined };
    WorldPushUnlockArea: { push: { value: number } };
  }
}

declare module '@/runtime/config/CustomEvents' {
  interface Events {
    SelectedWorldMapItem: number;
    WorldGetLodeInfo: LodeInfo;
  }
}
