export interface QuickSdkLoginData {
  uid: string;
  token: string;
  channelId: string;
  imei: string;
}

/** Event name → its argument. The names are the shell's own, spelling and all. */
export interface ShellEvents {
  SdkGotIMEIEvent: string;
  SdkLoginEvent: { authToken: string };
  SdkLogoutEvent: void;
  SdkLoginCancelEvent: void;
  SdkExitCancelEvent: void;
  SdkExitConfirmEvent: void;
  /** The authorisation code. */
  SdkWechatLoginEvent: string;
  QuickSdkLoginSuccessEvent: QuickSdkLoginData;
  QuickSdkLogoutSuccessEvent: void;
  QuickSdkSwtichAccountSuccessEvent: void;
  QuickSdkPaytSuccessEvent: void;
  QuickSdkExitSuccessEvent: void;
}

/**
 * What the client asks of the application around it. A native shell puts an object of this shape at
 * `window.nativeShell` before the page's scripts run, and leaves out the login services that it does not carry.
 */
export interface NativeShell {
  readonly AppActivity: {
    /** A shell in which copying can fail says whether it worked. */
    javaCopy(text: string): void | Promise<boolean>;
    backToFunction(): void;
    wechatLogin?(): void;
    qucik_login?(): void;
    qucik_upload?(roleReport: string, first: boolean): void;
  };
  /** The vivo store's integration. */
  readonly SDKActivity?: {
    login(): void;
    exit(): void;
  };
  /** An event has one listener: a later one takes its place. */
  on?<E extends keyof ShellEvents>(event: E, listener: (argument: ShellEvents[E]) => void): void;
}

declare global {
  var nativeShell: NativeShell | undefined;
}
