/*
 * Keeps a player's list of exploration tasks, from the offer through the drones' journey to the
 * letter that reports the outcome. Offers start once the hangar stands and then follow the clock
 * kept in `nextOfferTime`; each waits under an `offerEnds` timer until it lapses or is taken up.
 * Sending drones swaps that timer for `dronesReturn`, which carries the chance already settled, so
 * nothing done later can alter it. Both timers end in `removeTask`, which takes the task off the
 * list, tells the client and corrects the red dot.
 */
import * as v from 'valibot';
import {
  FacilityType,
  InteriorType,
  MailTemplateId,
  OriginType,
  RedDotType,
  ResourceId,
  type ExploreHelpType,
} from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { paresGameGoods } from '@/runtime/rules/goods';
import { oneTo } from '@/runtime/rules/lists';
import { numberOf, textOf } from '@/runtime/rules/lookUps';
import { removeFirst } from '@/runtime/rules/records';
import type { ExploreTask, ExploreTaskInfo } from '@/starship/explore/messages';
import type { ExploreTaskRow } from '@/starship/explore/tables';
import { CERTAIN, chanceOf, isUnderWay } from '@/starship/rules/exploration';
import { feature, GeneralError, handle, integer, refuse, type PlayerStep } from '@server/core';
import { drawByWeight } from '@server/features/goods/drawByWeight';
import { reward } from '@server/features/goods/rewards';
import { handOver, takePrice } from '@server/features/player/goods';
import { setRedDot } from '@server/features/player/redDots';
import { resourceGoods } from '@server/features/player/resources';
import { goodsInWords, sendLetter } from '@server/features/social/mail/letters';
import { tip } from '@server/features/social/notices/notices';
import { ExploreError } from './ExploreError';
import { facilityLevel } from './facilities';
import { friendCountInfo, useSupporter } from './supporters';

declare module '@server/core/registries' {
  interface Player {
    /**
     * Holds open offers and running tasks alike. An id appears at most once, because `addOffer`
     * draws only from rows that aren't listed; finding, cancelling and removing by id rely on
     * that.
     */
    exploreTasks: ExploreTask[];
    /** 0 until the hangar stands. */
    nextOfferTime: number;
  }
  // Each key names a timer, and its type is what `ctx.schedule` stores and the handler of the same
  // name under `due` receives.
  interface Dues {
    taskOffered: undefined;
    /** The task's id. */
    offerEnds: number;
    /** The chance is settled as the drones set out. */
    dronesReturn: { id: number; chance: number };
  }
  interface Deeds {
    sentDrones: { taskId: number; drones: number; supporterUid?: number; helpType?: ExploreHelpType };
    explored: { taskId: number; succeeded: boolean };
  }
}

/** By grade: the more dangerous, the rarer. */
const OFFER_WEIGHTS = [4, 5, 3, 1];

const offerIntervalMs = (ctx: PlayerStep) => numberOf(ctx.tables, 'ExploreTaskTime') * 1000;

const rowOf = ({ tables }: PlayerStep, id: number): ExploreTaskRow =>
  tables.exploreTaskCfg[id] ?? refuse(GeneralError.NotFound);

export const exploreTaskInfo = (ctx: PlayerStep): ExploreTaskInfo => ({
  tasks: ctx.player.exploreTasks,
  helper: ctx.player.supporter,
  ...friendCountInfo(ctx),
});

/**
 * The task found is the player's own record, so setting its `finishTime` is what stores the start.
 * The three refusals about the list come before anything is paid.
 */
