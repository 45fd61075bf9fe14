/*
 * Carries chat messages from a sender to the people in the same room and keeps a history for each
 * room. Features bring channels by naming the room in which a person talks, and that one answer
 * decides who may send, who hears a message and which history he reads. A player's message is
 * checked, packed, counted against the day's allowance, and then kept and pushed. A bot's line
 * goes straight to packing and posting, with no allowance.
 */
import * as v from 'valibot';
import { ChatChannelType, ChatMsgType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import type { Some } from '@/runtime/rules/records';
import type { Packed, PackedChatMsg } from '@/social/chat/messages';
import { CHANNELS, DAILY_COUNTERS, MESSAGES_KEPT } from '@/social/chat/rules/talk';
import { feature, handle, noBody, refuse, shortText, type PlayerStep, type Step } from '@server/core';
import { isBot } from '@server/features/people/bots';
import { cardOf, type Card } from '@server/features/people/people';
import { onlineUids } from '@server/features/people/presence';
import { spendUse } from '@server/features/player/counters';
import { maskWords } from '@server/features/social/words';
import { packTalk, packText } from './bodies';
import { ChatError } from './ChatError';

declare module '@server/core/feature' {
  interface Feature {
    /** For each channel that it brings, the room in which a person or a bot talks, such as his legion's id. 0 for none. */
    chatRooms?: Some<ChatChannelType, (step: Step, uid: number) => number | undefined>;
  }
}

declare module '@server/core/registries' {
  interface Records {
    /** A log for each room. */
    chat: PackedChatMsg;
  }
  interface Glimpses {
    /**
     * Lets the fortress channel find the room of a person from his uid alone, as is needed for
     * every hearer.
     */
    homeFortress: number;
  }
  interface Happenings {
    /** The history is about to be put together. */
    catchesUp: undefined;
  }
  interface Deeds {
    chatted: { channel: ChatChannelType; said: Packed };
  }
}

const { WORLD, FORTRESS, SYSTEM } = ChatChannelType;

/** Of the channels that everybody shares. */
export const COMMON_ROOM = 1;

/**
 * Room numbers may repeat between channels, so the channel is part of the log's name.
 */
const logOf = (channel: ChatChannelType, room: number) => `${channel}-${room}`;

/** 0 for one who does not belong to the channel. */
export function roomOf(step: Step, uid: number, channel: ChatChannelType): number {
  for (const { chatRooms } of step.world.features) {
    const room = chatRooms?.[channel]?.(step, uid);
    // Neither 0 nor undefined ends the search, so a later feature may still give a room for the
    // channel.
    if (room) return room;
  }
  return 0;
}

/** The oldest first. */
export const messagesIn = (step: Step, channel: ChatChannelType, room: number): PackedChatMsg[] =>
  step.records('chat').under(logOf(channel, room));

export function latestIn(step: Step, channel: ChatChannelType, room: number): PackedChatMsg | undefined {
  const chat = step.records('chat');
  // The slash closes the room number; without it, the prefix for room 1 would also match the keys
  // of room 12. A room without messages gives undefined.
  return chat.get(chat.keys(`${logOf(channel, room)}/`).at(-1) ?? '');
}

/** For a room that is no more, such as that of a dissolved legion. */
export function emptyRoom(step: Step, channel: ChatChannelType, room: number): void {
  const chat = step.records('chat');
  for (const key of chat.keys(`${logOf(channel, room)}/`)) chat.delete(key);
}

/** Keeps a message for the history, without telling anybody. */
export function keep(step: Step, room: number, message: PackedChatMsg): void {
  // The limit holds for each room's log, so a busy room does not push out the history of another.
  step.records('chat').append(logOf(message.channelType, room), message, MESSAGES_KEPT);
}

export function post(step: Step, channel: ChatChannelType, room: number, sender: Readonly<Card>, said: Packed): void {
  // The sender's card is copied, so the history shows him as he was when he spoke, whatever
  // becomes of his card later.
  const message = { channelType: channel, basicInfo: { ...sender }, time: step.now, ...said };
  keep(step, room, message);
  // Membership is asked anew at each message, so somebody who changes rooms hears the new one at
  // once. The sender is among the hearers if he is online.
  const hearers = onlineUids(step).filter((uid) => roomOf(step, uid, channel) === room);
  step.pushTo(hearers, RoutoType.PushMainChatMsg, message);
}

/** A bot's line. It is lost where he does not belong to the channel. */
export function say(step: Step, uid: number, channel: ChatChannelType, text: string): void {
  const room = roomOf(step, uid, channel);
  if (room) post(step, channel, room, cardOf(step, uid), packText(text));
}

/**
 * The order matters: room and content are checked before a use is spent, so a refused message
 * costs nothing, and posting comes last, so a player with no uses left is not heard.
 */
function send(ctx: PlayerStep, channel: ChatChannelType, msgType: ChatMsgType, content: string): void {
  const { step, player } = ctx;
  // Everybody has a room in the system channel in order to read it, so sending there has to be
  // ruled out separately. A room of 0 ends in the same refusal.
  const room = (channel !== SYSTEM && roomOf(step, player.uid, channel)) || refuse(ChatError.NotInChannel);
  const said = packTalk(ctx, msgType, content);
  const counter = DAILY_COUNTERS[channel];
  // A channel without a counter has no daily limit.
  if (counter) spendUse(ctx, counter, ChatError.NoMessagesLeft);
  post(step, channel, room, cardOf(step, player.uid), said);
  ctx.emit('deed', { kind: 'chatted', channel, said });
}

/** A letter's title and text. */
const wordsBody = v.object({ words: v.pipe(v.record(shortText, shortText), v.maxEntries(2)) });

export default feature({
  glimpses: { homeFortress: ({ player }) => player.fortressInfo.fortressId },
  chatRooms: {
    [WORLD]: () => COMMON_ROOM,
    [SYSTEM]: () => COMMON_ROOM,
    // A bot gets 0 before any glimpse is tried, so a line that he says in this channel is dropped.
    [FORTRESS]: (step, uid) => (isBot(uid) ? 0 : step.glimpse('homeFortress', uid)),
  },
  routes: [
    handle(RoutoType.GetMainChatHistoryList, noBody, (ctx) => {
      const { step, player } = ctx;
      // Has to come before the logs are read, so that whatever the listeners add now is part of
      // this answer.
      ctx.emit('catchesUp');
      // For a channel to which the player does not belong this reads room 0, into which neither
      // send nor say posts.
      const historyOf = (channel: ChatChannelType) => messagesIn(step, channel, roomOf(step, player.uid, channel));
      return {
        chatHistorys: Object.fromEntries(CHANNELS.map((channel) => [channel, { msgList: historyOf(channel) }])),
      };
    }),
    handle(
      RoutoType.SendMainChatMsg,
      v.object({ channel: v.enum(ChatChannelType), msgType: v.enum(ChatMsgType), content: shortText }),
      (ctx, { channel, msgType, content }) => send(ctx, channel, msgType, content),
    ),
    handle(RoutoType.MaskwordCheck, wordsBody, (_ctx, { words }) => ({
      words: Object.fromEntries(Object.entries(words).map(([key, text]) => [key, maskWords(text)])),
    })),
  ],
});
