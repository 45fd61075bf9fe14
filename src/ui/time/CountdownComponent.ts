import { Component } from '@/engine';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { TimeMgr } from '@/runtime/TimeMgr';
import { onEvent, whileEnabled } from '@/runtime/wiring';

export enum CountdownState {
  Work = 0,
  Closed = 1,
}

type Handle = (countdown: CountdownComponent) => void;

export interface CountdownData {
  /** The end, in seconds on the server's clock. */
  Timestamp: number;
  StartHandle?: Handle;
  /** The end had passed at the start, or `closedCountdown` was called. */
  ClosedHandle?: Handle;
  CountingHandle?: Handle;
  FinishedHandle?: Handle;
}

type Endings = Pick<CountdownData, 'ClosedHandle' | 'FinishedHandle'>;

/** Counts towards a moment once a second. It rests with its node, and catches up when that is active again. */
export class CountdownComponent extends Component {
  State = CountdownState.Closed;
  CurrTime = 0;
  /** Seconds, not rounded, never below 0. */
  RemainingTime = 0;
  private run: CountdownData | null = null;

  protected override onAttach(): void {
    whileEnabled(
      this,
      onEvent(CustomEvents.SecondOver, () => this.tick()),
    );
  }

  protected override onEnable(): void {
    this.tick();
  }

  startCountdown(data: CountdownData): void {
    this.reset();
    this.run = { ...data };
    if (this.measure(data) === 0) return this.closedCountdown();
    this.State = CountdownState.Work;
    data.StartHandle?.(this);
  }

  /** Draws the seconds left at once and at every tick. `endTime` is the server's timestamp, in milliseconds. */
  drawUntil(endTime: number, draw: (seconds: number) => void, endings: Endings = {}): void {
    const handle = () => draw(this.RemainingTime);
    this.startCountdown({
      Timestamp: endTime / 1000,
      StartHandle: handle,
      CountingHandle: handle,
      ClosedHandle: handle,
      ...endings,
    });
  }

  closedCountdown(): void {
    this.endWith(this.run?.ClosedHandle);
  }

  reset(): void {
    this.State = CountdownState.Closed;
    this.CurrTime = this.RemainingTime = 0;
    this.run = null;
  }

  private measure({ Timestamp }: CountdownData): number {
    this.CurrTime = TimeMgr.now();
    return (this.RemainingTime = Math.max(0, Timestamp - this.CurrTime) || 0);
  }

  private tick(): void {
    const { run } = this;
    if (!run || this.State === CountdownState.Closed) return;
    if (this.measure(run) > 0) run.CountingHandle?.(this);
    else this.endWith(run.FinishedHandle);
  }

  /** A countdown that the handler has started anew goes on. */
  private endWith(handle: Handle | undefined): void {
    const { run } = this;
    handle?.(this);
    if (this.run === run) this.reset();
  }
}
