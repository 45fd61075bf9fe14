import { component, prefab, ToggleGroup } from '@/engine';
import { CommonActivityPanel } from '@/activity/panel/CommonActivityPanel';
import { TAB_WIDTH, toggleTitlePrefab } from '@/activity/panel/CommonToggleTitle';
import { FullFrame, grid, HelpButtonView, ScrollArea, Spinner } from '@/ui/kit';
import { PlainList } from '@/ui/list';
import { ResourceBar } from '@/ui/resources/PropertyUI';

const HELP = 1802;

export default prefab(CommonActivityPanel, (panel) => (
  <FullFrame
    picture="Places/room-bridge"
    titleRef={(title) => (panel.title = title)}
    besideTitle={<HelpButtonView jumpId={HELP} />}
    head={<ResourceBar ref={(bar) => (panel.resources = bar)} />}
    onBack={() => panel.close()}
  >
    <ScrollArea name="Tabs" left={0} width={TAB_WIDTH} top={0} bottom={-grid.margin}>
      <PlainList
        ref={(list) => (panel.tabs = list)}
        row={toggleTitlePrefab}
        gap={4}
        with={component(ToggleGroup, {
          ref: (group) => (panel.group = group),
          onSelect: (place) => panel.choose(place),
        })}
      />
    </ScrollArea>
    <node ref={(stage) => (panel.stage = stage)} fill left={TAB_WIDTH + grid.gap}>
      <node ref={(spinner) => (panel.spinner = spinner)}>
        <Spinner />
      </node>
    </node>
  </FullFrame>
));
