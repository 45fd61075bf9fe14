/*
 * Describes the research branches as plain data: each lists its technologies in order, and each
 * technology carries its words, highest level and effects. The effect makers hold a name and a
 * property and wait for an amount, so a line of the table gives little more than the figure. The
 * tree derives ids and places from the order of the lists, and the technology rows take texts,
 * pictures and props from the same tuples.
 */
import { TechnologyPanelTabType } from '@/runtime/config/ClientEnum';
import { FacilityType, InteriorType, PropType } from '@/runtime/config/CommonEnum';
import { ResearchText } from '@/starship/research/ResearchText';
import { adds, addsShare, perLevel, type Effect } from '@content/starship/effects';

/**
 * Read by position when the rows are built. A highest level of 3 or 5 also keeps maxLv - 1, by
 * which the room levels are spread, above zero. Up to eight effects fit, because their text ids
 * run down from first + 9 and first + 1 belongs to the description.
 */
export type Discovery = [name: string, maxLv: 3 | 5, about: string, ...effects: Effect[]];

/** A tab of the tree. Its technologies stand one, two, one, two, from the top, and each needs those right above it. */
export interface Branch {
  /**
   * Its number goes into the technology ids as tab * 1000 + place, so two branches can't share a
   * tab.
   */
  tab: TechnologyPanelTabType;
  name: ResearchText;
  /** The word in the names of its pictures. */
  icons: string;
  /** Has to keep up with the research room. */
  laboratory: FacilityType;
  /**
   * The order fixes id and place: the first stands alone in the top box, the second and third
   * share the next. One put in the middle moves the ids of those after it, and with them the
   * pictures they ask for. Text ids count through all branches, so they also shift in the branches
   * that follow.
   */
  discoveries: Discovery[];
}

const I = InteriorType;
const P = PropType;

/**
 * Takes an amount in per cent and hands it on a hundredfold: energyOutput(4) becomes perLevel(400)
 * and dodge(1.5) becomes perLevel(150), so half per cents stay whole numbers.
 */
const percent = (name: string, props: Parameters<typeof adds>[1]) => (each: number) =>
  addsShare(name, props, perLevel(each * 100));
/**
 * Hands the amount on as it is, for things that are counted: command(2) becomes perLevel(2).
 */
const points = (name: string, props: Parameters<typeof adds>[1]) => (each: number) => adds(name, props, perLevel(each));

const kineticAttack = percent('动能攻击', P.KINETIC_ATTACK_PER);
const energyAttack = percent('能量攻击', P.ENERGY_ATTACK_PER);
const psionicAttack = percent('灵能强度', P.PSIONIC_ATTACK_PER);
const kineticDefence = percent('动能防御', P.KINETIC_DEFENSE_PER);
const energyDefence = percent('能量防御', P.ENERGY_DEFENSE_PER);
const psionicDefence = percent('灵能抵抗', P.PSIONIC_DEFENCE_RATIO);
const hit = percent('动能命中', P.KINETIC_HIT);
const dodge = percent('动能闪避', P.KINETIC_DODGE);
const crit = percent('暴击率', P.KINETIC_CRIT);
const squadSize = percent('兵力上限', P.MAX_TROOPS_PER);
/**
 * These five name an InteriorType where those above name a PropType; percent accepts both, as its
 * parameter follows that of adds.
 */
const energyOutput = percent('能源产量', I.ENERGY_OUT_PUT_SPEED);
const alloyOutput = percent('合金产量', I.ALLOY_OUT_PUT_SPEED);
const buildSpeed = percent('建造速度', I.BUILD_SPEED);
const researchSpeed = percent('研究速度', I.DEVELOPMENT_SPEED);
const exploreChance = percent('探索成功率', I.EXPLORE_TASK_SUCCESS_INCREASE);
/**
 * Has a name because two branches use it; the other point effects occur once and are made in
 * place.
 */
const command = points('指挥学', P.COMMAND_SCIENCE);

