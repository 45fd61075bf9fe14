/*
 * Builds the backpack screen: side tabs, a grid of entries in the middle and a details pane on the
 * right. Tabs come from BACKPACK_TABS, and picking one calls panel.onSelectTab with its index in
 * that array. The equipment filter lies in the frame's overlay, and its key calls
 * panel.onclickBtnChoose.
 */
import { prefab } from '@/engine';
import { backpackItemPrefab, CELL_WIDTH, type BackpackItemData } from '@/goods/backpack/BackpackItem';
import { BACKPACK_TABS, BackpackPanel } from '@/goods/backpack/BackpackPanel';
import { RightPartView } from '@/goods/backpack/BackpackPanelRightPart';
import { EquipFilterView } from '@/goods/backpack/ChooseEquipView';
import { CapacityLine, FilterKey } from '@/goods/backpack/listFoot';
import { EffectType } from '@/runtime/config/SoundEnum';
import { caption } from '@/runtime/text';
import { EmptyHint, FullFrame, grid, SideTab, Tabs } from '@/ui/kit';
import { ScrollList } from '@/ui/list';
import { ResourceBar } from '@/ui/resources/PropertyUI';
import { UIText } from '@/ui/UIText';

/**
 * Goes to both space and multiLineSpace, which keeps the gaps equal along and across the grid.
 */
const CELL_GAP = 12;

/**
 * The tabs are silenced with EffectType.None. The grid takes the room between the tabs and the
 * details pane, and cells stretch from CELL_WIDTH to fit it. The empty hint shares that node, so
 * it appears in the list's area; its label has a ref of its own.
 */
export default prefab(BackpackPanel, (panel) => (
  <FullFrame
    picture="Places/room-hangar"
    title={caption(UIText.Backpack)}
    onBack={() => panel.close()}
    head={<ResourceBar screen="BackpackPanel" />}
    overlay={<EquipFilterView ref={(view) => (panel.chooseEquipView = view)} />}
  >
    <Tabs ref={(tabs) => (panel.tabs = tabs)} side onSelect={(index) => panel.onSelectTab(index)}>
      {BACKPACK_TABS.map(({ name }) => (
        <SideTab text={caption(name)} sound={EffectType.None} />
      ))}
    </Tabs>
    <FilterKey
      ref={(key) => (panel.filterPart = key.node)}
      markRef={(mark) => (panel.filterMark = mark)}
      onClick={() => panel.onclickBtnChoose()}
    />
    <CapacityLine ref={(text) => (panel.capacity = text)} />

    <node left={grid.besideTabs} right={grid.details + grid.margin} top={0} bottom={0}>
      <ScrollList<BackpackItemData>
        ref={(list) => (panel.list = list)}
        name="Entries"
        row={backpackItemPrefab}
        fill
        multiLine="fit"
        stretchFrom={CELL_WIDTH}
        multiLineSpace={CELL_GAP}
        space={CELL_GAP}
      />
      <EmptyHint ref={(hint) => (panel.emptyPart = hint)} labelRef={(label) => (panel.emptyLabel = label)} />
    </node>
    <RightPartView ref={(pane) => (panel.rightPart = pane)} />
  </FullFrame>
));
