import { MilitaryRankText, RankBonus } from '@/rank/MilitaryRankText';
import { errorCodes, texts } from '@content/define';
import { RankError } from '@server/features/rank/RankError';

export default [
  texts({
    [RankBonus.Kinetic]: '动力学',
    [RankBonus.Energy]: '能量学',
    [RankBonus.Psionic]: '灵能学',
    [RankBonus.Command]: '指挥学',
    [RankBonus.Attack]: '攻击',
    [RankBonus.Defence]: '防御',

    [MilitaryRankText.AboutExploit]: {
      title: '功勋',
      text: '每次击败虫群都会记下功勋，敌人等级越高，功勋越多。\n功勋攒够即自动晋升，不会扣除。军衔的加成对全体船员生效。',
    },
    [MilitaryRankText.ProgressWithLoss]: '{0}/{1} <color=#ff6446>每日 -{2}</color>',
    [MilitaryRankText.BonusesOf]: '{0}军衔加成',
    [MilitaryRankText.SuppliesOf]: '{0}军衔补给',
    [MilitaryRankText.Promoted]: '军衔晋升',
    [MilitaryRankText.Report]: '战绩报告',
    [MilitaryRankText.ArmiesBeaten]: '击败虫群部队',
    [MilitaryRankText.FortressesTaken]: '攻占要塞',
    [MilitaryRankText.InsectsKilled]: '累计歼敌',
    [MilitaryRankText.Appraisal]: '长官评语',
    [MilitaryRankText.Exploit]: '功勋',
    [MilitaryRankText.SupplyDetail]: '军衔补给',
    [MilitaryRankText.DailySupply]: '每天可领取一次',
    [MilitaryRankText.AboutSupply]: '晋升到该军衔时可领一箱，在任期间每天再领一箱',
    [MilitaryRankText.Missing]: '再获得 <color=#17d7f4>{0}</color> 功勋，即可晋升{1}',
    [MilitaryRankText.Highest]: '已是舰队的最高军衔',
  }),
  ...errorCodes({ [RankError.NoSupply]: '这箱补给已经领过了' }),
];
