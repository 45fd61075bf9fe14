/*
 * Holds the design of the ship and its facilities: what they cost relative to the ship, what they
 * wait for and what they give. Facilities that resemble one another come from shared builders,
 * such as armsWorks and laboratory, or from the generations of plants. An effect made by tells
 * just displays a figure kept elsewhere, while adds, addsShare and sets also give the player a
 * property. facilities.ts turns PLANS into table rows, so a facility left out of that list has
 * none.
 */
import { particleCap } from '@/player/rules/economy';
import { FacilityType, InteriorType, PropType } from '@/runtime/config/CommonEnum';
import { bestGene, collegeLevel } from '@content/crew/college/levels';
import { TOP_STRENGTHEN_LEVEL } from '@content/goods/equipment';
import { starship, TOP_LEVEL } from '@content/player/starshipLevels';
import { barracks } from './barracks/troops';
import { storeRoom } from './curves';
import { adds, addsShare, extraAmount, extraShare, perLevel, sets, tells, type Effect, type Extra } from './effects';

/**
 * Maps a facility to the least level it must have. levelRow merges this over the requirement on
 * the ship.
 */
type Needs = Partial<Record<FacilityType, number>>;

/** A facility as it is designed; its level rows follow from this. */
export interface Plan {
  /**
   * Also the seed of the facility's text, picture and property ids, and part of its picture names,
   * so changing it renumbers them all.
   */
  id: FacilityType;
  name: string;
  about: string;
  /**
   * Must be at least 2, because the spacing of ship levels divides by maxLv - 1, and no lower than
   * the interval of extra if there is one.
   */
  maxLv: number;
  /** The ship levels that allow its first and its last level; the others are spread evenly between them. */
  ship: readonly [first: number, last: number];
  /** Its cost and its time, as a share of the ship's own at that ship level. */
  share: number;
  /** What a level asks for besides the ship. */
  needs?(level: number): Needs;
  /**
   * The position in this list decides the id of the line's caption, so there can be at most ten.
   */
  effects: Effect[];
  /**
   * Without it, a level shows no stage and its extraProperty is 0.
   */
  extra?: Extra;
}

const F = FacilityType;
const I = InteriorType;
const P = PropType;

/**
 * With as many levels as the ship and the range starting at 1, level n needs exactly ship level n.
 */
const WITH_THE_SHIP = { maxLv: TOP_LEVEL, ship: [1, TOP_LEVEL] } as const;

/** The ship waits for its store, and for one of these in turn. */
const PILLARS = [F.BARRACKS, F.SCIENTIFIC_RESEARCH_CENTER, F.MILITARY_ACADEMY];

/**
 * The ship is the yardstick for the others: its share is 1, and levelRow gives it no discount and
 * no ship requirement.
 */
const theShip: Plan = {
  id: F.STAR_SHIP,
  name: '星舰',
  about: '长夜号的龙骨与中枢。它的等级就是你的等级，也是各项设施的上限。',
  ...WITH_THE_SHIP,
  share: 1,
  // Ship level 3 asks for the store at 2 and the barracks at 1, level 4 for the store at 3 and the
  // research centre at 2, level 5 for the store at 4 and the academy at 3. The demands must stay
  // below the level being built: these facilities need the ship at their own level, so asking for
  // an equal one would block both sides for good.
  needs: (level) =>
    level < 3 ? {} : { [F.RESOURCE_STORE]: level - 1, [PILLARS[level % PILLARS.length] ?? 0]: level - 2 },
  effects: [
    tells('上阵人数', (level) => starship(level).maxLineupHeros),
    tells('设施等级上限', (level) => level),
    tells('粒子上限', particleCap),
  ],
  extra: extraAmount(10, I.PARTICLE_RECOVERY_SPEED, 2, 4, '每小时多恢复{0}个粒子'),
};

/**
 * The ship's next level requires the store just one level behind, so a store level has to hold the
 * price of the ship level after it. Level 1 holds 38,000, while ship level 2 costs 15,000 alloy.
 */
const store: Plan = {
  id: F.RESOURCE_STORE,
  name: '资源仓库',
  about: '存放合金与能源。库存一满产线就会停工，出远门前记得扩建。',
  ...WITH_THE_SHIP,
  share: 0.15,
  effects: [adds('储量上限', I.CAPACITY, storeRoom)],
  extra: extraShare(10, I.RESOURCES_OUT_PUT, 200, 16, '合金与能源产量提高{0}%'),
};

/**
 * Two properties are kept apart here: output takes the flat amount per hour from the plant's
 * levels, and speed takes the percentage from its stages.
 */
const ALLOY = {
  effect: '合金每小时产量',
  output: I.ALLOY_OUT_PUT,
  speed: I.ALLOY_OUT_PUT_SPEED,
  name: '合金',
  icon: 14,
};
const ENERGY = {
  effect: '能源每小时产量',
  output: I.ENERGY_OUT_PUT,
  speed: I.ENERGY_OUT_PUT_SPEED,
  name: '能源',
  icon: 4,
};

