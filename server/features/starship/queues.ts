/*
 * Runs timed jobs in a limited number of slots for each kind of queue, without knowing what the
 * jobs are for. Other features call `startQueue` and register a keeper under `queues`; the end of
 * the time, a payment or a cancel leads back to that keeper. The jobs lie in
 * `player.runningQueues`, the slots owned in `player.queues`, and whether one is idle is worked
 * out by comparing the two. A queue is dropped before its keeper runs, so the keeper finds the
 * slot free.
 */
import * as v from 'valibot';
import type { PlayerData } from '@/player/messages';
import { QueueCompleteWay, QueueSrcType, QueueType, ResourceId } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { removeFirst, type Some } from '@/runtime/rules/records';
import type { Completion, CompletionRequest, QueueInfo, QueueSlots } from '@/starship/messages';
import { StarshipError } from '@/starship/rules/StarshipError';
import { gemsToSkip, idleQueue, nextSlotPrice, particlesToSkip } from '@/starship/rules/waits';
import type { QueueRow } from '@/starship/tables';
import { feature, GeneralError, handle, integer, refuse, valueBody, type PlayerStep } from '@server/core';
import { takePrice } from '@server/features/player/goods';
import { resourceGoods } from '@server/features/player/resources';

/** What one kind of queue is for. When `finish` or `cancel` runs, the slot is idle again. */
interface QueueKeeper {
  /** Its time is over, or was paid for. Pushes the record that it belongs to. */
  finish(ctx: PlayerStep, queue: QueueInfo): void;
  /** Refunds and pushes. Left out where a job cannot be called off. */
  cancel?(ctx: PlayerStep, queue: QueueInfo): void;
  /** The blue gems that finish it now. By default those of `facilityAccelerateCfg`. */
  price?(ctx: PlayerStep, queue: QueueInfo, secondsLeft: number): number;
}

declare module '@server/core/feature' {
  interface Feature {
    /** The kinds of queue that it keeps. */
    queues?: Some<QueueType, QueueKeeper>;
  }
}

declare module '@server/core/registries' {
  interface Player extends Required<Pick<PlayerData, 'queues'>> {
    /**
     * Only jobs in progress. A finished or cancelled one is removed, and `queueOf` makes up an
     * idle record in its place.
     */
    runningQueues: QueueInfo[];
  }
  interface Dues {
    /** The `queueId`. */
    queueEnds: number;
  }
  interface Deeds {
    hurried: { queueType: QueueType; way: QueueCompleteWay };
    boughtSlot: { queueType: QueueType };
  }
}

export const runningQueues = ({ player }: PlayerStep, type: QueueType): QueueInfo[] =>
  player.runningQueues.filter(({ queueType }) => queueType === type);

/**
 * Within one kind, `functionId` identifies a job, as `startQueue` refuses a second one with the
 * same id.
 */
const findQueue = (ctx: PlayerStep, type: QueueType, functionId: number) =>
  runningQueues(ctx, type).find((queue) => queue.functionId === functionId);

/** For the record that it lies in: the running queue, or else an idle one. */
export const queueOf = (ctx: PlayerStep, queueType: QueueType, functionId: number): QueueInfo =>
  findQueue(ctx, queueType, functionId) ?? idleQueue(queueType, functionId);

/**
 * `freeQueueCount` is the number of slots owned, busy ones included. With 2 owned and 2 running,
 * none is idle.
 */
export const hasIdleSlot = (ctx: PlayerStep, type: QueueType): boolean =>
  runningQueues(ctx, type).length < slotsOf(ctx, type).freeQueueCount;

/** A job of no seconds needs a slot like any other, and is finished when this returns. */
export function startQueue(ctx: PlayerStep, queueType: QueueType, functionId: number, seconds: number): QueueInfo {
  if (findQueue(ctx, queueType, functionId)) refuse(StarshipError.AlreadyRunning);
  if (!hasIdleSlot(ctx, queueType)) refuse(StarshipError.NoFreeSlot);
  // Counts the jobs marked as standing on the slots that everyone starts with. With one such slot,
  // the first job is `INIT` and a second beside it `FREE`; once the first ends, the next is `INIT`
  // again.
  const onFirstSlots = runningQueues(ctx, queueType).filter(({ queueSrcType }) => queueSrcType === QueueSrcType.INIT);
  const queue: QueueInfo = {
    queueId: ctx.step.nextId('queues'),
    queueType,
    // Never `PURCHASE`: the client counts a build on such a slot nowhere.
    queueSrcType: onFirstSlots.length < rowOf(ctx, queueType).initQueueSize ? QueueSrcType.INIT : QueueSrcType.FREE,
    functionId,
    startTime: ctx.now,
    endTime: ctx.now + seconds * 1000,
  };
  // Must be in the list before `finishQueue` can run for a job of no seconds, since that takes it
  // out again. The queue returned is then no longer a running one.
  ctx.player.runningQueues.push(queue);
  if (seconds > 0) ctx.schedule(queue.endTime, 'queueEnds', queue.queueId);
  else finishQueue(ctx, queue);
  return queue;
}

/** Frees its slot and tells nobody. */
export function dropQueue(ctx: PlayerStep, { queueId }: QueueInfo): void {
  removeFirst(ctx.player.runningQueues, (queue) => queue.queueId === queueId);
  ctx.cancel('queueEnds', queueId);
}

