/*
 * Writes the help pages on the war room, its rewards, timed dungeons and defeat. Numbers in the
 * prose are read from the dungeon rows, the atlas and the reward constants, so they follow a
 * change of balance. Statements without a placeholder, such as which goods a victory brings, are
 * plain text and must be changed by hand along with the rules.
 */
import { DungeonType } from '@/runtime/config/ClientEnum';
import { HOUR } from '@/runtime/rules/time';
import { Help } from '@content/help/Help';
import { amountIn, entry, jumps, known, link, strong } from '@content/help/notation';
import { assemble } from '@content/load';
import { CHAPTERS, STEPS } from './atlas';
import { GATES } from './chapters';
import dungeons from './dungeons';
import { GENE_MAPS_FROM_CHAPTER } from './rewards';
import { STOPS } from './stops';

/**
 * Assembles the dungeon content alone, which is enough for the figures quoted below.
 */
const rows = Object.values(assemble({ dungeons }).dungeonCfg);
/**
 * One row can speak for all: every dungeon costs the same stamina, and all but the timed ones
 * share a fight limit.
 */
const first = known(rows[0]);
/**
 * Any timed dungeon will do, since they share time limit and count.
 */
const timed = known(rows.find(({ type }) => type === DungeonType.Dynamic));
const firstWithTeams = known(STOPS.find(({ kind }) => kind === 'team'));

export default [
  jumps({ 2101: Help.WarRoom }),
  entry(
    Help.WarRoom,
    '作战室',
    `在这里推进故事，赢得船员、经验和物资。全程共 ${strong(CHAPTERS.length)} 章，每章有 ${strong(STEPS)} 个主线关卡，打赢一关才开放下一关。`,
    `在地图上点一个关卡，${link(Help.Lineup, '布好阵')}再出战。每次消耗 ${strong(amountIn(first.cost))} 点${link(Help.Stamina, '体力')}。`,
    '敌人的等级大致就是打赢它所需的船员等级。越往后，越要靠装备、基因和满员的阵容。',
    `从第 ${strong(firstWithTeams.chapter)} 章起，每章还有一个${link(Help.Teams, '组队')}关卡，要和别的指挥官一起打。`,
    `第 ${GATES.map(({ chapter }) => strong(chapter)).join('、')} 章还要等${link(Help.Strategy, '战略事件')}开启。`,
  ),
  entry(
    Help.DungeonRewards,
    '关卡奖励',
    '每次获胜都有合金、能源、船员经验和一份随机材料。第一次获胜另有首通奖励：蓝晶、补给，或者一名新船员。新船员带着主线至今的全部经验登舰，马上就能上阵。',
    `沿途还能得到优化基因和突破所需的材料；从第 ${strong(GENE_MAPS_FROM_CHAPTER)} 章起，精英关卡每次获胜都有基因图谱。`,
    `打过的主线关卡可以再打，每关最多获胜 ${strong(first.num)} 次。`,
  ),
  entry(
    Help.TimedDungeons,
    '限时关卡',
    `首次打赢某些主线关卡后，旁边会出现奖励丰厚的限时关卡。它只停留 ${strong(timed.timeLimit / HOUR)} 小时，只能赢 ${strong(timed.num)} 次，过时就不再回来。`,
  ),
  entry(
    Help.AfterDefeat,
    '战败了怎么办',
    '战败不返还体力，但不占用关卡的挑战次数。再试之前：',
    `1. 把${link(Help.Lineup, '阵容')}补满，按${link(Help.Restraint, '兵种克制')}重新站位。`,
    '2. 看看这一关有没有特殊规则。',
    `3. 给上阵的船员换上最好的${link(Help.Equipment, '装备')}，再${link(Help.GeneOptimization, '优化基因')}：指挥学越高，带的兵越多。`,
    `4. 去学院${link(Help.Training, '训练')}，给船员${link(Help.CrewLevel, '升级')}；刚起步时，重打旧关卡也升得快。`,
  ),
].flat();
