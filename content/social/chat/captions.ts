import { ChatText } from '@/social/chat/ChatText';
import { errorCodes, texts } from '@content/define';
import { ChatError } from '@server/features/social/chat/ChatError';

export default [
  texts({
    [ChatText.World]: '世界',
    [ChatText.Fortress]: '要塞',
    [ChatText.Team]: '队伍',
    [ChatText.Voice]: '[语音]',
    [ChatText.MessagesLeft]: '今日剩余发言数：',
    [ChatText.HoldToTalk]: '按住 说话',
    [ChatText.ReleaseToCancel]: '松开手指 取消发送',
    [ChatText.Send]: '发 送',
    [ChatText.NoLegion]: '您尚未加入军团',
    [ChatText.ApplyToLegion]: '申请加入',
    [ChatText.NoTeam]: '目前不在队伍中',
    [ChatText.ShareTitle]: '分享到',
    [ChatText.ShareToWorld]: '世界频道',
    [ChatText.ShareToFortress]: '要塞频道',
    [ChatText.ShareToLegion]: '军团频道',
    [ChatText.ShareToFriend]: '好友',
    [ChatText.InputHint]: '说点什么……',
    [ChatText.SlideToCancel]: '手指上滑 取消发送',
    [ChatText.NothingSaid]: '频道里静悄悄的，先打个招呼吧',
    [ChatText.NothingAnnounced]: '舰队里有了大事，会在这里通告',
    [ChatText.NoVoice]: '语音暂时发不出去，请改用文字',
    [ChatText.Title]: '通讯',
  }),
  ...errorCodes({
    [ChatError.EmptyText]: '不能发送空白的消息',
    [ChatError.TextTooLong]: '一条消息最多 {0} 个字',
    [ChatError.NotInChannel]: '你不能在这个频道发言',
    [ChatError.NoMessagesLeft]: '今天在这个频道的发言次数已用完',
    [ChatError.KindNotAllowed]: '不能发送这种消息',
  }),
];
