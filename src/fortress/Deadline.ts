import { TimeMgr } from '@/runtime/TimeMgr';
import { CountdownComponent } from '@/ui/time';

/** Words the time that is left until a moment. */
export class Deadline extends CountdownComponent {
  /** Draws at once and every second; with `isOver` once there is nothing left. It replaces what it drew before. */
  follow(endTime: number, draw: (left: string, isOver: boolean) => void): void {
    const tick = (seconds: number) => draw(TimeMgr.getLeftTimeStr(seconds > 0 ? endTime : 0), seconds === 0);
    this.drawUntil(endTime, tick, { FinishedHandle: () => tick(0) });
  }
}
