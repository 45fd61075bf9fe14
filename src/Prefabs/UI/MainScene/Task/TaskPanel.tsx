/*
 * Builds the full-screen task view and wires it to the TaskPanel instance. While the tree is
 * built, refs store the tab strip, its three tabs and the three task bodies on the panel. Choosing
 * a tab passes its index to onToggleEventSwitchTab, and the back button closes the panel.
 */
import { prefab } from '@/engine';
import { DailyTaskTab } from '@/plans/DailyTaskView';
import { MainTaskTab } from '@/plans/MainTaskView';
import { PlanText } from '@/plans/PlanText';
import { SecondaryTaskTab } from '@/plans/SecondaryTaskView';
import { TaskPanel } from '@/plans/TaskPanel';
import { PlayerText } from '@/player/PlayerText';
import { caption } from '@/runtime/text';
import { FullFrame, grid, HelpButtonView, SideTab, Tabs } from '@/ui/kit';
import { ResourceBar } from '@/ui/resources/PropertyUI';

/**
 * The three bodies fill the same rectangle beside the tabs, so two active ones would overlap. They
 * start inactive, which leaves the area blank until one is activated.
 */
const BODY = { left: grid.besideTabs, right: 0, top: 0, bottom: 0, active: false };

export default prefab(TaskPanel, (panel) => (
  <FullFrame
    picture="Places/room-warroom"
    title={caption(PlanText.Title)}
    onBack={() => panel.close()}
    besideTitle={<HelpButtonView jumpId={1401} />}
    head={<ResourceBar screen="TaskPanel" />}
  >
    <Tabs ref={(tabs) => (panel.tabs = tabs)} side onSelect={(index) => panel.onToggleEventSwitchTab(index)}>
      <SideTab ref={(tab) => (panel.mainTab = tab)} text={caption(PlanText.MainPlans)} />
      <SideTab ref={(tab) => (panel.secondaryTab = tab)} text={caption(PlanText.SecondaryPlans)} />
      <SideTab ref={(tab) => (panel.dailyTab = tab)} text={caption(PlayerText.DailyPlan)} />
    </Tabs>
    <MainTaskTab ref={(view) => (panel.main = view)} {...BODY} />
    <SecondaryTaskTab ref={(view) => (panel.secondary = view)} {...BODY} />
    <DailyTaskTab ref={(view) => (panel.daily = view)} {...BODY} />
  </FullFrame>
));
