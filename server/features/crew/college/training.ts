/*
 * Seats heroes in the college and runs their trainings. A seat holds the hero, the college level
 * and the way that were paid for, while the time runs in a queue under the hero's id; infoOf joins
 * the two for the client. startTraining fills the seat and starts the queue, whose finish and
 * cancel handlers read the seat again to know what to give or pay back. Special trainings need a
 * seat too, but teach at once without a queue. A hero sits on one seat at most, which lets seatOf
 * find him by his id.
 */
import * as v from 'valibot';
import type { HeroTrainInfo } from '@/crew/college/messages';
import {
  completionPrice,
  refundPercent,
  SEATS,
  SPECIAL_TRAINING_PRICE,
  trainingExp,
  trainingPrice,
  trainingSeconds,
} from '@/crew/rules/training';
import type { HeroInfo } from '@/player/messages';
import { HeroTrainWay, QueueType, type HeroTrainCell } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { paresGameGoods } from '@/runtime/rules/goods';
import { sumOf } from '@/runtime/rules/lists';
import type { QueueInfo } from '@/starship/messages';
import { isRunning } from '@/starship/rules/waits';
import { feature, handle, integer, refuse, valueBody, type PlayerStep } from '@server/core';
import { addHeroExp, levelCaps, lifetimeExp, ownedHero } from '@server/features/crew/heroes';
import { handOver, takePrice } from '@server/features/player/goods';
import { queueOf, startQueue } from '@server/features/starship/queues';
import { CollegeError } from './CollegeError';
import { collegeRow } from './collegeRow';

/**
 * Stored without the queue, so that the end time is kept in one place only.
 */
type Seat = Omit<HeroTrainInfo, 'queueInfo'>;

declare module '@server/core/registries' {
  interface Player {
    /**
     * Keyed by the cell.
     */
    trainingSeats: Record<number, Seat>;
  }
  interface Deeds {
    seated: { heroId: number };
    unseated: { heroId: number };
    beganTraining: { heroId: number; trainWay: HeroTrainWay };
    /** Also by a special training. `exp` is what the hero could take. */
    trained: { heroId: number; exp: number };
  }
}

/** A training's `functionId` is its hero. */
const TRAININGS = QueueType.HERO_TRAINING;

/**
 * Cells that are not in SEATS are turned away before a handler sees them.
 */
const seatBody = v.object({ heroId: integer, cell: v.picklist(SEATS) });
/**
 * NONE is left out: it marks a seat on which no training has begun yet.
 */
const trainBody = v.object({ heroId: integer, trainWay: v.picklist([HeroTrainWay.NORMAL, HeroTrainWay.DOUBLE_EXP]) });

const seatsOf = ({ player }: PlayerStep) => Object.values(player.trainingSeats);

const seatOf = (ctx: PlayerStep, heroId: number): Seat =>
  seatsOf(ctx).find((seat) => seat.heroId === heroId) ?? refuse(CollegeError.NotSeated);

const infoOf = (ctx: PlayerStep, seat: Seat): HeroTrainInfo => ({
  ...seat,
  queueInfo: queueOf(ctx, TRAININGS, seat.heroId),
});

export const trainingSeatInfos = (ctx: PlayerStep): Record<number, HeroTrainInfo> =>
  Object.fromEntries(seatsOf(ctx).map((seat) => [seat.cell, infoOf(ctx, seat)]));

export function seatHero(ctx: PlayerStep, heroId: number, cell: HeroTrainCell): HeroTrainInfo {
  const { trainingSeats } = ctx.player;
  // This call and the next are made for their refusals alone: no college, or a hero the player
  // does not own.
  collegeRow(ctx);
  ownedHero(ctx, heroId);
  if (trainingSeats[cell]) refuse(CollegeError.SeatTaken);
  if (seatsOf(ctx).some((seat) => seat.heroId === heroId)) refuse(CollegeError.SeatedElsewhere);
  // Level 0 stands for a seat with no training under way.
  const seat = { cell, heroId, level: 0, trainWay: HeroTrainWay.NONE, expGot: 0, curExpGot: 0 };
  trainingSeats[cell] = seat;
  ctx.emit('deed', { kind: 'seated', heroId });
  return infoOf(ctx, seat);
}

function clearSeat(ctx: PlayerStep, cell: number): void {
  const { trainingSeats } = ctx.player;
  const seat = trainingSeats[cell] ?? refuse(CollegeError.NotSeated);
  // finish and cancel look the seat up by its hero, and would be refused if it had gone before the
  // queue did.
  refuseWhileTraining(ctx, seat);
  delete trainingSeats[cell];
  ctx.emit('deed', { kind: 'unseated', heroId: seat.heroId });
}

/** The college's level of this moment decides what it costs, gives and refunds. */
export function startTraining(ctx: PlayerStep, heroId: number, trainWay: HeroTrainWay): HeroTrainInfo {
  const seat = seatOf(ctx, heroId);
  const row = collegeRow(ctx);
  refuseWhileTraining(ctx, seat);
  // Asked before the price is taken, like the other refusals above.
  refuseAtCap(ctx, ownedHero(ctx, heroId));
  takePrice(ctx, trainingPrice(row, trainWay));
  // The level is kept with the seat so that an upgrade of the college during the training changes
  // neither the experience nor the refund.
  Object.assign(seat, { level: row.level, trainWay, expGot: 0, curExpGot: 0 });
  startQueue(ctx, TRAININGS, heroId, trainingSeconds(ctx.tables));
  ctx.emit('deed', { kind: 'beganTraining', heroId, trainWay });
  return infoOf(ctx, seat);
}

