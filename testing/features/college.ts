import { FacilityType, ResourceId } from '@/runtime/config/CommonEnum';
import type { PlayerStep } from '@server/core';
import { giveGoods } from '@server/features/player/goods';
import { resourceGoods } from '@server/features/player/resources';
import { setFacilityLevel } from '@server/features/starship/facilities';

/** Builds the college, and gives the means for many trainings: more than the stores hold, so that none grows back. */
export function openCollege(ctx: PlayerStep, level = 1): void {
  setFacilityLevel(ctx, FacilityType.MILITARY_ACADEMY, level);
  giveGoods(ctx, [resourceGoods(ResourceId.ENERGY, 5_000_000), resourceGoods(ResourceId.ALLOY, 5_000_000)]);
}
