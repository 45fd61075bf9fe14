import type { Node } from '../core/Node';
import type { Motion, Run } from './Motion';

export class Sequence implements Motion {
  private node!: Node;
  private index = 0;

  constructor(private readonly steps: readonly Motion[]) {}

  begin(node: Node): void {
    this.node = node;
    this.index = 0;
    this.steps[0]?.begin(node);
  }

  advance(dt: number, run: Run): number | null {
    let left: number | null = dt;
    for (let step = this.steps[this.index]; step; step = this.steps[this.index]) {
      left = step.advance(left, run);
      if (left === null || run.isStopped) return null;
      this.steps[++this.index]?.begin(this.node);
    }
    return left;
  }
}
