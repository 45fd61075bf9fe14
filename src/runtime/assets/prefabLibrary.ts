import { AssetKind, Prefab } from '@/engine';

/**
 * The default export of a prefab that must wait for something, and of a `family.tsx`, which makes the prefab of any
 * name in its folder that has no file of its own.
 */
type PrefabFamily = (name: string) => Prefab | Promise<Prefab>;

/** Imports by file name ("/src/Prefabs/…/Name.tsx"). */
export type PrefabModules = Readonly<Record<string, () => Promise<{ default: Prefab | PrefabFamily }>>>;

/** The layouts under `src/Prefabs`, by a path such as "./Prefabs/Common/CommonGoods" (the "./" may be left out). */
class PrefabLibrary extends AssetKind<Prefab> {
  modules: PrefabModules = {};

  constructor() {
    super((path) => this.importPrefab(path));
  }

  private async importPrefab(path: string): Promise<Prefab> {
    const file = `/src/${path.replace(/^\.\//, '')}`;
    const importModule = this.modules[`${file}.tsx`] ?? this.modules[file.replace(/[^/]+$/, 'family.tsx')];
    if (!importModule) throw new Error(`There is no prefab ${path}`);
    const { default: found } = await importModule();
    return found instanceof Prefab ? found : found(path.slice(path.lastIndexOf('/') + 1));
  }
}

export const prefabLibrary = new PrefabLibrary();
