import { Component, director } from '@/engine';
import { TimeMgr } from '@/runtime/TimeMgr';

const PACE = 0.25;
/** Of the battle's own time: a player at normal speed sees four times as much. */
const SECONDS = 0.2;

/** Slows time for a moment. The speed key, a skip and leaving the battle end it at once. */
export class SlowMotion extends Component {
  private readonly giveTimeBack = () => TimeMgr.setTimeScale(TimeMgr.getTimeScale());

  run(): void {
    // A developer's own speed stays.
    if (director.timeScale !== TimeMgr.getTimeScale()) return;
    director.timeScale *= PACE;
    this.scheduleOnce(this.giveTimeBack, SECONDS);
  }

  protected override onDisable(): void {
    this.giveTimeBack();
  }
}
