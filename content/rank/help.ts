import { Help } from '@content/help/Help';
import { entry, jumps, known, link, strong } from '@content/help/notation';
import { assemble } from '@content/load';
import ranks, { RANKS } from './ranks';

const { textCfg } = assemble({ ranks });
const firstWithShares = known(RANKS.find(({ property }) => Object.keys(property).length > 4));

export default [
  jumps({ 1601: Help.MilitaryRank }),
  entry(
    Help.MilitaryRank,
    '军衔与功勋',
    `军衔共 ${strong(RANKS.length)} 级，每一级都会提高全体船员的${link(Help.Sciences, '四门学科')}；从${strong(known(textCfg[firstWithShares.rankName]).text)}起，还会提高攻击和防御。`,
    `在${link(Help.WarRoom, '作战室')}等处击败虫群就能获得功勋，敌人等级越高，功勋越多。功勋攒够即自动晋升，第一次晋升需要 ${strong(known(RANKS[0]).militaryExploitNum)} 点。`,
    `最高军衔每天会减少 ${strong(known(RANKS.at(-1)).dailyReduce)} 点功勋。`,
  ),
  entry(
    Help.RankSupplies,
    '军衔补给',
    `每次晋升都有一箱补给，当前军衔${link(Help.NewDay, '每天')}还能再领一箱。没领的补给会一直留着，但不会累积。`,
    '在军衔界面点补给箱领取。箭头上的红点表示那一侧的军衔还有补给没领。',
  ),
].flat();
