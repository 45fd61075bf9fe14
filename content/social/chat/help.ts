import { ActorCountType } from '@/runtime/config/CommonEnum';
import { MAX_TEXT_LENGTH, MESSAGES_KEPT } from '@/social/chat/rules/talk';
import { Help } from '@content/help/Help';
import { entry, jumps, known, link, strong } from '@content/help/notation';
import { assemble } from '@content/load';
import counters from '@content/player/counters';

const { actorCountCfg } = assemble({ counters });
const allowance = (type: ActorCountType) => strong(known(actorCountCfg[type]).maxCount);

export default [
  jumps({ 9770001: Help.Chat }),
  entry(
    Help.Chat,
    '聊天频道',
    '点击主界面或作战室里的聊天小窗，就能打开通讯。世界频道人人可见；要塞、军团和队伍频道只有自己人能看到；系统频道留存着舰队的通告。',
    `${link(Help.NewDay, '每天')}可以在世界频道发言 ${allowance(ActorCountType.CHAT_WORLD_COUNT)} 次，在要塞频道发言 ${allowance(ActorCountType.CHAT_FORTRESS_COUNT)} 次；军团、队伍和私聊不限次数。一条消息最多 ${strong(MAX_TEXT_LENGTH)} 个字，每个频道保留最近 ${strong(MESSAGES_KEPT)} 条。`,
    `点击别人的头像，可以查看资料、私聊或${link(Help.Friends, '申请好友')}。`,
  ),
  entry(
    Help.Sharing,
    '分享',
    `${link(Help.Equipment, '装备')}、战报和组队邀请都可以分享。点击分享，选一个频道或一位好友，它就会附在输入框上方，按发送才会发出。`,
    '别人分享的东西，点一下气泡就能细看。',
  ),
].flat();
