import type { RecruitPoolRow } from '@/crew/recruit/tables';
import { paresGameGoods } from '@/runtime/rules/goods';
import { GeneralError, refuse, type PlayerStep } from '@server/core';
import { drawByWeight } from '@server/features/goods/drawByWeight';
import { meets } from '@server/features/player/conditions';
import type { Goods } from '@server/features/player/goods';
import { RecruitError } from './RecruitError';

export const prizeOf = ({ reward }: RecruitPoolRow): Goods =>
  paresGameGoods(reward)[0] ?? refuse(GeneralError.NotFound);

/** The rows of a pool whose conditions the player meets. */
export const lotsOf = (ctx: PlayerStep, poolId: number): RecruitPoolRow[] =>
  ctx.tables.recruitPoolCfg.filter((row) => row.poolId === poolId && meets(ctx, row.unlockId));

export function drawFrom({ random }: PlayerStep, lots: readonly RecruitPoolRow[]): Goods {
  if (lots.length === 0) refuse(RecruitError.NotEarned);
  const weighed = lots.map((row) => [row, row.weight] as const);
  return prizeOf(drawByWeight(weighed, random));
}