/** Each generation of plant is built on the tenth level of the one before, whose id is less by two. */
const GENERATIONS = [
  { maxLv: 20, ship: [1, 20], perHour: 4000 },
  { maxLv: 40, ship: [11, 50], perHour: 2000 },
  { maxLv: 40, ship: [21, 60], perHour: 2500 },
  { maxLv: 10, ship: [41, 60], perHour: 5000 },
  { maxLv: 10, ship: [51, 60], perHour: 6000 },
] as const;

// prettier-ignore
const PLANTS: [FacilityType, name: string, about: string][] = [
  [F.HIGH_PRESSURE_SMELTING, '高压熔炉', '把打捞来的残骸熔成合金。炉火昼夜不熄，离线时也照常生产。'],
  [F.FUSION_REACTOR, '聚变反应堆', '全舰的第一颗心脏，稳定地输出能源。离线时也照常生产。'],
  [F.VACUUM_STILL, '真空精炼釜', '借舱外的真空提纯矿砂，让熔炉的废渣再出一炉合金。'],
  [F.COLD_FUSION_REACTOR, '冷聚变堆', '不必点火的第二代反应堆，安静地为全舰补充能源。'],
  [F.ANTIGRAVITY_KETTLE, '反重力熔釜', '让熔液悬在半空结晶，产出没有一丝杂质的合金。'],
  [F.DECAY_REACTOR, '衰变反应堆', '从重核的衰变中取得能源，一炉燃料足够烧过整个长夜。'],
  [F.POLYMERIZATION_STILL, '聚合精炼釜', '把金属蒸气一层层聚成锭块，合金的产量再上一个台阶。'],
  [F.ANNIHILATION_REACTOR, '湮灭反应堆', '让正反物质在磁笼中相遇，把质量全部化为能源。'],
  [F.ATOMIC_RECONFIGURATION_KETTLE, '原子重构釜', '逐个原子地重排物质，连星尘也能变成合金。'],
  [F.ZERO_POINT_REACTOR, '零点反应堆', '从真空的涨落里汲取能源，从此不再需要燃料。'],
];

/** On top of the first generation's hourly output, or a young ship's queue would wait for its plants. */
const HEAD_START = 10_000;

/**
 * Pairs a generation with two neighbouring entries of PLANTS, so that list must keep its order of
 * alloy first and energy second. Level 1 of the first generation yields 14,000 an hour with the
 * head start, against 2000 for level 1 of the second.
 */
const plants = GENERATIONS.flatMap(({ perHour, ...levels }, generation) =>
  PLANTS.slice(2 * generation, 2 * generation + 2).map(([id, name, about], index): Plan => {
    const product = index === 0 ? ALLOY : ENERGY;
    return {
      id,
      name,
      about,
      ...levels,
      share: 0.12,
      // Asked once, at level 1. Later levels depend on the ship alone.
      needs: (level) => (generation > 0 && level === 1 ? { [id - 2]: 10 } : {}),
      effects: [adds(product.effect, product.output, perLevel(perHour, generation === 0 ? HEAD_START : 0))],
      extra: extraShare(10, product.speed, 200, product.icon, `${product.name}产量提高{0}%`),
    };
  }),
);

/**
 * Builds the works that strengthen the troops. Their ship range starts at firstShip, but the
 * barracks must keep pace as well: level 12 wants barracks 12, which in turn wants ship level 12.
 */
const armsWorks = (id: FacilityType, firstShip: number, name: string, about: string, ...effects: Effect[]): Plan => ({
  id,
  name,
  about,
  maxLv: 30,
  ship: [firstShip, TOP_LEVEL],
  share: 0.2,
  needs: (level) => ({ [F.BARRACKS]: level }),
  effects,
});

/**
 * Counts in ten-thousandths, as addsShare expects: level 1 gives 50, shown as +0.5%, and level 30
 * gives 1500, shown as +15%.
 */
const HALF_A_PERCENT = perLevel(50);

