/** Keeps a sum of frame times from missing its mark by a rounding error. */
export const TIME_TOLERANCE = 1e-9;

export class Timer {
  private elapsed = 0;

  constructor(
    readonly callback: () => void,
    private readonly interval: number,
    private remaining: number,
    private readonly createdInFrame: number,
  ) {}

  get isOver(): boolean {
    return this.remaining <= 0;
  }

  cancel(): void {
    this.remaining = 0;
  }

  /** Fires as often as it is due, while `mayFire` holds. An interval of 0 means once a frame. */
  advance(dt: number, frame: number, mayFire: () => boolean): void {
    if (frame === this.createdInFrame) return;
    this.elapsed += dt;
    while (!this.isOver && this.elapsed + TIME_TOLERANCE >= this.interval && mayFire()) {
      this.elapsed -= this.interval;
      this.remaining--;
      this.callback();
      if (this.interval <= 0) return;
    }
  }
}
