/*
 * Builds the full-screen frame that hosts the activities: a column of tabs on the left and an
 * empty stage beside it. Selecting a tab calls panel.choose, and the panel has the stage node in
 * which to place the chosen content. The spinner sits inside the stage, to be shown or hidden
 * through its own node.
 */
import { component, prefab, ToggleGroup } from '@/engine';
import { CommonActivityPanel } from '@/activity/panel/CommonActivityPanel';
import { TAB_WIDTH, toggleTitlePrefab } from '@/activity/panel/CommonToggleTitle';
import { FullFrame, grid, HelpButtonView, ScrollArea, ScrollHint, Spinner } from '@/ui/kit';
import { PlainList } from '@/ui/list';
import { ResourceBar } from '@/ui/resources/PropertyUI';

const HELP = 1802;
/** How far the tabs' red points stand out. */
const POINT = 10;

/**
 * The scroll area starts POINT above the stage and is POINT wider than the tabs, which leaves room
 * for the red points; the list's equal paddingY then brings the first tab back to 0 (-10 + 10).
 * Change these together.
 */
export default prefab(CommonActivityPanel, (panel) => (
  <FullFrame
    picture="Places/room-bridge"
    titleRef={(title) => (panel.title = title)}
    besideTitle={<HelpButtonView jumpId={HELP} />}
    head={<ResourceBar ref={(bar) => (panel.resources = bar)} />}
    onBack={() => panel.close()}
  >
    <node ref={(stage) => (panel.stage = stage)} fill left={TAB_WIDTH + grid.gap}>
      <node ref={(spinner) => (panel.spinner = spinner)}>
        <Spinner />
      </node>
    </node>
    <ScrollArea
      ref={(view) => (panel.tabsView = view)}
      name="Tabs"
      left={0}
      width={TAB_WIDTH + POINT}
      top={-POINT}
      bottom={-grid.margin}
      with={component(ScrollHint)}
    >
      <PlainList
        ref={(list) => (panel.tabs = list)}
        row={toggleTitlePrefab}
        gap={4}
        paddingY={POINT}
        align="start"
        with={component(ToggleGroup, {
          // The group is kept on the panel so that code there can reach the selection too.
          ref: (group) => (panel.group = group),
          onSelect: (place) => panel.choose(place),
        })}
      />
    </ScrollArea>
  </FullFrame>
));