function startExploration(ctx: PlayerStep, id: number, drones: number): ExploreTask {
  const { exploreTasks, props } = ctx.player;
  const task = exploreTasks.find((listed) => listed.id === id) ?? refuse(ExploreError.NotOffered);
  if (isUnderWay(task)) refuse(ExploreError.AlreadyUnderWay);
  if (exploreTasks.filter(isUnderWay).length >= numberOf(ctx.tables, 'ExploreTaskQueueMax'))
    refuse(ExploreError.TooManyRunning);
  // Paid before `useSupporter` runs, so a player without enough drones is refused while the
  // supporter is still untouched.
  takePrice(ctx, [resourceGoods(ResourceId.DRONE, drones)]);
  const { info, helpType, helperSuccessRate } = useSupporter(ctx);
  const { successRate, exploreTime } = rowOf(ctx, id);
  // Each drone adds the same amount: at 200 a drone, 5 drones add 1000 to the sum's `drones` part.
  const chance = chanceOf({
    base: successRate,
    drones: drones * numberOf(ctx.tables, 'ExploreDroneSuccessRate'),
    supporter: helperSuccessRate,
    ship: props[InteriorType.EXPLORE_TASK_SUCCESS_INCREASE],
  });
  task.finishTime = ctx.now + exploreTime * 1000;
  // Without this the offer's own timer would still run and could take the task off the list while
  // the drones are out.
  ctx.cancel('offerEnds', id);
  ctx.schedule(task.finishTime, 'dronesReturn', { id, chance });
  ctx.emit('deed', { kind: 'sentDrones', taskId: id, drones, supporterUid: info?.uid, helpType });
  return task;
}

/**
 * Leaves the push to its callers, since `makeDueOffers` announces offers singly and `openHangar`
 * all together.
 */
function addOffer(ctx: PlayerStep): ExploreTask {
  const { exploreTasks } = ctx.player;
  // Grades count from 1 and the weights from 0, so grade 1 weighs 4 and grade 4 weighs 1. A grade
  // outside the list weighs 0.
  const lots = Object.values(ctx.tables.exploreTaskCfg)
    .filter((row) => !exploreTasks.some(({ id }) => id === row.id))
    .map((row) => [row, OFFER_WEIGHTS[row.taskQuality - 1] ?? 0] as const);
  const { id, effectiveTime } = drawByWeight(lots, ctx.random);
  // `finishTime` stays 0 until drones are sent. The lifetime counts from now, even for an offer
  // that fell due long ago and is made up at login.
  const task = { id, finishTime: 0, deleteTime: ctx.now + effectiveTime * 1000 };
  exploreTasks.push(task);
  ctx.schedule(task.deleteTime, 'offerEnds', id);
  return task;
}

/** The red dot counts the offers that the player hasn't seen, and never more than there are. */
function countUnseen(ctx: PlayerStep, fresh: number): void {
  // With 2 counted, 1 fresh and only 2 offers not under way, the result is 2 and nothing is sent.
  // With 0 fresh the count can only stay or fall, which is how a removal corrects it.
  const { redDots, exploreTasks } = ctx.player;
  const before = redDots[RedDotType.DRONE_EXPLORE]?.num ?? 0;
  const unseen = Math.min(before + fresh, exploreTasks.filter((task) => !isUnderWay(task)).length);
  if (unseen !== before) setRedDot(ctx, RedDotType.DRONE_EXPLORE, unseen);
}

function removeTask(ctx: PlayerStep, id: number): void {
  removeFirst(ctx.player.exploreTasks, (task) => task.id === id);
  ctx.push(RoutoType.PushExploreTaskDelete, { values: [id] });
  countUnseen(ctx, 0);
}

/**
 * Tops up to the limit. Drones above it are kept: 12 of 10 gives a gift of 0, not of -2.
 */
function fillHangar(ctx: PlayerStep): void {
  const { cur, max } = ctx.player.resources[ResourceId.DRONE];
  handOver(ctx, [resourceGoods(ResourceId.DRONE, Math.max(0, max - cur))]);
}

