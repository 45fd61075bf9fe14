import type { Markup } from '@/engine';
import type { EquipInfo } from '@/goods/messages';
import type { PlayerBrief } from '@/player/messages';
import type { ChatChannelType, ChatMsgType, RewardType } from '@/runtime/config/CommonEnum';
import type { Some } from '@/runtime/rules/records';

/**
 * Kind of share → the `content` that its sender names and the `body` that the server makes of it.
 * A feature whose things can be shared adds its kind by declaration merging.
 */
export interface ShareKinds {
  [ChatMsgType.ITEM_SHARE]: {
    content: { uuid: number; rewardType: RewardType.EQUIP };
    body: { rewardType: RewardType.EQUIP; equip: EquipInfo };
  };
}

/** All that players can say. */
export interface TalkKinds extends ShareKinds {
  [ChatMsgType.TEXT]: { content: { text: string }; body: { text: string } };
}

export type TalkKind = keyof TalkKinds;
export type TalkContent<Kind extends TalkKind = TalkKind> = TalkKinds[Kind]['content'];
export type TalkBody<Kind extends TalkKind = TalkKind> = TalkKinds[Kind]['body'];

export type ShareData = { [Kind in keyof ShareKinds]: { Type: Kind; Value: TalkContent<Kind> } }[keyof ShareKinds];

export type Talk = { [Kind in TalkKind]: { msgType: Kind; body: TalkBody<Kind> } }[TalkKind];

/** The server has escaped all that players gave to it, such as their names. */
interface Announcement {
  msgType: ChatMsgType.ANNOUNCEMENT;
  body: { text: Markup };
}

/** The game sends none, and reads nothing of one. */
interface Voice {
  msgType: ChatMsgType.VOICE;
  body: object;
}

type Said = Talk | Announcement | Voice;

/** What a row shows, of a channel or of a private talk. */
export type Spoken = Said & { basicInfo: PlayerBrief; time: number };

/** What a message says as it travels: the body is JSON text. */
export interface Packed {
  msgType: ChatMsgType;
  body: string;
}

/** A message with its body read. */
export type Unpacked<Message extends Packed> = Omit<Message, keyof Packed> & Said;

export interface PackedChatMsg extends Packed {
  channelType: ChatChannelType;
  /** The sender, as he was then. An announcement's says nothing. */
  basicInfo: PlayerBrief;
  time: number;
}

export type ChatMsgInfo = Unpacked<PackedChatMsg>;

declare module '@/runtime/net/Messages' {
  interface Messages {
    /** `content` is JSON text. */
    SendMainChatMsg: { request: { channel: ChatChannelType; msgType: ChatMsgType; content: string }; reply: undefined };
    /** The oldest first. */
    GetMainChatHistoryList: {
      request: undefined;
      reply: { chatHistorys: Some<ChatChannelType, { msgList?: PackedChatMsg[] }> };
    };
    PushMainChatMsg: { push: PackedChatMsg };
    /** The same keys come back, with stars for forbidden words. */
    MaskwordCheck: { request: { words: Record<string, string> }; reply: { words?: Record<string, string> } };
  }
}
