import { component, element, prefab, ToggleGroup } from '@/engine';
import { ActivityText } from '@/activity/ActivityText';
import { TAB_WIDTH, toggleTitlePrefab } from '@/activity/panel/CommonToggleTitle';
import { ActivityCentrePanel } from '@/activity/plan/ActivityCentrePanel';
import { caption } from '@/runtime/text';
import { AboutButton } from '@/ui/AboutButton';
import { FullFrame, grid } from '@/ui/kit';
import { PlainList } from '@/ui/list';
import planPanel from './DailyActivity/ActivityPlanPanel';

const PlanView = element(planPanel);

export default prefab(ActivityCentrePanel, (panel) => (
  <FullFrame
    picture="Places/room-bridge"
    title={caption(ActivityText.FirstWeeks)}
    besideTitle={<AboutButton text={ActivityText.AboutPlans} />}
    onBack={() => panel.close()}
  >
    <PlanView ref={(view) => (panel.plans = view)} fill left={TAB_WIDTH + grid.gap} />
    <PlainList
      ref={(list) => (panel.tabs = list)}
      row={toggleTitlePrefab}
      gap={4}
      left={0}
      top={0}
      with={component(ToggleGroup, {
        ref: (group) => (panel.group = group),
        onSelect: (place) => panel.choose(place),
      })}
    />
  </FullFrame>
));
