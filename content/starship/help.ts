/*
 * Builds three linked help topics, on facilities, build queues and particles. Prices and starting
 * values are read from tables assembled out of the queue and starship level modules, so the prose
 * follows the balance. Whatever is looked up here has to come from one of those two modules.
 */
import { baseProps } from '@/player/rules/economy';
import { InteriorType, QueueType } from '@/runtime/config/CommonEnum';
import { paresGameGoods } from '@/runtime/rules/goods';
import { BUILD_REFUND } from '@/starship/rules/upgrades';
import { Help } from '@content/help/Help';
import { entry, jumps, known, link, percent, strong } from '@content/help/notation';
import { assemble } from '@content/load';
import starshipLevels from '@content/player/starshipLevels';
import queues from './queues';

const tables = assemble({ queues, starshipLevels });
const builds = known(tables.queueCfg[QueueType.FACILITY_QUEUE]);
/**
 * Prices keep the order in which costGems lists them, which matters because the text says the
 * slots are unlocked one after another.
 */
const slotPrices = paresGameGoods(builds.costGems).map(({ num }) => strong(num));
/**
 * The first row in key order is the bracket for the shortest times, and its cost is quoted as the
 * price of one remaining hour. The bracket for the shortest times must therefore stay first.
 */
const firstHour = known(Object.values(tables.facilityAccelerateCfg)[0]).cost;
/**
 * Reads a property as it stands at player level 1, before any facility adds to it, to match the
 * text's “at first”.
 */
const base = (id: InteriorType) => strong(known(baseProps(tables, 1)[id]));

export default [
  jumps({ 101: Help.Facilities }),
  entry(
    Help.Facilities,
    '设施',
    `设施提高${link(Help.Stores, '产量和储量')}、增强部队，也会开放舰上的各个舱室。点星舰上的“舰桥”进入控制台。`,
    `选中一项设施，就能看到下一级的变化和花费；亮起的箭头表示现在就能升级。第 ${strong(1)} 级立即建成，之后每一级都要在${link(Help.BuildQueues, '建造队列')}里等上一段时间。`,
    `设施的等级受${link(Help.Starship, '星舰')}限制，星舰升级也要等仓库等设施跟上。还差哪一项，点旁边的“前往”就能找到。`,
  ),
  entry(
    Help.BuildQueues,
    '建造队列',
    `每条队列同时只能升级一项设施，离线时也不停。起初有 ${strong(builds.initQueueSize)} 条，之后可依次花 ${slotPrices.join('、')} 蓝晶永久解锁。点“舰桥”下方的状态条查看全部队列。`,
    `等不及时，可以用${link(Help.Particles, '粒子')}或蓝晶立即完成：剩 1 小时要 ${strong(firstHour)} 蓝晶，时间越长，每小时越便宜。`,
    `中途取消，只返还 ${percent(BUILD_REFUND)} 的合金与能源。`,
  ),
  entry(
    Help.Particles,
    '粒子',
    `粒子让${link(Help.Facilities, '设施')}的升级立即完成，每剩 ${strong(1)} 分钟消耗 ${strong(1)} 个。`,
    `起初每小时恢复 ${base(InteriorType.PARTICLE_RECOVERY_SPEED)} 个，到 ${base(InteriorType.PARTICLE_MAX)} 个为止，两者都随星舰等级提高。存满就不再恢复，别舍不得用。`,
  ),
].flat();
