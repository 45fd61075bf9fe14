import {
  Animation,
  assets,
  type AssetCallback,
  type Node,
  type Prefab,
  type Texture,
  type TiledMapAsset,
} from '@/engine';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { SceneMgr } from '@/runtime/scenes/SceneMgr';
import { prefabLibrary } from './prefabLibrary';

const BIG_TEXTURES = 'Atlas/BigTextures/';

const prefabPaths = new WeakMap<Prefab, string>();
const wantedHeroes = new WeakMap<Node, number>();

/** An asset that arrives under another scene stays cached, but its callback gets neither it nor an error. */
function withinScene<T>(callback: AssetCallback<T>): AssetCallback<T> {
  const scene = SceneMgr.GetCurrentScene();
  return (error, asset) => callback(error, SceneMgr.GetCurrentScene() === scene ? asset : undefined);
}

/** Assets by path. A cached one answers inside the call, and stays cached until its owner releases it. */
export const ResCache = {
  LoadPrefab(path: string, callback: AssetCallback<Prefab>): void {
    const answer = withinScene(callback);
    prefabLibrary.load(path, (error, prefab) => {
      if (prefab) prefabPaths.set(prefab, path);
      answer(error, prefab);
    });
  },

  ReleasePrefab(prefab: string | Prefab): void {
    const path = typeof prefab === 'string' ? prefab : prefabPaths.get(prefab);
    if (path !== undefined) prefabLibrary.release(path);
  },

  LoadHeroSkePrefab(name: string, callback: AssetCallback<Prefab>): void {
    ResCache.LoadPrefab(`./Prefabs/Ske/${name}`, callback);
  },

  /** Replaces the children of `parent` with the hero's moving picture. The hero asked for last wins. */
  LoadHeroSkePrefabByHeroId(heroId: number | undefined, parent: Node): void {
    const hero = ResTableMgr.row(ResTableNames.heroCfg, heroId);
    if (!heroId || !hero) return;
    wantedHeroes.set(parent, heroId);
    ResCache.LoadHeroSkePrefab(hero.ske, (_error, prefab) => {
      if (!prefab || !parent.isValid || wantedHeroes.get(parent) !== heroId) return;
      parent.destroyChildren();
      const node = parent.addChild(prefab.instantiate().node);
      node.getComponentInChildren(Animation)?.play();
      node.setPosition(Number.parseInt(hero.skeOffset[0], 10), Number.parseInt(hero.skeOffset[1], 10));
    });
  },

  LoadSpriteFrame(path: string, callback: AssetCallback<Texture>): void {
    assets.picture.load(path, callback);
  },

  LoadBigTexture(name: string, callback: AssetCallback<Texture>): void {
    ResCache.LoadSpriteFrame(BIG_TEXTURES + name, callback);
  },

  LoadHeroDrawBigTexture(name: string | number, callback: AssetCallback<Texture>): void {
    ResCache.LoadBigTexture(`HeroDraw/${name}`, callback);
  },

  ReleaseBigTexture(name: string): void {
    assets.picture.release(BIG_TEXTURES + name);
  },

  LoadTiledMapAsset(path: string, callback: AssetCallback<TiledMapAsset>): void {
    assets.tiledMap.load(path, withinScene(callback));
  },

  ReleaseTiledMapAsset(path: string): void {
    const map = assets.tiledMap.get(path);
    assets.tiledMap.release(path);
    for (const sheet of map?.data.sheets ?? []) assets.sheet.release(sheet);
  },
};
