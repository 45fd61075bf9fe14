import { Component, component, element, prefab, Signal, type Label, type ProgressBar } from '@/engine';
import { TimeMgr } from '@/runtime/TimeMgr';
import { Bar, Column, TimeLeft } from '@/ui/kit';
import { CountdownComponent } from './CountdownComponent';

/** A stretch of time: its end on the server's clock, in milliseconds, and its whole length. */
export interface Span {
  endTime: number;
  seconds: number;
}

const NO_END = '--:--:--';

/** The time that is left, over a bar where the whole span is known. Give it a width for the bar. */
export class CountdownLabel extends Component {
  countdown!: CountdownComponent;
  label!: Label;
  bar!: ProgressBar;
  /** The end was reached while counting. One that had passed before only shows as zero. */
  readonly onFinished = new Signal();
  /** Whenever the time is drawn, for what depends on it. */
  readonly onTick = new Signal<[secondsLeft: number]>();
  /** What stands there at the end, in place of zeros. */
  endText: string | null = null;

  set color(color: string) {
    this.label.color = color;
  }

  set size(size: number) {
    this.label.size = size;
  }

  set outline(outline: Label['outline']) {
    this.label.outline = outline;
  }

  /**
   * `endTime` is a timestamp as the server sends it, in milliseconds; a negative one never comes. With `totalSeconds`
   * the bar fills up.
   */
  countTo(endTime: number, totalSeconds = 0): void {
    const draw = (seconds: number) => {
      const left = seconds === 0 ? this.endText : null;
      this.label.text = endTime < 0 ? NO_END : (left ?? TimeMgr.getTimedurationStr(Math.ceil(seconds)));
      this.bar.progress = 1 - seconds / totalSeconds;
      this.onTick.emit(seconds);
    };
    const finish = () => {
      draw(0);
      this.onFinished.emit();
    };
    this.bar.node.active = totalSeconds > 0;
    this.countdown.drawUntil(endTime, draw, { FinishedHandle: finish });
  }
}

export const CountdownView = element(
  prefab(CountdownLabel, (view) => (
    <Column align="start" with={component(CountdownComponent, { ref: (countdown) => (view.countdown = countdown) })}>
      <TimeLeft ref={(label) => (view.label = label)} />
      <Bar ref={(bar) => (view.bar = bar)} left={0} right={0} bottom={-10} height={6} active={false} />
    </Column>
  )),
);
