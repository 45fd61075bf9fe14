import { alloy, blueGems, energy, particles, troops, type Triple } from '@content/goods/notation';
import {
  armourPlate,
  blankOrders,
  coffee,
  dutyRoster,
  expeditionBox,
  geneMaps,
  hotMeal,
  huntersMedal,
  jumpFuel,
  landingMedal,
  memoryChips,
  overtime,
  parcel,
  partsBox,
  rations,
  salvage,
  samples,
  stabilisers,
  toolkit,
  volunteers,
  warrant,
} from '@content/plans/goods';
import type { Goal } from '@/player/goals';
import { BattleType, FortressResType, RecruitType, ResourceId } from '@/runtime/config/CommonEnum';
import { chain, type Chain } from './Chain';

const once = (from: number, words: string, goal: Goal, ...goods: Triple[]) => chain(from, () => goods, [words, goal]);

const technology = (id: number): Goal => ({ kind: 'technology', of: id, count: 1 });
const fielded = (heroId: number): Goal => ({ kind: 'fielded', of: heroId, count: 1 });

/** Those who come with the main plans, and a scholar whom the war room brings. */
const [GRETA, MARGOT, KILIA] = [1006, 1027, 1017];

// prettier-ignore
export const ONCE: Chain[] = [
  once(1, '报名的站出来', { kind: 'freeTroops', count: 1 }, volunteers(2), coffee()),
  once(1, '多带些人', technology(2001), troops(500)),
  once(1, '连烤箱也在算', technology(3001), energy(3000), particles(5)),
  once(2, '老姑娘的轮机长', fielded(GRETA), partsBox(), coffee()),
  once(2, '别干等着', { kind: 'hurries', count: 1 }, particles(20)),
  once(2, '补几个空位', { kind: 'conscripted', count: 500 }, troops(500)),
  once(2, '认认军需处的门', { kind: 'supplies', count: 1 }, blueGems(30)),
  once(2, '频道里有人吗', { kind: 'messages', count: 1 }, coffee()),
  once(2, '寄信不用邮票', { kind: 'letters', count: 1 }, parcel()),
  once(2, '多熬一场仗', technology(2002), dutyRoster()),
  once(2, '焊工不等吊车', technology(3002), particles(15)),
  once(2, '有人敲舱门', { kind: 'recruits', of: RecruitType.PROMPT, count: 1 }, blueGems(30)),
  once(3, '交三个朋友', { kind: 'friends', count: 3 }, blueGems(30), hotMeal()),
  once(3, '一次叫醒五个', { kind: 'recruits', count: 5 }, blueGems(50)),
  once(3, '学者也上前线', fielded(KILIA), geneMaps(10)),
  once(3, '清出空箱子', technology(3003), alloy(10_000), energy(5000)),
  once(4, '晶簇的光', { kind: 'collected', of: FortressResType.ENERGY, count: 20_000 }, warrant(), particles(10)),
  once(4, '一整船的矿', { kind: 'collected', of: FortressResType.ALLOY, count: 50_000 }, blankOrders(), particles(10)),
  once(4, '小课堂', { kind: 'trainings', count: 10 }, memoryChips(2)),
  once(5, '手术刀和枪', fielded(MARGOT), samples(2)),
  once(5, '洗十次牌', { kind: 'optimizations', count: 10 }, geneMaps(30)),
  once(5, '矿石直接入轨', technology(1004), alloy(20_000)),
  once(5, '绿水管绕舰三圈', technology(2004), energy(12_000)),
  once(5, '出击成了习惯', { kind: 'wins', of: BattleType.DONGEON, count: 50 }, hotMeal(3)),
  once(6, '擂台常客', { kind: 'fights', of: BattleType.PVP, count: 20 }, blueGems(40)),
  once(6, '功勋簿换新本', { kind: 'gained', of: ResourceId.EXPLOIT, count: 5000 }, landingMedal(4), huntersMedal()),
  once(7, '蓝晶不会下崽', { kind: 'spent', of: ResourceId.BLUE_GEM, count: 1000 }, blueGems(100)),
  once(8, '慕名而来', { kind: 'recruits', of: RecruitType.FIX, count: 1 }, memoryChips(4)),
  once(8, '举一次牌', { kind: 'bids', count: 1 }, blueGems(20)),
  once(8, '摆个摊', { kind: 'lots', count: 1 }, salvage(2)),
  once(8, '给军团出把力', { kind: 'gained', of: ResourceId.ACTOR_CONTRIBUTION, count: 1000 }, rations(2)),
  once(9, '穿上外骨骼', technology(1006), toolkit()),
  once(9, '它们会生孩子', technology(3005), particles(30)),
  once(10, '锤声不断', { kind: 'strengthenings', count: 30 }, stabilisers(4)),
  once(10, '数不清的虫壳', { kind: 'kills', count: 100_000 }, troops(3000), expeditionBox()),
  once(12, '工地不打烊', { kind: 'builds', count: 100 }, overtime()),
  once(12, '实验做到天亮', { kind: 'researches', count: 30 }, overtime()),
  once(20, '听懂它在说什么', technology(2009), armourPlate(3), jumpFuel(2)),
  once(36, '四百公里外的钨棒', technology(1012), toolkit(3)),
  once(36, '更好的自己', technology(2012), samples(5)),
];
