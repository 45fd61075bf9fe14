import type { Node } from '../core/Node';
import { Signal } from '../core/Signal';
import type { Touch } from '../touch/Touch';
import { touches } from '../touch/touches';
import { ProgressBar } from './ProgressBar';

/** A progress bar that follows the finger, or the first of several. Setting `progress` is silent. */
export class Slider extends ProgressBar {
  knob: Node | null = null;
  readonly onSlide = new Signal<[progress: number]>();
  readonly onRelease = new Signal<[progress: number]>();
  private touch: Touch | null = null;

  protected override onLoad(): void {
    // At either end the knob stands half outside the track.
    for (const node of this.knob ? [this.node, this.knob] : [this.node]) {
      this.keep('enabled', () => node.on('touchstart', (touch) => this.grab(touch, node)));
      this.keep('enabled', () => node.on('touchmove', (touch) => this.follow(touch)));
      this.keep('enabled', () => node.on('touchend', (touch) => this.letGo(touch)));
      this.keep('enabled', () => node.on('touchcancel', (touch) => this.letGo(touch)));
    }
  }

  protected override onDisable(): void {
    this.touch = null;
  }

  protected override draw(): void {
    super.draw();
    if (this.knob) this.knob.x = this.node.localBox.x + this.node.width * this.progress;
  }

  private grab(touch: Touch, holder: Node): void {
    if (this.touch) return;
    this.touch = touch;
    touches.takeOver(holder);
    this.follow(touch);
  }

  private follow(touch: Touch): void {
    if (touch !== this.touch) return;
    this.progress = (this.node.toLocal(touch.location).x - this.node.localBox.x) / this.node.width;
    this.onSlide.emit(this.progress);
  }

  private letGo(touch: Touch): void {
    if (touch !== this.touch) return;
    this.touch = null;
    this.onRelease.emit(this.progress);
  }
}
