import { Component } from '../core/Component';
import { Signal } from '../core/Signal';
import type { Touch } from '../touch/Touch';

const MIN_TOUCH_SIZE = 64;

/** Turns a touch that ends where it began into a click. It has no look of its own. */
export class Button extends Component {
  /** A button that is not interactable still keeps the touch from the nodes beneath. */
  interactable = true;
  readonly onClick = new Signal();
  /** For the look: the finger went down on the button (true), or left it (false). */
  readonly onPressed = new Signal<[pressed: boolean]>();
  private touch: Touch | null = null;
  private pressed = false;

  protected override onAttach(): void {
    const { node } = this;
    node.minTouchSize ||= MIN_TOUCH_SIZE;
    this.keep('enabled', () => node.on('touchstart', (touch) => this.press(touch)));
    this.keep('enabled', () =>
      node.on('touchmove', (touch) => touch === this.touch && this.showPressed(touch.isInside(node))),
    );
    this.keep('enabled', () => node.on('touchend', (touch) => this.release(touch, touch.isInside(node))));
    this.keep('enabled', () => node.on('touchcancel', (touch) => this.release(touch, false)));
  }

  protected override onDisable(): void {
    this.release(this.touch, false);
  }

  protected click(): void {
    this.onClick.emit();
  }

  private press(touch: Touch): void {
    if (!this.interactable) return;
    this.touch = touch;
    this.showPressed(true);
  }

  private release(touch: Touch | null, inside: boolean): void {
    if (touch !== this.touch) return;
    this.touch = null;
    this.showPressed(false);
    if (inside && this.interactable) this.click();
  }

  private showPressed(pressed: boolean): void {
    if (pressed === this.pressed) return;
    this.pressed = pressed;
    this.onPressed.emit(pressed);
  }
}
