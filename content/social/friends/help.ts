import { Help } from '@content/help/Help';
import { entry, jumps, link, percent, strong } from '@content/help/notation';
import { EXPLORING } from '@content/starship/explore/tasks';

const { ExploreHelpsPerFriend, ExploreFriendRate } = EXPLORING;

export default [
  jumps({ 9771001: Help.Friends }),
  entry(
    Help.Friends,
    '好友与私聊',
    `在${link(Help.Chat, '聊天')}里点击头像，或在好友界面按名字、ID 搜索，就能申请好友。对方同意后，你们互为好友。`,
    `建有探索机库的好友每天可以支援你的${link(Help.Exploration, '探索')} ${strong(ExploreHelpsPerFriend)} 次，成功率至少提高 ${percent(ExploreFriendRate / 10_000)}，他的机库等级越高，加得越多。`,
    '不是好友也能私聊，对方会留在常用联系人里。加入黑名单的人不能私聊你，也不能申请好友；原有的好友关系随之解除。',
  ),
].flat();
