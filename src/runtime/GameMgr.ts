import { PackageType, PlatformId } from './config/CommonEnum';
import { EventMgr } from './EventMgr';
import { ModelMgr } from './ModelMgr';
import { NetworkMgr } from './net/NetworkMgr';
import { ResTableMgr } from './ResTableMgr';
import { readSettings, type GameSettings } from './settings';
import type { Hosts } from './hosts';
import type { SingletonBase } from './SingletonBase';
import { TimeMgr } from './TimeMgr';

/** The managers by level, in the order of start and of frame updates. A level starts when the one before is ready. */
const managerLevels = (): SingletonBase[][] => [[EventMgr, NetworkMgr, ResTableMgr, TimeMgr], [ModelMgr]];

/** Starts the managers, drives them every frame and tears them down. */
class GameManager {
  UIManager: Hosts['UIManager'];
  GameTools: Hosts['GameTools'];
  LoginPanel: Hosts['LoginPanel'];
  /** The only setting that changes while the game runs: the native shell or the login reply may replace it. */
  platformId = PlatformId.DEFAULT_ACCOUNT;
  curFrameCount = 0;
  private settings = readSettings('');
  private started: SingletonBase[] = [];

  get packageType() {
    return this.settings.packageType;
  }

  get languageType() {
    return this.settings.languageType;
  }

  get appLoginType() {
    return this.settings.appLoginType;
  }

  get accountServerUrl(): string {
    const urls = this.settings.accountServerUrls;
    return urls[this.packageType] ?? urls[PackageType.BETA];
  }

  /** 1 when the build skips the check of the phone code. It follows the build's platform, not the current one. */
  getPhoneCodeFlag(): number {
    return Number(this.packageType === PackageType.BETA && this.settings.platformId === PlatformId.DEFAULT_ACCOUNT);
  }

  configure(settings: GameSettings): void {
    this.settings = settings;
    this.platformId = settings.platformId;
  }

  init(): void {
    this.startLevel(0);
  }

  update(dt: number): void {
    this.curFrameCount++;
    for (const manager of this.started) manager.onUpdate?.(dt);
  }

  tearDown(): void {
    NetworkMgr.disconnect();
    for (const manager of this.started.toReversed()) manager.onDestroy();
    this.started = [];
    this.curFrameCount = 0;
  }

  private startLevel(level: number): void {
    const managers = managerLevels()[level];
    if (!managers) return;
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
