/*
 * Covers mail, chat, friends and rankings. The errands send a word check and a friend search,
 * whose replies the rows for `words` and `list` need.
 */
import { ModelMgr } from '@/runtime/ModelMgr';
import type { LeanArea } from '@testing/lean/LeanArea';

/**
 * Used behind 'friendList.*.' in the reply and behind 'friendInfo.' in the push.
 */
const CONTACT = ['red', 'list', 'droneCanHelpCount', 'exploreFacilityLevel'] as const;
/**
 * The login nests mails two levels deep, hence 'mailList.*.*.title', while the push carries one
 * mail as its body. 'report.rewards' goes a step further into the mail.
 */
const MAIL = ['rewards', 'equipInfos', 'title', 'text', 'ifLegionNotice', 'report.rewards'] as const;

export default {
  missing: {
    ActorLogin: ['mailList', ...MAIL.map((field) => `mailList.*.*.${field}` as const)],
    PushAddMail: MAIL,

    GetMainChatHistoryList: ['chatHistorys.*.msgList'],
    MaskwordCheck: ['words'],

    FriendGetFriendInfo: [
      'friendList',
      'commonList',
      'blackList',
      ...CONTACT.map((field) => `friendList.*.${field}` as const),
    ],
    FriendPushAddFriend: CONTACT.map((field) => `friendInfo.${field}` as const),
    FriendSearchFriend: ['list'],
    FriendGetAskList: ['list'],

    GetRankList: ['rankList', 'rankList.*.uid', 'rankList.*.legionCode', 'rankList.*.badgeId', 'rankList.*.basicInfo'],
  },
  errands: {
    'words are checked': () => ModelMgr.MainChatModel.onReqMsgMaskwordCheck({ 0: '标题', 1: '正文' }),
    'somebody is looked for': () => ModelMgr.FriendModel.onReqMsgFriendSearchFriend('的'),
  },
} satisfies LeanArea;
