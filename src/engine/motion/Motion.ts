import type { Node } from '../core/Node';

export interface Motion {
  begin(node: Node): void;
  /** Moves on by `dt` seconds. Returns the time left over once it is done, and `null` until then. */
  advance(dt: number, run: Run): number | null;
}

/** One playing of a motion, which a callback inside it may end. */
export interface Run {
  readonly isStopped: boolean;
}
