import { equipIdOf } from '@content/goods/armoury';
import { blueGems, hero, orders, particles, piece, troops } from '@content/goods/notation';
import {
  coffee,
  eliteLocker,
  geneMaps,
  hotMeal,
  memoryChips,
  partsBox,
  rations,
  repairBox,
  salvage,
  samples,
  serumOfChoice,
  stabilisers,
  toolkit,
} from '@content/plans/goods';
import { built, won } from '@content/plans/notation';
import { BattleType, FacilityType as F } from '@/runtime/config/CommonEnum';
import type { Chapter } from './Chapter';

const MARGOT = 1027;

// prettier-ignore
export const NORTH: Chapter[] = [
  {
    title: '丢失的七秒',
    ship: 5,
    prize: [hero(MARGOT), blueGems(60)],
    plans: [
      ['要塞外的邻居', { kind: 'hunts', count: 1 }, '要塞周围的虫群不会自己搬走。猎杀它们花的是军令，换来的是合金、能源，偶尔还有装备。', orders(5)],
      ['今天的军务', { kind: 'dailyPlans', count: 1 }, '“任务”里多了一页每日军务。挑一件顺手的办了，报酬当场结清。', coffee()],
      ['重新洗牌', { kind: 'optimizations', count: 1 }, '基因优化给四门学科各添一份加成，好坏全凭运气。抽到差的，不替换就是了。', geneMaps(10)],
      ['放飞无人机', built(F.EXPLORE_HANGAR), '探索机库建成，就能派无人机去看地平线那边有什么。人可以留在舰上喝咖啡。', particles(10)],
      ['司令部的公函', built(F.STAR_SHIP, 5), '到了5级，舰队司令部会正式授予军衔。功勋其实早就替你记着了。', hotMeal()],
      ['谁准许你降落的', won(417), '它占着军用频道问话，口气不小。让它安静下来，往北的路才算通。', salvage(2)],
    ],
  },
  {
    title: '向北',
    ship: 7,
    prize: [piece(equipIdOf('“开罐器”榴弹筒')), blueGems(60)],
    plans: [
      ['换一座大港', { kind: 'dock', count: 12 }, '归航要塞只停得下5级的船。灯塔要塞还有泊位，搬过去，星舰才能长。', particles(20)],
      ['模拟战开放', built(F.STAR_SHIP, 6), '到了6级，就能在竞技场和别的指挥官切磋。那里不死人，只伤自尊。', memoryChips(2)],
      ['点到为止', { kind: 'arenaStars', count: 1 }, '赢一场得一颗星，集满五颗就升称号、领奖励。先布好阵容，再点挑战。', blueGems(30)],
      ['掉队的白虫', won(505), '科菲在冰上停了下来，说要帮一只虫子搬东西。先把周围清干净，再慢慢听他解释。', coffee()],
      ['地平线那边', { kind: 'explorations', count: 1 }, '多派几架无人机，成功率就高一些。反正机库每天都会补满。', geneMaps(10)],
      ['肩上多一道杠', { kind: 'militaryRank', count: 2 }, '功勋攒够就自动晋升，全体船员跟着变强。军衔补给每天都有一箱，记得去领。', troops(1000)],
    ],
  },
  {
    title: '冰下的旗舰',
    ship: 9,
    prize: [serumOfChoice(), blueGems(80)],
    plans: [
      ['老矿工的耳朵', won(511), '纳努克要趴在冰上听一会儿，请大家安静。附近的虫群不肯配合，你去跟它们说。', coffee()],
      ['找几位邻居', built(F.STAR_SHIP, 8), '7级开放战略，8级可以加入军团。夜这么长，不必一个人站岗。', hotMeal()],
      ['报上番号', { kind: 'legion', count: 1 }, '军团里有人替你的探索把关，还有共用的科技和商店。挑一个看得顺眼的，点加入就行。', orders(5)],
      ['全舰队的账本', { kind: 'strategyEvents', count: 1 }, '全舰队有共同的战略目标，你出的力也记在里面。点开“更多”里的战略，你的军需箱一直留着。', partsBox()],
      ['开门做生意', built(F.LOGISTICS_MODULE), '物流舱建成，就能进拍卖行。你用不上的虫壳，也许正是别人缺的那块。', blueGems(40)],
      ['凿开霜甲', won(517), '船就在冰下，门也找到了，只剩门口这一位。放倒它，通往各处战役的航线才会开放。', salvage(2)],
    ],
  },
  {
    title: '三十万盏灯',
    ship: 12,
    prize: [piece(equipIdOf('近卫军头盔')), blueGems(80)],
    plans: [
      ['多一个位置', built(F.STAR_SHIP, 10), '星舰每升十级，阵容就多一个人。10级开放战役，那是整片战场的活。', geneMaps(10)],
      ['第六个人', { kind: 'lineup', count: 6 }, '空着的格子不会替你挡刀。新人等级低，先带他去打过的关卡练练。', coffee(2)],
      ['点名册', won(605), '尼科斯要在三十万个名字里找一个。他说不急，可走得比谁都快。', memoryChips(2)],
      ['青岚有空泊位', { kind: 'dock', count: 20 }, '灯塔要塞最多停12级的船。青岚那边刚清出码头，矿也更肥。', repairBox(2)],
      ['锤子不能停', { kind: 'strengthenedTo', of: 2, count: 2 }, '装备舱升到几级，装备就能强化到几级。先敲主力的武器，别的再说。', stabilisers(2)],
      ['焊死这扇门', won(617), '方舟里睡着三十万人。想拆船的那只不倒，谁也别想安心合眼。', salvage(2)],
    ],
  },
  {
    title: '琉璃沙海',
    ship: 17,
    prize: [blueGems(200), eliteLocker()],
    plans: [
      ['找块干净地方', { kind: 'campaigns', count: 1 }, '老将沈望舒带来一面旗，想插在青岚。战役要算着行动打，先挑最碍事的虫群下手。', rations(2)],
      ['炉火要旺', built(F.HIGH_PRESSURE_SMELTING, 10), '高压熔炉到了10级，就够格带出第二代炉子。合金这种东西，从没人嫌多。', particles(20)],
      ['弹坑湖', won(705), '从天上看，那些弹坑排得太整齐了。参谋部想知道，是谁量过尺寸。', coffee(2)],
      ['三个人的仗', { kind: 'wins', of: BattleType.DUNGEON_TEAM, count: 1 }, '每章都有一处虫巢，一个人打不下来。建个队等人来，赢了人人都有一整份。', samples()],
      ['越走越远', built(F.STAR_SHIP, 20), '到了20级，阵容又能多一个人。天枢的港务官已经在问你什么时候到。', toolkit()],
      ['塔光扫过来了', won(717), '地平线外的那座塔看见了你。它叫醒的东西有一身玻璃壳，砸起来很响。', salvage(3)],
    ],
  },
];
