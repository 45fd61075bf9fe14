/*
 * Builds the player's help on living in a fortress, durability, hunting, the exploit box and
 * collecting. Figures such as hull, wear and collection hours are read from the rules and sibling
 * content, so the prose follows when those change. Links tie the entries to one another and to
 * other help topics.
 */
import { Help } from '@content/help/Help';
import { entry, known, link, strong } from '@content/help/notation';
import { assemble } from '@content/load';
import consoleRows from '@content/starship/console';
import { FORTRESSES } from '@content/world/atlas';
import { FLIGHT_MINUTES, HULL, SHELTER_MINUTES, WEAR } from '@/fortress/rules/durability';
import { numberOf } from '@/runtime/rules/lookUps';
import { NEST_MINUTES } from './aborigines';
import { STAGES } from './exploitBox';
import { COLLECT_HOURS } from './resources';

/**
 * The first fortress of the atlas. Its name and upgradeMaxLevel appear as the starting place and
 * the limit of its dock, so reordering the atlas changes this text.
 */
const home = known(FORTRESSES[0]);
const escortEnds = numberOf(assemble({ consoleRows }), 'DefeatedStarshipLevel');

/**
 * What is written out in the sentences, such as the free daily repair or one site per resource,
 * follows no constant and has to be edited by hand.
 */
export default [
  entry(
    Help.Fortress,
    '居住与迁移',
    `每艘星舰都停泊在一座要塞里，享有它的加成，也在那里${link(Help.Collecting, '采集')}。你从${strong(home.name)}出发。`,
    `要塞的船坞有大小：${home.name}只容得下 ${strong(home.upgradeMaxLevel)} 级的星舰，再要升级就得迁往下一座。`,
    `在${link(Help.WorldMap, '世界地图')}上点一座人类的要塞，进入居住区，点空泊位迁入。迁移会结束正在进行的采集，之后有一段冷却，点自己的星舰可以用蓝晶结束它。`,
  ),
  entry(
    Help.Durability,
    '耐久与修理',
    `星舰共有 ${strong(HULL)} 点耐久。在要塞中每胜一场损耗 ${strong(WEAR.won)} 点，每败一场 ${strong(WEAR.lost)} 点；第一次迁入一座要塞后的 ${strong(SHELTER_MINUTES)} 分钟里不损耗。`,
    `星舰达到 ${strong(escortEnds)} 级后，耐久耗尽就不能在要塞中出战。`,
    `在居住区点星舰旁的“修理”使用修理道具，它们来自${link(Help.Hunting, '狩猎')}。船坞${link(Help.NewDay, '每天')}也会免费修好一次。`,
  ),
  entry(
    Help.Hunting,
    '狩猎',
    `要塞外围的虫群身上有资源、修理道具和船员经验。在世界地图上点一座人类的要塞，进入狩猎区，消耗${link(Help.Orders, '军令')}进攻。`,
    `精英和首领更强，掉落也更好；虫巢要${link(Help.Teams, '组队')}讨伐。`,
    `可攻击的次数由所有指挥官共用。猎物受伤 ${strong(FLIGHT_MINUTES)} 分钟后会逃走，空出的位置过一阵会来新的。`,
  ),
  entry(
    Help.ExploitBox,
    '清剿宝箱',
    `击败潜入居住区的虫群可以获得清剿分。世界地图下方的宝箱列出了你所在要塞里的入侵者，被消灭的约 ${strong(NEST_MINUTES)} 分钟后再来。`,
    `清剿分达到 ${STAGES.map(([score]) => strong(score)).join('、')} 时各可打开一箱，${link(Help.NewDay, '每天')}重新计算。`,
  ),
  entry(
    Help.Collecting,
    '采集',
    `采集能带回大批合金和能源。在星舰视图点“采集”，选一处矿点，消耗${link(Help.Orders, '军令')}赶走守卫或正在采集的指挥官，${strong(COLLECT_HOURS)} 小时后资源自动运回。`,
    '合金和能源可以各采一处，采集不占用船员。同军团成员的矿点不能抢夺。',
    '中途放弃、迁移或被人抢走，已经采到的照常运回；采满全程还有额外的发现。',
  ),
].flat();
