import { alloy, blueGems, energy, orders, troops } from '@content/goods/notation';
import { coffee, geneMaps, memoryChips, rations, samples } from '@content/plans/goods';
import { won } from '@content/plans/notation';
import { FortressMonsterType as Prey } from '@/runtime/config/CommonEnum';
import { chain, type Chain, type Step } from './Chain';

const ranked = (rank: number) => ({ kind: 'militaryRank', count: rank }) as const;
const titled = (title: number) => ({ kind: 'arenaTitle', count: title }) as const;
const campaigns = (count: number) => ({ kind: 'campaigns', count }) as const;
const hunted = (count: number, of?: Prey) => ({ kind: 'hunts', count, of }) as const;

/** Chapter after chapter, the nest that nobody clears alone. */
const NESTS = [
  '全场起立',
  '分头撕开口子',
  '背靠着背',
  '量不到尾巴',
  '三处缺口',
  '敲碎千面镜',
  '塔要倒了',
  '拦住云海',
  '一次打完',
  '各舰联手',
  '三个街区',
  '防线太长',
  '九条主根',
  '替它们断后',
  '绳子不能松',
  '合力端掉它',
  '找活着的茧',
  '还拿得动枪',
  '轮到你站岗',
];
const FIRST_NEST = 218;

// prettier-ignore
export const FIELD: Chain[] = [
  chain(3, (n) => [samples(), memoryChips(1 + Math.floor(n / 5))],
    ['先凑三个人', { kind: 'teams', count: 1 }],
    ...NESTS.map((words, index): Step => [words, won(FIRST_NEST + 100 * index)])),
  chain(5, (n) => [orders(3 + n), n % 2 ? alloy(8000 * n) : energy(6000 * n)],
    ['清一清门口', hunted(5)], ['矿车排成队', { kind: 'collections', count: 3 }], ['挑硬的啃', hunted(3, Prey.ELITE)],
    ['赶出居住区', { kind: 'intruders', count: 5 }], ['巡逻成了习惯', hunted(20)], ['矿点也记熟了', { kind: 'collections', count: 10 }],
    ['首领点名要见你', hunted(2, Prey.BOSS)], ['结伴打猎', hunted(2, Prey.TEAM)], ['夜里也能睡着', { kind: 'intruders', count: 20 }],
    ['精英也怕你', hunted(15, Prey.ELITE)], ['矿工请你喝酒', { kind: 'collections', count: 30 }], ['墙上挂不下了', hunted(8, Prey.BOSS)]),
  chain(5, (n) => [troops(500 * n), coffee(n)],
    ['领章换新', ranked(3)], ['带得动一个排', ranked(4)], ['准尉也是官', ranked(5)], ['第一颗星', ranked(6)],
    ['有人替你开门', ranked(8)], ['敬礼敬到手酸', ranked(10)], ['大校的咖啡', ranked(12)], ['将军不坐办公室', ranked(14)]),
  chain(6, (n) => [blueGems(10 * n), geneMaps(5 * n)],
    ['五颗星换一阶', titled(2)], ['新锐里的老手', titled(3)], ['进了精英组', titled(4)], ['有人研究你', titled(5)],
    ['有人躲着你', titled(6)], ['王牌入座', titled(7)], ['只剩几位对手', titled(8)], ['全场安静', titled(10)]),
  chain(15, (n) => [rations(n), geneMaps(5 * n)],
    ['抢下一季麦子', campaigns(2)], ['再听见电台', campaigns(4)], ['识破圈套', campaigns(5)], ['砸掉孵化场', campaigns(7)],
    ['太阳落山之前', campaigns(8)], ['雨里的呼号', campaigns(9)], ['空船与航图', campaigns(10)], ['四千个名字', campaigns(11)],
    ['把旗插在这里', campaigns(12)]),
];
