import type { Prefab } from '@/engine';
import type { PrefabModules } from '@/runtime/assets/prefabLibrary';
import type { UIPanelType } from '@/runtime/config/UIPanelType';
import { GetUIPanelDef } from '@/ui/UIPanelDef';

/** Prefabs that take the place of the game's own, each for a panel type or a prefab path. */
export function standIns(...prefabs: [place: UIPanelType | string, prefab: Prefab][]): PrefabModules {
  const fileOf = (place: UIPanelType | string) =>
    `/src/${(typeof place === 'string' ? place : GetUIPanelDef(place)?.path)?.slice(2)}.tsx`;
  return Object.fromEntries(prefabs.map(([place, prefab]) => [fileOf(place), async () => ({ default: prefab })]));
}
