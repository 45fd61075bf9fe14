import { alloy, blueGems, energy, particles, troops } from '@content/goods/notation';
import { geneMaps, memoryChips, partsBox, rations, stabilisers, weaponBox } from '@content/plans/goods';
import { built } from '@content/plans/notation';
import { FacilityType as F } from '@/runtime/config/CommonEnum';
import { chain, type Chain, type Step } from './Chain';

/** One facility, level by level. */
const rising = (id: F, ...levels: [level: number, words: string][]): Step[] =>
  levels.map(([level, words]) => [words, built(id, level)]);

const stores = (n: number) => [alloy(15_000 * n), energy(8000 * n)];

// prettier-ignore
export const SHIP: Chain[] = [
  chain(3, stores, ...rising(F.RESOURCE_STORE,
    [5, '再加两排货架'], [10, '打通隔壁舱'], [15, '停得下穿梭机'], [20, '铺一条铁轨'], [25, '要看地图找货'],
    [30, '有人迷路三天'], [35, '喊一声有回音'], [40, '管理员骑车'], [45, '管理员换了摩托'], [50, '装得下一座城'])),
  chain(2, (n) => [energy(3000 * n), particles(5 * n)], ...rising(F.HIGH_PRESSURE_SMELTING,
    [3, '换上新炉衬'], [5, '两班倒'], [8, '三班不停火'], [13, '矿渣堆成山'], [16, '炉工回来上班'], [20, '比恒星只差一点'])),
  chain(1, (n) => [alloy(4000 * n), particles(5 * n)], ...rising(F.FUSION_REACTOR,
    [1, '第二颗心脏'], [3, '灯不再闪了'], [5, '热水随便用'], [10, '走廊通宵亮灯'], [15, '隔壁船来借电'], [20, '电表转得看不清'])),
  chain(2, (n) => [troops(400 * n), rations()], ...rising(F.BARRACKS,
    [3, '多铺二十张床'], [5, '换成上下铺'], [10, '有了操场'], [15, '起床号重录三遍'], [20, '三班换防'],
    [25, '自己的军乐队'], [30, '食堂排到走廊'], [40, '一声令下，三层回应'])),
  chain(2, (n) => [energy(8000 * n), particles(5 * n)], ...rising(F.SCIENTIFIC_RESEARCH_CENTER,
    [3, '白板不够写'], [5, '咖啡机先到位'], [10, '墙上也写满了'], [15, '借走全舰的芯片'], [20, '有人在睡袋里答辩'],
    [25, '论文堆成隔墙'], [30, '灯从来没关过'], [40, '问倒自己的人'])),
  chain(3, (n) => [memoryChips(1 + Math.floor(n / 3)), geneMaps(5 * n)], ...rising(F.MILITARY_ACADEMY,
    [3, '添几张课桌'], [5, '总教官发新哨子'], [10, '有人主动加课'], [15, '旧教材烧了取暖'], [20, '毕业照站不下了'],
    [25, '学员来教教官'], [35, '校训刻进舱壁'], [40, '没有人再逃课'])),
  chain(3, (n) => [energy(6000 * n), alloy(6000 * n)],
    ['养一缸标本', built(F.INFORMATION_LABORATORY)], ['借点算力', built(F.BIOLOGY_LABORATORY)],
    ['新材料出炉', built(F.PHYSICS_LABORATORY, 5)], ['标本会翻身', built(F.INFORMATION_LABORATORY, 5)],
    ['机柜排到门口', built(F.BIOLOGY_LABORATORY, 5)], ['常温超导', built(F.PHYSICS_LABORATORY, 15)],
    ['标本要吃夜宵', built(F.INFORMATION_LABORATORY, 15)], ['它开始讲笑话', built(F.BIOLOGY_LABORATORY, 15)],
    ['推翻上一篇论文', built(F.PHYSICS_LABORATORY, 30)]),
  chain(4, (n) => [weaponBox(n), stabilisers(n)], ...rising(F.DEPOT,
    [2, '添一张工作台'], [3, '锤子分大小'], [5, '军械长收了徒弟'], [8, '徒弟也收了徒弟'], [10, '闭着眼也敲得准'])),
  chain(5, (n) => [particles(10 * n), geneMaps(5 * n)],
    ['头三张照片', { kind: 'explorations', count: 3 }], ['给无人机编号', built(F.EXPLORE_HANGAR, 2)],
    ['拼出半张地图', { kind: 'explorations', count: 10 }], ['给无人机起名', built(F.EXPLORE_HANGAR, 5)],
    ['替走丢的立块碑', built(F.EXPLORE_HANGAR, 8)]),
  chain(9, (n) => [blueGems(10 * n), partsBox(n)], ...rising(F.LOGISTICS_MODULE,
    [2, '多一个货位'], [3, '有了回头客'], [4, '账本换成两本'], [5, '别的船来取经'])),
  chain(5, (n) => [troops(600 * n), particles(5 * n)],
    ['点亮目标', built(F.FIRE_BEACON_STATION)], ['弹药直送火线', built(F.STORM_THE_DEPOT)],
    ['人手一块甲', built(F.ARMOR_WEIGHT_PLANT)], ['登陆艇不再抢道', built(F.AUXILIARY_DISPATCHING_STATION)],
    ['误差不到一米', built(F.FIRE_BEACON_STATION, 5)], ['打多少送多少', built(F.STORM_THE_DEPOT, 5)],
    ['甲片会自己愈合', built(F.ARMOR_WEIGHT_PLANT, 8)], ['三分钟一班艇', built(F.AUXILIARY_DISPATCHING_STATION, 8)]),
  chain(3, (n) => [energy(8000 * n), alloy(8000 * n)],
    ['三棵树各摘一颗', { kind: 'technologies', count: 3 }], ['往下再走两层', { kind: 'technologies', count: 6 }],
    ['墙上钉满草图', { kind: 'technologies', count: 10 }], ['一半是意外发现', { kind: 'technologies', count: 15 }],
    ['教科书得重写', { kind: 'technologies', count: 20 }], ['只剩难的了', { kind: 'technologies', count: 30 }],
    ['再没有空白处', { kind: 'technologies', count: 33 }]),
  chain(11, (n) => [alloy(20_000 * n), energy(10_000 * n)],
    ['不用点火的炉子', built(F.COLD_FUSION_REACTOR)], ['舱外也要加班', built(F.VACUUM_STILL, 5)],
    ['安静得吓人', built(F.COLD_FUSION_REACTOR, 5)], ['真空不收房租', built(F.VACUUM_STILL, 10)],
    ['把旧电缆退休', built(F.COLD_FUSION_REACTOR, 10)], ['一炉接着一炉', built(F.VACUUM_STILL, 20)],
    ['冬天不怕停电', built(F.COLD_FUSION_REACTOR, 20)], ['炼出整块龙骨', built(F.VACUUM_STILL, 30)]),
  chain(21, (n) => [alloy(60_000 * n), energy(30_000 * n)],
    ['一炉烧过整个夜', built(F.DECAY_REACTOR)], ['熔液排队结晶', built(F.ANTIGRAVITY_KETTLE, 10)],
    ['半衰期比人长', built(F.DECAY_REACTOR, 10)], ['没有一丝杂质', built(F.ANTIGRAVITY_KETTLE, 20)]),
];
