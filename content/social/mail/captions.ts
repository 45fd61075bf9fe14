import { MailText } from '@/social/mail/MailText';
import { errorCodes, texts } from '@content/define';
import { MailError } from '@server/features/social/mail/MailError';

export default [
  texts({
    [MailText.System]: '系统',
    [MailText.Attack]: '进攻',
    [MailText.Defence]: '防守',
    [MailText.Won]: '胜利',
    [MailText.Lost]: '失败',
    [MailText.Drawn]: '平局',
    [MailText.LodeWar]: '矿脉',
    [MailText.CampWar]: '据点',
    [MailText.TeamDungeon]: '组队关卡',
    [MailText.TeamMonster]: '虫群',
    [MailText.LodePlace]: '采集点',
    [MailText.CoreWar]: '要塞核心',
    [MailText.Sent]: '邮件已发出',
  }),
  ...errorCodes({
    [MailError.GoodsLeft]: '还有附件没有领取，不能删除',
    [MailError.Gone]: '这封邮件已经不在了',
  }),
];
