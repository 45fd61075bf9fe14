import { ActivityEvent } from './events/ActivityEvent';
import { ArenaEvent } from './events/ArenaEvent';
import { ArmyEvent } from './events/ArmyEvent';
import { AuctionEvent } from './events/AuctionEvent';
import { BackpackEvent } from './events/BackpackEvent';
import { BarracksEvent } from './events/BarracksEvent';
import { BattleEvent } from './events/BattleEvent';
import { CampaignEvent } from './events/CampaignEvent';
import { CommonEvent } from './events/CommonEvent';
import { ConsoleEvent } from './events/ConsoleEvent';
import { DiscoveryEvent } from './events/DiscoveryEvent';
import { EmailEvent } from './events/EmailEvent';
import { FortressEvent } from './events/FortressEvent';
import { FriendEvent } from './events/FriendEvent';
import { LegionEvent } from './events/LegionEvent';
import { LoginEvent } from './events/LoginEvent';
import { MainChatEvent } from './events/MainChatEvent';
import { MilitaryCcollegeEvent } from './events/MilitaryCcollegeEvent';
import { MilitaryRankEvent } from './events/MilitaryRankEvent';
import { MilitaryStoreEvent } from './events/MilitaryStoreEvent';
import { PassCheckEvent } from './events/PassCheckEvent';
import { QueueEvent } from './events/QueueEvent';
import { RankListEvent } from './events/RankListEvent';
import { RechargeEvent } from './events/RechargeEvent';
import { RecruitEvent } from './events/RecruitEvent';
import { RedPointEvent } from './events/RedPointEvent';
import { SettingEvent } from './events/SettingEvent';
import { StrategyEvent } from './events/StrategyEvent';
import { TaskEvent } from './events/TaskEvent';
import { TeamEvent } from './events/TeamEvent';
import { TechnologyEvent } from './events/TechnologyEvent';
import { UnlockEvent } from './events/UnlockEvent';
import { WarEvent } from './events/WarEvent';
import { WarRoomEvent } from './events/WarRoomEvent';
import { WorldMapEvent } from './events/WorldMapEvent';

const UNLISTED = ['PushActivityInfo', 'WarRoomPushTeamInvite'] as const;

const NAMES = [
  ...CommonEvent,
  ...LoginEvent,
  ...ConsoleEvent,
  ...QueueEvent,
  ...WorldMapEvent,
  ...WarEvent,
  ...ArmyEvent,
  ...RecruitEvent,
  ...BattleEvent,
  ...MilitaryCcollegeEvent,
  ...WarRoomEvent,
  ...BarracksEvent,
  ...TechnologyEvent,
  ...DiscoveryEvent,
  ...FortressEvent,
  ...MainChatEvent,
  ...BackpackEvent,
  ...EmailEvent,
  ...TaskEvent,
  ...LegionEvent,
  ...StrategyEvent,
  ...AuctionEvent,
  ...MilitaryRankEvent,
  ...PassCheckEvent,
  ...TeamEvent,
  ...ArenaEvent,
  ...RankListEvent,
  ...ActivityEvent,
  ...RechargeEvent,
  ...FriendEvent,
  ...CampaignEvent,
  ...SettingEvent,
  ...UnlockEvent,
  ...RedPointEvent,
  ...MilitaryStoreEvent,
  ...UNLISTED,
];

export type EventName = (typeof NAMES)[number];

/** Event name → payload. Whoever emits an event declares its payload by declaration merging; all others carry none. */
export interface Events {
  LoadedFightManager: { loadedCount: number; totalCount: number };
}

export type Payload<N extends EventName> = N extends keyof Events ? Events[N] : undefined;

declare const named: unique symbol;

/** An identifier on the bus. Its type remembers the event's name, so that the payload follows from it. */
export type EventId<N extends EventName = EventName> = string & { readonly [named]: N };

// The cast adds the name to each identifier's type; it exists for the compiler only.
export const CustomEvents = Object.fromEntries(NAMES.map((name, index) => [name, String(index)])) as {
  readonly [N in EventName]: EventId<N>;
};
