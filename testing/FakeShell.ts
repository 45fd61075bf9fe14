import type { NativeShell, ShellEvents } from '@/runtime/native/NativeShell';

type Listeners<Names extends keyof ShellEvents = keyof ShellEvents> = {
  [E in Names]?: (argument: ShellEvents[E]) => void;
};

/** A shell with every login service. Stub the global `nativeShell` with it before the client starts. */
export class FakeShell implements NativeShell {
  /** Every call so far, as the method's name and its arguments. */
  readonly calls: unknown[][] = [];
  private readonly listeners: Listeners = {};

  readonly AppActivity = {
    javaCopy: this.recorded('javaCopy'),
    backToFunction: this.recorded('backToFunction'),
    wechatLogin: this.recorded('wechatLogin'),
    qucik_login: this.recorded('qucik_login'),
    qucik_upload: this.recorded('qucik_upload'),
  };

  readonly SDKActivity = { login: this.recorded('login'), exit: this.recorded('exit') };

  on<E extends keyof ShellEvents>(event: E, listener: (argument: ShellEvents[E]) => void): void {
    const listeners: Listeners<E> = this.listeners;
    listeners[event] = listener;
  }

  send<E extends keyof ShellEvents>(event: E, argument: ShellEvents[E]): void {
    this.listeners[event]?.(argument);
  }

  private recorded(method: string) {
    return (...args: unknown[]) => void this.calls.push([method, ...args]);
  }
}
