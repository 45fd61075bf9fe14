/*
 * Produces the barracks' tables: a row of volunteers per level, price brackets for finishing
 * conscription early, and the two constants behind a conscript's time and cost. The plan of the
 * barracks facility calls barracks() too, so its daily figure matches this table.
 */
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { oneTo } from '@/runtime/rules/lists';
import { DAY, HOUR, MINUTE } from '@/runtime/rules/time';
import type { BarracksRow } from '@/starship/barracks/tables';
import { OPEN_END } from '@/starship/rules/conscription';
import { constants, keyed } from '@content/define';
import { alloy, energy, goodsText } from '@content/goods/notation';
import { TOP_LEVEL } from '@content/player/starshipLevels';

const BATCHES_A_DAY = 6;
const BATCH = { first: 2000, last: 32_700, step: 100 };

/**
 * Grows the batch in a straight line and rounds the growth to whole steps of 100. Level 1 gives
 * 2000 a batch and 12,000 a day; TOP_LEVEL gives exactly 32,700 and 196,200, because the span of
 * 30,700 is itself a multiple of the step.
 */
export function barracks(level: number): BarracksRow {
  const grown = ((BATCH.last - BATCH.first) * (level - 1)) / (TOP_LEVEL - 1);
  const num = BATCH.first + Math.round(grown / BATCH.step) * BATCH.step;
  return { level, sum: BATCHES_A_DAY * num, num, cd: 30 * MINUTE };
}

// prettier-ignore
const BRACKETS = [[HOUR, 30], [3 * HOUR, 26], [8 * HOUR, 22], [DAY, 20], [OPEN_END, 18]] as const;

export default [
  keyed(ResTableNames.barracksCfg, 'level', oneTo(TOP_LEVEL).map(barracks)),
  keyed(
    ResTableNames.troopAccelerateCfg,
    'id',
    BRACKETS.map(([timeUpper, cost], index) => ({
      id: index + 1,
      timeLower: BRACKETS[index - 1]?.[0] ?? 0,
      timeUpper,
      cost,
    })),
  ),
  constants({ ConscriptionTime: '[10000,300000]', ResourceConsumePerTroop: goodsText(energy(5), alloy(10)) }),
];
