import { Animation, NodePool, type Component, type Node } from '@/engine';
import { ParticipateType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { log } from '@/runtime/log';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { SingletonBase } from '@/runtime/SingletonBase';
import type { CommonGoods } from '@/ui/goods';
import { ResCache } from './ResCache';

const COMMON_GOODS = './Prefabs/Common/CommonGoods';
const SOLDIER_AVATARS = './Prefabs/ActionPrefab/';

// The class lives in a room above, so it is told by its operation.
const isGoods = (root: Component): root is CommonGoods => 'refreshGoods' in root;

/** A prefab that fails to load, comes after a scene switch or can't be built leaves `onBuilt` uncalled. */
function build(path: string, onBuilt: (root: Component) => void): void {
  ResCache.LoadPrefab(path, (_error, prefab) => {
    let root: Component | undefined;
    try {
      root = prefab?.instantiate();
    } catch (error) {
      log.error(`Could not build ${path}:`, error);
    }
    if (root) onBuilt(root);
  });
}

/** Hands out goods widgets and soldier figures, and keeps the figures that are given back until the scene changes. */
class PoolManager extends SingletonBase {
  private readonly pools = new Map<string, NodePool>();

  /** Goods widgets never come back: they are destroyed with whatever holds them. */
  getCommonGoods(callback: (goods: CommonGoods) => void): void {
    build(COMMON_GOODS, (root) => isGoods(root) && callback(root));
  }

  getSoldierAvatar(model: string, callback: (animation: Animation) => void): void {
    const handOver = (node: Node) => {
      // The name leads the figure back to its pool.
      node.name = model;
      callback(node.requireComponent(Animation));
    };
    const pooled = this.pools.get(model)?.take();
    if (pooled) handOver(pooled);
    else build(SOLDIER_AVATARS + model, ({ node }) => handOver(node));
  }

  recoverSoldierAvatar(node: Node): void {
    const pool = this.pools.get(node.name) ?? new NodePool();
    this.pools.set(node.name, pool);
    pool.put(node);
  }

  /** The figure that stands for the army of a dungeon, and how many of them make a troop. */
  getModelNumAndNameByDungeonId(dungeonId: number): { modelNum: number; modelName: string } {
    const dungeon = ResTableMgr.row(ResTableNames.dungeonCfg, dungeonId);
    const isTeam = dungeon?.participation === ParticipateType.MULTI;
    const army = ResTableMgr.row(
      isTeam ? ResTableNames.monsterForcesCfg : ResTableNames.monsterArmyCfg,
      dungeon?.monsterArmyId,
    );
    const soldier = ResTableMgr.row(ResTableNames.monsterSoldierCfg, army?.armyOutlookSoldierId);
    return { modelNum: soldier?.modelNum ?? 1, modelName: soldier?.model ?? '' };
  }

  clear(): void {
    for (const pool of this.pools.values()) pool.clear();
    this.pools.clear();
  }

  protected override onDestroy(): void {
    this.clear();
  }
}

export const PoolMgr = new PoolManager();
