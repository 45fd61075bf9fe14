import type { Label } from '@/engine';
import { TimeMgr } from '@/runtime/TimeMgr';
import type { CountdownComponent } from '@/ui/time';
import { NO_END } from './rules/holdings';

/** Counts down on the label, or shows dashes where there is no end. `onOver` hears only an end that comes later. */
export function drawTimeLeft(label: Label, countdown: CountdownComponent, endTime: number, onOver?: () => void): void {
  const draw = (seconds: number) => (label.text = TimeMgr.getTimedurationStr(Math.ceil(seconds)));
  const finish = () => {
    draw(0);
    onOver?.();
  };
  countdown.drawUntil(endTime, draw, { FinishedHandle: finish });
  if (endTime === NO_END) label.text = '--:--:--';
}
