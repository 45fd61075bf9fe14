/*
 * Holds the Chinese wording of the strategy screens: the two kinds of contribution, targets and
 * rewards, boxes, and how an event ended.
 */
import { StrategyText } from '@/strategy/StrategyText';
import { texts } from '@content/define';

export default [
  texts({
    [StrategyText.LegionContribution]: '军团贡献',
    [StrategyText.PersonalContribution]: '个人贡献',
    [StrategyText.Ended]: '已结束',
    [StrategyText.Targets]: '战略目标',
    [StrategyText.Opens]: '功能开启',
    [StrategyText.TargetReward]: '事件奖励',
    [StrategyText.Take]: '领 取',
    [StrategyText.BoxDetail]: '军需箱详情',
    [StrategyText.RaisePass]: '升级军需权限',
    [StrategyText.SeasonOver]: '敬请期待下一赛季！',
    [StrategyText.Won]: '目标达成',
    [StrategyText.Lost]: '目标未达成',
  }),
];
