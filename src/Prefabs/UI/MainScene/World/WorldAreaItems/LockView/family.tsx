/*
 * Makes the map overlay for a locked area, found by its overlay name, with a night mask, the
 * area's name and a line with a lock sign and its opening condition.
 */
import { component, Component, Layout, prefab, type Prefab } from '@/engine';
import { caption } from '@/runtime/text';
import { Amount, Sign } from '@/ui/kit';
import { AreaMask, AreaName, areaOfOverlay } from '@/world/map/areaParts';
import { WorldText } from '@/world/WorldText';
import { placeOf } from '@/world/map/placeOf';

/**
 * Has no members because the overlay is fixed once built; it serves as the component class that
 * prefab requires.
 */
class WorldAreaLock extends Component {}

/** A locked area lies under a veil, and says what opens it. */
export default function lockOverlay(name: string): Prefab {
  const area = areaOfOverlay('lockPrefab', name);
  // Looked up once per overlay, outside the builder. The lock line sits 34 below this point, as y
  // grows upwards.
  const { x, y } = placeOf(area);
  return prefab(WorldAreaLock, () => (
    <node>
      <AreaMask area={area} kind="lock" tone="night" />
      <AreaName area={area} tone="soft" />
      <node x={x} y={y - 34} with={component(Layout, { gap: 4 })}>
        <Sign sign="lock" size={22} tone="soft" />
        <Amount text={caption(WorldText.AreaOpensAt, area.unlock)} tone="soft" />
      </node>
    </node>
  )).named(name);
}
