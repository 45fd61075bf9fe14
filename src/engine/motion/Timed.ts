import type { Node } from '../core/Node';
import { TIME_TOLERANCE } from '../core/Timer';
import { ease, type Easing } from './easing';
import type { Motion } from './Motion';

/** Reads where the node starts from, and returns what puts it at a share of the way. */
type Way = (node: Node) => (share: number) => void;

/** A change spread over a time. */
export class Timed implements Motion {
  private elapsed = 0;
  private goTo: ReturnType<Way> = () => {};

  constructor(
    private readonly duration: number,
    private readonly way: Way,
    private readonly easing: Easing = ease.linear,
  ) {}

  begin(node: Node): void {
    this.elapsed = 0;
    this.goTo = this.way(node);
  }

  advance(dt: number): number | null {
    this.elapsed += dt;
    // Asked this way round, a duration that is no number ends at once.
    const running = this.elapsed + TIME_TOLERANCE < this.duration;
    this.goTo(running ? this.easing(this.elapsed / this.duration) : 1);
    return running ? null : Math.max(0, this.elapsed - this.duration || 0);
  }
}
