import type { AnyBattleRecord } from '@/battle/messages';
import { director, Node } from '@/engine';
import { prefabLibrary } from '@/runtime/assets/prefabLibrary';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EventMgr } from '@/runtime/EventMgr';
import { log } from '@/runtime/log';
import { RuntimeText } from '@/runtime/RuntimeText';
import { SingletonBase } from '@/runtime/SingletonBase';
import { setup } from '@/runtime/start/setup';
import { showTip } from '@/runtime/text';
import type { IScene } from './IScene';
import { SceneType, type SceneSwitchParam } from './SceneDefine';

export type SceneClasses = { readonly [T in SceneType]?: new () => IScene };

/** Owns the current scene object and its layout. */
class SceneManager extends SingletonBase {
  /** The launch scene names the scene classes; the runtime imports none of the battle's. */
  sceneClasses: SceneClasses = {};
  eSceneType = SceneType.None;
  /** From an accepted request until the old scene's tear-down begins. */
  isSwtiching = false;
  private heading = SceneType.None;
  private isReplay = false;
  /** Battles that follow the fight under way. */
  private following: (() => void)[] = [];
  private curScene?: IScene;
  private layout?: Node;

  /** Returns at once; the change comes after the next drawn frame. */
  SwitchScene(type: SceneType, force = false, param?: SceneSwitchParam): void {
    if (type === this.eSceneType && !force) return;
    const Scene = this.sceneClasses[type];
    if (!Scene) return showTip(RuntimeText.SceneFailed);
    this.isSwtiching = true;
    this.heading = type;
    this.isReplay = param?.data?.isPlayback === true;
    director.afterNextDraw(() => this.change(type, Scene, param));
  }

  /** A replay gives way to it. A fight comes to its result first, and ends when the player leaves that. */
  playBattle(type: SceneType, data: AnyBattleRecord): void {
    const play = () => this.SwitchScene(type, true, { data });
    if (this.isInBattle && !this.isReplay) this.following.push(play);
    else play();
  }

  GetCurrentScene(): IScene | undefined {
    return this.curScene;
  }

  IsMainScene(): boolean {
    return this.eSceneType === SceneType.SceneTypeMain;
  }

  /** From the request for a battle until the main scene is back. */
  get isInBattle(): boolean {
    return [this.eSceneType, this.heading].some((type) => type !== SceneType.None && type !== SceneType.SceneTypeMain);
  }

  /** False while the battle still loads. */
  IsBattleScene(): boolean {
    return !this.IsMainScene() && this.curScene?.loadOver === true;
  }

  GetMainScene(): IScene | undefined {
    return this.IsMainScene() ? this.curScene : undefined;
  }

  GetBattleScene(): IScene | undefined {
    return this.IsBattleScene() ? this.curScene : undefined;
  }

  /** Puts a layout beneath the panels, in place of the one before. That stays in view until the next has been drawn. */
  present(layout: Node): void {
    const { layout: last } = this;
    director.afterNextDraw(() => last?.destroy());
    layout.zIndex = -1;
    this.layout = director.root.addChild(layout);
  }

  override onUpdate(_dt: number, scaledDt: number): void {
    if (this.curScene?.loadOver) this.curScene.OnUpdate?.(scaledDt);
  }

  protected override onDestroy(): void {
    this.eSceneType = this.heading = SceneType.None;
    this.isSwtiching = false;
    this.following = [];
    this.curScene?.unInit();
    this.curScene = this.layout = undefined;
  }

  private change(type: SceneType, Scene: new () => IScene, param?: SceneSwitchParam): void {
    this.isSwtiching = false;
    this.curScene?.unInit();
    const scene = (this.curScene = new Scene());
    try {
      setup.hosts?.UIManager?.cleanUpNotMainScenePanel(type);
    } catch (error) {
      log.error('Could not clean up the panels:', error);
    }
    const toMain = type === SceneType.SceneTypeMain;
    // A second tap on the way out must not pass over a battle.
    const next = toMain && this.heading === type ? this.following.shift() : undefined;
    if (toMain && !next && !this.IsMainScene()) EventMgr.emit(CustomEvents.BattleSceneBackToMain);
    scene.init(toMain ? 'MainScene' : 'BattleScene');
    scene.setParamExt(param);
    this.eSceneType = type;

    director.paused = !toMain;
    // Before the main scene opens anything: that waits until the last battle is over.
    next?.();
    // The main scene is empty and needs no load, so it is always there to fall back on.
    if (toMain) return this.enter(scene, new Node(scene.sceneFileName));
    prefabLibrary.load(`./Prefabs/Scenes/${scene.sceneFileName}`, (_error, prefab) => {
      if (scene !== this.curScene) return;
      director.paused = false;
      if (prefab) return this.enter(scene, prefab.instantiate().node);
      showTip(RuntimeText.SceneFailed);
      this.SwitchScene(SceneType.SceneTypeMain);
    });
  }

  private enter(scene: IScene, layout: Node): void {
    this.present(layout);
    scene.root = layout;
    scene.loadOver = true;
    scene.runSceneOver();
  }
}

export const SceneMgr = new SceneManager();
