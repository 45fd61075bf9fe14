import { Component } from '@/engine';

/** Tells when its node is switched off, taken out of the scene or destroyed. */
export class NodeDisableChecker extends Component {
  private callback: (() => void) | null = null;

  setDisableCallback(callback: () => void): void {
    this.callback = callback;
  }

  protected override onDisable(): void {
    this.callback?.();
  }
}
