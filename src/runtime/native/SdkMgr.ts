/*
 * Links the game to the native shell, or to the browser fallback where there is none. On
 * initialisation it subscribes to the shell's events for the current platform and turns them into
 * logins, server resets, restarts and exits. In the other direction, its call methods compare
 * `setup.platformId` before they ask for a login or an exit. That id is shared state: the WeChat
 * flow changes it, so it decides which later calls have an effect.
 */
import { PlatformId } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import { SingletonBase } from '@/runtime/SingletonBase';
import { setup } from '@/runtime/start/setup';
import { browserShell } from './browserShell';
import type { NativeShell } from './NativeShell';

function listenToVivo(shell: NativeShell): void {
  // Emitting without an argument hands listeners `undefined` as the chosen server.
  const forgetServer = () => EventMgr.emit(CustomEvents.ChoosedServer);
  // The one token serves as both arguments of the account login.
  shell.on?.('SdkLoginEvent', ({ authToken }) => ModelMgr.LoginModel.httpAccountLogin(authToken, authToken));
  shell.on?.('SdkLogoutEvent', forgetServer);
  shell.on?.('SdkLoginCancelEvent', forgetServer);
}

function listenToWechat(shell: NativeShell): void {
  shell.on?.('SdkWechatLoginEvent', (code) => {
    // Must come before the login call, which would otherwise run under DEFAULT_ACCOUNT.
    setup.platformId = PlatformId.WECHAT;
    ModelMgr.LoginModel.httpAccountLogin(code, code);
  });
}

function listenToAggregator(shell: NativeShell): void {
  shell.on?.('QuickSdkLoginSuccessEvent', (data) => ModelMgr.LoginModel.httpAccountLogin_quick(data));
  // `setup.game` may still be unset when the shell speaks; the event is then dropped.
  shell.on?.('QuickSdkSwtichAccountSuccessEvent', () => setup.game?.restartGame());
  shell.on?.('QuickSdkLogoutSuccessEvent', () => setup.game?.endGame());
  shell.on?.('QuickSdkExitSuccessEvent', () => setup.game?.endGame());
}

/**
 * DEFAULT_ACCOUNT listens for WeChat too, since a WeChat login starts from that platform.
 * Platforms without an entry get just the device id.
 */
const PLATFORM_EVENTS: Partial<Record<PlatformId, (shell: NativeShell) => void>> = {
  [PlatformId.DEFAULT_ACCOUNT]: listenToWechat,
  [PlatformId.WECHAT]: listenToWechat,
  [PlatformId.VIVO]: listenToVivo,
  [PlatformId.QUICK]: listenToAggregator,
};

/** The client's only contact with the shell around it. A call for a service that the shell lacks does nothing. */
class SdkManager extends SingletonBase {
  /** The device's id, once the shell has sent it. */
  imei = '';

  /**
   * Looked up at each use rather than stored, so a shell that is replaced later is still found.
   */
  private get shell(): NativeShell {
    return globalThis.nativeShell ?? browserShell;
  }

  get hasWechatLogin(): boolean {
    return this.shell.AppActivity.wechatLogin !== undefined;
  }

  /**
   * Listeners are attached before readiness is reported, so whoever waits for it finds them in
   * place.
   */
  protected override onInit(): void {
    this.imei = '';
    this.shell.on?.('SdkGotIMEIEvent', (imei) => (this.imei = imei));
    PLATFORM_EVENTS[setup.platformId]?.(this.shell);
    this.reportReady();
  }

  callSdkLoginFunction(): void {
    if (setup.platformId === PlatformId.VIVO) this.shell.SDKActivity?.login();
    if (setup.platformId === PlatformId.QUICK) this.shell.AppActivity.qucik_login?.();
    // A finished WeChat login leaves the platform at WECHAT, while the call below acts on
    // DEFAULT_ACCOUNT alone. Without this reset a second login would do nothing.
    if (setup.platformId === PlatformId.WECHAT) setup.platformId = PlatformId.DEFAULT_ACCOUNT;
    this.callSdkWechatLoginFunction();
  }

  callSdkWechatLoginFunction(): void {
    if (setup.platformId === PlatformId.DEFAULT_ACCOUNT) this.shell.AppActivity.wechatLogin?.();
  }

  callSdkExitFunction(): void {
    if (setup.platformId === PlatformId.VIVO) this.shell.SDKActivity?.exit();
  }

  /** Says whether the text has reached the clipboard. */
  async callJavaCopyFunction(text: string): Promise<boolean> {
    // A shell that returns nothing counts as success, since `undefined !== false`; an explicit
    // `false` alone means failure.
    return (await this.shell.AppActivity.javaCopy(text)) !== false;
  }

  callBackToFunction(): void {
    this.shell.AppActivity.backToFunction();
  }

  /** The aggregator wants a new role reported twice: as created, then as entered. */
  callUploadFunction_quick(gameRoleID: number, roleCreateTime: number, first = false): void {
    // The keys are part of what the shell receives: role 7 created at 1000 gives
    // `{"gameRoleID":7,"roleCreateTime":1000}`.
    const report = JSON.stringify({ gameRoleID, roleCreateTime });
    if (first) this.shell.AppActivity.qucik_upload?.(report, true);
    this.shell.AppActivity.qucik_upload?.(report, false);
  }

  /** No shell takes part in a purchase: the game server delivers it. */
  callPayFunction(_purchase: unknown): void {}
}

export const SdkMgr = new SdkManager();
