import { Component } from '@/engine';

const holders = new Set<HoldsNews>();

/** For what no news may talk over, such as a moment of reward: toasts and the banner wait while its node is shown. */
export class HoldsNews extends Component {
  static get isAnyShown(): boolean {
    return holders.size > 0;
  }

  protected override onEnable(): void {
    holders.add(this);
  }

  protected override onDisable(): void {
    holders.delete(this);
  }
}
