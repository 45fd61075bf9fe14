/*
 * Works out what a hero training yields and costs, what it costs to skip the rest, and what a
 * cancellation gives back. Table rows and remaining seconds come in as arguments, and nothing is
 * kept between calls.
 */
import type { HeroTrainInfo, SentSeat } from '@/crew/college/messages';
import type { MilitaryCollegeRow } from '@/crew/college/tables';
import { SpecialItemType } from '@/runtime/config/ClientEnum';
import { HeroTrainCell, HeroTrainWay, QueueType, RewardType } from '@/runtime/config/CommonEnum';
import type { AllTables } from '@/runtime/config/Tables';
import { getCommonGoodsInfo, paresGameGoods, type CommonGoodsInfo } from '@/runtime/rules/goods';
import { numberOf } from '@/runtime/rules/lookUps';
import { HOUR } from '@/runtime/rules/time';
import { idleQueue } from '@/starship/rules/waits';

export const SEATS = [HeroTrainCell.ONE, HeroTrainCell.TWO, HeroTrainCell.THREE] as const;

export const SPECIAL_TRAINING_PRICE = getCommonGoodsInfo(RewardType.EQUIP_MATERIAL, SpecialItemType.MemoryIC, 1);

/**
 * The idle queue is only a default: the seat is spread after it, so a queueInfo of its own wins.
 */
export const wholeSeat = (seat: SentSeat): HeroTrainInfo => ({
  queueInfo: idleQueue(QueueType.HERO_TRAINING, seat.heroId),
  ...seat,
});

/**
 * The clock isn't asked: a training past its end still counts until endTime is back at 0.
 */
export const isTraining = ({ queueInfo }: HeroTrainInfo): boolean => queueInfo.endTime > 0;

export const trainingSeconds = (tables: Pick<AllTables, 'constValueCfg'>): number => numberOf(tables, 'TrainingTime');

export const trainingExp = (row: Pick<MilitaryCollegeRow, 'heroExp' | 'heroExpAssemble'>, way: HeroTrainWay): number =>
  row.heroExp * (way === HeroTrainWay.NORMAL ? 1 : row.heroExpAssemble);

/**
 * Any way but the normal one pays both prices.
 */
export const trainingPrice = (row: MilitaryCollegeRow, way: HeroTrainWay): CommonGoodsInfo[] =>
  (way === HeroTrainWay.NORMAL ? [row.cost] : [row.cost, row.costAssemble]).flatMap(paresGameGoods);

/** The price of skipping the rest of a training, from that of an hour. */
export const completionPrice = ({ type, id, num }: CommonGoodsInfo, secondsLeft: number): CommonGoodsInfo =>
  getCommonGoodsInfo(type, id, Math.ceil((num * Math.max(secondsLeft, 0)) / HOUR));

/** The percent of its price that a training gives back when it is cancelled now. */
export function refundPercent(
  tables: Pick<AllTables, 'constValueCfg' | 'returnProportionCfg'>,
  secondsLeft: number,
): number {
  const whole = trainingSeconds(tables);
  // Whole percent, rounded down: with 1000 seconds in all and 750 left, 25 have passed.
  const passed = Math.floor((100 * (whole - secondsLeft)) / whole);
  const rows = Object.values(tables.returnProportionCfg);
  // Takes the first row whose upper limit isn't exceeded, so the rows must ascend by cancelUpper:
  // with limits 10 and 50, 25 percent falls to the second. Beyond the last limit the last row
  // holds; an empty table gives 0.
  return (rows.find((row) => passed <= row.cancelUpper) ?? rows.at(-1))?.returnProportion ?? 0;
}
