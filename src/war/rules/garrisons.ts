import { MapItemType } from '@/runtime/config/CommonEnum';
import type { MapItemRow } from '@/world/tables';

const FORCES_IDS = 9846000;

/** For each kind of item: the garrison at level 1, and what each further level adds. */
const GARRISONS = {
  [MapItemType.MAP_LODE]: { size: [3, 3], shipLevel: [2, 12] },
  [MapItemType.MAP_LIGATURES]: { size: [12, 3], shipLevel: [4, 12] },
  [MapItemType.MAP_FORTRESS]: { size: [8, 2], shipLevel: [8, 6] },
} as const;

/** How many armies defend an item that no legion holds, each a match for a commander with a ship of this level. */
export function garrisonOf({ type, level }: Pick<MapItemRow, 'type' | 'level'>): { size: number; shipLevel: number } {
  const atLevel = ([first, step]: readonly [number, number]) => first + step * (level - 1);
  return { size: atLevel(GARRISONS[type].size), shipLevel: atLevel(GARRISONS[type].shipLevel) };
}

/** The `monsterForcesCfg` row that defends an item for the insects. */
export const forcesIdOf = (itemId: number): number => FORCES_IDS + itemId;
