import { assemble } from '@content/load';
import type { SkipRow } from '@/plans/tables';
import type { Goal } from '@/player/goals';
import { FortressViewType } from '@/runtime/config/ClientEnum';
import {
  BattleType,
  FortressMonsterType,
  FortressResType,
  HeroQuality,
  RecruitType,
  ResourceId,
} from '@/runtime/config/CommonEnum';
import links from './links';
import { arenaTitle, dungeon, facility, harbour, known, officer, rank, technology } from './names';

/** A screen by its panel's name, and what it shows first. */
type Way = readonly [panel: string, param?: number];

const TEN_THOUSAND = 10_000;

const { skipCfg } = assemble({ links });

/** The link to a screen. Where none leads to just that place, the screen opens as it does by itself. */
function linkTo([panel, param]: Way): SkipRow {
  const there = Object.values(skipCfg).filter(({ skipPanel }) => skipPanel === panel);
  const link = there.find(({ skipParam }) => skipParam === String(param)) ?? there.find(({ skipParam }) => !skipParam);
  return known(link, `the screen ${panel}`);
}

const oneOf = (names: Record<number, string>) => (id: number) => (id === 0 ? '' : known(names[id], `kind ${id}`));

const resource = oneOf({
  [ResourceId.BLUE_GEM]: '蓝晶',
  [ResourceId.EXPLOIT]: '功勋',
  [ResourceId.ACTOR_CONTRIBUTION]: '军团贡献',
  [ResourceId.PHYSICAL]: '体力',
});
const ore = oneOf({ [FortressResType.ENERGY]: '能源', [FortressResType.ALLOY]: '合金' });
const prey = oneOf({
  [FortressMonsterType.ELITE]: '精英',
  [FortressMonsterType.BOSS]: '首领',
  [FortressMonsterType.TEAM]: '组队',
});
const battle = oneOf({
  [BattleType.DONGEON]: '作战室',
  [BattleType.DUNGEON_TEAM]: '组队关卡',
  [BattleType.PVP]: '竞技场',
});
const offer = oneOf({ [RecruitType.FIX]: '军衔', [RecruitType.PROMPT]: '限时' });

const HOME: Way = ['MainUI', 1];
const HOUSES: Way = ['FortressPanel', FortressViewType.LiveArea];
const MINES: Way = ['FortressPanel', FortressViewType.AlloyArea];
const ENERGY_MINES: Way = ['FortressPanel', FortressViewType.EnergyArea];
const HUNTING_GROUND: Way = ['FortressPanel', FortressViewType.Monster];
const WAR_ROOM: Way = ['WarRoomPanel'];
/** The first: the chapter that is under way has none yet. */
const TEAM_STOP: Way = ['WarRoomPanel', 218];
const LEGION: Way = ['LegionPanel'];
const RECRUITING: Way = ['RecruitPanel', RecruitType.RANDOM];
const RESEARCH: Way = ['TechnologyPanel', 1001];
const TRAINING: Way = ['MilitaryCcollegePanel', 1];
const OPTIMIZATION: Way = ['MilitaryCcollegePanel', 2];
const BREAKTHROUGH: Way = ['MilitaryCcollegePanel', 3];

function toBattle(type: number): Way {
  if (type === BattleType.PVP) return ['ArenaPanel'];
  return type === BattleType.DUNGEON_TEAM ? TEAM_STOP : WAR_ROOM;
}

interface Task {
  /** `count` as it is written in a sentence; some tasks want the bare number too. */
  asks(count: string, of: number, number: number): string;
  way: Way | ((of: number, number: number) => Way);
}

const task = (asks: Task['asks'], way: Task['way']): Task => ({ asks, way });

