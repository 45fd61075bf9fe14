import { Refreshable } from './Refreshable';

/**
 * A part of a screen that keeps itself up to date: it draws whenever it comes into view, and at the events that it
 * names. One that hid its own node would hear of nothing more, so it hides a child.
 */
export abstract class Piece extends Refreshable {
  protected override onEnable(): void {
    this.redraw();
  }
}
