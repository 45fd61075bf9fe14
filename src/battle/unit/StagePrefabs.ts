import type { Prefab } from '@/engine';
import { ResCache } from '@/runtime/assets/ResCache';
import { GetPrefabPathByEntityType, type EntityType } from './EntityTypeDefine';

/** The prefabs without which a battle cannot be shown. */
export class StagePrefabs {
  private readonly held = new Map<EntityType, Prefab>();

  constructor(private readonly kinds: readonly EntityType[]) {}

  get areLoaded(): boolean {
    return this.held.size === this.kinds.length;
  }

  load(onLoaded: () => void, onFailed: () => void): void {
    for (const kind of this.kinds) {
      ResCache.LoadPrefab(GetPrefabPathByEntityType(kind), (_error, prefab) => {
        if (!prefab) return onFailed();
        this.held.set(kind, prefab);
        if (this.areLoaded) onLoaded();
      });
    }
  }

  of(kind: EntityType): Prefab {
    const prefab = this.held.get(kind);
    if (!prefab) throw new Error(`${GetPrefabPathByEntityType(kind)} is not at hand`);
    return prefab;
  }

  release(): void {
    for (const prefab of this.held.values()) ResCache.ReleasePrefab(prefab);
    this.held.clear();
  }
}
