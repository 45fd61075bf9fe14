import type { Node } from '../core/Node';
import { Signal } from '../core/Signal';
import type { Touch } from '../touch/Touch';
import { touches } from '../touch/touches';
import { ProgressBar } from './ProgressBar';

/** A progress bar that follows the finger. Setting `progress` is silent. */
export class Slider extends ProgressBar {
  knob: Node | null = null;
  readonly onSlide = new Signal<[progress: number]>();
  readonly onRelease = new Signal<[progress: number]>();

  protected override onLoad(): void {
    // At either end the knob stands half outside the track.
    for (const node of this.knob ? [this.node, this.knob] : [this.node]) {
      this.keep('enabled', () => node.on('touchstart', (touch) => this.grab(touch, node)));
      this.keep('enabled', () => node.on('touchmove', (touch) => this.follow(touch)));
      this.keep('enabled', () => node.on('touchend', () => this.onRelease.emit(this.progress)));
      this.keep('enabled', () => node.on('touchcancel', () => this.onRelease.emit(this.progress)));
    }
  }

  protected override draw(): void {
    super.draw();
    if (this.knob) this.knob.x = this.node.localBox.x + this.node.width * this.progress;
  }

  private grab(touch: Touch, holder: Node): void {
    touches.takeOver(holder);
    this.follow(touch);
  }

  private follow(touch: Touch): void {
    this.progress = (this.node.toLocal(touch.location).x - this.node.localBox.x) / this.node.width;
    this.onSlide.emit(this.progress);
  }
}
