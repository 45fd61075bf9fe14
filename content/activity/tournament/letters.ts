/*
 * Holds the tournament's mail templates, from registration to the rewards for rank and support.
 * What {0} stands for differs by letter: a group, an opponent, a result or a supported player.
 * Times and match lengths are written out in prose, so they must follow any change to the stage
 * rows.
 */
import { MailTemplateId as Letter } from '@/runtime/config/CommonEnum';
import { letter, lit } from '@content/social/mail/notation';

/**
 * Made once by lit and reused in the bodies; the titles of the two reward letters hold a bare {0}
 * instead.
 */
const [FIRST] = [lit('{0}')];

export default [
  letter(
    Letter.TOURNAMENT_APPLY_MAIL,
    '争霸赛：报名成功',
    `你被分在第 ${FIRST} 组。海选周六上午十点开始，每轮一局定胜负。`,
    '开打之前，随时可以在活动里调整争霸赛的阵容。',
  ),
  letter(
    Letter.TOURNAMENT_AUDITION_MAIL,
    '争霸赛：海选开始',
    `你的第一个对手是 ${FIRST}。`,
    '每局开始前都有三分钟调整阵容，看清楚对面站着谁。',
  ),
  letter(
    Letter.TOURNAMENT_SECOND_MAIL,
    '争霸赛：十六强',
    `你拿下了整个小组！下一轮的对手是 ${FIRST}，三局两胜。`,
    '从现在起，全舰队都能在赛程表上看到你的名字。',
  ),
  letter(
    Letter.TOURNAMENT_QFL_MAIL,
    '争霸赛：八强',
    `只剩八个人了。${FIRST} 在四分之一决赛等着你。`,
    '食堂里有人把你的名字写在了菜单上。',
  ),
  letter(
    Letter.TOURNAMENT_SFL_MAIL,
    '争霸赛：半决赛',
    `再赢一场就是决赛。挡在前面的是 ${FIRST}。`,
    '对手看过你的每一场录像，别用老办法。',
  ),
  letter(
    Letter.TOURNAMENT_FNL_MAIL,
    '争霸赛：决赛',
    `周日晚上八点，你对 ${FIRST}，五局三胜。`,
    '那天晚上，除了值班的，没有人会早睡。',
  ),
  letter(
    Letter.TOURNAMENT_RANK_REWARD,
    '争霸赛：{0}奖励',
    `你在本届个人争霸赛的成绩是：${FIRST}。`,
    '这是你的奖励。下周五，擂台照旧。',
  ),
  letter(
    Letter.TOURNAMENT_SUPPORT_REWARD,
    '{0} 赢了！',
    `你支持的 ${FIRST} 赢下了这一局。`,
    '他把你支持的蓝晶加倍送了回来，就在附件里。',
  ),
];
