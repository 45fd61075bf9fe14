import { Piece } from '@/ui/Piece';

/** Shows the activities of one kind, one at a time, inside the activities' panel. */
export abstract class CommonActivityViewBase extends Piece {
  activityId = 0;

  show(activityId: number): void {
    this.activityId = activityId;
    this.refresh();
  }

  /** Its panel calls `show` whenever that comes into view itself. */
  protected override onEnable(): void {}
}
