import type { Component, Prefab } from '@/engine';
import type { MainUIFacility } from '@/runtime/config/ClientEnum';
import type { ChatChannelType } from '@/runtime/config/CommonEnum';
import type { EventId } from '@/runtime/config/CustomEvents';
import type { Wire } from '@/runtime/wiring';

export interface WorldView extends Component {
  entryPanel(): void;
  exitPanel(): void;
  scrollToTheMapItem(mapItemId: number): void;
}

export interface SharedMessage {
  ShareData: object;
  Channel: ChatChannelType;
}

export interface ChatDrawer extends Component {
  showChatPanel(open: boolean): void;
  showShareMessage(share: SharedMessage): void;
}

/** Slot → what the home screen asks of the piece in it. Each piece keeps itself current. */
export interface HomeSlots {
  /** Lies over the ship's picture and beneath its rooms, in the picture's own measure. */
  StarshipPanel: Component;
  ConsoleStateBar: Component;
  TechnologyStateBar: Component;
  BarracksStateBar: Component;
  MilitaryCcollegeStateBar: Component;
  LoadEngineStateBar: Component;
  WorldPanelLayer: WorldView;
  /** Shown in the world view only. */
  WorldTypeParent: Component;
  MilitaryRankUICtrl: Component;
  StrategyUI: Component;
  ActivityBar_normal: Component;
  ActivityBar_specail: Component;
  MainChatPanelBox: ChatDrawer;
  MiniChatWindowCtrl: Component;
}

export type HomeRoom = Exclude<keyof typeof MainUIFacility, 'DiscoveryRoom'>;

export type HomeButton =
  | HomeRoom
  | 'BtnEmail'
  | 'BtnFriend'
  | 'BtnBag'
  | 'BtnRankingList'
  | 'BtnTask'
  | 'BtnRecruit'
  | 'BtnMilitaryStore'
  | 'FortressResBtn'
  | 'BtnDungeonPanel'
  | 'BtnTroops'
  | 'BtnLegion'
  | 'BtnArena'
  | 'BtnExplore'
  | 'BtnCampaign'
  | 'BtnStrategy'
  | 'BtnMilitaryRank'
  | 'BtnGift'
  | 'BtnSetting'
  | 'BtnChat'
  | 'BtnLegionWar'
  | 'BtnPostWar'
  | 'BtnPass';

/** The red points that features count. The home screen counts the others from these and from the server's dots. */
export type HomeRedPoint =
  | 'TaskRedPoint'
  | 'EmailRedPoint'
  | 'LegionRedPoint'
  | 'RecuritRedPoint'
  | 'ArenaPoint'
  | 'DiscoveryRedPoint'
  | 'MilitaryRankRedPoint'
  | 'StrategyRedPoint'
  | 'CampaignRedPoint'
  | 'BarracksRedPoint'
  | 'FriendRedPoint'
  | 'BackpackRedPoint';

const slots: { [S in keyof HomeSlots]?: Prefab<HomeSlots[S]> } = {};
const actions: { [B in HomeButton]?: () => void } = {};
const counters: { [P in HomeRedPoint]?: { count: () => number; events: readonly EventId[] } } = {};

const occupy =
  <Places, Name extends keyof Places>(places: Places, name: Name, part: Places[Name]): Wire =>
  () => {
    places[name] = part;
    return () => delete places[name];
  };

// A feature takes its places by listing these in its model's `wiring`.

export const homeSlot = <S extends keyof HomeSlots>(name: S, piece: (typeof slots)[S]): Wire =>
  occupy(slots, name, piece);

/** For a button that has more to do than to open its panel. */
export const homeButton = (name: HomeButton, action: () => void): Wire => occupy(actions, name, action);

/** The point is counted anew after each of the events, and at the home screen's own moments. */
export const homeRedPoint = (name: HomeRedPoint, count: () => number, ...events: EventId[]): Wire =>
  occupy(counters, name, { count, events });

/** What the features have brought, as the home screen reads it. */
export const HomePlaces = {
  make: <S extends keyof HomeSlots>(name: S): HomeSlots[S] | null => slots[name]?.instantiate() ?? null,
  actionOf: (name: HomeButton) => actions[name],
  countOf: (name: HomeRedPoint): number => counters[name]?.count() ?? 0,
  eventsOf: (name: HomeRedPoint): readonly EventId[] => counters[name]?.events ?? [],
};
