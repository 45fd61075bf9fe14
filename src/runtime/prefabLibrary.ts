import { AssetKind, Prefab } from '@/engine';

/**
 * The default export of a prefab that must wait for something, and of a `family.tsx`, which makes the prefab of any
 * name in its folder that has no file of its own.
 */
export type PrefabFamily = (name: string) => Prefab | Promise<Prefab>;

/** Imports by file name ("/src/Prefabs/…/Name.tsx"). */
export type PrefabModules = Readonly<Record<string, () => Promise<{ default: Prefab | PrefabFamily }>>>;

/** The layouts under `src/Prefabs`, by a path such as "./Prefabs/Common/CommonGoods" (the "./" may be left out). */
class PrefabLibrary extends AssetKind<Prefab> {
  modules: PrefabModules = {};

  constructor() {
    super((path) => this.importPrefab(path));
  }

  /** Whether anybody has written it. */
  has(path: string): boolean {
    return this.moduleOf(path) !== undefined;
  }

  private moduleOf(path: string) {
    const file = `/src/${path.replace(/^\.\//, '')}`;
    return this.modules[`${file}.tsx`] ?? this.modules[file.replace(/[^/]+$/, 'family.tsx')];
  }

  private async importPrefab(path: string): Promise<Prefab> {
    const importModule = this.moduleOf(path);
    if (!importModule) throw new Error(`There is no prefab ${path}`);
    const { default: found } = await importModule();
    return found instanceof Prefab ? found : found(path.slice(path.lastIndexOf('/') + 1));
  }
}

export const prefabLibrary = new PrefabLibrary();
