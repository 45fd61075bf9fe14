import { RelicText } from '@/activity/relic/RelicText';
import type { ExpeditionEventRow } from '@/activity/relic/tables';
import { ExpeditionEventType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { keyed, texts } from '@content/define';
import { references, to } from '@content/references';

const { TREASURE_BOX, MONSTER, SURPRISE_BOX, BOSS, REST } = ExpeditionEventType;

const FIRST_INSECT = 596201;
const CAMP = 596300;
const FIRST_FIND = 596401;
const FIRST_REST = 596619;

// prettier-ignore
const INSECTS = [
  '噬群幼虫', '游荡的工虫', '酸囊虫', '掘地虫', '毒翼斥候', '腐食甲虫', '孢子虫', '裂壳虫',
  '镰刃猎手', '巨角盾卫', '胆汁炮手', '毒翼掠袭者', '裂地掘进者', '酸囊喷吐者',
  '王庭禁卫', '霜镰', '育巢之母', '遗迹守卫虫',
  '沉眠的女王', '遗迹吞噬者',
];

// prettier-ignore
const FINDS = [
  '锈蚀的货箱', '遗落的背包', '破损的储物柜', '半埋的补给罐', '废弃的工具箱',
  '密封的货柜', '军需箱', '坠毁的无人机', '研究员的手提箱', '逃生舱',
  '舰长的保险柜', '军械库暗格', '实验室冷柜', '古代石匣', '祭坛供品', '封存的货舱',
  '先驱者宝匣', '星核容器', '失落的王冠匣', '方舟密库',
];

const RESTS = [
  '在背风的石廊里歇了歇脚',
  '找到一处干净的水源，稍作休整',
  '在废弃的营地里睡了个好觉',
  '启动了遗迹的医疗舱，全队恢复如初',
];

/** Events that follow each other in id and in name: the first of each, how many there are, and the stars won or lost. */
const RUNS: [type: ExpeditionEventType, eventId: number, name: number, count: number, stars: number][] = [
  [TREASURE_BOX, 101, FIRST_FIND, 5, 1],
  [TREASURE_BOX, 106, FIRST_FIND + 5, 5, 2],
  [TREASURE_BOX, 111, FIRST_FIND + 10, 6, 3],
  [MONSTER, 201, FIRST_INSECT, 8, -2],
  [MONSTER, 209, FIRST_INSECT + 8, 6, -3],
  [MONSTER, 215, FIRST_INSECT + 14, 4, -4],
  [SURPRISE_BOX, 301, FIRST_FIND + 16, 4, 4],
  [BOSS, 401, FIRST_INSECT + 18, 2, -5],
];

const meetings = RUNS.flatMap(([eventType, eventId, name, length, stars]) =>
  Array.from({ length }, (_, index): ExpeditionEventRow => ({
    eventId: eventId + index,
    eventType,
    description: stars < 0 ? RelicText.Attacked : eventType === SURPRISE_BOX ? RelicText.Surprised : RelicText.Found,
    monsterName: name + index,
    starGot: Math.max(0, stars),
    starCost: Math.max(0, -stars),
  })),
);

const rests = RESTS.map((_, index): ExpeditionEventRow => ({
  eventId: 501 + index,
  eventType: REST,
  description: FIRST_REST + index,
  monsterName: CAMP,
  starGot: index + 1,
  starCost: 0,
}));

const numbered = (first: number, words: readonly string[]) =>
  texts(Object.fromEntries(words.map((word, index) => [first + index, word])));

export default [
  keyed(ResTableNames.expeditionEventCfg, 'eventId', [...meetings, ...rests]),
  numbered(FIRST_INSECT, INSECTS),
  numbered(FIRST_FIND, FINDS),
  numbered(
    FIRST_REST,
    RESTS.map((words, index) => `${words}，<color=#FCBA0D>星数+${index + 1}</color>`),
  ),
  texts({
    [CAMP]: '营地',
    [RelicText.Found]: '发现宝箱，获得{0}',
    [RelicText.Surprised]: '意外闯入密室，获得{0}',
    [RelicText.Attacked]: '遭遇{0}，苦战脱身，{1}',
    [RelicText.ByCards]: '卡牌生效，',
    [RelicText.StarsLeft]: '剩余星数：',
    [RelicText.Start]: '开始探险',
    [RelicText.End]: '探险结束',
    [RelicText.Stars]: '星数',
  }),
  references(ResTableNames.expeditionEventCfg, { description: to.text, monsterName: to.text }),
];
