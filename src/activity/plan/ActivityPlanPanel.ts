/*
 * Shows one plan activity: its banner, its head and its task list, which planEntries puts in
 * order. The activity's id is kept by the base class, and each refresh reads the models afresh
 * from it.
 */
import { CommonActivityViewBase } from '@/activity/CommonActivityViewBase';
import type { ActivityHead } from '@/activity/panel/ActivityHead';
import type { Banner } from '@/activity/panel/Banner';
import { ModelMgr } from '@/runtime/ModelMgr';
import type { ShortScrollContent } from '@/ui/list';
import type { PlanEntry } from './ActivityCentreListItem';
import { planEntries } from './planEntries';

/** The tasks of a plan activity. */
export class ActivityPlanPanel extends CommonActivityViewBase {
  ImgBanner!: Banner;
  head!: ActivityHead;
  tasks!: ShortScrollContent<PlanEntry>;

  override show(activityId: number): void {
    // Only a change of activity empties the list and sends it to the top; showing the same one
    // again keeps the place. The check must precede super.show, which is given the new id.
    if (activityId !== this.activityId) this.tasks.fill([], { toTop: true });
    super.show(activityId);
  }

  protected override refresh(): void {
    const activity = ModelMgr.ActivityModel.getActivityDataByID(this.activityId);
    if (!activity) return;
    this.ImgBanner.image = activity.Config.image;
    this.head.show(activity);
    this.tasks.fill(planEntries(this.activityId));
  }
}
