import { MailTemplateId } from '@/runtime/config/CommonEnum';
import { HOUR } from '@/runtime/rules/time';
import { COUNTERATTACK, LODE_TENURE } from '@/world/rules/holdings';
import { letter, lit } from '@content/social/mail/notation';

const [PLACE, VICTOR] = [lit('{0}'), lit('{1}')];

export default [
  letter(
    MailTemplateId.OCCUPY_LODE,
    '攻占{0}',
    `捷报：${PLACE}已经插上了军团的旗帜，采掘队正在进驻。`,
    `接下来的 ${LODE_TENURE / HOUR} 小时里，它的产出归军团所有。别的军团也盯着它，请留意战报。`,
  ),
  letter(
    MailTemplateId.LODE_LOSE,
    '{0}失守',
    `${VICTOR} 攻下了${PLACE}，我们的采掘队已经撤出。`,
    '等保护期一过，就可以宣战把它夺回来。',
  ),
  letter(
    MailTemplateId.LODE_CHANGE,
    '{0}易主',
    `我们正要进攻的${PLACE}换了主人。`,
    '战争照常进行，开战时间不变，对手是新的守军。',
  ),
  letter(
    MailTemplateId.OCCUPY_LIGATURE,
    '收复{0}',
    `${PLACE}的灯重新亮了起来，值班日志的第一页上有你的名字。`,
    `虫群不会罢休，预计 ${COUNTERATTACK / HOUR} 小时后就会卷土重来。`,
  ),
  letter(
    MailTemplateId.CANCEL_LEGION_WAR,
    '进攻取消',
    `集结结束时，我方没有一支部队到场，对${PLACE}的进攻只好作罢。`,
    '下次宣战之后，记得在集结期间加入战争。',
  ),
  letter(
    MailTemplateId.PROTECT_CANCEL_LEGION_WAR,
    '{0}停战',
    `有人抢先攻下了${PLACE}，那里已进入保护期，这一仗不必再打了。`,
    '发起战争的花费已如数退还：蓝晶随信寄给发起人，军团资金直接入账。',
  ),
];
