/*
 * Turns the chapters of the atlas into chapter rows with their names and pictures, and the
 * storyline gates into unlock rows with the text that explains them. Both kinds of rows are linked
 * by the unlock ids in GATES, which conditionsOf looks up for the chapter. All ids are sums of a
 * base and a number, so each base needs room before the next.
 */
import { keyed, pictures, texts } from '@content/define';
import { references, to } from '@content/references';
import { newsOf } from '@content/strategy/news';
import { UnlockConditionType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import type { ChapterRow } from '@/warroom/tables';
import { CHAPTERS, placesOf, type Chapter, type Land } from './atlas';

/**
 * Chapter 5 gets name 9500005, list picture 82005 and map picture 81005; its gate, unlock 511,
 * gets text 9540511.
 */
const NAME_TEXTS = 9500000;
const GATE_TEXTS = 9540000;
const MAP_PICTURES = 81000;
const LIST_PICTURES = 82000;

const MUSIC: Record<Land, number> = { jungle: 1001, desert: 1002, city: 1002, ice: 1003, hive: 1004 };

/** The chapters that wait for an event of the server's storyline. */
export const GATES = [
  { chapter: 5, unlockId: 511, eventId: 10102 },
  { chapter: 10, unlockId: 512, eventId: 20101 },
  { chapter: 15, unlockId: 513, eventId: 30101 },
];

/**
 * Gives [511] for chapter 5 and an empty list for a chapter without a gate.
 */
export const conditionsOf = (chapter: number): number[] =>
  GATES.filter((gate) => gate.chapter === chapter).map((gate) => gate.unlockId);

/** 0 before the first chapter. */
export const lastDungeonOf = (chapter: number): number =>
  chapter > 0 ? (placesOf(chapter).findLast((place) => place.kind === 'main')?.dungeonId ?? 0) : 0;

/**
 * A chapter opens with the last main dungeon of the one before it: chapter 2 waits for the boss of
 * chapter 1, while chapter 1 gets 0.
 */
function chapterRows({ chapter, name, land, map, picture }: Chapter) {
  const row: ChapterRow = {
    chapter,
    name: NAME_TEXTS + chapter,
    icon: LIST_PICTURES + chapter,
    bg: MAP_PICTURES + chapter,
    unlock: [lastDungeonOf(chapter - 1)],
    specialUnlock: conditionsOf(chapter),
    bgm: MUSIC[land],
    dungeonId: lastDungeonOf(chapter),
  };
  return [
    keyed(ResTableNames.chapterCfg, 'chapter', [row]),
    texts({ [row.name]: `第${chapter}章 ${name}` }),
    pictures({ [row.icon]: picture, [row.bg]: map }),
  ];
}

/**
 * The condition names the event by id, and the text takes the event's name from the news, so a
 * renamed event needs no change here.
 */
function gateRows({ unlockId, eventId }: (typeof GATES)[number]) {
  const text = GATE_TEXTS + unlockId;
  return [
    keyed(ResTableNames.unlockCfg, 'id', [
      { id: unlockId, unlockCondition: UnlockConditionType.STRATEGY_CLOSED, parameter: [eventId], text },
    ]),
    texts({ [text]: `战略事件“${newsOf(eventId).name}”开启后才能出击` }),
  ];
}

export default [
  ...CHAPTERS.flatMap(chapterRows),
  ...GATES.flatMap(gateRows),
  references(ResTableNames.chapterCfg, {
    name: to.text,
    icon: to.pictureOf(to.asset()),
    bg: to.pictureOf(to.asset()),
    unlock: to.row(ResTableNames.dungeonCfg),
    specialUnlock: to.row(ResTableNames.unlockCfg),
    bgm: to.row(ResTableNames.bgmCfg),
    dungeonId: to.row(ResTableNames.dungeonCfg),
  }),
];
