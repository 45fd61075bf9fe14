import { Node } from '@/engine';
import { PoolMgr } from '@/runtime/assets/PoolMgr';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EventMgr } from '@/runtime/EventMgr';
import { TimeMgr } from '@/runtime/TimeMgr';
import type { SceneSwitchParam, SceneType } from './SceneDefine';

/** A scene object: made anew at every switch, and called by `SceneMgr` in the order of the hooks below. */
export abstract class IScene {
  abstract readonly eSceneType: SceneType;
  sceneFileName = '';
  /** The scene's layout, from `runSceneOver` on. */
  root = new Node();
  loadOver = false;
  isUnInited = false;

  init(sceneFileName: string): void {
    this.sceneFileName = sceneFileName;
    this.isUnInited = false;
  }

  setParamExt(_param?: SceneSwitchParam): void {}

  /** The finishing step, once the layout has loaded. */
  runSceneOver(): void {
    TimeMgr.setTimeScale(1);
    PoolMgr.clear();
    EventMgr.emit(CustomEvents.RunSceneOver);
  }

  /** Every frame once `loadOver` is set, with scaled time. */
  OnUpdate?(dt: number): void;

  /** Also comes to a scene whose load failed or was overtaken, without `runSceneOver` before it. */
  unInit(): void {
    this.isUnInited = true;
  }
}
