/*
 * Keeps the record of one battle twice, as the live one that playback changes and as an untouched
 * copy, and passes the scene's lifecycle calls on to the managers. The subclass supplies these in
 * `MgrPool`, and every hook runs through them in that order. While they load, `update` also
 * reports the progress as an event.
 */
import { EffectPoolMgr } from '@/battle/effect/EffectPoolMgr';
import type { AnyBattleRecord } from '@/battle/messages';
import type { BattleType, WinLevel } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EventMgr } from '@/runtime/EventMgr';
import type { BattleScene } from './BattleScene';
import type { BattleSceneBase } from './BattleSceneBase';
import type { IMgr } from './IMgr';

/** Owns a battle's record and its managers. */
export abstract class SceneBattleLogicBase<R extends AnyBattleRecord = AnyBattleRecord> {
  /**
   * Set by a field of the subclass, so it does not exist yet while the constructor below runs.
   */
  protected abstract readonly MgrPool: readonly IMgr[];
  private readonly cachedBattleData: R;
  private readonly effectPoolMgr: EffectPoolMgr;
  private resLoadedMgrCount = 0;

  constructor(
    readonly scene: BattleSceneBase,
    private readonly battleData: R,
    readonly layers: BattleScene,
  ) {
    // Cloned here because the subclass creates its managers right after this constructor, and they
    // can reach the live record.
    this.cachedBattleData = structuredClone(battleData);
    this.effectPoolMgr = new EffectPoolMgr();
  }

  /** The live record, which playback uses up and writes into. */
  getBattleData(): R {
    return this.battleData;
  }

  /** The record as it arrived, for a replay. */
  getCachedBattleData(): R {
    return this.cachedBattleData;
  }

  getLeftCampInfos(): R['battleReport']['campInfos'][0] {
    return this.battleData.battleReport.campInfos[0];
  }

  getRightCampInfos(): R['battleReport']['campInfos'][1] {
    return this.battleData.battleReport.campInfos[1];
  }

  getBattleResult(): WinLevel {
    return this.battleData.battleReport.result;
  }

  getBattleType(): BattleType {
    return this.battleData.battleReport.battleType;
  }

  getEffectPoolMgr(): EffectPoolMgr {
    return this.effectPoolMgr;
  }

  init(): void {
    for (const manager of this.MgrPool) manager.Init();
  }

  initSceneRes(): void {
    for (const manager of this.MgrPool) manager.InitSceneRes();
  }

  update(dt: number): void {
    for (const manager of this.MgrPool) manager.update(dt);
    // Comes after the managers' own updates, and stops for good once all have loaded.
    if (this.resLoadedMgrCount < this.MgrPool.length) this.countLoaded();
  }

  unInitSceneRes(): void {
    for (const manager of this.MgrPool) manager.UnInitSceneRes();
  }

  unInit(): void {
    for (const manager of this.MgrPool) manager.UnInit();
  }

  private countLoaded(): void {
    const loadedCount = this.MgrPool.filter((manager) => manager.IsResLoaded()).length;
    // Only a change is reported. With three managers the counts may go 1, 2, 3 or straight to 3,
    // and a count of zero at the start sends nothing.
    if (loadedCount === this.resLoadedMgrCount) return;
    this.resLoadedMgrCount = loadedCount;
    EventMgr.emit(CustomEvents.LoadedFightManager, { loadedCount, totalCount: this.MgrPool.length });
  }
}
