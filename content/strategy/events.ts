/*
 * Turns the list of plans into the strategy events, with their texts, pictures, targets and
 * rewards. Two orders run side by side: PLANS is the order of opening and decides predecessors,
 * the end of a phase and the size of rewards, while BY_ID numbers targets, pictures and drops.
 * Each event becomes one row whose ids are computed, and the texts and drops beside it are stored
 * under those same ids. The contribution boxes reuse PLANS and phaseOf.
 */
import { EventContributionType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { DAY } from '@/runtime/rules/time';
import type { StrategyEventRow } from '@/strategy/tables';
import { keyed, listed, pictures, texts } from '@content/define';
import { alloy, blueGems, drop, energy, item } from '@content/goods/notation';
import { CAMPAIGN_STRATEGY_EVENT } from '@content/player/functions';
import { references, to } from '@content/references';
import { GATES, lastDungeonOf } from '@content/warroom/chapters';
import { newsOf } from './news';

const { PERSON, LEGION } = EventContributionType;

/** What a person at any point of the road can do. */
type Deed =
  | 'wins'
  | 'hunts'
  | 'builds'
  | 'researches'
  | 'conscripted'
  | 'trainings'
  | 'strengthenings'
  | 'explorations'
  | 'collections';

/** What the whole server does, and how much of it fills one contribution bar. The words begin with the deed. */
type Target = readonly [words: string, kind: Deed, all: number, one: number];

interface Plan {
  /**
   * The ten-thousands digit is the phase, from which pass experience and box goods follow.
   */
  eventId: number;
  type: EventContributionType;
  days: number;
  /** The dungeon whose first victory decides it. */
  dungeonId: number;
  /**
   * The part of the words before the Chinese comma is reused in the box description, so it has to
   * make sense alone.
   */
  targets: Target[];
}

/**
 * Takes the values by position, so that each event fits on one line of the table; whatever follows
 * the dungeon is a target.
 */
const plan = (eventId: number, type: EventContributionType, days: number, dungeonId: number, ...targets: Target[]) => ({
  eventId,
  type,
  days,
  dungeonId,
  targets,
});

/** In the order in which they open, which in the last part is not that of their ids. */
// prettier-ignore
export const PLANS: Plan[] = [
  plan(10101, PERSON, 3, 417, ['赢得战斗，守住营地', 'wins', 120, 30]),
  plan(10102, LEGION, 2, 517, ['征兵入伍，编成纵队', 'conscripted', 40_000, 15_000]),
  plan(10201, PERSON, 2, 617, ['升级设施，修好船坞', 'builds', 160, 40]),
  plan(10301, PERSON, 2, 717, ['完成狩猎，清出航道', 'hunts', 60, 15], ['训练船员，备足人手', 'trainings', 24, 6]),
  plan(10401, LEGION, 3, 917, ['赢得战斗，守住防线', 'wins', 120, 60]),

  plan(20101, PERSON, 3, 1017, ['研究科技，破译回声', 'researches', 50, 12]),
  plan(20201, PERSON, 2, 1117, ['完成探索，搜寻幸存者', 'explorations', 50, 12]),
  plan(20301, PERSON, 2, 1208, ['赢得战斗，打退围城的虫群', 'wins', 80, 20], ['完成采集，把物资送到墙根', 'collections', 24, 6]),
  plan(20302, PERSON, 2, 1217, ['征兵入伍，守住街口', 'conscripted', 40_000, 10_000], ['升级设施，搭起掩体', 'builds', 120, 30]),
  plan(20303, PERSON, 3, 1317, ['赢得战斗，走在搜索队前面', 'wins', 120, 30], ['强化装备，抵御严寒', 'strengthenings', 80, 20]),
  plan(20401, LEGION, 3, 1417, ['完成狩猎，守住大树', 'hunts', 80, 40]),

  plan(30101, PERSON, 3, 0, ['赢得战斗，拦住黑潮', 'wins', 120, 30]),
  plan(30201, PERSON, 2, 0, ['强化装备，武装小队', 'strengthenings', 48, 12]),
  plan(30202, PERSON, 2, 0, ['升级设施，补上窟窿', 'builds', 100, 25]),
  plan(30301, PERSON, 2, 0, ['完成狩猎，引开追兵', 'hunts', 60, 15]),
  plan(30302, PERSON, 2, 0, ['完成探索，盯住炉心', 'explorations', 50, 12]),
  plan(30401, PERSON, 2, 0, ['赢得战斗，清出去路', 'wins', 80, 20]),
  plan(30402, PERSON, 2, 0, ['完成采集，备足燃料', 'collections', 24, 6]),
  plan(30501, PERSON, 2, 0, ['征兵入伍，站满岗哨', 'conscripted', 60_000, 15_000]),
  plan(30502, PERSON, 2, 0, ['赢得战斗，替它挡住虫群', 'wins', 80, 20]),
  plan(30601, LEGION, 3, 0, ['赢得战斗，护住灯火', 'wins', 120, 60]),

  plan(40201, PERSON, 3, 0, ['完成狩猎，守住茧舱', 'hunts', 80, 20]),
  plan(40301, LEGION, 3, 0, ['完成采集，点亮要塞', 'collections', 36, 18]),
  plan(40302, LEGION, 3, 0, ['完成狩猎，护住新苗', 'hunts', 80, 40]),
  plan(40101, LEGION, 3, 0, ['赢得战斗，站完这一岗', 'wins', 120, 60]),
];

/** The chapter that a person must have won before the event opens, so that the story waits for the road. */
const ROAD_TO: Record<number, number> = { 20101: 8, 30101: 13 };
/** By phase. */
const PASS_EXP = [8000, 12_000, 20_000, 30_000];
const [FIRST_TARGET, FIRST_TARGET_TEXT, FIRST_TARGET_DROP] = [1, 1800001, 60001];
/**
 * Bases to which the event id is added: 10101 gets its name at 1510101 and its defeat at 1760101.
 * Only 50,000 lie between won and lost, and between lost and the target texts, so event ids have
 * to stay below that.
 */
const TEXTS = { name: 1500000, running: 1600000, won: 1700000, lost: 1750000, opens: 1900000, boxes: 2000000 };
const PICTURES = 9870200;
const COFFEE = 133;

/**
 * A sorted copy, so PLANS keeps its order of opening. An event added between two ids moves the
 * target, picture and drop numbers of those after it.
 */
const BY_ID = PLANS.toSorted((a, b) => a.eventId - b.eventId);
export const phaseOf = (eventId: number): number => Math.floor(eventId / 10_000);

const orderOf = (eventId: number) => PLANS.findIndex((other) => other.eventId === eventId);
/**
 * Looks at the next event to open, not the next id: 40101 closes phase 4 because it stands last in
 * PLANS.
 */
const isLastOfPhase = (eventId: number) => {
  const next = PLANS[orderOf(eventId) + 1];
  return !next || phaseOf(next.eventId) !== phaseOf(eventId);
};

/** The targets of all events are numbered in one row. */
function numberTargets(targets: Target[], index: number) {
  // The index has to come from BY_ID. Event 10301 has three targets before it, so its own two get
  // ids 4 and 5.
  const before = BY_ID.slice(0, index).flatMap((other) => other.targets).length;
  return targets.map(([words, kind, all, one], place) => ({
    id: FIRST_TARGET + before + place,
    words,
    kind,
    all,
    one,
  }));
}

const byId = <T>(targets: ReturnType<typeof numberTargets>, valueOf: (target: (typeof targets)[number]) => T) =>
  Object.fromEntries(targets.map((target) => [target.id, valueOf(target)]));

/** What comes with the event, or else after it. */
function opensOf(eventId: number): string {
  // A chapter gate comes first, then the campaign; only an event with neither announces its
  // successor, and the last of the season says that it is the last.
  const gate = GATES.find((other) => other.eventId === eventId);
  if (gate) return `作战室第${gate.chapter}章`;
  if (eventId === CAMPAIGN_STRATEGY_EVENT) return '战役';
  const next = PLANS[orderOf(eventId) + 1];
  if (!next) return '这是本赛季的最后一项事件';
  // The condition belongs to the next event: 10401 announces 20101, which waits for chapter 8.
  const chapter = ROAD_TO[next.eventId];
  const occasion = chapter ? `结束后，等有人打通第${chapter}章` : '结束后';
  return `${occasion}，战略事件“${newsOf(next.eventId).name}”随之展开`;
}

function boxesOf(type: EventContributionType, targets: ReturnType<typeof numberTargets>) {
  // Gives one line for each target, such as 赢得战斗：30 for 赢得战斗，守住营地 with 30 to fill the bar.
  const deeds = targets.map(({ words, one }) => `${words.split('，')[0]}：${one}`).join('\n');
  return type === PERSON
    ? {
        title: '个人贡献',
        text: `你为战略目标出的力，同时计入个人贡献。只做一项，贡献从0到满需要：\n${deeds}\n贡献到达标记处，即可打开那里的军需箱。通行证等级越高，箱子里的东西越多。`,
      }
    : {
        title: '军团贡献',
        text: `全体团员为战略目标出的力，一起计入军团贡献，从0到满需要：\n${deeds}\n贡献到达标记处，每位团员都可以打开那里的军需箱。没有军团的指挥官只能领取目标奖励。`,
      };
}

/**
 * Meant for BY_ID.flatMap, which supplies the index that numbers targets, picture and reward drop.
 */
function eventRows({ eventId, type, days, dungeonId, targets: planned }: Plan, index: number) {
  const targets = numberTargets(planned, index);
  const phaseId = phaseOf(eventId);
  const { name, picture, running, won, lost } = newsOf(eventId);
  const textIn = (base: number) => base + eventId;
  // preParameter pairs the event that opens just before, or 0 for the first, with the last dungeon
  // of the chapter in ROAD_TO. So 20101 follows 10401 and chapter 8. target and contribution share
  // their keys, the target ids, so an amount for the whole server and one for the bar can be
  // matched.
  const row: StrategyEventRow = {
    eventId,
    phaseId,
    eventName: textIn(TEXTS.name),
    preDescribe: textIn(TEXTS.running),
    endDescribe: textIn(TEXTS.won),
    failDescribe: textIn(TEXTS.lost),
    image: PICTURES + index,
    targetDescribe: byId(targets, ({ id }) => FIRST_TARGET_TEXT - FIRST_TARGET + id),
    rewardTarget: FIRST_TARGET_DROP + index,
    funcitonDescribe: textIn(TEXTS.opens),
    contributionType: type,
    groupDescribe: textIn(TEXTS.boxes),
    rewardGroup: eventId,
    endEvent: isLastOfPhase(eventId) ? 1 : 0,
    preParameter: [PLANS[orderOf(eventId) - 1]?.eventId ?? 0, lastDungeonOf(ROAD_TO[eventId] ?? 0)],
    time: days * DAY,
    endParameter: dungeonId,
    target: byId(targets, ({ kind, all }) => ({ kind, count: all })),
    contribution: byId(targets, ({ one }) => one),
    passExp: PASS_EXP[phaseId - 1] ?? 0,
  };
  // Rewards rise in the order of opening: 10101 is stage 1 with 55 blue gems, 12,000 alloy and
  // 8000 energy, while 40101 opens last and gets 175 gems at stage 25.
  const stage = orderOf(eventId) + 1;
  return [
    keyed(ResTableNames.strategyEventCfg, 'eventId', [row]),
    texts({
      [row.eventName]: name,
      [row.preDescribe]: running,
      [row.endDescribe]: won,
      [row.failDescribe]: lost,
      [row.funcitonDescribe]: opensOf(eventId),
      [row.groupDescribe]: boxesOf(type, targets),
    }),
    pictures({ [row.image]: `Atlas/BigTextures/${picture}` }),
    texts(Object.fromEntries(targets.map(({ id, words }) => [FIRST_TARGET_TEXT - FIRST_TARGET + id, words]))),
    listed(
      ResTableNames.dropCfg,
      // The panel shows the amount of the first goods beside a blue gem.
      drop(row.rewardTarget, [
        blueGems(50 + 5 * stage),
        alloy(6000 * (stage + 1)),
        energy(4000 * (stage + 1)),
        item(COFFEE, 2),
      ]),
    ),
  ];
}

/**
 * The references tell which columns hold ids of texts, pictures or rows in other tables.
 */
export default [
  ...BY_ID.flatMap(eventRows),
  references(ResTableNames.strategyEventCfg, {
    phaseId: to.row(ResTableNames.strategyPhaseCfg),
    eventName: to.text,
    preDescribe: to.text,
    endDescribe: to.text,
    failDescribe: to.text,
    image: to.pictureOf(to.asset()),
    rewardTarget: to.row(ResTableNames.dropCfg, 'dropId'),
    funcitonDescribe: to.text,
    groupDescribe: to.text,
    endParameter: to.row(ResTableNames.dungeonCfg),
  }),
];
