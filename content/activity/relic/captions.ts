/*
 * Supplies the Chinese wording for relic teams, reports and card prompts as one text table keyed
 * by RelicText; the disband question carries a title and a body.
 */
import { RelicText as T } from '@/activity/relic/RelicText';
import { texts } from '@content/define';

export default [
  texts({
    [T.CreateTeam]: '创建队伍',
    [T.NoTeams]: '暂时没有队伍在等人，创建一支，很快就会有人加入',
    [T.Members]: '队伍人数',
    [T.Redraw]: '换一张',
    [T.JourneysLeft]: '今日剩余次数',
    [T.Disband]: '解散队伍',
    [T.Quit]: '退出队伍',
    [T.Report]: '探险报告',
    [T.NoEffect]: '队里已有同类卡牌生效',
    [T.FindsByMail]: '奖励将通过邮件发送',
    [T.AskToDisband]: { title: '解散队伍', text: '确定解散队伍？' },
  }),
];
