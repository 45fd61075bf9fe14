import { equipIdOf } from '@content/goods/armoury';
import { blueGems, particles, piece, troops } from '@content/goods/notation';
import {
  coffee,
  gemSafe,
  geneMaps,
  heirloom,
  hotMeal,
  memoryChips,
  overtime,
  privateStock,
  rations,
  repairBox,
  salvage,
  serumOfChoice,
  stabilisers,
  toolkit,
} from '@content/plans/goods';
import { built, won } from '@content/plans/notation';
import { FacilityType as F } from '@/runtime/config/CommonEnum';
import type { Chapter } from './Chapter';

// prettier-ignore
export const NIGHT: Chapter[] = [
  {
    title: '极夜',
    ship: 40,
    prize: [piece(equipIdOf('“日冕”神盾')), blueGems(150)],
    plans: [
      ['一大一小', won(1311), '有人求你在方舟停一分钟。规章里没有这一条，值班表上也没有人反对。', coffee(3)],
      ['让液体悬着', built(F.ANTIGRAVITY_KETTLE), '反重力熔釜不让熔液碰到炉壁，产出毫无杂质。第三代产线从它开始。', particles(60)],
      ['远岸的灯', { kind: 'dock', count: 45 }, '再往上长，得搬去霜环那样的深港。路上冷，让船员把棉衣带齐。', repairBox(4)],
      ['四十级', built(F.STAR_SHIP, 40), '到了40级，阵容就满员了。全舰为此戒了一个月的热水澡。', overtime()],
      ['满员', { kind: 'lineup', count: 9 }, '九个格子，九支部队，再没有空位可以找借口了。', memoryChips(6)],
      ['最后一道红线', won(1317), '它生来就是为了零下九十度的夜。我们不是，所以请打快一点。', salvage(5)],
    ],
  },
  {
    title: '去问大树',
    ship: 41,
    prize: [serumOfChoice(5), privateStock()],
    plans: [
      ['最小的一条根', won(1405), '测绘员交上来一张山脉图，朵朵批注：这是树根。先在根上站稳脚。', coffee(3)],
      ['四十级的身体', { kind: 'crewAtGene', of: 4, count: 6 }, '第三次突破要40份基因液，探索和组队关卡都出样本柜。玛尔戈说，她的手还稳。', geneMaps(30)],
      ['多派几架', { kind: 'explorations', count: 5 }, '母树周围的信号又多又怪，危险的那些才值得看。先请军团的军官替你掌一掌眼。', rations(3)],
      ['那份礼物', won(1411), '资料室翻出了当年的外交记录，少了最要紧的一页。剩下的得去树里问。', hotMeal(2)],
      ['佩上校官剑', { kind: 'militaryRank', count: 9 }, '接舷队长罗克珊只追随少校以上的指挥官。军衔补给里，也会多出一枚记忆芯片。', troops(6000)],
      ['松开这棵树', won(1417), '绞杀藤缠了母树很多年，今天轮到它被缠住。动手轻些，别伤到树皮。', salvage(5)],
    ],
  },
  {
    title: '双王',
    ship: 44,
    prize: [piece(equipIdOf('“长夜”旗盾')), gemSafe()],
    plans: [
      ['怕黑的女王', won(1505), '统治黑夜的女王，通道里却点满了灯。顺着灯走，不会迷路，也不会没人拦。', coffee(3)],
      ['照准要害', built(F.FIRE_BEACON_STATION, 12), '火力信标从轨道上替地面部队标定目标。信标越准，省下的命越多。', particles(80)],
      ['旗过血河', { kind: 'campaigns', count: 6 }, '血河要涨水了，渡船只等一趟。行动用得越省，星级越高，带回的越多。', rations(4)],
      ['不还手', won(1511), '两位女王的事，我们插不上手。能做的，是别让第三个人插进来。', hotMeal(3)],
      ['母港的老船', built(F.STAR_SHIP, 45), '干船坞的师傅说，没见过修这么多次还在长的船。我们就当是夸奖。', overtime()],
      ['最强的护卫', won(1517), '这种护卫最难缠：不跑，不谈，只拖时间。我们的时间不多，别陪它耗。', salvage(5)],
    ],
  },
  {
    title: '通天之索',
    ship: 46,
    prize: [piece(equipIdOf('“破晓”重炮')), blueGems(200)],
    plans: [
      ['胶带工程', won(1611), '帕科说胶带够用，只要没人来咬。你负责后半句。', coffee(3)],
      ['第五道刻度', { kind: 'crewAtGene', of: 5, count: 6 }, '过了45级，突破一次要60份基因液。天上的仗，容不得半吊子。', serumOfChoice(2)],
      ['一个都不留下', won(1617), '点名册上有几个名字，下来的就得有几个人。轨道上那只蜘蛛不同意。', hotMeal(3)],
      ['给每把枪抛光', { kind: 'strengthenedTo', of: 6, count: 2 }, '+6以后失败会掉级，勾上强化保护再下锤。稳定剂就是为这一刻攒的。', stabilisers(10)],
      ['余烬里的码头', { kind: 'dock', count: 55 }, '霜环停不下45级以上的船。余烬要塞刚从火里扒出一座码头，还烫，能用。', repairBox(5)],
      ['吞下太阳的虫', won(1717), '好消息是它会发光，夜里不怕跟丢。坏消息是，它也看得见你。', salvage(5)],
    ],
  },
  {
    title: '长夜将明',
    ship: 50,
    prize: [piece(equipIdOf('“二一六”战甲')), heirloom(3)],
    plans: [
      ['火灭之后', won(1817), '火快灭了，放火的还没走。临走之前，替这片林子讨个说法。', coffee(5)],
      ['五十级', built(F.STAR_SHIP, 50), '龙骨、炉膛、甲板，能换的都换过了。她还是同一艘船，这一点我们表决过。', particles(100)],
      ['最后一座港', { kind: 'dock', count: 60 }, '破晓要塞停得下任何一艘船。名字是早就起好的，我们一直觉得起早了。', toolkit(3)],
      ['家里有人守', won(1917), '留守名单从来没有这么长过。你只管往前打，回来时灯会亮着。', hotMeal(3)],
      ['五十级的老兵', { kind: 'crewAtGene', of: 6, count: 5 }, '50级还能再往上走，代价是90份基因液。他们说不用省，下次打仗大概要等很久了。', memoryChips(10)],
      ['轮到我们守夜', won(2017), '打完这一仗，就由我们来站岗，站到天亮。咖啡煮上了，是真的咖啡。', blueGems(200)],
    ],
  },
];
