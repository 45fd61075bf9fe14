import { Component } from '../core/Component';
import { clamp } from '../core/geometry';
import type { Node } from '../core/Node';

/** Stretches `bar`, a child, from the node's left edge over a share of its width. */
export class ProgressBar extends Component {
  bar: Node | null = null;
  private share = 0;

  /** 0 to 1. Other values are clamped, and 0 / 0 is 0. */
  get progress(): number {
    return this.share;
  }

  set progress(progress: number) {
    this.share = clamp(progress || 0, 0, 1);
    this.draw();
  }

  protected override onAttach(): void {
    this.node.on('resize', () => this.draw());
  }

  protected override onConfigured(): void {
    this.draw();
  }

  protected draw(): void {
    if (!this.bar) return;
    this.bar.visible = this.share > 0;
    this.bar.width = this.node.width * this.share;
    this.bar.x = this.node.localBox.x + this.bar.anchorX * this.bar.width;
  }
}
