/*
 * Expands the task pages of the timed activities into target rows, their texts and their rewards.
 * Each page names its activity and a first plan id, and rowsOf counts on from there for every
 * task, deriving one more number that serves as both text id and drop id. The goal supplies the
 * wording and the link to where it is done, and is stored in the row as well. Plan ids are shared
 * with recharge/targets.ts, which holds 16 to 32 between the first weeks and the events.
 */
import type { ActivityTargetRow } from '@/activity/tables';
import type { Goal } from '@/player/goals';
import { BattleType, FacilityType, FortressResType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { keyed, listed, texts, type Rows } from '@content/define';
import { blueGems, drop, orders, particles, troops, type Triple } from '@content/goods/notation';
import { armourBox, coffee, geneMaps, hotMeal, memoryChips, partsBox, toolkit, weaponBox } from '@content/plans/goods';
import { built, won } from '@content/plans/notation';
import { describe } from '@content/plans/tasks';

/** What it asks for, and what it pays. */
type Task = readonly [goal: Goal, ...goods: Triple[]];

/** The tasks of an activity, with ids in a row. */
interface Page {
  /**
   * Must be the id of an activity in activities.ts; the row carries it on as the owner of the
   * task.
   */
  activityId: number;
  /**
   * The pages are packed without gaps: activity 301 has six tasks, 33 to 38, and 302 starts at 39.
   * A seventh task in 301 would take the id of 302's first, so a page can grow only after moving
   * to a free range.
   */
  firstId: number;
  /**
   * A task's position decides its id, so inserting or reordering moves the texts and rewards of
   * the tasks behind it to other ids. New tasks disturb least at the end.
   */
  tasks: Task[];
  /** Milestones, which have no progress to show. */
  isPlain?: boolean;
  /** Nobody need go anywhere for them. */
  isDoneHere?: boolean;
}

/**
 * Base for the text and drop ids. Bonus captions begin at 9861501, so plan ids have to stay at 500
 * or below.
 */
const TEXTS = 9861000;

// Whoever has just come aboard can do these too, and within two days.
// prettier-ignore
const EVENTS: Page[] = [
  {
    activityId: 301,
    firstId: 33,
    tasks: [
      [{ kind: 'builds', count: 1 }, particles(3), blueGems(10)],
      [{ kind: 'freeTroops', count: 3 }, troops(1000), blueGems(10)],
      [{ kind: 'researches', count: 1 }, particles(3), blueGems(20)],
      [{ kind: 'conscripted', count: 3000 }, troops(2000), blueGems(20)],
      [{ kind: 'hurries', count: 3 }, particles(5), blueGems(30)],
      [{ kind: 'builds', count: 4 }, particles(10), blueGems(50)],
    ],
  },
  {
    activityId: 302,
    firstId: 39,
    tasks: [
      [{ kind: 'wins', of: BattleType.DONGEON, count: 3 }, coffee(), blueGems(10)],
      [{ kind: 'hunts', count: 2 }, orders(2), blueGems(10)],
      [{ kind: 'fights', of: BattleType.PVP, count: 3 }, weaponBox(), blueGems(20)],
      [{ kind: 'wins', of: BattleType.DONGEON, count: 10 }, coffee(2), blueGems(20)],
      [{ kind: 'hunts', count: 6 }, orders(4), blueGems(30)],
      [{ kind: 'wins', of: BattleType.DONGEON, count: 20 }, hotMeal(2), armourBox(2), blueGems(50)],
    ],
  },
  {
    activityId: 303,
    firstId: 45,
    tasks: [
      [{ kind: 'dressings', count: 1 }, weaponBox(), blueGems(10)],
      [{ kind: 'strengthenings', count: 2 }, armourBox(), blueGems(10)],
      [{ kind: 'dressings', count: 3 }, partsBox(), blueGems(20)],
      [{ kind: 'strengthenings', count: 6 }, toolkit(), blueGems(20)],
      [{ kind: 'dressings', count: 6 }, weaponBox(), armourBox(), blueGems(30)],
      [{ kind: 'strengthenings', count: 12 }, toolkit(), partsBox(2), blueGems(50)],
    ],
  },
  {
    activityId: 304,
    firstId: 51,
    tasks: [
      [{ kind: 'collectionsBegun', count: 1 }, orders(1), blueGems(10)],
      [{ kind: 'explorations', count: 2 }, coffee(), blueGems(10)],
      [{ kind: 'collections', count: 2 }, orders(2), blueGems(20)],
      [{ kind: 'collected', of: FortressResType.ALLOY, count: 12_000 }, orders(2), blueGems(20)],
      [{ kind: 'collected', of: FortressResType.ENERGY, count: 20_000 }, orders(2), blueGems(30)],
      [{ kind: 'collections', count: 6 }, orders(5), particles(5), blueGems(50)],
    ],
  },
  {
    activityId: 305,
    firstId: 57,
    tasks: [
      [{ kind: 'trainingsBegun', count: 1 }, geneMaps(10), blueGems(10)],
      [{ kind: 'optimizations', count: 1 }, geneMaps(10), blueGems(10)],
      [{ kind: 'trainings', count: 3 }, memoryChips(), blueGems(20)],
      [{ kind: 'optimizations', count: 3 }, geneMaps(20), blueGems(20)],
      [{ kind: 'recruits', count: 3 }, memoryChips(), blueGems(30)],
      [{ kind: 'trainings', count: 8 }, memoryChips(3), blueGems(50)],
    ],
  },
  {
    activityId: 501,
    firstId: 63,
    isDoneHere: true,
    tasks: [
      [{ kind: 'signIns', count: 1 }, coffee(2), particles(5), blueGems(30)],
      [{ kind: 'signIns', count: 2 }, hotMeal(2), memoryChips(), particles(5), blueGems(60)],
    ],
  },
];

// prettier-ignore
const FIRST_WEEKS: Page[] = [
  {
    activityId: 2,
    firstId: 1,
    tasks: [
      [{ kind: 'wins', of: BattleType.DONGEON, count: 15 }, weaponBox(2), coffee(2), blueGems(50)],
      [{ kind: 'builds', count: 15 }, particles(10), blueGems(50)],
      [{ kind: 'researches', count: 10 }, particles(10), blueGems(50)],
      [{ kind: 'recruits', count: 6 }, memoryChips(3), geneMaps(20), blueGems(100)],
      [{ kind: 'collections', count: 5 }, orders(5), partsBox(2), blueGems(100)],
    ],
  },
  {
    activityId: 3,
    firstId: 6,
    isPlain: true,
    tasks: [
      [{ kind: 'legion', count: 1 }, coffee(3), blueGems(50)],
      [{ kind: 'crewAtLevel', of: 25, count: 5 }, memoryChips(5), blueGems(50)],
      [{ kind: 'arenaTitle', count: 3 }, weaponBox(3), blueGems(100)],
      [won(217), armourBox(3), hotMeal(2), blueGems(100)],
      [built(FacilityType.STAR_SHIP, 12), particles(20), blueGems(150)],
    ],
  },
  {
    activityId: 4,
    firstId: 11,
    tasks: [
      [{ kind: 'explorations', count: 12 }, coffee(3), blueGems(50)],
      [{ kind: 'trainings', count: 15 }, memoryChips(5), blueGems(100)],
      [{ kind: 'fights', of: BattleType.PVP, count: 20 }, weaponBox(3), blueGems(100)],
      [{ kind: 'hunts', count: 25 }, orders(10), armourBox(3), blueGems(100)],
      [{ kind: 'strengthenings', count: 25 }, partsBox(5), blueGems(150)],
    ],
  },
];

/**
 * Yields three table parts for each task, flattened into one list for the page. The two optional
 * flags count as false when left out, which gives a row with both progress and a button.
 */
const rowsOf = ({ activityId, firstId, tasks, isPlain, isDoneHere }: Page): Rows[] =>
  tasks.flatMap(([goal, ...goods], index) => {
    const planId = firstId + index;
    // The words are needed for every task, even on a page marked isDoneHere, where the link goes
    // unused.
    const { words, link } = describe(goal);
    // One number can serve twice because texts and drops are separate tables. The fourth task of
    // activity 301 has plan id 33 + 3 = 36, so both its text and its drop are 9861036.
    const text = TEXTS + planId;
    // A task that is done here gets an empty skipId and no button, and the two must change
    // together, since a button needs somewhere to lead. The parameters hold just the count, while
    // the goal keeps the kind and what it applies to.
    const row: ActivityTargetRow = {
      planId,
      activityId,
      parameters: [goal.count],
      dropId: text,
      describe: text,
      skipId: isDoneHere ? '' : String(link.id),
      isShowProcess: isPlain ? 0 : 1,
      isShowBtnGoto: isDoneHere ? 0 : 1,
      goal,
    };
    // The row refers to the text and the drop by number, so all three parts have to be returned
    // together.
    return [
      keyed(ResTableNames.activityTargetCfg, 'planId', [row]),
      texts({ [text]: words }),
      listed(ResTableNames.dropCfg, drop(text, goods)),
    ];
  });

/**
 * The order of the pages has no effect on ids, because each page brings its own firstId.
 */
export default [...FIRST_WEEKS, ...EVENTS].flatMap(rowsOf);
