import type { PlayerState } from '@/player/messages';
import { InteriorType, ResourceId } from '@/runtime/config/CommonEnum';
import type { Some } from '@/runtime/rules/records';

const WHOLE = 10_000;

const SOURCES: Some<ResourceId, { output: InteriorType; speed: InteriorType }> = {
  [ResourceId.ENERGY]: { output: InteriorType.ENERGY_OUT_PUT, speed: InteriorType.ENERGY_OUT_PUT_SPEED },
  [ResourceId.ALLOY]: { output: InteriorType.ALLOY_OUT_PUT, speed: InteriorType.ALLOY_OUT_PUT_SPEED },
};

/** What the ship produces of a resource in an hour. */
export function resourceYield(props: PlayerState['props'], id: ResourceId): number {
  const source = SOURCES[id];
  if (!source) return 0;
  const bonus = (props[source.speed] ?? 0) + (props[InteriorType.RESOURCES_OUT_PUT] ?? 0);
  // Multiplied first, or 100 × 1.1 would be rounded up to 111.
  return Math.ceil(((props[source.output] ?? 0) * (WHOLE + bonus)) / WHOLE);
}
