/*
 * Holds what fights in a fortress have in common: the conditions and the price before one, and the
 * spoils after it.
 */
import type { FightRow } from '@/fortress/tables';
import { FunctionUnlockType, ResourceId } from '@/runtime/config/CommonEnum';
import type { PlayerStep } from '@server/core';
import type { Spoils } from '@server/features/battle/fightBattle';
import { drawDrop, tidy } from '@server/features/goods/rewards';
import { requireFunction } from '@server/features/player/functions';
import { takePrice } from '@server/features/player/goods';
import { resourceGoods } from '@server/features/player/resources';
import { requireOpenArea } from '@server/features/world/map';
import { requireSoundShip } from './durability';

/** What every fight in a fortress asks for. */
export function sally(ctx: PlayerStep, fortressId: number, { costMilitaryOrders }: FightRow): void {
  requireFunction(ctx, FunctionUnlockType.WORLD);
  requireOpenArea(ctx, fortressId);
  requireSoundShip(ctx);
  // Comes last, so that a sortie refused by one of the checks above costs nothing.
  takePrice(ctx, [resourceGoods(ResourceId.MILITARY_ORDERS, costMilitaryOrders)]);
}

export function spoilsOf(ctx: PlayerStep, { heroExp, dropRandom }: FightRow, won: boolean, draws: number): Spoils {
  // A defeat returns before any drop is drawn.
  if (!won) return { heroExp: 0, rewards: [] };
  // Every draw may bring several rewards; they are joined into one list before `tidy` sees them.
  return { heroExp, rewards: tidy(Array.from({ length: draws }, () => drawDrop(ctx, dropRandom)).flat()) };
}