// prettier-ignore
export const BRANCHES: readonly Branch[] = [
  {
    tab: TechnologyPanelTabType.Physics,
    name: ResearchText.Physics,
    icons: 'physics',
    laboratory: FacilityType.PHYSICS_LABORATORY,
    discoveries: [
      ['高压输电', 5, '换掉起航时铺下的旧电缆，走廊的灯终于不再闪了。', energyOutput(4)],
      ['超导电容', 5, '把整座电站装进弹匣，再在一瞬间放出来。', energyAttack(2)],
      ['电磁加速', 5, '不用火药，弹丸出膛时比声音还快六倍。', kineticAttack(2)],
      ['轨道货运', 5, '矿石不必再等登陆艇，从地面直接入轨。', alloyOutput(4)],
      ['矢量涡扇', 3, '背包里的一阵侧风，刚好够躲开一只爪子。', dodge(1.5)],
      ['动力装甲', 5, '有了外骨骼，护甲想做多厚就做多厚。', kineticDefence(2)],
      ['无线充能', 3, '星舰从天上送电，枪和护盾再也不用抢同一块电池。', energyAttack(1.5), energyDefence(1.5)],
      ['日冕护盾', 5, '向恒星学来的磁场，让射线绕着士兵走。', energyDefence(2)],
      ['轨道工厂', 5, '没有重力的车间里，一个人就能搬动一段龙骨。', buildSpeed(3), alloyOutput(2)],
      ['相控阵雷达', 3, '沙暴、浓雾和孢子云，从此都是透明的。', hit(1.5), energyAttack(1)],
      ['弱点测绘', 3, '再厚的甲壳也有接缝，我们把每一条都画了下来。', crit(2)],
      ['天基打击', 5, '一根钨棒，从四百公里高处落下。不需要别的了。', kineticAttack(2), energyAttack(2)],
    ],
  },
  {
    tab: TechnologyPanelTabType.Biology,
    name: ResearchText.Biology,
    icons: 'biology',
    laboratory: FacilityType.INFORMATION_LABORATORY,
    discoveries: [
      ['基因筛查', 5, '找出最耐得住这颗星球的人，让更多志愿者走上前线。', squadSize(2)],
      ['心肺强化', 5, '再沉的重力下，指挥官也能多熬一场仗。', points('体力上限', I.PHYSICAL_MAX)(4)],
      ['广谱抗体', 5, '被抓伤不再等于被判刑。医务室空出了一半床位。', kineticDefence(1), energyDefence(1)],
      ['藻类农场', 5, '绿色水管绕舰三圈，既出燃油，也出晚饭。', energyOutput(3), alloyOutput(2)],
      ['清醒剂', 3, '三天不合眼，手也不会抖。第四天另说。', hit(1.5)],
      ['战地血清', 5, '一针下去，伤员能自己走回登陆艇。', squadSize(2)],
      ['脑波共振', 5, '一百个人同想一件事，那件事就有了重量。', psionicAttack(3)],
      ['复眼义体', 3, '照着虫子的眼睛做的。戴上以后，世界慢了下来。', crit(1.5)],
      ['虫语破译', 3, '听懂了女王的低语，它就再也钻不进你的脑子。', psionicDefence(3)],
      ['异星呼吸', 5, '摘下面罩的那天，有人闻到了雨的味道。', kineticDefence(1.5), energyDefence(1.5)],
      ['噬矿真菌', 5, '把它撒在废石堆上，过一夜来收金属。', alloyOutput(4)],
      ['王浆提纯', 5, '虫群用它造出女王，我们用它造出更好的自己。', points('灵能学', P.PSIONIC_SCIENCE)(3), command(2)],
    ],
  },
  {
    tab: TechnologyPanelTabType.InformationScience,
    name: ResearchText.InformationScience,
    icons: 'information',
    laboratory: FacilityType.BIOLOGY_LABORATORY,
    discoveries: [
      ['并行计算', 5, '借来全舰闲着的芯片，连烤箱都在算题。', researchSpeed(4)],
      ['工程调度', 5, '焊工不再等吊车，吊车也不再等焊工。', buildSpeed(3)],
      ['智能仓储', 5, '清点之后才发现，货舱里有三成装的是空箱子。', points('储量上限', I.CAPACITY)(10_000)],
      ['中继天线', 5, '飞过地平线的无人机，也听得见家的呼叫。', exploreChance(2)],
      ['无人机蜂群', 3, '教会无人机自己造无人机。机库每天都更挤一点。', points('无人机数量', I.DRONE_NUMBER_MAX)(2)],
      ['加密信道', 5, '虫群听得懂电波，那就换一种它们不懂的说法。', points('军令上限', I.MILITARY_ORDER_MAX)(1), psionicDefence(1)],
      ['火控算法', 5, '扣下扳机之前，弹道已经算过了一万遍。', points('动力学', P.KINETIC_SCIENCE)(2), points('能量学', P.ENERGY_SCIENCE)(2)],
      ['诱饵信号', 3, '每个士兵身旁都有三个影子，虫子总是先咬影子。', dodge(1.5)],
      ['战场网络', 5, '一个人看见的，就是所有人看见的。', command(2)],
    ],
  },
];
