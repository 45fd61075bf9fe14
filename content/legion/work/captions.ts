import { WorkText } from '@/legion/work/WorkText';
import { MailTemplateId } from '@/runtime/config/CommonEnum';
import { errorCodes, texts } from '@content/define';
import { letter, lit } from '@content/social/mail/notation';
import { WorkError } from '@server/features/legion/work/WorkError';

export default [
  texts({
    [WorkText.Territory]: '军团领地',
    [WorkText.Fortresses]: '要塞',
    [WorkText.Lodes]: '矿脉',
    [WorkText.Tasks]: '军团任务',
    [WorkText.TaskTips]: '全团的积分填满一个阶段，今天得过分的成员人人有奖。',
    [WorkText.StageRewards]: '第 {0} 阶段奖励',
    [WorkText.ForTheLegion]: '军团获得',
    [WorkText.ForEachMember]: '每位成员获得',
    [WorkText.TodaysPoints]: '今日积分',
    [WorkText.Technology]: '军团科技',
    [WorkText.OpensAtLevel]: '军团{0}级解锁',
    [WorkText.Upgrade]: '升级',
    [WorkText.Quota]: '本周限购 ',
    [WorkText.Exchange]: '兑换',
    [WorkText.StoreTips]: '做军团任务就能攒下贡献。限购每周一补满，军团等级高了，好东西更多。',
    [WorkText.NeedsLevel]: '军团升到{0}级后可继续研究',
    [WorkText.OwnPoints]: '我的积分',
    [WorkText.Points]: '分',
    [WorkText.HighestLevel]: '已研究至最高等级',
    [WorkText.RewardTips]: '阶段填满时发放。今天至少得过 1 分的成员才有份。',
    [WorkText.Store]: '军团商店',
    [WorkText.Fund]: '军团资金：',
    [WorkText.Level]: '等级',
    [WorkText.SeeRewards]: '查看奖励',
    [WorkText.OnlyTheLeader]: '只有军团长可以升级科技',
    [WorkText.Stage]: '军团阶段',
    [WorkText.NoFortresses]: '在世界地图上攻破一座要塞的核心，它就归军团所有',
    [WorkText.NoLodes]: '在世界地图上向矿脉宣战，打赢就能开采',
    [WorkText.Upgradable]: '可升级',
    [WorkText.Full]: '满级',
  }),
  letter(
    MailTemplateId.LEGION_TASK_STAGE_REWARD,
    '军团任务奖励',
    `你不在舰上的时候，战友们填满了军团任务的第 ${lit('{0}')} 阶段。`,
    '这是你应得的那一份。',
  ),
  ...errorCodes({
    [WorkError.AtTopLevel]: '这项科技已经满级',
    [WorkError.LegionTooLow]: '需要军团达到{0}级',
  }),
];
