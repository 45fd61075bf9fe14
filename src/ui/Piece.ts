import { Component } from '@/engine';
import type { EventId } from '@/runtime/config/CustomEvents';
import { onAnyEvent, whileEnabled, type Wire } from '@/runtime/wiring';

/**
 * A part of a screen that keeps itself up to date: it draws whenever it comes into view, and at the events that it
 * names. One that hid its own node would hear of nothing more, so it hides a child.
 */
export abstract class Piece extends Component {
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

  protected override onEnable(): void {
    this.redraw();
  }

  /** For news from its owner: out of view it waits, and is drawn as it comes there. */
  protected redraw(): void {
    if (this.isRunning) this.refresh();
  }
}
