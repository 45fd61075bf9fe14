import type { Node } from '../core/Node';
import type { Motion, Run } from './Motion';

export class Repeat implements Motion {
  private node!: Node;
  private done = 0;

  constructor(
    private readonly motion: Motion,
    private readonly times: number,
  ) {}

  begin(node: Node): void {
    this.node = node;
    this.done = 0;
    this.motion.begin(node);
  }

  advance(dt: number, run: Run): number | null {
    const left = this.motion.advance(dt, run);
    if (left === null || run.isStopped) return null;
    if (++this.done >= this.times) return left;
    this.motion.begin(this.node);
    // A motion that takes no time repeats once a frame, not for ever within one.
    return left < dt ? this.advance(left, run) : null;
  }
}
