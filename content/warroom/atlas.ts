import { CHAPTER_PAGE } from '@/warroom/rules/chapterPage';

export type Land = 'desert' | 'ice' | 'jungle' | 'city' | 'hive';

/** What the chapters are called and where they lie. The tables and the scripts that draw the maps both read this. */
export const CHAPTERS = (
  [
    ['赤沙登陆', 'desert'],
    ['无人之城', 'city'],
    ['低语雨林', 'jungle'],
    ['初探虫巢', 'hive'],
    ['白夜冰原', 'ice'],
    ['冰下方舟', 'ice'],
    ['琉璃沙海', 'desert'],
    ['灯塔之城', 'city'],
    ['孢子之雨', 'jungle'],
    ['回声深渊', 'hive'],
    ['焦土千里', 'desert'],
    ['同室操戈', 'city'],
    ['极夜追踪', 'ice'],
    ['万年母树', 'jungle'],
    ['双王之巢', 'hive'],
    ['天梯废都', 'city'],
    ['坠星荒漠', 'desert'],
    ['燃烧之森', 'jungle'],
    ['世界尽头', 'ice'],
    ['长夜将明', 'hive'],
  ] satisfies [string, Land][]
).map(([name, land], index) => ({
  chapter: index + 1,
  name,
  land,
  map: `TiledMap/ChapterMap/chapter${index + 1}`,
  picture: `Atlas/BigTextures/Chapter/chapter${index + 1}`,
}));

export type Chapter = (typeof CHAPTERS)[number];

/** A dungeon's place on its chapter's page. */
export interface Place {
  dungeonId: number;
  kind: 'main' | 'timed' | 'team';
  /** Steps along the chapter's main line, 1 to 16; a side dungeon has the step that opens it. */
  step: number;
  x: number;
  y: number;
}

export const STEPS = 16;
const TIMED_STEP = 5;

const FIRST_X = 220;
// The start panel covers the right end of the page.
const LAST_X = CHAPTER_PAGE.width - 520;
const MIDDLE_Y = -8;
const SWING = 160;
const SIDE_SWING = 176;

/** Between the two steps that open a side dungeon: long bends, switchbacks and waves follow each other. */
const TURNS = [3, 7, 5] as const;

/** -1 to 1. The path turns at those two steps, which leaves the other rim free. Neighbours turn to opposite rims. */
function bend(chapter: number, step: number): number {
  const turns = TURNS[(chapter - 1) % TURNS.length] ?? 0;
  const wave = Math.cos((Math.PI * turns * (STEPS - step)) / (STEPS - TIMED_STEP));
  const reach = 0.85 + 0.15 * Math.sin(step * 0.9 + chapter * 2.4);
  return (chapter % 2 ? wave : -wave) * reach;
}

/** The chapter's dungeons in the order of their ids: a path that winds from left to right, and two beside it. */
export function placesOf(chapter: number): Place[] {
  const places: Place[] = [];
  for (let step = 1; step <= STEPS; step++) {
    const x = FIRST_X + Math.round(((LAST_X - FIRST_X) * (step - 1)) / (STEPS - 1));
    const add = (kind: Place['kind'], y: number) =>
      places.push({ dungeonId: chapter * 100 + places.length + 1, kind, step, x, y: MIDDLE_Y + Math.round(y) });
    const beside = -Math.sign(bend(chapter, step)) * SIDE_SWING;
    add('main', bend(chapter, step) * SWING);
    if (step === TIMED_STEP) add('timed', beside);
    if (step === STEPS && chapter > 1) add('team', beside);
  }
  return places;
}
