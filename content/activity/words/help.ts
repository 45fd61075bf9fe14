/*
 * Writes the guide to collecting words, taking the daily task and gift limits from the rules so
 * that both numbers stay true.
 */
import { GIFTS_A_DAY, TASKS_A_DAY } from '@/activity/words/rules/tasks';
import { Help } from '@content/help/Help';
import { entry, link, strong } from '@content/help/notation';

export default entry(
  Help.Words,
  '拾字寻踪',
  '打仗、建造、研究和领取任务奖励时，都可能拾到一片石碑碎片，上面刻着一个词。',
  `集齐一块石碑的词就能缴纳，换来奖励，每天 ${strong(TASKS_A_DAY)} 块。没译完的石碑，第二天接着拼。`,
  `多出来的石碑碎片可以送给${link(Help.Friends, '好友')}和${link(Help.Legions, '军团')}成员，每天 ${strong(GIFTS_A_DAY)} 片，他们常会回赠。`,
);
