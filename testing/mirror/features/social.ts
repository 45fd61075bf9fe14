import { ChatChannelType, ChatMsgType, FriendType } from '@/runtime/config/CommonEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { packText } from '@server/features/social/chat/bodies';
import { COMMON_ROOM, messagesIn, say } from '@server/features/social/chat/channels';
import { areFriends, bookOf, friendInfo } from '@server/features/social/friends/contacts';
import { areOnTerms, askFriendship, hasAsked, writePrivately } from '@server/features/social/friends/friends';
import { TALKERS } from '@server/features/social/talkers/talkers';
import type { Draw } from '@testing/Draw';
import type { MirrorFeature } from '@testing/mirror/MirrorFeature';

const { WORLD, SYSTEM } = ChatChannelType;
const { TEXT } = ChatMsgType;

const friends = () => ModelMgr.FriendModel;
/** So few that each of them passes through all groups. */
const somebody = (draw: Draw) => draw.pick(TALKERS.slice(0, 3));
const aContact = (type: FriendType) => friends().getFriendListByType(type)[0]?.ServerData.basicInfo.uid ?? 0;

interface Message {
  time: number;
  body: unknown;
}

interface Known {
  basicInfo: { uid: number };
  online: boolean;
  red: number;
  list: Message[];
  droneCanHelpCount: number;
}

const gist = ({ time, body }: Message) => [time, typeof body === 'string' ? body : JSON.stringify(body)];

const entryOf = (type: FriendType, { basicInfo, online, red, list, droneCanHelpCount }: Known) =>
  [basicInfo.uid, { type, online, red, droneCanHelpCount, list: list.slice(-20).map(gist) }] as const;

export default {
  requests: {
    'say something': () => void ModelMgr.MainChatModel.onReqMsgSendMainChatMsg(WORLD, TEXT, { text: '大家好' }),
    'ask for friendship': (draw) => friends().onReqMsgFriendAddFriend(somebody(draw)),
    'agree to all requests': () => friends().onReqMsgFriendAgreeAll(),
    'refuse a request': (draw) => friends().onReqMsgFriendRefuse(somebody(draw)),
    'end a friendship': () => friends().onReqMsgFriendRemoveFriend(aContact(FriendType.FRIEND)),
    'bar somebody': (draw) => friends().onReqMsgFriendAddBlack(somebody(draw)),
    'unbar somebody': () => friends().onReqMsgFriendRemoveBlack(aContact(FriendType.BLACK)),
    // The panel reads at once, which takes the player's own message off the unread ones.
    'write privately'(draw) {
      const uid = somebody(draw);
      friends().onReqMsgFriendChat(uid, TEXT, { text: '在吗' });
      friends().onReqMsgFriendReadMsg(uid);
    },
  },

  happenings: {
    'a bot talks': ({ step }, draw) => say(step, somebody(draw), WORLD, '路过'),
    'a bot asks for friendship'({ step, player: { uid } }, draw) {
      const bot = somebody(draw);
      if (areOnTerms(step, bot, uid) && !areFriends(step, bot, uid) && !hasAsked(step, bot, uid))
        askFriendship(step, bot, uid);
    },
    'a bot writes'({ step, player: { uid } }, draw) {
      const bot = somebody(draw);
      if (areOnTerms(step, bot, uid)) writePrivately(step, bot, uid, packText('你好'));
    },
  },

  routes: [
    RoutoType.SendMainChatMsg,
    RoutoType.PushMainChatMsg,
    RoutoType.FriendAddFriend,
    RoutoType.FriendRemoveFriend,
    RoutoType.FriendRemoveBlack,
    RoutoType.FriendChat,
    RoutoType.FriendPushAddFriend,
    RoutoType.FriendPushRemoveFriend,
    RoutoType.FriendPushAddMessage,
    RoutoType.FriendPushFriendStatus,
  ],

  mirrored: () => ({
    channels: [WORLD, SYSTEM].map((channel) => ModelMgr.MainChatModel.getChatMsgByChannel(channel).map(gist)),
    contacts: Object.fromEntries(
      friends().TotalFriendData.flatMap(({ contacts }) =>
        contacts.map((row) => entryOf(row.FriendType, row.ServerData)),
      ),
    ),
    requests: friends().checkFriendRedPoint().Invite,
  }),
  stored({ step, player: { uid } }) {
    const { contacts, askers } = bookOf(step, uid);
    return {
      channels: [WORLD, SYSTEM].map((channel) => messagesIn(step, channel, COMMON_ROOM).map(gist)),
      contacts: Object.fromEntries(contacts.map((contact) => entryOf(contact.type, friendInfo(step, uid, contact)))),
      requests: askers.length,
    };
  },
} satisfies MirrorFeature;
