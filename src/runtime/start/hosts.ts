import type { Node } from '@/engine';
import type { FullPanelParams, HoverPanelParams } from '@/runtime/config/PanelArgs';
import type { UIPanelType } from '@/runtime/config/UIPanelType';
import type { SceneType } from '@/runtime/scenes/SceneDefine';
import type { GameTools } from '@/ui/GameTools';

/** What the runtime needs of the panel manager. */
export interface PanelHost {
  readonly node: Node;
  readonly GuideManager: { init(): void };
  showPanel<T extends UIPanelType>(type: T, ...params: FullPanelParams<NoInfer<T>>): void;
  showHoverPanel<T extends UIPanelType>(type: T, ...params: HoverPanelParams<NoInfer<T>>): void;
  showCommonMaskPanel(): () => void;
  isMainUILoaded(): boolean;
  cleanUpNotMainScenePanel(sceneType: SceneType): void;
  showWaiting(): void;
}

export interface LoginScreen {
  readonly node: Node;
  ShowSplash(onEnd: () => void): void;
  /** `onRead` runs at once if there are none. */
  showNotices(onRead: () => void): void;
  Init(version?: string): void;
}

/** The parts of the rooms above that the launch scene hands to `GameMgr`. One that is missing is skipped. */
export interface Hosts {
  UIManager?: PanelHost;
  GameTools?: typeof GameTools;
  LoginPanel?: LoginScreen;
  /** What a game that has ended leaves on the page. */
  createEndScreen(): Node;
  /** Loads the page anew. */
  reload(): void;
}
