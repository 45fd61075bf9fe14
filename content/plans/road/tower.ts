import { equipIdOf } from '@content/goods/armoury';
import { blueGems, material, orders, particles, piece, troops } from '@content/goods/notation';
import {
  captainsKey,
  coffee,
  geneMaps,
  hotMeal,
  memoryChips,
  rations,
  repairBox,
  salvage,
  serumOfChoice,
  stabilisers,
  toolkit,
} from '@content/plans/goods';
import { built, won } from '@content/plans/notation';
import { FacilityType as F, FortressMonsterType } from '@/runtime/config/CommonEnum';
import type { Chapter } from './Chapter';

const [SERUM_B, SERUM_A] = [103, 104];

// prettier-ignore
export const TOWER: Chapter[] = [
  {
    title: '灯塔之下',
    ship: 23,
    prize: [piece(equipIdOf('“灯塔”光矛')), blueGems(100)],
    plans: [
      ['往东搬', { kind: 'dock', count: 30 }, '青岚停不下20级以上的船，天枢可以。那里离虫群近，好处是矿也近。', particles(30)],
      ['第七把椅子', { kind: 'lineup', count: 7 }, '20级的星舰，会议桌边又加了一把椅子。装甲坐前排，火力坐后排。', coffee(2)],
      ['第二代炉子', built(F.VACUUM_STILL), '把精炼釜挂到舱外，真空不收电费。熔炉剩下的废渣，还能出一炉合金。', toolkit()],
      ['零号实验室', won(811), '科研中心要实验室里的每一张纸。玻璃碎了的那个槽，住户已经出门，留神拐角。', geneMaps(20)],
      ['精挑细选', { kind: 'hunts', of: FortressMonsterType.ELITE, count: 3 }, '精英虫群藏着更好的东西，脾气也更大。军令花在它们身上，不算浪费。', orders(10)],
      ['灯灭以后', won(817), '灯是我们关的，后果也得我们收拾。地底有东西醒了，先把它们挡回去。', salvage(3)],
    ],
  },
  {
    title: '黑雨',
    ship: 28,
    prize: [serumOfChoice(3), blueGems(100)],
    plans: [
      ['练到头了', { kind: 'crewAtLevel', of: 30, count: 6 }, '船员练到30级就会停下来，不是他们偷懒，是身体到了极限。突破之前，先把人练齐。', memoryChips(4)],
      ['裂开的面罩', won(905), '雨里有孢子，面罩却不够用了。早一刻打完，医务室就少忙一夜。', coffee(2)],
      ['三十级的船', built(F.STAR_SHIP, 30), '基因突破要等学院30级，学院要等星舰30级。这一关难熬，熬过去谁都不一样了。', particles(60)],
      ['手术室落成', built(F.MILITARY_ACADEMY, 30), '玛尔戈医生就等着这间手术室。没有它，基因液只能当饮料喝。', material(SERUM_B, 20)],
      ['再往前一步', { kind: 'crewAtGene', of: 2, count: 1 }, '突破之后，等级上限提高5级，部队的攻防也更强。先挑最常上阵的。', material(SERUM_A, 20)],
      ['打落那朵云', won(917), '播雨者悬在天坑上空，它不落地，雨就不会停。打完记得把衣服烤干。', salvage(3)],
    ],
  },
  {
    title: '深渊回声',
    ship: 31,
    prize: [piece(equipIdOf('“摇篮曲”投射器')), blueGems(120)],
    plans: [
      ['新的锚地', { kind: 'dock', count: 38 }, '30级以上的船，天枢就留不住了。沉舟要塞名字不吉利，泊位倒够深。', repairBox(3)],
      ['第八个名字', { kind: 'lineup', count: 8 }, '30级的星舰能让八个人一起上。名单上每多一个名字，回来时就要多点一次名。', coffee(2)],
      ['还没打过的仗', won(1005), '通信官听见了我们自己的枪声，录音时间是明天。别细想，去打就是了。', geneMaps(20)],
      ['人人有份', { kind: 'crewAtGene', of: 2, count: 5 }, '只有一个人变强，他就得替所有人挡刀。把主力都送去突破，队伍才稳。', serumOfChoice()],
      ['护旗的新兵', { kind: 'campaigns', count: 3 }, '那面旗已经到了赤沙，护旗的新兵困在残骸里。战役的星级越高，拿回来的越多。', rations(3)],
      ['上行', won(1017), '回去的路在它肚子里。长夜号在上面等着，打完了记得报平安。', salvage(4)],
    ],
  },
  {
    title: '火流星',
    ship: 35,
    prize: [blueGems(200), toolkit(3)],
    plans: [
      ['往哪儿冲', won(1111), '包围圈最厚的那一段，韩知夏画了个圈。她说那里的虫子最不防备，她通常是对的。', coffee(3)],
      ['修船要紧', built(F.STAR_SHIP, 35), '星舰挨了导弹，正好趁修理把龙骨换了。轮机长说，坏了才有机会变好。', particles(60)],
      ['首领的脑袋', { kind: 'hunts', of: FortressMonsterType.BOSS, count: 1 }, '每座要塞外都有一只叫得出名字的首领。它倒下的地方，偶尔能捡到好装备。', orders(10)],
      ['锤到第五下', { kind: 'strengthenedTo', of: 5, count: 1 }, '从+6起，失败还会掉一级。在那之前把主武器稳稳推到+5，剩下的交给稳定剂。', stabilisers(6)],
      ['挂上尉官衔', { kind: 'militaryRank', count: 7 }, '先锋队长姆本巴放过话：中尉以下，免谈。功勋来自每一仗，打得越深，记得越多。', troops(4000)],
      ['清出跑道', won(1117), '清障车只推得动石头。跑道尽头那座会动的火山，归你。', salvage(4)],
    ],
  },
  {
    title: '铁壁城',
    ship: 37,
    prize: [captainsKey(), blueGems(150)],
    plans: [
      ['罐头与谎言', won(1205), '城里的人只信自己的配给站。去那里露个面，比喊一个月话都管用。', coffee(3)],
      ['三条科技树', { kind: 'technologies', count: 25 }, '物理、生物、信息，哪一棵都别偏心。后面的科技，要靠前面点亮。', particles(60)],
      ['三十五级的坎', { kind: 'crewAtGene', of: 3, count: 5 }, '35级还会再停一次，这次要30份基因液。C级和B级的基因液好找，先让他们过。', serumOfChoice(2)],
      ['全城倒戈', won(1211), '守军里有人想换一边站，缺的只是一个台阶。把路打通，台阶就有了。', hotMeal(2)],
      ['兵强马壮', built(F.BARRACKS, 35), '军营越大，预备队越厚，每天来的志愿兵也越多。后面的仗，缺的从来不是勇气。', troops(5000)],
      ['笼中之王', won(1217), '撤离的队伍有四公里长，这只刚出笼的正挡在街口。请它让一让。', salvage(4)],
    ],
  },
];
