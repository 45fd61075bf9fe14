/*
 * Supplies the wording of the ranking boards, keyed by RankingText members and wrapped by texts
 * into one content piece. The three About lines state the tie-breaks, which the ranking help
 * repeats in its own words, so a changed rule has to reach both.
 */
import { RankingText } from '@/social/ranking/RankingText';
import { texts } from '@content/define';

export default [
  texts({
    [RankingText.NotListed]: '未上榜',
    [RankingText.ShipLevel]: '星舰等级',
    [RankingText.ReachedAt]: '达成时间',
    [RankingText.Exploit]: '功勋',
    [RankingText.LegionName]: '军团',
    [RankingText.LegionLevel]: '军团等级',
    [RankingText.OwnLegion]: '我的军团',
    [RankingText.LevelBoard]: '等级榜',
    [RankingText.ExploitBoard]: '军功榜',
    [RankingText.LegionBoard]: '军团榜',
    [RankingText.AboutExploit]: '军衔相同时，功勋多者在前',
    [RankingText.AboutLevels]: '等级相同时，先达成者在前',
    [RankingText.AboutLegions]: '等级相同时，经验多的军团在前',
    [RankingText.NoLegion]: '[尚未加入军团]',
  }),
];
