import type { PlayerBrief } from '@/player/messages';
import type { ChatMsgType, FriendType, SearchType } from '@/runtime/config/CommonEnum';
import type { Sent } from '@/runtime/rules/bodies';
import type { Packed, Unpacked } from '@/social/chat/messages';

export interface PackedPrivateMsg extends Packed {
  fromUid: number;
  toUid: number;
  time: number;
}

export type PrivateMsg = Unpacked<PackedPrivateMsg>;

export interface FriendStatus {
  basicInfo: PlayerBrief;
  online: boolean;
  /** When he was last in the game. */
  lastTime: number;
}

/** A contact. */
export interface FriendInfo<Message = PrivateMsg> extends FriendStatus {
  /** His messages that the player has not read. */
  red: number;
  /** What the two have written to each other, the oldest first. */
  list: Message[];
  /** How many more of the player's explorations he can support today. */
  droneCanHelpCount: number;
  exploreFacilityLevel: number;
}

export type PackedFriendInfo = FriendInfo<PackedPrivateMsg>;

/** Without a count, he can support one. */
export type SentFriend = Sent<PackedFriendInfo, 'red' | 'list' | 'droneCanHelpCount' | 'exploreFacilityLevel'>;

export interface FriendAskInfo {
  basicInfo: PlayerBrief;
}

export interface FriendSearchInfo {
  basicInfo: PlayerBrief;
  status: SearchType;
}

/** `value` is the other's uid. */
interface AboutSomebody {
  request: { value: number };
  reply: { value: number };
}

declare module '@/runtime/net/Messages' {
  interface Messages {
    FriendGetFriendInfo: {
      request: undefined;
      reply: Partial<Record<'friendList' | 'commonList' | 'blackList', SentFriend[]>>;
    };
    /** By a part of the name or a whole uid. */
    FriendSearchFriend: { request: { value: string }; reply: { list?: FriendSearchInfo[] } };
    FriendAddFriend: AboutSomebody;
    FriendGetAskList: { request: undefined; reply: { list?: FriendAskInfo[] } };
    FriendAgree: AboutSomebody;
    FriendRefuse: AboutSomebody;
    FriendAgreeAll: { request: undefined; reply: undefined };
    FriendRefuseAll: { request: undefined; reply: undefined };
    FriendRemoveFriend: AboutSomebody;
    FriendAddBlack: AboutSomebody;
    FriendRemoveBlack: AboutSomebody;
    FriendAddCommon: AboutSomebody;
    /** `content` is JSON text. */
    FriendChat: { request: { toUid: number; msgType: ChatMsgType; content: string }; reply: undefined };
    FriendReadMsg: AboutSomebody;

    /** A contact who changes the group is removed first. */
    FriendPushAddFriend: { push: { friendType: FriendType; friendInfo: SentFriend } };
    FriendPushRemoveFriend: { push: { friendType: FriendType; friendId: number } };
    /** To both; `type` is the group in which the receiver of the push holds the other. */
    FriendPushAddMessage: { push: { type: FriendType; msgInfo: PackedPrivateMsg } };
    FriendPushFriendStatus: { push: { friendType: FriendType; friendInfo: FriendStatus } };
    /** Uid → `droneCanHelpCount`. */
    PushFriendHelpCount: { push: Record<number, number> };
  }
}
