import { FriendText } from '@/social/friends/FriendText';
import { errorCodes, texts } from '@content/define';
import { FriendError } from '@server/features/social/friends/FriendError';

export default [
  texts({
    [FriendText.Friends]: '我的好友',
    [FriendText.CommonContacts]: '常用联系人',
    [FriendText.BlackList]: '黑名单',
    [FriendText.Barred]: '对方在你的黑名单里，你们收不到彼此的私聊',
    [FriendText.Found]: '找到 {0} 位指挥官',
    [FriendText.Offline]: '离线',
    [FriendText.NoMessages]: '还没有消息，打个招呼吧',
    [FriendText.NoRequests]: '有人想加你为好友时，申请会出现在这里',
    [FriendText.RequestSent]: '好友申请已发出',
    [FriendText.AddFriend]: '添加好友',
    [FriendText.Requests]: '邀 请',
    [FriendText.NoContacts]: '点击聊天里的头像，或按名字搜索，就能结交好友。\n好友可以私聊，还能支援你的探索。',
    [FriendText.GroupTitle]: '{0}（{1}）',
    [FriendText.GroupTitleOnline]: '{0}（{1}/{2}）',
    [FriendText.SearchTitle]: '玩家搜索',
    [FriendText.SearchHint]: '输入玩家名字或ID',
    [FriendText.HowToSearch]: '只记得名字里的一两个字，也能找到',
    [FriendText.Apply]: '申请',
    [FriendText.Applied]: '已邀请',
    [FriendText.RequestsTitle]: '好友邀请',
    [FriendText.RefuseAll]: '全部拒绝',
    [FriendText.AgreeAll]: '全部同意',
    [FriendText.Refuse]: '拒绝',
    [FriendText.Agree]: '同意',
  }),
  ...errorCodes({
    [FriendError.Oneself]: '不能对自己这么做',
    [FriendError.AlreadyFriends]: '你们已经是好友了',
    [FriendError.AlreadyAsked]: '已经申请过了，请等对方答复',
    [FriendError.BarredByHim]: '对方拒绝接收你的消息',
    [FriendError.BarredByPlayer]: '对方在你的黑名单里，请先移出',
    [FriendError.NoSuchRequest]: '这份申请已经失效',
    [FriendError.NoFriend]: '对方不是你的好友',
    [FriendError.NotBarred]: '对方不在你的黑名单里',
  }),
];
