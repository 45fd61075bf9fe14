import { connect, type Wire } from '@/runtime/wiring';

/** A manager of a battle. The scene logic calls the hooks of all its managers in order. */
export abstract class IMgr {
  /** Heard from `Init` to `UnInit`. */
  protected readonly wiring: readonly Wire[] = [];
  private disconnect?: () => void;
  private trigger?: { secondsLeft: number; callback: () => void };

  Init(): void {
    this.disconnect = connect(this.wiring);
  }

  InitSceneRes(): void {}

  IsResLoaded(): boolean {
    return true;
  }

  update(dt: number): void {
    const { trigger } = this;
    if (!trigger || (trigger.secondsLeft -= dt) > 0) return;
    this.clearSecondTrigger();
    trigger.callback();
  }

  UnInitSceneRes(): void {}

  UnInit(): void {
    this.disconnect?.();
    this.clearSecondTrigger();
  }

  /** The manager's one timer: arming it replaces what was pending. */
  yieldSecondTrigger(seconds: number, callback: () => void): void {
    this.trigger = { secondsLeft: seconds, callback };
  }

  clearSecondTrigger(): void {
    this.trigger = undefined;
  }
}
