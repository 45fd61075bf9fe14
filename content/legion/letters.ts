import { MailTemplateId as Letter } from '@/runtime/config/CommonEnum';
import { letter, lit } from '@content/social/mail/notation';

const [legion, first, second] = [lit('{0}'), lit('{1}'), lit('{2}')];

export default [
  letter(
    Letter.LEGION_CREATE,
    '军团成立',
    `${legion} 已登记在舰队名册上，代号 ${first}。`,
    '旗已经升起来了。写一份公告，再去邀请几位信得过的指挥官吧。',
  ),
  letter(
    Letter.LEGION_JOIN,
    '欢迎加入军团',
    `你已是 ${legion} 的一员，名字前会带上代号 ${first}。`,
    '去军团频道打个招呼吧。下次探索，还可以请军官同行。',
  ),
  letter(Letter.LEGION_KICK, '你被移出了军团', `${first} 把你移出了 ${legion}。`, '星海很大，你随时可以加入别的军团。'),
  letter(
    Letter.LEGION_INVITE,
    '来自 {0} 的邀请',
    `军团长 ${first} 邀请你加入 ${legion}。`,
    '邀请一天内有效，可以在军团的邀请列表里接受。',
  ),
  letter(
    Letter.LEGION_LEVEL_UP,
    '军团升到了{1}级',
    `靠着大家的努力，${legion} 升到了${first}级，现在可以容纳${second}名成员。`,
  ),
  letter(
    Letter.LEGION_DESTROY,
    '军团已解散',
    `${legion} 降下了军旗。`,
    '感谢你守过的每一班岗。你随时可以加入别的军团。',
  ),
  letter(
    Letter.LEGION_LEADER_CHANGE,
    '军团长交接',
    `${first} 把 ${legion} 交给了 ${second}。`,
    '从今天起，由新的军团长带领大家。',
  ),
  letter(
    Letter.LEGION_JOB_CHANGE,
    '职位任命',
    `${second} 任命你为 ${legion} 的${first}。`,
    '这个职位能做些什么，可以在成员页的权限表里查看。',
  ),
  letter(Letter.LEGION_JOB_REMOVE, '职位调整', `${second} 免去了你在 ${legion} 的${first}职位，你现在是普通成员。`),
];
