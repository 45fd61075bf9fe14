/*
 * Writes the help pages on the crew, from sciences and levels to lineup, restraint and losses.
 * Figures come from the assembled tables and from the constants that the rules themselves use,
 * while links lead from page to page. Examples for a beginner are taken from the first level of
 * the ship and of the genes.
 */
import { ENERGY_MAX, troopsMaxOf } from '@/crew/rules/heroProps';
import { CELLS } from '@/runtime/rules/cells';
import { Help } from '@content/help/Help';
import { entry, jumps, known, link, percent, strong } from '@content/help/notation';
import { assemble } from '@content/load';
import starshipLevels from '@content/player/starshipLevels';
import growth from './growth';
import heroes from './heroes';
import { PLAIN_STATS, RESTRAINT } from './soldiers';

/**
 * The heroes part brings the constant CommandConversionArmy as well as the hero table, and growth
 * brings the hero and gene levels. Leaving one out would take away rows that the lines below look
 * up.
 */
const tables = assemble({ growth, heroes, starshipLevels });
/**
 * Integer keys come out in ascending order, so the first row is the lowest ship level. All the
 * rows are needed later to find the highest share of the dead.
 */
const ships = Object.values(tables.starshipLvCfg);
const firstShip = known(ships[0]);
/**
 * Two caps hold at once, the ship's and that of gene level 1, which is 30. The lower one is what a
 * new player meets.
 */
const firstCap = Math.min(firstShip.heroMaxLevel, known(tables.geneLevelCfg[1]).heroLevelLimit);
/**
 * Asks the rule for the troops of a single point of command, so the page quotes the same
 * conversion that the game applies.
 */
const troopsPerCommand = troopsMaxOf(1, known(tables.constValueCfg.CommandConversionArmy).value);

/**
 * Restraint is held as damage multipliers, so the page shows their distance from 1: a factor of
 * 1.2 would read as 20% more, and 0.8 as 20% less. Two of the jumps, 301 and 303, open the same
 * page. The final flat() merges what the helpers return into one list.
 */
export default [
  jumps({ 301: Help.Crew, 302: Help.Lineup, 303: Help.Crew, 304: Help.CrewLevel }),
  entry(
    Help.Crew,
    '船员',
    `每名船员率领一支部队替你作战。品质从低到高是 ${strong('C')}、${strong('B')}、${strong('A')}、${strong('S')} 四级。`,
    `在“部队”里点一张卡片，查看${link(Help.Sciences, '学科')}、${link(Help.Skills, '技能')}和档案；全部 ${strong(Object.keys(tables.heroCfg).length)} 名船员都在“图鉴”里。`,
    `一些关卡的${link(Help.DungeonRewards, '首通奖励')}就是新船员，记得${link(Help.Lineup, '让他们上阵')}。`,
    `更多船员来自${link(Help.Recruiting, '招募')}。`,
  ),
  entry(
    Help.Sciences,
    '四门学科',
    `学科决定部队有多强，随${link(Help.CrewLevel, '等级')}成长。`,
    `${strong('动力学')}：提高动能攻击和动能防御。`,
    `${strong('能量学')}：提高能量攻击和能量防御。`,
    `${strong('灵能学')}：提高灵能强度，攻守都靠它。`,
    `${strong('指挥学')}：每点多带 ${strong(troopsPerCommand)} 兵力，并提高两种防御。`,
  ),
  entry(
    Help.CrewLevel,
    '等级与经验',
    `每打赢一关，阵容里的所有船员都会得到经验，没上阵的没有。从 ${strong(1)} 级升到 ${strong(2)} 级需要 ${strong(known(tables.heroLevelCfg[1]).exp)} 经验。`,
    `等级上限起初是 ${strong(firstCap)} 级，由基因等级和${link(Help.Starship, '星舰等级')}共同决定。新船员可以带去打过的关卡里练级。`,
    `“船员培养”里的${link(Help.Training, '训练')}也给经验，${link(Help.GeneBreach, '基因突破')}则提高等级上限。`,
  ),
  entry(
    Help.Skills,
    '技能与蓄能',
    `船员的技能会自动施放：蓄能满 ${strong(ENERGY_MAX)} 点，就代替一次普通攻击。部队说明里“开战时”的效果不用蓄能。`,
    `部队带着一半蓄能入场，通常每回合结束时恢复 ${strong(PLAIN_STATS.energyRecovery)} 点。`,
  ),
  entry(
    Help.Lineup,
    '布阵',
    `阵容有 ${strong(CELLS.length)} 个格子，${link(Help.Starship, '星舰')} ${strong(firstShip.lv)} 级时可上阵 ${strong(firstShip.maxLineupHeros)} 人。`,
    '把头像横向拖进格子就是上阵，拖到别的格子是换位，拖出格子是下阵。改动会立即保存。',
    `部队${link(Help.Targets, '先打同一行最靠前的敌人')}，所以让每个人对上自己${link(Help.Restraint, '克制')}的兵种；装甲放前排，火力和辅助躲在后面。`,
    `勾选“自动交换装备”，替补上阵的船员会与被换下的那位互换${link(Help.Equipment, '装备')}；勾选“自动卸下装备”，不在任何阵容里的船员下阵时会把装备放回背包。`,
  ),
  entry(
    Help.Restraint,
    '兵种克制',
    `${strong('装甲')}克制${strong('突击')}，${strong('突击')}克制${strong('火力')}，${strong('火力')}克制${strong('装甲')}。辅助部队不克制谁，也不被克制。`,
    `攻击自己克制的兵种，伤害提高 ${percent(RESTRAINT.beats - 1)}；攻击克制自己的兵种，伤害降低 ${percent(1 - RESTRAINT.beaten)}。出战前，${link(Help.Lineup, '布阵')}界面会标出克制关系。`,
  ),
  entry(
    Help.Troops,
    '兵力与伤亡',
    '兵力就是一支部队的生命，降到零就退出这场战斗；兵力越少，打得也越轻。',
    `战后伤员自动归队，阵亡的空缺由预备队补上，资源栏里写着还剩多少。不够了，就去军营${link(Help.Supplies, '征兵')}。`,
    `损失的士兵里有多少阵亡，要看星舰等级：${strong(firstShip.lv)} 级时是 ${percent(firstShip.levelDeadRate)}，最多 ${percent(Math.max(...ships.map((ship) => ship.levelDeadRate)))}。`,
  ),
].flat();
