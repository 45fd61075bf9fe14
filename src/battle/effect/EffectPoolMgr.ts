import { IMgr } from '@/battle/scene/IMgr';
import { NodePool, stopTweens, type Node, type Prefab } from '@/engine';
import { ResCache } from '@/runtime/assets/ResCache';
import { log } from '@/runtime/log';

const SKILL_FOLDER = './Prefabs/Effect/Skill/';
const WORD_FOLDER = './Prefabs/Effect/FightingWord/';
const WORDS = { normal: 'NormalWord', art: 'ArtWord', duelResult: 'MultiBattleResult' };

/** Gets `null` where there is no such art. Called at once when the prefab is at hand, and never after the battle. */
type NodeCallback = (node: Node | null) => void;

/** Lends out everything that a battle shows for a moment. A node's name is the name of its prefab and of its pool. */
export class EffectPoolMgr extends IMgr {
  /** `null` for one that failed: it is not waited for a second time. */
  private readonly prefabs = new Map<string, Prefab | null>();
  private readonly pools = new Map<string, NodePool>();
  private isOver = false;

  override InitSceneRes(): void {
    for (const name of Object.values(WORDS)) this.load(WORD_FOLDER, name);
  }

  override UnInit(): void {
    super.UnInit();
    this.isOver = true;
    for (const pool of this.pools.values()) pool.clear();
    this.pools.clear();
    this.prefabs.clear();
  }

  preload(skillEffects: Iterable<string>): void {
    for (const name of skillEffects) this.load(SKILL_FOLDER, name);
  }

  getSkillEffect(name: string, callback: NodeCallback): void {
    this.get(SKILL_FOLDER, name, callback);
  }

  getFightWordEffect_normal(callback: NodeCallback): void {
    this.get(WORD_FOLDER, WORDS.normal, callback);
  }

  getFightWordEffect_art(callback: NodeCallback): void {
    this.get(WORD_FOLDER, WORDS.art, callback);
  }

  getMultiBattleResult(callback: NodeCallback): void {
    this.get(WORD_FOLDER, WORDS.duelResult, callback);
  }

  /** The node comes out again as a new one would: upright, unmirrored and in full view. */
  recoverEffect(node: Node): void {
    stopTweens(node);
    this.poolOf(node.name).put(node);
    Object.assign(node, { x: 0, y: 0, zIndex: 0, angle: 0, scale: 1, opacity: 255, active: true });
  }

  private get(folder: string, name: string, callback: NodeCallback): void {
    if (name === '') return callback(null);
    this.load(folder, name, (prefab) => {
      const node = prefab && (this.poolOf(name).take() ?? prefab.instantiate().node);
      if (node) node.name = name;
      callback(node);
    });
  }

  private load(folder: string, name: string, callback?: (prefab: Prefab | null) => void): void {
    const known = this.prefabs.get(name);
    if (known !== undefined) return callback?.(known);
    ResCache.LoadPrefab(folder + name, (error, prefab) => {
      if (this.isOver) return;
      if (error) log.warn(error.message);
      this.prefabs.set(name, prefab ?? null);
      callback?.(prefab ?? null);
    });
  }

  private poolOf(name: string): NodePool {
    const pool = this.pools.get(name) ?? new NodePool();
    this.pools.set(name, pool);
    return pool;
  }
}