// prettier-ignore
const military: Plan[] = [
  {
    id: F.BARRACKS,
    name: '军营',
    about: '建成后开放征兵。预备队驻扎在这里，随时补上阵亡的空缺。',
    ...WITH_THE_SHIP,
    share: 0.15,
    effects: [
      adds('预备队上限', I.TRAIN_GROSS, perLevel(5000, 10_000)),
      tells('每日志愿兵', (level) => barracks(level).sum),
    ],
    extra: extraShare(10, P.MAX_TROOPS_PER, 100, 20, '兵力上限提高{0}%'),
  },
  {
    id: F.MILITARY_ACADEMY,
    name: '军事学院',
    about: '建成后开放船员培养：训练、基因优化，以及突破等级上限。',
    ...WITH_THE_SHIP,
    share: 0.15,
    effects: [tells('每次训练的经验', (level) => collegeLevel(level).heroExp), tells('基因加成上限', bestGene)],
  },
  armsWorks(F.FIRE_BEACON_STATION, 3, '火力信标站', '从轨道上为地面部队标定目标，让每一束光都落在要害。',
    addsShare('能量攻击', P.ENERGY_ATTACK_PER, HALF_A_PERCENT), addsShare('灵能强度', P.PSIONIC_ATTACK_PER, HALF_A_PERCENT)),
  armsWorks(F.STORM_THE_DEPOT, 3, '强袭补给站', '把穿甲弹药直接空投到火线，部队再也不必省着打。',
    addsShare('动能攻击', P.KINETIC_ATTACK_PER, HALF_A_PERCENT)),
  armsWorks(F.ARMOR_WEIGHT_PLANT, 5, '装甲重工厂', '为每一名士兵锻造护甲，挡得住利爪，也挡得住酸液。',
    addsShare('动能防御', P.KINETIC_DEFENSE_PER, HALF_A_PERCENT), addsShare('能量防御', P.ENERGY_DEFENSE_PER, HALF_A_PERCENT)),
  armsWorks(F.AUXILIARY_DISPATCHING_STATION, 5, '支援调度站', '统筹登陆艇的起降，让每位船员带上更多的士兵。',
    addsShare('兵力上限', P.MAX_TROOPS_PER, HALF_A_PERCENT)),
];

/**
 * Builds a laboratory with a single effect, so that effect must show a change at each level. The
 * research centre has to reach a level first, and both follow the ship level for level.
 */
const laboratory = (id: FacilityType, name: string, about: string, effect: Effect): Plan => ({
  id,
  name,
  about,
  ...WITH_THE_SHIP,
  share: 0.08,
  needs: (level) => ({ [F.SCIENTIFIC_RESEARCH_CENTER]: level }),
  effects: [effect],
});

// prettier-ignore
const science: Plan[] = [
  {
    id: F.SCIENTIFIC_RESEARCH_CENTER,
    name: '科研中心',
    about: '建成后开放科技研究。等级越高，能研究的科技越多，进展也越快。',
    ...WITH_THE_SHIP,
    share: 0.15,
    effects: [addsShare('研究速度', I.DEVELOPMENT_SPEED, perLevel(100))],
    extra: extraShare(10, I.BUILD_SPEED, 200, 18, '建造速度提高{0}%'),
  },
  {
    id: F.EXPLORE_HANGAR,
    name: '探索机库',
    about: '建成后开放探索。无人机从这里出发，替你搜寻星球上的物资。',
    maxLv: 20,
    ship: [2, 59],
    share: 0.1,
    effects: [sets('无人机数量', I.DRONE_NUMBER_MAX, perLevel(2, 8))],
    extra: extraShare(5, I.EXPLORE_TASK_SUCCESS_INCREASE, 200, 16, '探索成功率提高{0}%'),
  },
  {
    id: F.LOGISTICS_MODULE,
    name: '物流舱',
    about: '建成后开放拍卖。与其他指挥官互通有无，货物由这里收发。',
    maxLv: 8,
    ship: [2, 51],
    share: 0.1,
    effects: [sets('同时上架数量', I.AUCTION_NUM_MAX, perLevel(1, 2))],
  },
  {
    id: F.DEPOT,
    name: '装备舱',
    about: '建成后开放装备强化。更精密的工作台，让强化更有把握。',
    maxLv: 20,
    ship: [1, 58],
    share: 0.15,
    effects: [
      tells('强化等级上限', (level) => Math.min(level, TOP_STRENGTHEN_LEVEL)),
      addsShare('强化成功率', I.EQUIP_STRENGTHEN_SUCCESS_UP, HALF_A_PERCENT),
    ],
  },
  {
    id: F.DECONTAMINATION_PLANT,
    name: '净化车间',
    about: '洗去战利品上的孢子与酸液，把能用的部分送回产线。',
    maxLv: 10,
    ship: [30, TOP_LEVEL],
    share: 0.1,
    effects: [addsShare('合金与能源产量', I.RESOURCES_OUT_PUT, perLevel(100))],
  },
  laboratory(F.PHYSICS_LABORATORY, '物理实验室', '物理科技离不开它。试制出的新材料，也让舰上的工程更快完工。',
    addsShare('建造速度', I.BUILD_SPEED, perLevel(100))),
  // These two serve each other's branch of the research, whatever their ids are called.
  laboratory(F.INFORMATION_LABORATORY, '生物实验室', '生物科技离不开它。研究虫群之余，也照看着船员的身体。',
    adds('体力上限', I.PHYSICAL_MAX, perLevel(1))),
  laboratory(F.BIOLOGY_LABORATORY, '信息实验室', '信息科技离不开它。富余的算力，会分给每一项进行中的研究。',
    addsShare('研究速度', I.DEVELOPMENT_SPEED, HALF_A_PERCENT)),
];

/**
 * The order here is the order in which the rows are generated. Prerequisites refer to facilities
 * by id, so a plan may name one that comes later in the list.
 */
export const PLANS: readonly Plan[] = [theShip, store, ...plants, ...military, ...science];
