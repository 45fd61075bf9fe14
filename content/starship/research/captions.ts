/*
 * Holds the Chinese wording of the research texts and of two server errors. In the sentence about
 * a running research, {0} stands for the technology and {1} for the time left, so both have to
 * survive a rewording.
 */
import { ResearchText } from '@/starship/research/ResearchText';
import { errorCodes, texts } from '@content/define';
import { ResearchError } from '@server/features/starship/ResearchError';

export default [
  texts({
    [ResearchText.TooFewResources]: '合金或能源不足',
    [ResearchText.AlreadyResearching]: '{0}正在研究，还要 {1}。同一时间只能研究一项',
    [ResearchText.TopLevel]: '这项科技已研究到最高等级',
    [ResearchText.Title]: '科技研究',
    [ResearchText.Physics]: '物理',
    [ResearchText.Biology]: '生物',
    [ResearchText.InformationScience]: '信息',
    [ResearchText.SpeedUp]: '加速',
    [ResearchText.Cost]: '消耗',
    [ResearchText.Duration]: '耗时',
    [ResearchText.Research]: '研究',
    [ResearchText.Researching]: '研究中',
    [ResearchText.Conditions]: '研究条件',
  }),
  ...errorCodes({
    [ResearchError.Busy]: '已有科技在研究中，同一时间只能进行一项',
    [ResearchError.ConditionMissing]: '研究条件尚未满足',
  }),
];
