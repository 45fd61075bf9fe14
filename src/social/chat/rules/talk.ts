import { ActorCountType, ChatChannelType } from '@/runtime/config/CommonEnum';

const { WORLD, FORTRESS, LEGION, TEAM, SYSTEM } = ChatChannelType;

/** In the order of their tabs. */
export const CHANNELS = [WORLD, FORTRESS, LEGION, TEAM, SYSTEM] as const;

/** Of a channel, and of a private talk. */
export const MESSAGES_KEPT = 100;

export const MAX_TEXT_LENGTH = 100;

/** The channels in which a player has only so many messages a day. */
export const DAILY_COUNTERS: Partial<Record<ChatChannelType, ActorCountType>> = {
  [WORLD]: ActorCountType.CHAT_WORLD_COUNT,
  [FORTRESS]: ActorCountType.CHAT_FORTRESS_COUNT,
};
