import { Component } from '@/engine';

/** Shows the activities of one kind, one at a time, inside the activities' panel. */
export abstract class CommonActivityViewBase extends Component {
  protected _activityId = 0;

  get activityId(): number {
    return this._activityId;
  }

  /** Redraws everything for this activity. */
  refresh(activityId: number): void {
    this._activityId = activityId;
  }
}
