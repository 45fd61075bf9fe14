import { Component } from '../core/Component';
import { Signal } from '../core/Signal';
import type { Touch } from './Touch';

/** A node's touches as signals. Without any listener it simply keeps them from the nodes beneath. */
export class TouchArea extends Component {
  readonly onTouchStart = new Signal<[touch: Touch]>();
  readonly onTouchMove = new Signal<[touch: Touch]>();
  /** Inside the node or outside it: ask `touch.isInside`. */
  readonly onTouchEnd = new Signal<[touch: Touch]>();
  readonly onTouchCancel = new Signal<[touch: Touch]>();

  protected override onAttach(): void {
    this.keep('enabled', () => this.node.on('touchstart', (touch) => this.onTouchStart.emit(touch)));
    this.keep('enabled', () => this.node.on('touchmove', (touch) => this.onTouchMove.emit(touch)));
    this.keep('enabled', () => this.node.on('touchend', (touch) => this.onTouchEnd.emit(touch)));
    // A node that is hidden in mid-gesture must still learn that its touch is over.
    this.keep('alive', () => this.node.on('touchcancel', (touch) => this.onTouchCancel.emit(touch)));
  }
}
