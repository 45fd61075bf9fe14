/*
 * Builds the legion browser for a player: side tabs for all legions, applications and invitations,
 * one list that serves all three, and a strip along the bottom. Selecting a tab calls
 * panel.switchTab, and the search line calls panel.browse. The panel holds the list, the empty
 * hint and both contents of the strip, so it can rearrange them for each tab.
 */
import { prefab } from '@/engine';
import { LegionText } from '@/legion/LegionText';
import { legionListItemPrefab } from '@/legion/list/LegionListItem';
import { LegionPanel } from '@/legion/list/LegionPanel';
import { ABOVE_KEYS, Badge, ROOM } from '@/legion/parts';
import { LegionPanelTabType } from '@/runtime/config/ClientEnum';
import { MapAffiliationType } from '@/runtime/config/CommonEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption } from '@/runtime/text';
import { SearchLineView } from '@/ui/controls';
import { Caption, EmptyHint, FullFrame, grid, HelpButtonView, Row, SecondaryButton, SideTab, Tabs } from '@/ui/kit';
import { ScrollList } from '@/ui/list';
import { ResourceBar } from '@/ui/resources/PropertyUI';
import { UIManager } from '@/ui/UIManager';
import { UIText } from '@/ui/UIText';

/**
 * Search and founding controls, wrapped in one node so that the panel can show or hide them
 * together. Searching passes the text to browse, and clearing calls it with no argument, which
 * asks for the unfiltered view.
 */
const BottomPart = ({ panel }: { panel: LegionPanel }) => (
  <node ref={(part) => (panel.bottomPart = part)} fill>
    <SearchLineView
      ref={(line) => (panel.search = line)}
      hint={caption(LegionText.SearchHint)}
      left={0}
      width={520}
      onSearch={(text) => panel.browse(text)}
      onClean={() => panel.browse()}
    />
    <Row right={0} gap={grid.gap}>
      <Caption ref={(label) => (panel.limitNote = label)} tone="alert" />
      <SecondaryButton
        ref={(key) => (panel.createKey = key)}
        text={caption(LegionText.Found)}
        width={226}
        onClick={() => UIManager.showHoverPanel(UIPanelType.CreateLegionPanel)}
      />
    </Row>
  </node>
);

/**
 * The tab index is added to LegionPanelTabType.Legion, so index 0 is Legion itself and index 2 is
 * two values later. The tabs must stay in the enum's order without gaps. The invitations tab gives
 * the panel only its red point, not the tab. The badge row shares the bottom strip with
 * BottomPart, and its badges are read from LegionModel while the tree is built, so that data has
 * to be there by then.
 */
export default prefab(LegionPanel, (panel) => (
  <FullFrame
    picture={ROOM}
    title={caption(UIText.Legion)}
    besideTitle={<HelpButtonView jumpId={9790001} />}
    head={<ResourceBar screen="LegionPanel" />}
    onBack={() => panel.close()}
  >
    <Tabs
      ref={(tabs) => (panel.tabs = tabs)}
      side
      onSelect={(index) => panel.switchTab(LegionPanelTabType.Legion + index)}
    >
      <SideTab text={caption(LegionText.AllLegions)} />
      <SideTab text={caption(LegionText.Applications)} />
      <SideTab
        ref={(tab) => (panel.invitePoint = tab.redPoint)}
        name="TabInvitations"
        text={caption(LegionText.Invitations)}
      />
    </Tabs>
    <node left={grid.besideTabs} right={0} top={0} bottom={ABOVE_KEYS}>
      <ScrollList ref={(list) => (panel.list = list)} name="Legions" row={legionListItemPrefab} space={2} fill />
      <EmptyHint
        ref={(hint) => (panel.emptyHint = hint)}
        labelRef={(label) => (panel.emptyText = label)}
        active={false}
      />
    </node>
    <node left={grid.besideTabs} right={0} bottom={0} height={grid.keyHeight}>
      <BottomPart panel={panel} />
      <Row ref={(row) => (panel.banners = row)} gap={40} opacity={110}>
        {ModelMgr.LegionModel.getLegionBadgeListByType(MapAffiliationType.HUMEN_ACTOR).map(({ badgeId }) => (
          <Badge badgeId={badgeId} size={56} />
        ))}
      </Row>
    </node>
  </FullFrame>
));
