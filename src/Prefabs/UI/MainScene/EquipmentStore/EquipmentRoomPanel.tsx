/*
 * Builds the full-screen equipment room: side tabs and a scrolling list of pieces at the left, the
 * chosen piece's workbench and details at the right. The right side is a prefab with its own
 * class, wrapped as an element so that the room can place it like a tag and keep a handle to it.
 * Refs fill the fields of both classes during the build, and taps on tabs, filter and keys come
 * back as method calls. The protection check is different: it writes straight to the backpack
 * model.
 */
import { element, prefab, Sprite } from '@/engine';
import { backpackItemPrefab, CELL_WIDTH, type BackpackItemData } from '@/goods/backpack/BackpackItem';
import { BackpackText } from '@/goods/backpack/BackpackText';
import { EquipFilterView } from '@/goods/backpack/ChooseEquipView';
import { IdentifyCostView } from '@/goods/backpack/IdentifyCost';
import { CapacityLine, FilterKey } from '@/goods/backpack/listFoot';
import { AnvilView } from '@/goods/equipment/Anvil';
import { EquipmentRoomPanel } from '@/goods/equipment/EquipmentRoomPanel';
import { EquipmentStoreRightPart } from '@/goods/equipment/EquipmentStoreRightPart';
import { CostCell } from '@/goods/equipment/EquipStrengthItem';
import { StrengthTipsView } from '@/goods/equipment/EquipStrengthTips';
import { EquipText } from '@/goods/equipment/EquipText';
import { PieceFactsView } from '@/goods/equipment/PieceFacts';
import type { EquipInfo } from '@/goods/messages';
import { EffectType } from '@/runtime/config/SoundEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption } from '@/runtime/text';
import {
  Body,
  Caption,
  Check,
  Column,
  Details,
  EmptyHint,
  FullFrame,
  grid,
  HelpButtonView,
  palette,
  PrimaryButton,
  RichBody,
  Row,
  SideTab,
  Tabs,
} from '@/ui/kit';
import { ScrollList } from '@/ui/list';
import { ResourceBar } from '@/ui/resources/PropertyUI';

const INSET = grid.margin;
/**
 * The strengthen and the unlock key both take this place at the foot of the details, so they lie
 * on top of each other unless the pane hides one.
 */
const FOOT = { left: INSET, right: INSET, bottom: INSET };
/**
 * One key height plus 16 above the foot margin, so what stands here clears the key below it. The
 * identify cost and the protection check share the spot, matching the two keys that share the
 * foot.
 */
const ABOVE_KEY = { left: INSET, bottom: INSET + grid.keyHeight + 16 };

/**
 * The two cost cells are pushed in the order they are written, so an index into costCells depends
 * on that order, and a ref that ran twice would leave extra entries. The workbench stops at
 * grid.details + grid.gap from the right, which keeps it beside the details column. The facts view
 * is narrowed by 2 * INSET, one inset for each side.
 */
const RightPart = element(
  prefab(EquipmentStoreRightPart, (pane) => (
    <node fill>
      <node left={0} right={grid.details + grid.gap} top={0} bottom={0}>
        <AnvilView ref={(anvil) => (pane.anvil = anvil)} y={90} />
        <Row gap={grid.padding} y={-250}>
          <CostCell ref={(cell) => pane.costCells.push(cell)} />
          <CostCell ref={(cell) => pane.costCells.push(cell)} />
        </Row>
        <StrengthTipsView ref={(tips) => (pane.tips = tips)} y={-20} />
      </node>
      <Details>
        <PieceFactsView
          ref={(facts) => (pane.facts = facts)}
          look="details"
          width={grid.details - 2 * INSET}
          top={INSET}
        />
        <IdentifyCostView ref={(cost) => (pane.identifyCost = cost)} {...ABOVE_KEY} />
        <Check
          ref={(check) => (pane.protection = check)}
          name="Protection"
          {...ABOVE_KEY}
          onToggle={(on) => ModelMgr.BackpackModel.setStrengthenProtectState(on)}
        >
          <RichBody ref={(text) => (pane.protectionText = text)} />
        </Check>
        <Body ref={(label) => (pane.limitNote = label)} tone="soft" bottom={INSET + 20} />
        <PrimaryButton
          ref={(key) => (pane.btnStrengthen = key)}
          name="BtnStrengthen"
          text={caption(EquipText.Strengthen)}
          {...FOOT}
          onClick={() => pane.onclickBtnStrengthen()}
        />
        <PrimaryButton
          ref={(key) => (pane.btnUnlock = key)}
          text={caption(BackpackText.Identify)}
          {...FOOT}
          onClick={() => pane.onclickBtnUnlock()}
        />
      </Details>
    </node>
  )),
);

/**
 * Tabs report their selection by index, so worn pieces are 0 and unworn pieces 1; swapping the
 * tabs would change what onSelectTab receives. The hint about nothing worn has its own node inside
 * emptyPart, so it can be hidden while the general empty text stays. The right part starts one gap
 * after the list, at besideTabs + CELL_WIDTH + gap, so a wider cell pushes it along.
 */
export default prefab(EquipmentRoomPanel, (panel) => (
  <FullFrame
    picture="Places/room-armoury"
    title={caption(EquipText.RoomTitle)}
    onBack={() => panel.close()}
    besideTitle={<HelpButtonView jumpId={601} />}
    head={<ResourceBar screen="EquipmentRoomPanel" />}
    overlay={<EquipFilterView ref={(view) => (panel.chooseEquipView = view)} />}
  >
    <Tabs ref={(tabs) => (panel.tabs = tabs)} side onSelect={(index) => panel.onSelectTab(index)}>
      <SideTab text={caption(EquipText.Worn)} sound={EffectType.None} />
      <SideTab text={caption(EquipText.Unworn)} sound={EffectType.None} />
    </Tabs>
    <FilterKey markRef={(mark) => (panel.filterMark = mark)} onClick={() => panel.onclickBtnChoose()} />
    <CapacityLine ref={(text) => (panel.capacity = text)} />
    <ScrollList<BackpackItemData<EquipInfo>>
      ref={(list) => (panel.list = list)}
      name="Entries"
      row={backpackItemPrefab}
      left={grid.besideTabs}
      width={CELL_WIDTH}
      top={0}
      bottom={0}
      space={12}
    />
    <Sprite
      ref={(shade) => (panel.emptyPart = shade.node)}
      frame="Lights/glow"
      width={1100}
      height={620}
      color={palette.night}
    >
      <Column gap={12}>
        <EmptyHint text={caption(BackpackText.NoEquipment)} />
        <Caption ref={(hint) => (panel.nothingWornHint = hint.node)} text={caption(EquipText.NothingWornHint)} />
      </Column>
    </Sprite>
    <RightPart ref={(pane) => (panel.rightPart = pane)} fill left={grid.besideTabs + CELL_WIDTH + grid.gap} />
  </FullFrame>
));
