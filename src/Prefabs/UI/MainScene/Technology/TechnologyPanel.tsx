/*
 * Builds the full-screen research view: branch tabs at the side, a scrollable tree in the middle,
 * a strip along the tree's lower edge and a detail view. Refs hand these parts to the
 * TechnologyPanel instance. Selecting a tab calls its switchTab, and the column meant for the
 * tree's content is created empty.
 */
import { component, prefab } from '@/engine';
import { MainUIFacility } from '@/runtime/config/ClientEnum';
import { caption } from '@/runtime/text';
import { ResearchStripView } from '@/starship/research/ResearchStrip';
import { ResearchText } from '@/starship/research/ResearchText';
import { TechnologyDetailView } from '@/starship/research/TechnologyDetail';
import { TechnologyPanel } from '@/starship/research/TechnologyPanel';
import { FacilityView } from '@/starship/console/Facility';
import { Column, FullFrame, grid, HelpButtonView, Night, ScrollArea, ScrollHint, SideTab, Tabs } from '@/ui/kit';
import { ResourceBar } from '@/ui/resources/PropertyUI';

const HELP_JUMP = 201;
/**
 * The order carries meaning, because a tab is identified by its index. The click handler adds one,
 * so index 0 calls switchTab(1); reordering the names would put them on the wrong branches.
 */
const BRANCHES = [ResearchText.Physics, ResearchText.Biology, ResearchText.InformationScience];
/**
 * Space kept free at the left for the tabs and the room tile. The tree starts one grid.gap further
 * in, and its right edge keeps grid.details plus a gap clear in the same way.
 */
const SIDE_WIDTH = 196;

export default prefab(TechnologyPanel, (panel) => (
  <FullFrame
    picture="Places/room-laboratory"
    title={caption(ResearchText.Title)}
    onBack={() => panel.close()}
    besideTitle={<HelpButtonView jumpId={HELP_JUMP} />}
    head={<ResourceBar screen="TechnologyPanel" />}
  >
    <Tabs ref={(tabs) => (panel.tabs = tabs)} side onSelect={(index) => panel.switchTab(index + 1)}>
      {BRANCHES.map((name) => (
        <SideTab text={caption(name)} />
      ))}
    </Tabs>
    <FacilityView
      ref={(tile) => (panel.roomTile = tile)}
      name="RoomTile"
      Key={MainUIFacility.ResearchRoom}
      showsState={false}
      interactable={false}
      groundFrame="Kit/plate"
      left={0}
      bottom={0}
    />

    <node left={SIDE_WIDTH + grid.gap} right={grid.details + grid.gap} top={0} bottom={0}>
      <Night share={0.6} />
      <ScrollArea ref={(view) => (panel.tree = view)} name="Tree" fill with={component(ScrollHint)}>
        <Column ref={(list) => (panel.boxList = list)} left={0} right={0} gap={0} paddingY={grid.gap} />
      </ScrollArea>
      <ResearchStripView ref={(strip) => (panel.strip = strip)} left={0} right={0} bottom={0} />
    </node>
    <TechnologyDetailView ref={(detail) => (panel.detail = detail)} />
  </FullFrame>
));
