import { BattleWarType } from '@/runtime/config/CommonEnum';
import { MINUTE } from '@/runtime/rules/time';
import { termsOf, WAR_DAMAGE } from '@/war/rules/terms';
import { WarText } from '@/war/WarText';
import { texts, titled } from '@content/define';
import { Help } from '@content/help/Help';
import { amountIn, entry, jumps, known, link, strong } from '@content/help/notation';
import { assemble } from '@content/load';
import { rank } from '@content/plans/names';
import map from '@content/world/map';
import { CHANCES, SKILL_COST } from './skills';
import terms from './terms';

const tables = assemble({ terms, map });
const legionWar = termsOf(tables, BattleWarType.LEGION_WAR);
const campWar = termsOf(tables, BattleWarType.CAMP_WAR);
const post = known(Object.values(tables.mapPostsCfg)[0]);
const minutes = (ms: number) => strong(ms / 1000 / MINUTE);

const CAMP_WARS = [
  `任何指挥官都能加入联军，从虫族手里夺回哨站，赢取功勋。军衔达到${strong(rank(post.militaryRank))}，还可以自己发起战争。`,
  `发起 ${minutes(campWar.Wait)} 分钟后开始集结，再过 ${minutes(campWar.Ready)} 分钟自动开战。`,
  `每场胜利削减哨站 ${strong(WAR_DAMAGE.post)} 点耐久，耐久归零即告收复。`,
];

export default [
  jumps({ 2001: Help.LegionWars }),
  entry(
    Help.LegionWars,
    '军团战争',
    '矿脉和要塞要靠战争夺取，它们会给全军团带来产出和资金。军团长在世界地图上选中目标，即可宣战。',
    `宣战 ${minutes(legionWar.Wait)} 分钟后开始集结，双方成员有 ${minutes(legionWar.Ready)} 分钟加入，每方至多 ${strong(legionWar.maxMembers)} 人。宣战的人也要加入才会出战，不加入只能收到战报；进攻方无人到场，战争就此作罢。`,
    `时间一到，双方展开${link(Help.TeamBattle, '团队战')}，用的是各自的普通阵容。不在线也照常参战，战报会寄到邮箱。`,
    `矿脉一战易主。要塞核心每输一场损失 ${strong(WAR_DAMAGE.core)} 点耐久，归零时要塞易主。没有军团驻守的地方由当地守军防御，等级越高，守军越强。`,
  ),
  entry(Help.CampWars, '阵营战争', ...CAMP_WARS, '同一时间只能参加一场战争，开战前可以随时退出。'),
  entry(
    Help.WarSkills,
    '战术',
    '在战争准备期间选定的战术，对这场战争中的每一场对决都有效，战后即失效。',
    `每人可以选一种个人战术；${link(Help.LegionWars, '军团战争')}中，军团长还能为全体成员选一种军团战术。选定之后不能更换。`,
    `激活和每次升级都花费 ${strong(amountIn(SKILL_COST))} 蓝晶，最高 ${strong(CHANCES.length)} 级。激活必定成功；升级的成功率从 ${strong(`${CHANCES[1]}%`)} 逐级降到 ${strong(`${CHANCES.at(-1)}%`)}，失败不降级，也不退还蓝晶。`,
  ),
  texts({ [WarText.AboutCampWars]: titled('阵营战争', ...CAMP_WARS) }),
].flat();