/** Makes the offers whose time has come, as far as the list has room, and waits for the next. */
function makeDueOffers(ctx: PlayerStep): void {
  const { player } = ctx;
  if (player.nextOfferTime === 0) return;
  // Steps by whole intervals from the old time, so the rhythm holds however late the call. With an
  // hourly interval, due at 10:00 and called at 12:30, it handles 10:00, 11:00 and 12:00 and stops
  // at 13:00. The interval must be above 0 for the loop to end.
  for (; player.nextOfferTime <= ctx.now; player.nextOfferTime += offerIntervalMs(ctx)) {
    // `continue` still moves the time on, so a turn that meets a full list is lost and not saved
    // up.
    if (player.exploreTasks.length >= numberOf(ctx.tables, 'ExploreTaskMax')) continue;
    ctx.push(RoutoType.PushExploreTaskChange, addOffer(ctx));
    countUnseen(ctx, 1);
  }
  ctx.schedule(player.nextOfferTime, 'taskOffered');
}

/** Once, as soon as it stands. */
function openHangar(ctx: PlayerStep): void {
  // Every facility that rises leads here, so a set `nextOfferTime` is the mark that the hangar was
  // opened before.
  if (facilityLevel(ctx, FacilityType.EXPLORE_HANGAR) === 0 || ctx.player.nextOfferTime > 0) return;
  ctx.player.nextOfferTime = ctx.now + offerIntervalMs(ctx);
  ctx.schedule(ctx.player.nextOfferTime, 'taskOffered');
  fillHangar(ctx);
  const tasks = oneTo(numberOf(ctx.tables, 'ExploreTaskInitial')).map(() => addOffer(ctx));
  // One message carries all the first offers, and the red dot is then raised once by their number.
  ctx.push(RoutoType.PushExploreTaskInfo, { tasks });
  countUnseen(ctx, tasks.length);
}

function bringHome(ctx: PlayerStep, { taskName, reward1, reward2, reward3, reward4 }: ExploreTaskRow): void {
  const finds = [reward1, reward2, reward3, reward4].flatMap(paresGameGoods);
  // The letter lists what `reward` returned, not the finds as the table states them.
  const received = reward(ctx, finds, OriginType.EXPLORE_TASK_COMPLETED);
  const params = [textOf(ctx.tables, taskName), goodsInWords(ctx.step, received)];
  sendLetter(ctx.step, ctx.player.uid, MailTemplateId.EXPLORE_TASK_COMPLETED, { params });
}

function tellFailure(ctx: PlayerStep, { taskName, failure }: ExploreTaskRow): void {
  tip(ctx.step, [ctx.player.uid], failure);
  sendLetter(ctx.step, ctx.player.uid, MailTemplateId.EXPLORE_TASK_FAIL, { params: [textOf(ctx.tables, taskName)] });
}

export default feature({
  defaults: () => ({ exploreTasks: [], nextOfferTime: 0 }),
  loginData: (ctx) => ({ exploreTaskInfo: exploreTaskInfo(ctx) }),
  routes: [
    handle(
      RoutoType.ExploreTask,
      v.object({ taskId: integer, droneNum: v.pipe(integer, v.minValue(0)) }),
      (ctx, { taskId, droneNum }) => startExploration(ctx, taskId, droneNum),
    ),
  ],
  on: { facilityRose: openHangar, login: makeDueOffers, newDay: fillHangar },
  due: {
    /** Whoever is away gets his offers at his login, so that a long absence costs no work. */
    taskOffered(ctx) {
      // Without a link nothing is made and no new timer is set. The call at login makes up the
      // missed turns and starts the chain again.
      if (ctx.step.world.linkOf(ctx.player.uid)) makeDueOffers(ctx);
    },
    offerEnds: removeTask,
    // The roll is scaled to `CERTAIN`: at a chance of a quarter of it, a roll of 0.2 succeeds and
    // one of 0.3 fails. Removing the task first does no harm to what follows, as the row comes
    // from the tables and not from the list.
    dronesReturn(ctx, { id, chance }) {
      const succeeded = ctx.random() * CERTAIN < chance;
      removeTask(ctx, id);
      if (succeeded) bringHome(ctx, rowOf(ctx, id));
      else tellFailure(ctx, rowOf(ctx, id));
      ctx.emit('deed', { kind: 'explored', taskId: id, succeeded });
    },
  },
});
