import { audio, director, Node } from '@/engine';
import { PoolMgr } from '@/runtime/assets/PoolMgr';
import { PackageType, PlatformId } from '@/runtime/config/CommonEnum';
import { SceneMusicType } from '@/runtime/config/SoundEnum';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import { SdkMgr } from '@/runtime/native/SdkMgr';
import { NetworkMgr } from '@/runtime/net/NetworkMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { SceneMgr } from '@/runtime/scenes/SceneMgr';
import type { SingletonBase } from '@/runtime/SingletonBase';
import { SoundManager } from '@/runtime/sound/SoundManager';
import { TimeMgr } from '@/runtime/TimeMgr';
import { HotUpdateChecker } from '@/runtime/update/HotUpdateChecker';
import { onUpdateChecked } from '@/runtime/update/onUpdateChecked';
import { FrameLoop } from './FrameLoop';
import type { Hosts } from './hosts';
import type { GameSettings } from './settings';
import { setup } from './setup';

/** Android's back key, where a shell hands it on to the page. */
const BACK_KEY = 'GoBack';

/** The managers by level, in the order of start and of frame updates. A level starts when the one before is ready. */
const managerLevels = (): SingletonBase[][] => [
  [EventMgr, NetworkMgr, ResTableMgr, TimeMgr, PoolMgr, SdkMgr],
  [SoundManager, SceneMgr, ModelMgr],
];

/** Starts the managers, drives them every frame and tears them down. */
class GameManager {
  curFrameCount = 0;
  /** Whether every manager has reported. */
  isReady = false;
  private started: SingletonBase[] = [];

  get platformId() {
    return setup.platformId;
  }

  set platformId(platformId: PlatformId) {
    setup.platformId = platformId;
  }

  get UIManager() {
    return setup.hosts?.UIManager;
  }

  get GameTools() {
    return setup.hosts?.GameTools;
  }

  get LoginPanel() {
    return setup.hosts?.LoginPanel;
  }

  get version() {
    return setup.settings.version;
  }

  get packageType() {
    return setup.settings.packageType;
  }

  get languageType() {
    return setup.settings.languageType;
  }

  get appLoginType() {
    return setup.settings.appLoginType;
  }

  get clientSecure() {
    return setup.settings.clientSecure;
  }

  /** 1 when the build skips the check of the phone code. It follows the build's platform, not the current one. */
  getPhoneCodeFlag(): number {
    return Number(this.packageType === PackageType.BETA && setup.settings.platformId === PlatformId.DEFAULT_ACCOUNT);
  }

  /** Shows the launch scene and its splash; the managers start when that has ended. */
  launch(settings: GameSettings, hosts: Hosts): void {
    Object.assign(setup, { settings, platformId: settings.platformId, hosts, game: this });
    const { UIManager, LoginPanel } = hosts;

    // It hangs beside the scenes, above them, and so outlives them.
    const root = new Node('GameMgr');
    root.insets = { left: 0, right: 0, top: 0, bottom: 0 };
    const loop = root.addComponent(FrameLoop);
    loop.onUpdate.add((dt, scaledDt) => this.update(dt, scaledDt));
    loop.onLateUpdate.add(() => this.started.forEach((manager) => manager.onLateUpdate?.()));
    loop.keep('alive', () => director.keyPressed.add((key) => key === BACK_KEY && SdkMgr.callBackToFunction()));
    director.root.addChild(root);
    if (UIManager) {
      UIManager.node.active = false;
      root.addChild(UIManager.node);
    }

    ResTableMgr.prefetch();
    if (!LoginPanel) return this.startLevel(0);
    SceneMgr.present(LoginPanel.node);
    LoginPanel.ShowSplash(() => this.startLevel(0));
  }

  restartGame(): void {
    this.tearDown();
    setup.hosts?.reload();
  }

  /** A page can't close itself, so it falls quiet behind a screen that offers a new start. */
  endGame(): void {
    // Built first, while its captions can still be read.
    const screen = setup.hosts?.createEndScreen();
    this.tearDown();
    if (screen) director.root.addChild(screen);
  }

  tearDown(): void {
    NetworkMgr.disconnect();
    // The views go first: their last hooks still read the models.
    director.reset();
    for (const manager of this.started.toReversed()) manager.tearDown();
    audio.stopAll();
    this.started = [];
    this.isReady = false;
    this.curFrameCount = 0;
  }

  private update(dt: number, scaledDt: number): void {
    this.curFrameCount++;
    for (const manager of this.started) manager.onUpdate?.(dt, scaledDt);
  }

  private onReady(): void {
    this.isReady = true;
    HotUpdateChecker.checkUpdata(onUpdateChecked);
    SoundManager.playSceneMusicByID(SceneMusicType.Login);
  }

  private startLevel(level: number): void {
    const managers = managerLevels()[level];
    if (!managers) return this.onReady();
    // Both are settled first: the report that completes this level starts the next before it returns.
    this.started = [...this.started, ...managers];
    let unreported = managers.length;
    const checkLoadManager = () => {
      if (--unreported === 0) this.startLevel(level + 1);
    };
    for (const manager of managers) manager.init(checkLoadManager);
  }
}

export const GameMgr = new GameManager();
