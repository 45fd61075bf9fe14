/*
 * Builds a page with the banner and head of an activity above a scrolling list of its tasks, which
 * the view fills with PlanEntry data.
 */
import { prefab } from '@/engine';
import { ActivityHeadView } from '@/activity/panel/ActivityHead';
import { BannerView } from '@/activity/panel/Banner';
import { activityTaskPrefab, type PlanEntry } from '@/activity/plan/ActivityCentreListItem';
import { ActivityPlanPanel } from '@/activity/plan/ActivityPlanPanel';
import { grid } from '@/ui/kit';
import { ScrollList } from '@/ui/list';

/**
 * Leaves the upper 184 to the head.
 */
const LIST_TOP = 184;

/**
 * The list overshoots the bottom by grid.margin and takes the same amount as behind; change both
 * or neither.
 */
export default prefab(ActivityPlanPanel, (view) => (
  <node fill>
    <BannerView ref={(banner) => (view.ImgBanner = banner)} />
    <ActivityHeadView ref={(head) => (view.head = head)} />
    <ScrollList<PlanEntry>
      ref={(tasks) => (view.tasks = tasks)}
      name="Tasks"
      row={activityTaskPrefab}
      space={2}
      behind={grid.margin}
      fill
      top={LIST_TOP}
      bottom={-grid.margin}
    />
  </node>
));
