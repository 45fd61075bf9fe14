import type { Node } from '@/engine';
import { prefabLibrary } from '@/runtime/assets/prefabLibrary';
import type { MainUIFacility } from '@/runtime/config/ClientEnum';
import type { ChatChannelType } from '@/runtime/config/CommonEnum';
import type { EventId } from '@/runtime/config/CustomEvents';
import type { Wire } from '@/runtime/wiring';
import type { ShareData } from '@/social/chat/messages';
import { Piece } from '@/ui/Piece';

/** The piece in the slot `WorldPanelLayer`. */
export abstract class WorldView extends Piece {
  abstract entryPanel(): void;
  abstract exitPanel(): void;
  abstract scrollToTheMapItem(mapItemId: number): void;
}

export interface SharedMessage {
  ShareData: ShareData;
  Channel: ChatChannelType;
}

declare module '@/runtime/config/CustomEvents' {
  interface Events {
    /** Whether it is in view now. */
    ChatDrawerMoved: boolean;
  }
}

/** The piece in the slot `MainChatPanelBox`. */
export abstract class ChatDrawer extends Piece {
  abstract showChatPanel(open: boolean): void;
  abstract showShareMessage(share: SharedMessage): void;
}

/** Each piece keeps itself current. */
type HomeSlot =
  // Over the ship's picture and beneath its rooms, in the picture's own measure.
  | 'StarshipPanel'
  | 'ConsoleStateBar'
  | 'TechnologyStateBar'
  | 'BarracksStateBar'
  | 'MilitaryCcollegeStateBar'
  | 'LoadEngineStateBar'
  // Over everything else.
  | 'ShipRise'
  | 'WorldPanelLayer'
  // Shown in the world view only.
  | 'WorldTypeParent'
  | 'MilitaryRankUICtrl'
  | 'StrategyUI'
  | 'ActivityBar_normal'
  | 'ActivityBar_specail'
  | 'MainChatPanelBox'
  | 'MiniChatWindowCtrl';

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
  | 'BtnMarks'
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

const slots: { [S in HomeSlot]?: string } = {};
const actions: { [B in HomeButton]?: () => void } = {};
const counters: { [P in HomeRedPoint]?: { count: () => number; events: readonly EventId[] } } = {};

const occupy =
  <Places, Name extends keyof Places>(places: Places, name: Name, part: Places[Name]): Wire =>
  () => {
    places[name] = part;
    return () => delete places[name];
  };

// A feature takes its places by listing these in its model's `wiring`.

/** By its path under `src/Prefabs/`, so that the piece loads with the home screen and not with the page. */
export const homeSlot = (name: HomeSlot, path: string): Wire => occupy(slots, name, `./Prefabs/${path}`);

/** For a button that has more to do than to open its panel. */
export const homeButton = (name: HomeButton, action: () => void): Wire => occupy(actions, name, action);

/** The point is counted anew after each of the events, and at the home screen's own moments. */
export const homeRedPoint = (name: HomeRedPoint, count: () => number, ...events: EventId[]): Wire =>
  occupy(counters, name, { count, events });

/** What the features have brought, as the home screen reads it. */
export const HomePlaces = {
  load: (): Promise<unknown> => Promise.all(Object.values(slots).map((path) => prefabLibrary.fetch(path))),
  /** Once they are loaded. */
  make: (name: HomeSlot): Node | undefined => prefabLibrary.get(slots[name] ?? '')?.instantiate().node,
  actionOf: (name: HomeButton) => actions[name],
  countOf: (name: HomeRedPoint): number => counters[name]?.count() ?? 0,
  eventsOf: (name: HomeRedPoint): readonly EventId[] => counters[name]?.events ?? [],
};
