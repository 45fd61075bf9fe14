import { COLLECTING_MINUTES, TaskSource, TROOPS_PER_POINT } from '@/legion/work/rules/scoring';
import { LegionTaskIntegralType, ResourceId, RewardType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { keyed, texts } from '@content/define';
import { alloy, energy, goodsText } from '@content/goods/notation';
import { references, to } from '@content/references';

const Kind = LegionTaskIntegralType;
const TITLE_TEXTS = 423000;
export const MOST_POINTS = 1200;
export const LEGION_REWARD = { fund: 5000, exp: 10000 };

const TITLES = {
  [Kind.RECRUIT_SOLDIER]: '征召新兵',
  [Kind.MONSTER_HUNT]: '狩猎虫群',
  [Kind.ANY_RESOURCE_COLLECT]: '采集资源',
  [Kind.ALLOY_RESOURCE_COLLECT]: '采集合金',
  [Kind.ANY_DUNGEON_PASS_COUNT]: '作战室出击',
  [Kind.ENERGY_RESOURCE_COLLECT]: '采集能源',
};

const WAYS: [TaskSource, LegionTaskIntegralType, points: number, textId: number, words: string][] = [
  [TaskSource.Conscripting, Kind.RECRUIT_SOLDIER, 1, 422001, `在军营每征召 ${TROOPS_PER_POINT} 名士兵`],
  [TaskSource.OrdinaryMonster, Kind.MONSTER_HUNT, 10, 422002, '击败普通虫群'],
  [TaskSource.Intruder, Kind.MONSTER_HUNT, 20, 422003, '击退居住区的虫群'],
  [TaskSource.EliteMonster, Kind.MONSTER_HUNT, 30, 422004, '击败精英虫群'],
  [TaskSource.BossMonster, Kind.MONSTER_HUNT, 40, 422005, '击败首领虫群'],
  [TaskSource.TeamMonster, Kind.MONSTER_HUNT, 50, 422006, '组队击败虫群'],
  [TaskSource.AnyCollecting, Kind.ANY_RESOURCE_COLLECT, 10, 422007, `在要塞每采集 ${COLLECTING_MINUTES} 分钟`],
  [TaskSource.AlloyCollecting, Kind.ALLOY_RESOURCE_COLLECT, 10, 422008, `每采集合金 ${COLLECTING_MINUTES} 分钟`],
  [TaskSource.Dungeon, Kind.ANY_DUNGEON_PASS_COUNT, 10, 422010, '打赢任意一个关卡'],
  [TaskSource.EnergyCollecting, Kind.ENERGY_RESOURCE_COLLECT, 20, 422009, `每采集能源 ${COLLECTING_MINUTES} 分钟`],
];

export const STAGES: [score: number, contribution: number, stores: number][] = [
  [10000, 200, 10000],
  [40000, 400, 20000],
  [70000, 600, 40000],
  [100000, 800, 80000],
  [150000, 1000, 160000],
];

const title = Object.fromEntries(Object.keys(TITLES).map((kind) => [kind, TITLE_TEXTS + Number(kind)]));

export default [
  keyed(
    ResTableNames.legionTaskCfg,
    'stage',
    STAGES.map(([score, contribution, stores], index) => ({
      stage: index + 1,
      title,
      score,
      legionReward: goodsText(
        [RewardType.LEGION_FUND, 20002, LEGION_REWARD.fund],
        [RewardType.LEGION_EXP, 20003, LEGION_REWARD.exp],
      ),
      rewardShow: goodsText(
        [RewardType.RESOURCE, ResourceId.ACTOR_CONTRIBUTION, contribution],
        energy(stores),
        alloy(stores),
      ),
    })),
  ),
  keyed(
    ResTableNames.legionTaskSourceCfg,
    'id',
    WAYS.map(([id, conditions, integral, tips]) => ({ id, conditions, integral, tips, integralMax: MOST_POINTS })),
  ),
  texts(Object.fromEntries(Object.entries(TITLES).map(([kind, words]) => [TITLE_TEXTS + Number(kind), words]))),
  texts(Object.fromEntries(WAYS.map(([, , , textId, words]) => [textId, words]))),
  references(ResTableNames.legionTaskCfg, { legionReward: to.goods, rewardShow: to.goods }),
  references(ResTableNames.legionTaskSourceCfg, { tips: to.text }),
];
