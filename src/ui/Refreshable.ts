import { Component } from '@/engine';
import type { EventId } from '@/runtime/config/CustomEvents';
import { onAnyEvent, whileEnabled, type Wire } from '@/runtime/wiring';

/** Redraws itself at the events that it names, while it is in view. Its owner draws it as it comes there. */
export abstract class Refreshable extends Component {
  /** The events that redraw it while it is in view. */
  protected readonly refreshOn: readonly EventId[] = [];
  /** What else it listens to while it is in view. */
  protected readonly wiring: readonly Wire[] = [];

  /** Draws everything from the models. */
  protected refresh(): void {}

  protected override onAttach(): void {
    whileEnabled(
      this,
      ...this.wiring,
      onAnyEvent(this.refreshOn, () => this.redraw()),
    );
  }

  /** For news from its owner: out of view it waits, and is drawn as it comes there. */
  protected redraw(): void {
    if (this.isRunning) this.refresh();
  }
}
