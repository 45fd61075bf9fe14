/*
 * Writes the help pages on campaigns, with their figures taken from the assembled tables and the
 * field rules rather than typed in. A change to a price, a limit or a tactic thus reaches the text
 * by itself. The lists of tactics and characteristics are spelled out by the same functions that
 * describe them elsewhere, called with their own parameters.
 */
import { FALLEN_PER_TACTIC, MAX_TACTICS, SUPPLY, WEAR } from '@/campaign/rules/field';
import { ActorCountType } from '@/runtime/config/CommonEnum';
import { MINUTE } from '@/runtime/rules/time';
import { Help } from '@content/help/Help';
import { entry, jumps, known, link, strong } from '@content/help/notation';
import { assemble } from '@content/load';
import counters from '@content/player/counters';
import campaigns from './campaigns';
import { CHARACTERISTICS } from './characteristics';
import { TACTICS } from './tactics';

/**
 * Assembled as the module loads, from just the two parts whose tables are read below. A page that
 * quotes another table needs its part added here.
 */
const tables = assemble({ campaigns, counters });
const rows = Object.values(tables.campaignListCfg);
/**
 * The page quotes one price and one time limit for all campaigns, and takes them from this row. It
 * stays true while the rows agree on both.
 */
const first = known(rows[0]);
const counter = known(tables.actorCountCfg[ActorCountType.CAMPAIGN_COUNT]);

export default [
  jumps({ 1701: Help.Campaigns, 1702: Help.CampaignField }),
  entry(
    Help.Campaigns,
    '战役',
    `带着${link(Help.Lineup, '阵容')}肃清一整片战场，赢取物资、基因图谱和蓝晶。战役共 ${strong(rows.length)} 场，打赢一场才开启下一场。`,
    `${link(Help.NewDay, '每天')}可以出征 ${strong(counter.maxCount)} 次，每次消耗 ${strong(first.costMilitaryOrders)} 点${link(Help.Stamina, '体力')}，限时 ${strong(first.timeLimit / MINUTE)} 分钟。中途可以离开，计时不会停。`,
    `获胜即得一星，${link(Help.CampaignField, '行动')}用得越少，星级越高。每次出征都按当次的星级发奖，打过的战役可以再打。`,
    '战役记录按每人最好的一次排名：星级越高，消灭的虫群和剩下的兵力越多，贡献就越大。',
  ),
  entry(
    Help.CampaignTactics,
    '战役：战术',
    `使用战术不消耗行动。每消灭 ${strong(FALLEN_PER_TACTIC)} 支虫群，友军会再送来一项；手中最多保留 ${strong(MAX_TACTICS)} 项，不能带出本场战役。`,
    ...TACTICS.map(({ name, says, parameter = 0, rounds = 0 }) => `${strong(name)}：${says(parameter, rounds)}`),
  ),
  entry(
    Help.CampaignField,
    '战役：行动与兵力',
    '消灭场上所有虫群即获胜；时间到、行动用尽，或兵力打光又无从补充，则告失败。',
    `每次进攻消耗一次行动，随后虫群度过一个回合。先打哪里最要紧：看清它们的${link(Help.CampaignInsects, '特性')}，用好${link(Help.CampaignTactics, '战术')}。没打下来的虫群不会恢复兵力。`,
    `每战的损失有 ${strong(`${WEAR}%`)} 不再归队，下一战只能带剩下的人；补给一次恢复 ${strong(`${SUPPLY}%`)}。这些损失只算在本场战役里，不动用预备队。`,
  ),
  entry(
    Help.CampaignInsects,
    '战役：虫群特性',
    '地块右上角的图标是虫群的特性，旁边的数字是它的回合数，变灰表示已经用过。紧挨着的地块，上下和斜向都算相邻。',
    ...Object.values(CHARACTERISTICS).map(({ name, says, parameter }) => `${strong(name)}：${says(parameter)}`),
  ),
].flat();
