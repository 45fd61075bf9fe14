import { prefab, type Prefab } from '@/engine';
import { AreaMask, AreaName, areaOfOverlay } from '@/world/map/areaParts';
import { WorldAreaItem } from '@/world/map/WorldAreaItem';

/** An open area: its name, and its border in the light of its camp. */
export default function campOverlay(name: string): Prefab<WorldAreaItem> {
  const area = areaOfOverlay('prefab', name);
  return prefab(WorldAreaItem, (item) => (
    <node>
      <AreaMask ref={(mask) => (item.Humen = mask.node)} name="Humen" area={area} kind="camp" tone="light" />
      <AreaMask ref={(mask) => (item.Monster = mask.node)} name="Monster" area={area} kind="camp" tone="enemy" />
      <AreaName area={area} tone="glow" />
    </node>
  )).named(name);
}
