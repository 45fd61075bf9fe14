import { Refreshable } from '@/ui/Refreshable';

/** Shows the activities of one kind, one at a time, inside the activities' panel. */
export abstract class CommonActivityViewBase extends Refreshable {
  activityId = 0;

  show(activityId: number): void {
    this.activityId = activityId;
    this.refresh();
  }
}
