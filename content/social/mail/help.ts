import { numberOf } from '@/runtime/rules/lookUps';
import { MAILS_AT_MOST, MAILS_PER_LIST } from '@/social/mail/rules/mails';
import { Help } from '@content/help/Help';
import { entry, jumps, link, strong } from '@content/help/notation';
import { assemble } from '@content/load';
import captions from './captions';

const tables = assemble({ captions });
const limit = (constant: string) => strong(numberOf(tables, constant));

export default [
  jumps({ 801: Help.Mail }),
  entry(
    Help.Mail,
    '邮件',
    `奖励、${link(Help.BattleReports, '战报')}和其他指挥官的来信都会送到邮箱，不在线时也不会错过。`,
    '带礼盒标记的邮件有附件，领取之后才能删除。“一键已读/领取”会收下当前一页的所有附件。',
    `每一页保留 ${strong(MAILS_PER_LIST)} 封，超出时最早的已读邮件会被清理；积到 ${strong(MAILS_AT_MOST)} 封，最早的未读邮件也会被清理。有附件待领的不会。收藏的邮件另占一页。`,
    `未读信件满 ${strong(MAILS_PER_LIST)} 封后，其他指挥官就无法再给你写信。`,
  ),
  entry(
    Help.WritingMail,
    '写邮件',
    `填入对方的名字，或从好友和军团成员中选出多位收件人。标题最多 ${limit('MailTitleMaxLen')} 字，正文最多 ${limit('MailTextMaxLen')} 字。`,
    '没写完可以存为草稿，没能发出的邮件也会留作草稿，再点“写邮件”就能接着写。草稿只有一份，退出游戏后不保留。',
    '在军团中担任官职的人可以发军团通告，全体成员都会收到。',
  ),
  entry(
    Help.BattleReports,
    '战报',
    '在要塞里交战、组队作战或参加军团战之后，每位参战者都会收到战报，上面有双方的兵力、损失和战利品。你的一方总在左边；伤兵会自行归队，所以损失只计阵亡。',
    '点目标可以前往战场，点“回放”重看战斗，点“分享”把战报发到聊天里。',
  ),
].flat();
