/*
 * Offers the SERVER_WELFARE activities as tabs and shows the tasks of the chosen one in a nested
 * plan panel. The choice is not stored here: refresh finds it again from the activity id that the
 * plan panel holds, so it survives tabs being added or removed.
 */
import type { ToggleGroup } from '@/engine';
import type { ActivityData } from '@/activity/ActivityModel';
import { tabsOf } from '@/activity/looks';
import { ActivityType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import type { TemplateList } from '@/ui/list';
import { UIPanelBase } from '@/ui/UIPanelBase';
import type { ActivityPlanPanel } from './ActivityPlanPanel';

const { PushActivityOpen, PushActivityClose, PushPlanChange, RoleDataTaken } = CustomEvents;

/** The plans of the first weeks by themselves. */
export class ActivityCentrePanel extends UIPanelBase {
  tabs!: TemplateList<ActivityData>;
  group!: ToggleGroup;
  plans!: ActivityPlanPanel;
  protected override readonly refreshOn = [PushActivityOpen, PushActivityClose, PushPlanChange, RoleDataTaken];

  protected override refresh(): void {
    const activities = tabsOf(ActivityType.SERVER_WELFARE);
    const chosen = activities.findIndex(({ Config }) => Config.activityId === this.plans.activityId);
    this.tabs.fill(activities);
    this.plans.node.active = activities.length > 0;
    // The search gives -1 when the activity shown is no longer among the tabs, and the first tab
    // is then chosen.
    this.group.selectedIndex = Math.max(0, chosen);
    this.choose(Math.max(0, chosen));
  }

  choose(place: number): void {
    const activity = tabsOf(ActivityType.SERVER_WELFARE)[place];
    // With no activities there is nothing at place 0, and the plan panel is left as it is.
    if (activity) this.plans.show(activity.Config.activityId);
  }
}