export function buySlot(ctx: PlayerStep, queueType: QueueType): void {
  const slots = slotsOf(ctx, queueType);
  // The price depends on the slots as they are now, so it is read before the counts change.
  const { type, id, num } = nextSlotPrice(rowOf(ctx, queueType), slots) ?? refuse(StarshipError.NoSlotForSale);
  const costRewards = [{ type, id, num }];
  takePrice(ctx, costRewards);
  // `slots` is the player's own record, so this stores the purchase. One slot moves from those for
  // sale to those owned and the total stays: 1 and 2 become 2 and 1.
  slots.freeQueueCount++;
  slots.buyQueueCount--;
  ctx.push(RoutoType.PushQueuePurchaseInfo, { queueInfo: { queueType }, costRewards });
  ctx.push(RoutoType.PushActorQueueInfo, slots);
  ctx.emit('deed', { kind: 'boughtSlot', queueType });
}

const rowOf = ({ tables }: PlayerStep, type: QueueType): QueueRow =>
  tables.queueCfg[type] ?? refuse(GeneralError.NotFound);

const slotsOf = ({ player }: PlayerStep, type: QueueType): QueueSlots =>
  player.queues[type] ?? refuse(GeneralError.NotFound);

/**
 * Looks only among the player's own queues, so an id that belongs to somebody else is refused as
 * unknown.
 */
const ownQueue = ({ player }: PlayerStep, queueId: number): QueueInfo =>
  player.runningQueues.find((queue) => queue.queueId === queueId) ?? refuse(StarshipError.UnknownQueue);

/**
 * Looks the keeper up among the world's features when it is needed, which spares this module from
 * importing those that use it.
 */
function keeperOf(ctx: PlayerStep, { queueType }: QueueInfo): QueueKeeper {
  const keeper = ctx.step.world.features.find(({ queues }) => queues?.[queueType])?.queues?.[queueType];
  return keeper ?? refuse(GeneralError.NotOpenYet);
}

/**
 * Used by the timer, by a payment and by a job of no seconds, so all three have the same effect.
 */
function finishQueue(ctx: PlayerStep, queue: QueueInfo): void {
  dropQueue(ctx, queue);
  keeperOf(ctx, queue).finish(ctx, queue);
}

function cancelQueue(ctx: PlayerStep, queue: QueueInfo): void {
  const keeper = keeperOf(ctx, queue);
  // Asked before the queue is dropped, so a job that can't be called off runs on untouched.
  if (!keeper.cancel) refuse(GeneralError.NotAllowed);
  dropQueue(ctx, queue);
  keeper.cancel(ctx, queue);
}

function hurry(ctx: PlayerStep, { queueId, useParticle }: CompletionRequest): Completion {
  const queue = ownQueue(ctx, queueId);
  const { queueType } = queue;
  if (useParticle && queueType !== QueueType.FACILITY_QUEUE) refuse(GeneralError.NotAllowed);
  // May be a fraction: 90,500 ms left make 90.5 seconds.
  const secondsLeft = (queue.endTime - ctx.now) / 1000;
  // Particles have one price for all. For gems the keeper's own price comes first, and even a
  // price of 0 stands; the common table serves only where the keeper names none.
  const value = useParticle
    ? particlesToSkip(secondsLeft)
    : (keeperOf(ctx, queue).price?.(ctx, queue, secondsLeft) ??
      gemsToSkip(Object.values(ctx.tables.facilityAccelerateCfg), secondsLeft));
  takePrice(ctx, [resourceGoods(useParticle ? ResourceId.PARTICLE : ResourceId.BLUE_GEM, value)]);
  // Also cancels the timer, so the job can't finish a second time when its hour comes.
  finishQueue(ctx, queue);
  const way = useParticle ? QueueCompleteWay.PARTICLE : QueueCompleteWay.BLUE_GEN;
  ctx.emit('deed', { kind: 'hurried', queueType, way });
  return { way, value, queueInfo: queue };
}

/**
 * The slots of a new player: the initial ones owned, the rest for sale.
 */
const firstSlots = ({ queueType, initQueueSize, costQueueSize }: QueueRow): QueueSlots => ({
  queueType,
  freeQueueCount: initQueueSize,
  buyQueueCount: costQueueSize,
});

export default feature({
  defaults: ({ tables }) => ({
    queues: Object.fromEntries(Object.values(tables.queueCfg).map((row) => [row.queueType, firstSlots(row)])),
    runningQueues: [],
  }),
  // Sends the slots alone. Running jobs reach the client inside the records they belong to, by way
  // of `queueOf`.
  loginData: ({ player }) => ({ queues: player.queues }),
  due: { queueEnds: (ctx, queueId) => finishQueue(ctx, ownQueue(ctx, queueId)) },
  routes: [
    handle(RoutoType.BuyQueue, valueBody, (ctx, { value: type }) => buySlot(ctx, type)),
    handle(RoutoType.ImmediateCompletion, v.object({ queueId: integer, useParticle: v.boolean() }), hurry),
    handle(RoutoType.Cancel, valueBody, (ctx, { value: queueId }) => {
      cancelQueue(ctx, ownQueue(ctx, queueId));
      return { queueId };
    }),
  ],
});