/** The experience of a normal training at once. One that runs goes on. */
function trainSpecially(ctx: PlayerStep, heroId: number): HeroTrainInfo {
  const seat = seatOf(ctx, heroId);
  refuseAtCap(ctx, ownedHero(ctx, heroId));
  takePrice(ctx, [SPECIAL_TRAINING_PRICE]);
  // Goes by the college's present level. It overwrites curExpGot, but leaves the level, way and
  // queue of a running training alone.
  teach(ctx, seat, collegeRow(ctx).heroExp);
  return infoOf(ctx, seat);
}

function refuseWhileTraining(ctx: PlayerStep, { heroId }: Seat): void {
  if (isRunning(queueOf(ctx, TRAININGS, heroId))) refuse(CollegeError.StillTraining);
}

/** Nobody pays for experience of which none could be taken. */
function refuseAtCap(ctx: PlayerStep, hero: HeroInfo): void {
  // A level without a row counts as having no bar, and so as the top.
  const fullBar = ctx.tables.heroLevelCfg[hero.level]?.exp ?? 0;
  const caps = levelCaps(ctx, hero);
  // One missing point is enough to go on, even if most of the experience is then lost.
  if (hero.exp < fullBar) return;
  if (fullBar === 0) refuse(CollegeError.TopHeroLevel);
  // The gene cap is asked first, so a hero held by both caps is told about the breakthrough. At
  // level 30 with a gene cap of 30 and a full bar, the answer is NeedsBreach.
  if (hero.level >= caps.gene) refuse(CollegeError.NeedsBreach);
  if (hero.level >= caps.starship) refuse(CollegeError.NeedsStarshipLevel);
}

function teach(ctx: PlayerStep, seat: Seat, exp: number): void {
  const hero = ownedHero(ctx, seat.heroId);
  // The gain is measured instead of assumed, since a cap may let in less than is offered: if just
  // 1 of 2300 fits, curExpGot is 1.
  const before = lifetimeExp(ctx, hero);
  addHeroExp(ctx, hero, exp);
  seat.curExpGot = lifetimeExp(ctx, hero) - before;
  ctx.emit('deed', { kind: 'trained', heroId: hero.heroId, exp: seat.curExpGot });
}

function finish(ctx: PlayerStep, { functionId: heroId }: QueueInfo): void {
  const seat = seatOf(ctx, heroId);
  // Has to come before the level is set to 0, because the seat's level picks the row that decides
  // the experience.
  teach(ctx, seat, trainingExp(collegeRow(ctx, seat.level), seat.trainWay));
  // expGot keeps the result on show until the next training starts; the level of 0 marks the seat
  // as idle.
  Object.assign(seat, { level: 0, expGot: seat.curExpGot });
  ctx.push(RoutoType.PushHeroTrainInfo, infoOf(ctx, seat));
}

function cancel(ctx: PlayerStep, { functionId: heroId, endTime }: QueueInfo): void {
  const seat = seatOf(ctx, heroId);
  // The clock counts in milliseconds, the refund rule in seconds.
  const percent = refundPercent(ctx.tables, (endTime - ctx.now) / 1000);
  // What was paid is not stored but worked out again from the level and way on the seat.
  const paid = trainingPrice(collegeRow(ctx, seat.level), seat.trainWay);
  // Each good is rounded down by itself: 60 percent of 5 gems gives 3, while 50 percent would give
  // 2.
  handOver(
    ctx,
    paid.map(({ type, id, num }) => ({ type, id, num: Math.floor((num * percent) / 100) })),
  );
  // Ends the training without calling teach, so the hero gains nothing from the time already
  // spent.
  Object.assign(seat, { level: 0, curExpGot: 0 });
  ctx.push(RoutoType.PushHeroTrainInfo, infoOf(ctx, seat));
}

/**
 * Unlike finish and cancel, this goes by the college's present level and not by the one on the
 * seat.
 */
const price = (ctx: PlayerStep, _: QueueInfo, secondsLeft: number) =>
  sumOf(paresGameGoods(collegeRow(ctx).completeCost), (hourly) => completionPrice(hourly, secondsLeft).num);

export default feature({
  defaults: () => ({ trainingSeats: {} }),
  // Shows a returning player what his seats hold, including trainings that ended while he was
  // away.
  loginData: (ctx) => ({ heroTrainInfos: trainingSeatInfos(ctx) }),
  queues: { [TRAININGS]: { finish, cancel, price } },
  routes: [
    handle(RoutoType.PutHeroOnTrainingCell, seatBody, (ctx, { heroId, cell }) => seatHero(ctx, heroId, cell)),
    handle(RoutoType.RemoveTrainCellHero, valueBody, (ctx, { value }) => {
      clearSeat(ctx, value);
      return { value };
    }),
    handle(RoutoType.TrainHero, trainBody, (ctx, { heroId, trainWay }) => startTraining(ctx, heroId, trainWay)),
    handle(RoutoType.MCImmediateTrain, valueBody, (ctx, { value }) => trainSpecially(ctx, value)),
  ],
});
