import type { Animation, Node } from '@/engine';

/** One soldier of a unit. While it stands it returns to rest after every clip; once it falls, it dies to the end. */
export class Figure {
  private isStanding = false;

  constructor(
    private readonly animation: Animation,
    private readonly model: string,
    private readonly restingPace: number,
  ) {
    this.node.active = false;
  }

  get node(): Node {
    return this.animation.node;
  }

  /** Seconds; 0 for a clip that the figure lacks. */
  durationOf(postfix: string): number {
    return this.animation.clip(this.model + postfix)?.duration ?? 0;
  }

  act(postfix: string): void {
    if (this.isStanding) this.play(postfix, 1, () => this.play('_stand', this.restingPace));
  }

  /** Also brings back a figure that has fallen or is falling. */
  takeHit(): void {
    this.isStanding = this.node.active = true;
    this.act('_hit');
  }

  fall(onGone: () => void): void {
    if (!this.isStanding) return;
    this.isStanding = false;
    this.play('_die', 1, () => {
      this.node.active = false;
      onGone();
    });
  }

  private play(postfix: string, speed: number, onFinished?: () => void): void {
    this.animation.speed = speed;
    this.animation.play(this.model + postfix, onFinished);
  }
}