/** What each kind of goal asks of the player, and where he does it. Plans have no use for the other kinds. */
// prettier-ignore
const TASKS: Partial<Record<Goal['kind'], Task>> = {
  facility: task((_, id, level) => facility(id, level), (id) => ['ConsolePanel', id]),
  dungeon: task((_, id) => dungeon(id), (id) => ['WarRoomPanel', id]),
  technology: task((_, id) => `研究“${technology(id)}”`, (id) => ['TechnologyPanel', id]),
  technologies: task((count) => `掌握${count}项科技`, RESEARCH),
  crew: task((count, least) => `舰上有${count}名${least === HeroQuality.LEGEND ? 'S级' : ''}船员`, RECRUITING),
  crewAtLevel: task((count, level) => `${count}名船员达到${level}级`, TRAINING),
  crewAtGene: task((count, level) => `${count}名船员基因达到${level}级`, BREAKTHROUGH),
  fielded: task((_, id) => `让${officer(id)}上阵`, ['LineUpPanel']),
  lineup: task((count) => `${count}名船员同时上阵`, ['LineUpPanel']),
  worn: task((count) => `船员共穿戴${count}件装备`, ['ArmyPanel']),
  strengthenedTo: task((count, level) => `${count}件装备强化到+${level}`, ['EquipmentRoomPanel']),
  pupils: task((count) => `${count}名船员正在受训`, TRAINING),
  collecting: task((count) => `${count}支队伍正在采集`, MINES),
  militaryRank: task((_, __, id) => `军衔晋升${rank(id)}`, ['MilitaryRankPanel']),
  arenaTitle: task((_, __, id) => `竞技场晋升${arenaTitle(id)}`, ['ArenaPanel']),
  legion: task(() => '加入一个军团', LEGION),
  friends: task((count) => `结识${count}位好友`, HOME),
  dock: task((level, _, count) => `搬进能停${level}级船的${harbour(count).name}`, (_, level) => ['MainUI', harbour(level).id]),
  arenaStars: task((count) => `竞技场赢得${count}颗星`, ['ArenaPanel']),
  dailyPlans: task((count) => `今天完成${count}项每日军务`, HOME),
  strategyEvents: task((count) => `在战略中领${count}份奖励`, ['StrategyPanel']),
  campaigns: task((count, _, number) => `打赢${count}场${number > 1 ? '不同的' : ''}战役`, ['CampaignPanel']),
  gained: task((count, id) => `获得${count}${resource(id)}`, (id) => (id === ResourceId.ACTOR_CONTRIBUTION ? LEGION : WAR_ROOM)),
  spent: task((count, id) => `花费${count}${resource(id)}`, (id) => (id === ResourceId.PHYSICAL ? WAR_ROOM : RECRUITING)),
  fights: task((count, type) => `${battle(type)}出战${count}次`, toBattle),
  wins: task((count, type) => `${battle(type)}获胜${count}次`, toBattle),
  kills: task((count) => `歼灭${count}敌军`, WAR_ROOM),
  hunts: task((count, type) => `在要塞击败${count}支${prey(type)}虫群`, HUNTING_GROUND),
  intruders: task((count) => `击退居住区的${count}支虫群`, HOUSES),
  collected: task((count, type) => `采集${count}${ore(type)}`, (type) => (type === FortressResType.ENERGY ? ENERGY_MINES : MINES)),
  collections: task((count) => `完成${count}次采集`, MINES),
  collectionsBegun: task((count) => `派队采集${count}次`, MINES),
  recruits: task((count, type) => `${offer(type)}招募${count}次`, (type) => ['RecruitPanel', type || RecruitType.RANDOM]),
  trainings: task((count) => `完成${count}次训练`, TRAINING),
  trainingsBegun: task((count) => `安排${count}次训练`, TRAINING),
  optimizations: task((count) => `基因优化${count}次`, OPTIMIZATION),
  dressings: task((count) => `给船员穿上${count}件装备`, ['ArmyPanel']),
  strengthenings: task((count) => `强化装备${count}次`, ['EquipmentRoomPanel']),
  builds: task((count) => `完成${count}次建造`, ['ConsolePanel']),
  researches: task((count) => `完成${count}次研究`, RESEARCH),
  conscripted: task((count) => `征召${count}名士兵`, ['BarracksPanel']),
  freeTroops: task((count) => `领取${count}批志愿兵`, ['BarracksPanel']),
  explorations: task((count) => `探索成功${count}次`, ['DiscoveryPanel']),
  explorationsBegun: task((count) => `派出${count}次探索`, ['DiscoveryPanel']),
  rankSupplies: task((count) => `领取${count}箱军衔补给`, ['MilitaryRankPanel']),
  hurries: task((count) => `让${count}项工程立即完成`, ['ConsolePanel']),
  supplies: task((count) => `在补给站买${count}件货`, HOME),
  bids: task((count) => `拍卖出价${count}次`, ['AuctionPanel', 1]),
  lots: task((count) => `上架${count}件拍卖品`, ['AuctionPanel', 2]),
  campaignFights: task((count) => `出征战役${count}次`, ['CampaignPanel']),
  teams: task((count) => `组队${count}次`, TEAM_STOP),
  messages: task((count) => `在频道里说${count}句话`, HOME),
  letters: task((count) => `寄出${count}封信`, HOME),
  planRewards: task((count) => `完成${count}项每日军务`, HOME),
  signIns: task((_, __, days) => `登录${days}天`, HOME),
};

function written(count: number): string {
  if (count === 1) return '一';
  return count < TEN_THOUSAND ? String(count) : `${count / TEN_THOUSAND}万`;
}

/** Goals that name a step by its number, where "2/3" would tell nobody anything. */
const STEPS: Goal['kind'][] = ['militaryRank', 'arenaTitle', 'dock'];

/** What the player reads of a goal, and the link to where he does it. */
export function describe({ kind, count, of = 0 }: Goal) {
  const { asks, way } = known(TASKS[kind], `words for ${kind}`);
  return {
    words: asks(written(count), of, count),
    link: linkTo(typeof way === 'function' ? way(of, count) : way),
    isShowProcess: count > 1 && !STEPS.includes(kind) ? 1 : 0,
  } as const;
}
