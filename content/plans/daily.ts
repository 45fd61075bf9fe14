import { keyed } from '@content/define';
import { blueGems, orders, particles, troops, type Triple } from '@content/goods/notation';
import { references, to } from '@content/references';
import type { Goal } from '@/player/goals';
import type { DailyPlanRow } from '@/plans/tables';
import { PlanQuality } from '@/runtime/config/ClientEnum';
import { BattleType, FortressMonsterType as Prey, ResourceId } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { coffee, geneMaps, hotMeal, memoryChips, rations, salvage, samples, serumOfChoice, stabilisers } from './goods';
import { plan, PLAN_POINTERS, type Plan } from './notation';

const FIRST_PLAN = 30001;
const TEXTS = 9853000;

const wins = (count: number, of = BattleType.DONGEON): Goal => ({ kind: 'wins', of, count });
const hunts = (count: number, of?: Prey): Goal => ({ kind: 'hunts', of, count });

/** They never pay more gems than the cheapest further completion costs, or it would pay for itself. */
// prettier-ignore
const GRADES: [quality: PlanQuality, pay: Triple[], plans: Plan[]][] = [
  [PlanQuality.Quality1, [rations()], [
    ['例行出击', wins(3), '作战室每天都要留下一点动静，免得虫子以为我们搬走了。', coffee()],
    ['晨间点名', { kind: 'freeTroops', count: 1 }, '志愿兵在军营门口站了一早上，出去把他们领进来。', troops(300)],
    ['新兵体检', { kind: 'conscripted', count: 1000 }, '体检处今天有空。趁医生心情好，多征一批。', troops(500)],
    ['课表有空', { kind: 'trainingsBegun', count: 1 }, '学院今天下午还有一个席位，挑个升得最慢的送去。', memoryChips()],
    ['试一组基因', { kind: 'optimizations', count: 2 }, '优化舱刚消过毒。结果不满意，就当没来过。', geneMaps(5)],
    ['派一队矿工', { kind: 'collectionsBegun', count: 1 }, '矿工已经穿好靴子，只等你指一个方向。', orders(2)],
    ['赶走一窝', hunts(1), '哨兵说要塞外有东西在嚼电缆。请让它停下来。', orders(2)],
    ['活动筋骨', { kind: 'fights', of: BattleType.PVP, count: 1 }, '竞技场里输赢都算数，重要的是别让船员坐僵了。', coffee()],
    ['放一架出去', { kind: 'explorationsBegun', count: 1 }, '雷达上有处信号闪了一夜，派无人机去问问它要什么。', particles(10)],
    ['敲一锤试试', { kind: 'strengthenings', count: 1 }, '军械长说今天铁砧的声音特别好听，不敲可惜。', particles(10)],
    ['完工剪彩', { kind: 'builds', count: 1 }, '随便哪项设施都行，厨房已经把剪彩的蛋糕烤上了。', particles(10)],
    ['别让工头等', { kind: 'hurries', count: 1 }, '粒子存满就不再恢复。花掉一些，工头会记你的好。', particles(15)],
    ['报个平安', { kind: 'messages', count: 1 }, '通信官担心频道坏了。随便说句什么，让他放心。', coffee()],
    ['照顾生意', { kind: 'supplies', count: 1 }, '军需处今天到了新货，贴红签的比昨天便宜。', blueGems(10)],
  ]],
  [PlanQuality.Quality2, [rations(), blueGems(5)], [
    ['多走几关', wins(8), '侦察队回报，虫群正在换防。这种时候最好打。', coffee(2)],
    ['削一削虫潮', { kind: 'kills', count: 10_000 }, '参谋部要的不是胜仗，是数字。数字越大越好。', troops(800)],
    ['肃清外围', hunts(3), '运输队明天要出门，今天先替他们把路扫一遍。', orders(4)],
    ['两头开工', { kind: 'collectionsBegun', count: 2 }, '合金和能源各派一队，谁也不用等谁。', orders(4)],
    ['满座开课', { kind: 'trainingsBegun', count: 3 }, '总教官难得备了课，三个席位请都坐满。', memoryChips(2)],
    ['再洗几次牌', { kind: 'optimizations', count: 5 }, '概率这种事，次数多了自然会讲道理。大概。', geneMaps(10)],
    ['连打三场', { kind: 'fights', of: BattleType.PVP, count: 3 }, '观众席坐满了。打得好看些，比分可以不提。', coffee(2)],
    ['捶打一上午', { kind: 'strengthenings', count: 3 }, '送来的装备堆到了门口，军械长请你挑三件先敲。', memoryChips()],
    ['两处可疑信号', { kind: 'explorationsBegun', count: 2 }, '一处在唱歌，一处在报时。两处都派人去听听。', particles(20)],
    ['晚归的邻居', { kind: 'intruders', count: 2 }, '居住区混进了不交房租的住户，请客气地送它们出门。', salvage()],
    ['今天的那一箱', { kind: 'rankSupplies', count: 1 }, '司令部按军衔发东西，每天一箱。不领，他们也不会寄。', hotMeal()],
    ['去拍卖行看看', { kind: 'bids', count: 1 }, '有人把传家的零件挂了出来。出个价，说不定就归你。', salvage()],
  ]],
  [PlanQuality.Quality3, [rations(2), blueGems(5)], [
    ['全线推进', wins(15), '作战室的地图换了新的，旧的那张已经画满了。', hotMeal()],
    ['挑大个的', hunts(2, Prey.ELITE), '精英虫群最近吃得很好，它们守着的东西也是。', orders(6)],
    ['赢两场再吃饭', wins(2, BattleType.PVP), '厨师长说，你赢两场他就加菜。全食堂都在等你。', geneMaps(10)],
    ['大批征兵', { kind: 'conscripted', count: 5000 }, '司令部要一支满编的预备队，名册今天就要。', troops(2000)],
    ['攒个战报', { kind: 'kills', count: 30_000 }, '战报栏空着半版，编辑请你帮忙把它填满。', troops(1500)],
    ['找人搭把手', wins(1, BattleType.DUNGEON_TEAM), '有处虫巢一个人打不下来。约上两位，速去速回。', samples()],
    ['唤醒一位', { kind: 'recruits', count: 1 }, '休眠舱的指示灯又亮了一盏，里面的人大概睡够了。', memoryChips(2)],
    ['清理居住区', { kind: 'intruders', count: 5 }, '孩子们要在走廊里踢球，请赶在放学前收拾干净。', salvage(2)],
    ['论文截稿日', { kind: 'researches', count: 1 }, '研究员们三天没睡了。替他们把最后一项做完。', particles(30)],
    ['铁砧通红', { kind: 'strengthenings', count: 5 }, '炉温正好，军械长不肯下班。给他五件活。', stabilisers()],
  ]],
  [PlanQuality.Quality4, [rations(3), blueGems(10)], [
    ['昼夜出击', wins(25), '司令部点名要你打头阵。好消息是，体力他们出一部分。', hotMeal()],
    ['取它首级', hunts(1, Prey.BOSS), '要塞外的首领又来叫阵了，这次还带了亲戚。', orders(10)],
    ['擂台五连胜', wins(5, BattleType.PVP), '不必连着赢，但赢满五场之前，裁判不下班。', serumOfChoice()],
    ['联合清剿', wins(2, BattleType.DUNGEON_TEAM), '两处虫巢同时在长。叫上信得过的人，一处一处来。', samples(2)],
    ['十万火急', { kind: 'kills', count: 100_000 }, '虫潮正往方舟去。挡住它，能挡多少是多少。', troops(5000)],
    ['整片战场', { kind: 'campaignFights', count: 2 }, '友军请求支援，两场战役，打成几星都算数。', geneMaps(20)],
    ['围猎日', hunts(8), '军令攒着会发霉。今天要塞外的，见一群赶一群。', orders(10)],
    ['体力见底', { kind: 'spent', of: ResourceId.PHYSICAL, count: 40 }, '医务室批准你今天透支一次，下不为例。', hotMeal()],
  ]],
];

const plans = GRADES.flatMap(([quality, pay, rows]) =>
  rows.map(([name, goal, about, ...goods]) => ({ quality, row: [name, goal, about, ...pay, ...goods] as const })),
);

export default [
  ...plans.flatMap(({ quality, row }, index) => {
    const { rows, link, targetStr, columns } = plan(row, TEXTS, index);
    const daily: DailyPlanRow = {
      planId: FIRST_PLAN + index,
      ...columns,
      targetStr,
      skipId: link.id,
      quality,
      functions: link.functionId ? [link.functionId] : [],
    };
    return [keyed(ResTableNames.dailyPlanCfg, 'planId', [daily]), ...rows];
  }),
  references(ResTableNames.dailyPlanCfg, {
    ...PLAN_POINTERS,
    targetStr: to.text,
    functions: to.row(ResTableNames.functionUnlockCfg),
  }),
];
