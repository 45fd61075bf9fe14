import type { Node } from '../core/Node';
import type { Motion, Run } from './Motion';

export class Parallel implements Motion {
  private unfinished = new Set<Motion>();

  constructor(private readonly parts: readonly Motion[]) {}

  begin(node: Node): void {
    this.unfinished = new Set(this.parts);
    for (const part of this.parts) part.begin(node);
  }

  advance(dt: number, run: Run): number | null {
    let least = dt;
    for (const part of this.unfinished) {
      const left = part.advance(dt, run);
      if (run.isStopped) return null;
      if (left === null) continue;
      this.unfinished.delete(part);
      least = Math.min(least, left);
    }
    return this.unfinished.size === 0 ? least : null;
  }
}
