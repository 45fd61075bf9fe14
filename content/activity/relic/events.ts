/*
 * Generates the expedition event table, its texts and its drops from short lists. FINDS and HOARDS
 * become numbered drop lots kept by name id, RUNS expands into events that look up those lots
 * through dropText, and the rest stops are added separately. Name ids tie it together: the order
 * of a list sets its ids, so the starts and counts in RUNS must match the lists they point into.
 */
import { RelicText } from '@/activity/relic/RelicText';
import type { ExpeditionEventRow } from '@/activity/relic/tables';
import { ExpeditionEventType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { keyed, listed, texts } from '@content/define';
import { alloy, blueGems, drop, energy, item, material, particles, type Triple } from '@content/goods/notation';
import { references, to } from '@content/references';

const { TREASURE_BOX, MONSTER, SURPRISE_BOX, BOSS, REST } = ExpeditionEventType;

const FIRST_INSECT = 596201;
/**
 * Lies inside the insect range: 596201 plus 18 is the nineteenth entry, so the last two of INSECTS
 * are the bosses.
 */
const FIRST_BOSS = 596219;
const CAMP = 596300;
const FIRST_FIND = 596401;
const FIRST_REST = 596619;
const FIRST_DROP = 9875000;
/**
 * The distance between the first drop ids of neighbouring entries. An eleventh lot would run into
 * the ids of the next entry.
 */
const LOTS_AT_MOST = 10;

// prettier-ignore
const INSECTS = [
  '噬群虫', '游荡的工虫', '喷酸虫', '掘地虫', '毒刺蜂', '腐食甲虫', '孢子虫', '裂壳虫',
  '镰刃虫', '盾甲虫', '炮甲虫', '暴怒的毒刺蜂', '巨型掘地虫', '巨型喷酸虫',
  '禁卫虫', '霜镰虫', '育母', '遗迹守卫虫',
  '沉眠的女王', '遗迹吞噬者',
];

/** Each with one or the other of the goods that it may hold. */
// prettier-ignore
const FINDS: [name: string, ...goods: Triple[]][] = [
  ['锈蚀的货箱', alloy(1200), item(121)],
  ['遗落的背包', item(133), item(115)],
  ['破损的储物柜', item(202), item(131)],
  ['半埋的补给罐', energy(900), item(125)],
  ['废弃的工具箱', particles(3), alloy(1500)],

  ['密封的货柜', item(122), item(202, 2)],
  ['军需箱', item(207), item(208)],
  ['坠毁的无人机', particles(8), item(129)],
  ['研究员的手提箱', material(101, 2), material(102, 4)],
  ['逃生舱', item(132), item(134)],

  ['舰长的保险柜', blueGems(15), item(136)],
  ['军械库的暗格', material(1009), item(116)],
  ['实验室的冷柜', material(103, 3), material(104)],
  ['古代石匣', material(114), material(101, 4)],
  ['祭坛下的石龛', material(1107), blueGems(20)],
  ['封存的货舱', item(203), item(126)],

  ['先驱者宝匣', blueGems(60), material(114, 3)],
  ['星核容器', item(130), particles(50)],
  ['失落的王冠匣', material(1109), blueGems(80)],
  ['方舟密库', material(105), material(104, 4)],
];

/** What the bosses guard. */
const HOARDS: Triple[][] = [
  [blueGems(50), material(1108)],
  [material(114, 2), material(1009)],
];

/**
 * The order carries the worth: position plus one is both the stars that a stop gives and the
 * number written into its text.
 */
const RESTS = [
  '在背风的石廊里歇了歇脚',
  '找到一处干净的水源，稍作休整',
  '在废弃的营地里睡了个好觉',
  '启动了遗迹的医疗舱，全队恢复如初',
];

/** Events that follow each other in id and in name: the first of each, how many there are, and the stars won or lost. */
// prettier-ignore
const RUNS: [type: ExpeditionEventType, eventId: number, name: number, count: number, stars: number, weight: number][] = [
  [TREASURE_BOX, 101, FIRST_FIND, 5, 1, 10],
  [TREASURE_BOX, 106, FIRST_FIND + 5, 5, 2, 8],
  [TREASURE_BOX, 111, FIRST_FIND + 10, 6, 3, 4],
  [MONSTER, 201, FIRST_INSECT, 8, -2, 14],
  [MONSTER, 209, FIRST_INSECT + 8, 6, -3, 18],
  [MONSTER, 215, FIRST_INSECT + 14, 4, -4, 36],
  [SURPRISE_BOX, 301, FIRST_FIND + 16, 4, 4, 2],
  [BOSS, 401, FIRST_BOSS, 2, -5, 1],
];
const REST_WEIGHT = 6;

/**
 * The outer array holds alternatives, the inner one goods that come together.
 */
type Lots = [name: number, lots: Triple[][]];

/** By name: of a find one lot or the other, and of a boss all that he guards. */
const LOTS: Lots[] = [
  ...FINDS.map(([, ...goods], find): Lots => [FIRST_FIND + find, goods.map((each) => [each])]),
  ...HOARDS.map((hoard, boss): Lots => [FIRST_BOSS + boss, [hoard]]),
];

/**
 * Ids rise from 9875000 in steps of ten: the first find has lots 9875000 and 9875001, and the
 * first boss, at place 20 after the finds, has the single lot 9875200.
 */
const drops = new Map(
  LOTS.map(([name, lots], place) => [
    name,
    lots.map((goods, lot) => drop(FIRST_DROP + LOTS_AT_MOST * place + lot, goods)),
  ]),
);

/**
 * Writes the lots of an entry as JSON pairs of drop id and 1, such as [[9875000,1],[9875001,1]]
 * for the first find. A name without lots, like an ordinary insect, yields an empty string.
 */
const dropText = (name: number) => {
  const lots = drops.get(name)?.map(([row]) => [row?.dropId, 1]);
  return lots ? JSON.stringify(lots) : '';
};

/**
 * Ids and names rise together within a run, and the sign of stars chooses the column: the run at
 * 209 gives events 209 to 214 with starGot 0 and starCost 3. Bosses have negative stars too, so
 * they share the Attacked text, yet their name ids lead dropText to a hoard.
 */
const meetings = RUNS.flatMap(([eventType, eventId, name, length, stars, weight]) =>
  Array.from({ length }, (_, index): ExpeditionEventRow => ({
    eventId: eventId + index,
    eventType,
    description: stars < 0 ? RelicText.Attacked : eventType === SURPRISE_BOX ? RelicText.Surprised : RelicText.Found,
    monsterName: name + index,
    starGot: Math.max(0, stars),
    starCost: Math.max(0, -stars),
    drop: dropText(name + index),
    weight,
  })),
);

const rests = RESTS.map((_, index): ExpeditionEventRow => ({
  eventId: 501 + index,
  eventType: REST,
  description: FIRST_REST + index,
  monsterName: CAMP,
  starGot: index + 1,
  starCost: 0,
  drop: '',
  weight: REST_WEIGHT,
}));

/**
 * Gives the words consecutive text ids from first on, so a word inserted in the middle moves all
 * that follow to new ids.
 */
const numbered = (first: number, words: readonly string[]) =>
  texts(Object.fromEntries(words.map((word, index) => [first + index, word])));

/**
 * The drops nest by entry, lot and row, hence the flattening by two levels.
 */
export default [
  keyed(ResTableNames.expeditionEventCfg, 'eventId', [...meetings, ...rests]),
  numbered(FIRST_INSECT, INSECTS),
  numbered(
    FIRST_FIND,
    FINDS.map(([name]) => name),
  ),
  numbered(
    FIRST_REST,
    RESTS.map((words, index) => `${words}，<color=#FCBA0D>星数+${index + 1}</color>`),
  ),
  texts({
    [CAMP]: '营地',
    [RelicText.Found]: '在{1}里找到{0}',
    [RelicText.Surprised]: '墙后露出一间密室，在{1}里找到{0}',
    [RelicText.Attacked]: '遭遇{0}，一番苦战，{1}',
    [RelicText.ByCards]: '卡牌生效，',
    [RelicText.StarsLeft]: '剩余星数：',
    [RelicText.Start]: '开始探险',
    [RelicText.End]: '探险结束',
    [RelicText.Stars]: '星数',
  }),
  listed(ResTableNames.dropCfg, [...drops.values()].flat(2)),
  references(ResTableNames.expeditionEventCfg, { description: to.text, monsterName: to.text, drop: to.drops }),
];
