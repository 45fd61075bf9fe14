/*
 * Builds the help topic on rankings, taking the number of listed places from the boards' own
 * rules. The sort orders are plain prose and have to follow any change to the sorting by hand.
 */
import { LISTED_PLACES } from '@/social/ranking/rules/boards';
import { Help } from '@content/help/Help';
import { entry, jumps, link, strong } from '@content/help/notation';

export default [
  jumps({ 901: Help.RankLists }),
  entry(
    Help.RankLists,
    '排行榜',
    `看看谁走在全服的最前面。每张榜列出前 ${strong(LISTED_PLACES)} 名，你自己的位置在最下方；点指挥官的名字可以查看他的名片。`,
    `${strong('等级榜')}按${link(Help.Starship, '星舰')}等级排列，先达成的在前。`,
    `${strong('军功榜')}按${link(Help.MilitaryRank, '军衔')}排列，功勋多的在前。`,
    `${strong('军团榜')}按军团等级排列，经验多的在前。`,
  ),
].flat();
