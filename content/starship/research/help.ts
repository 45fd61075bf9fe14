/*
 * Builds two linked help pages, on research and on speeding it up. The number of technologies and
 * the refund are read from the tree and the rules, so the text follows when they change.
 */
import { BUILD_REFUND } from '@/starship/rules/upgrades';
import { Help } from '@content/help/Help';
import { entry, jumps, link, percent, strong } from '@content/help/notation';
import { TWIGS } from './tree';

export default [
  jumps({ 201: Help.Research }),
  entry(
    Help.Research,
    '科技研究',
    `科技让全体船员更能打，让星舰产得更多、建得更快，研究完成后永久生效。物理、生物、信息三个方向共有 ${strong(TWIGS.length)} 项。`,
    '从每棵科技树的顶端开始：一项科技达到 1 级，它下方的线路就会亮起。绿色箭头表示现在就能研究，带锁的还缺条件。',
    '更高的等级需要更高级的科研中心和对应的实验室。缺什么，点“前往”就能找到。',
    `同一时间只能研究一项，等不及可以${link(Help.ResearchSpeed, '加速')}。`,
  ),
  entry(
    Help.ResearchSpeed,
    '加快研究',
    '升级科研中心和信息实验室，或者研究“并行计算”，都能缩短之后每一项研究的时间。',
    `进行中的研究可以花${link(Help.Gems, '蓝晶')}立即完成，剩余时间越短越便宜。中途取消，返还 ${percent(BUILD_REFUND)} 的合金与能源。`,
  ),
].flat();
