import { prefab } from '@/engine';
import { caption } from '@/runtime/text';
import { discoveryHelpItemPrefab, type DiscoveryHelpItemData } from '@/starship/explore/DiscoveryHelpItem';
import { DiscoveryHelpPanel } from '@/starship/explore/DiscoveryHelpPanel';
import { DiscoveryText } from '@/starship/explore/DiscoveryText';
import { Caption, EmptyHint, grid, HoverFrame, PrimaryButton, Row, SignButton, Tabs, TopTab, Well } from '@/ui/kit';
import { ScrollList } from '@/ui/list';
import { UIManager } from '@/ui/UIManager';
import { UIText } from '@/ui/UIText';

export default prefab(DiscoveryHelpPanel, (panel) => (
  <HoverFrame width={640} height={608} title={caption(DiscoveryText.PickerTitle)} onClose={() => panel.close()}>
    <Tabs left={grid.padding} top={grid.popupHead} onSelect={(index) => panel.onSelectTab(index)}>
      <TopTab ref={(tab) => (panel.legionTab = tab)} name="TabLegion" isChecked />
      <TopTab ref={(tab) => (panel.friendTab = tab)} name="TabFriends" />
    </Tabs>
    <Well left={grid.padding} right={grid.padding} top={152} bottom={grid.keyHeight + 2 * grid.margin}>
      <ScrollList<DiscoveryHelpItemData>
        ref={(list) => (panel.list = list)}
        name="Candidates"
        row={discoveryHelpItemPrefab}
        space={2}
        fill
      />
      <EmptyHint ref={(hint) => (panel.emptyPart = hint)} labelRef={(label) => (panel.emptyLabel = label)} />
    </Well>
    <Row left={grid.padding} bottom={grid.margin} height={grid.keyHeight} gap={0}>
      <Caption ref={(label) => (panel.tipLabel = label)} tone="soft" />
      <SignButton
        ref={(button) => (panel.btnFriendHelp = button.node)}
        name="BtnFriendHelp"
        sign="info"
        size={28}
        tone="soft"
        onClick={() => UIManager.showHelpHoverPanel(DiscoveryText.AboutFriendHelp)}
      />
    </Row>
    <PrimaryButton
      text={caption(UIText.Ok)}
      width={240}
      right={grid.padding}
      bottom={grid.margin}
      onClick={() => panel.onClickConfirm()}
    />
  </HoverFrame>
));
