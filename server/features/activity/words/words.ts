/*
 * Keeps the word collecting of a player: the words he holds, the day's run of tasks that ask for
 * them, and the reward for handing one in. All of it lives in player.words; receiveWord and
 * spendWords change the holdings through setHeld, which also pushes the new counts. handIn checks
 * the task in hand, spends its words, raises the task counters and pushes what comes next. Those
 * counters must rise together, since taskInfo works out the day's first task from their
 * difference.
 */
import type { HeldWord, WordCollectInfo, WordItemInfo, WordTaskInfo } from '@/activity/words/messages';
import { demandOf, lackingWords, TASKS_A_DAY } from '@/activity/words/rules/tasks';
import type { WordCollectTaskRow } from '@/activity/words/tables';
import { ActivityAchievementType, OriginType, RedDotType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { required } from '@/runtime/rules/records';
import { DAY_MS, dayStart, feature, GeneralError, handle, noBody, refuse, type PlayerStep } from '@server/core';
import { runningActivity } from '@server/features/activity/activities';
import { goodsOfDrop, reward } from '@server/features/goods/rewards';
import { setRedDot } from '@server/features/player/redDots';
import { WordError } from './WordError';

declare module '@server/core/registries' {
  interface Player {
    words: {
      /**
       * Keyed by word id; setHeld removes a word that runs out, so it keeps no entry at 0.
       */
      items: Record<number, HeldWord>;
      /** All that he ever found, in order. */
      kinds: number[];
      /**
       * Counts repeats too: words 3, 3 and 8 make found 3, but two kinds.
       */
      found: number;
      given: number;
      /** Tasks that he ever handed in. */
      tasksDone: number;
      today: { tasks: number; found: number; given: number };
    };
  }
  interface Deeds {
    handedInWords: { taskId: number };
  }
}

const ACTIVITY_ID = 701;

/**
 * A function, so that each player and each new day get an object of their own to count in.
 */
const NOTHING_YET = () => ({ tasks: 0, found: 0, given: 0 });

export const isCollecting = (ctx: PlayerStep): boolean => runningActivity(ctx, ACTIVITY_ID) !== undefined;

export function requireCollecting(ctx: PlayerStep): void {
  if (!isCollecting(ctx)) refuse(GeneralError.NotOpenYet);
}

/** The tasks follow each other from day to day, so that nobody misses a part of the tale. */
function taskInfo({ player, tables, now }: PlayerStep): WordTaskInfo {
  const { tasksDone, today } = player.words;
  const all = Object.values(tables.wordCollectTaskCfg).map(({ taskId }) => taskId);
  // A hand-in raises both counters, so this stays put all day. With 7 tasks done, 2 of them today,
  // the day began at place 5 and the task in hand is at place 7; past the end of the table the
  // places wrap round to its start.
  const first = tasksDone - today.tasks;
  const taskIds = Array.from({ length: TASKS_A_DAY }, (_, place) =>
    required(all[(first + place) % all.length], 'a task'),
  );
  // After the day's last task the index runs off the list and the id becomes 0.
  return { taskId: taskIds[today.tasks] ?? 0, taskIds, nextRefreshTime: dayStart(now) + DAY_MS };
}

const itemInfo = (ctx: PlayerStep): WordItemInfo => ({
  itemTypeCollectCount: ctx.player.words.kinds.length,
  itemTotalCount: allWords(ctx).length,
  itemCollectCount: ctx.player.words.found,
  itemGivingCount: ctx.player.words.given,
});

export const wordContent = (ctx: PlayerStep): WordCollectInfo => ({
  taskInfo: taskInfo(ctx),
  itemInfo: itemInfo(ctx),
  items: ctx.player.words.items,
});

const taskInHand = (ctx: PlayerStep): WordCollectTaskRow | undefined =>
  ctx.tables.wordCollectTaskCfg[taskInfo(ctx).taskId];

/** What the player still needs for the task in hand. */
export function wantedWords(ctx: PlayerStep): number[] {
  const task = taskInHand(ctx);
  return task ? lackingWords(task, ctx.player.words.items) : [];
}

export const allWords = ({ tables }: PlayerStep): number[] => Object.values(tables.activityItemCfg).map(({ id }) => id);

export const heldOf = ({ player }: PlayerStep, id: number): number => player.words.items[id]?.num ?? 0;

/**
 * The counts are new totals, not changes. A word at 0 leaves the items but still goes out in the
 * push.
 */
function setHeld(ctx: PlayerStep, counts: readonly HeldWord[]): void {
  const { items } = ctx.player.words;
  for (const word of counts) {
    if (word.num > 0) items[word.id] = word;
    else delete items[word.id];
  }
  ctx.push(RoutoType.CollectWordPushActivityItems, [...counts]);
}

/**
 * Pass an id once, and only for a word in hand: the counts are all taken before the spend, so with
 * 3 held, [7, 7] leaves 2.
 */
export const spendWords = (ctx: PlayerStep, ids: readonly number[]): void =>
  setHeld(
    ctx,
    ids.map((id) => ({ id, num: heldOf(ctx, id) - 1 })),
  );

export const tellTotals = (ctx: PlayerStep): void => ctx.push(RoutoType.CollectWordPushWordCollectItem, itemInfo(ctx));

/** However the player came by it. */
export function receiveWord(ctx: PlayerStep, id: number): void {
  const { words } = ctx.player;
  setHeld(ctx, [{ id, num: heldOf(ctx, id) + 1 }]);
  words.found++;
  if (!words.kinds.includes(id)) words.kinds.push(id);
  tellTotals(ctx);
}

export const tellOfWord = (ctx: PlayerStep, id: number): void =>
  ctx.push(RoutoType.CollectWordPushGotWordItemTip, { value: id });

function handIn(ctx: PlayerStep): void {
  requireCollecting(ctx);
  const task = taskInHand(ctx) ?? refuse(GeneralError.NotAllowed);
  if (wantedWords(ctx).length > 0) refuse(WordError.Lacking);
  spendWords(ctx, demandOf(task));
  const { words } = ctx.player;
  words.tasksDone++;
  // The reward rows go by the day's tasks counted from 1, so the first hand-in reads row 1. Both
  // counters are up by now, as the push of taskInfo needs them.
  const stage = ctx.tables.wordCollectRewardCfg[++words.today.tasks];
  reward(ctx, goodsOfDrop(ctx, stage?.rewardDrop ?? 0), OriginType.WORD_COLLECT_TASK_REWARD);
  ctx.push(RoutoType.CollectWordPushWordCollectReset, taskInfo(ctx));
  ctx.emit('deed', { kind: 'handedInWords', taskId: task.taskId });
}

const callAttention = (ctx: PlayerStep) => setRedDot(ctx, RedDotType.DAILY_WORD_COLLECT, 1);

export default feature({
  defaults: () => ({ words: { items: {}, kinds: [], found: 0, given: 0, tasksDone: 0, today: NOTHING_YET() } }),
  activities: {
    [ActivityAchievementType.WORD_COLLECTION]: { content: wordContent, opened: callAttention },
  },
  routes: [handle(RoutoType.CollectWordTakeTaskReward, noBody, handIn)],
  on: {
    newDay(ctx) {
      // tasksDone is kept, so the new day starts with the task after the last one handed in. This
      // comes before the check, so the count also starts afresh while the activity is closed.
      ctx.player.words.today = NOTHING_YET();
      if (!isCollecting(ctx)) return;
      ctx.push(RoutoType.CollectWordPushWordCollectReset, taskInfo(ctx));
      callAttention(ctx);
    },
  },
});
