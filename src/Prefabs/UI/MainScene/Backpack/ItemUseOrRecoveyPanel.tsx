/*
 * Builds the popup that sets an amount of one item and confirms it. The stepper, which has a
 * slider, reports changes through panel.onCountChanged, and the confirm key calls
 * panel.onClickConfirm. Title and count line are given no text here; the panel holds their labels.
 */
import { prefab } from '@/engine';
import { BackpackText } from '@/goods/backpack/BackpackText';
import { ItemUseOrRecoveyPanel } from '@/goods/backpack/ItemUseOrRecoveyPanel';
import { caption } from '@/runtime/text';
import { Stepper } from '@/ui/controls';
import { GoodsHeadlineView, goodsIconAndNumPrefab } from '@/ui/goods';
import { Caption, Divider, grid, HoverFrame, PrimaryButton, RichBody, Row } from '@/ui/kit';
import { PlainList } from '@/ui/list';

/**
 * Keeps the count line and the stepper at the same height, one on the left and one on the right.
 */
const STEPPER_TOP = 220;

/**
 * The divider's bottom inset is a key height plus two margins: one margin below the foot row and
 * one above it. The yields row and the confirm key share that foot. yieldsCaption holds a node,
 * whereas btnConfirm holds the key itself, which has no caption yet.
 */
export default prefab(ItemUseOrRecoveyPanel, (panel) => (
  <HoverFrame width={640} height={488} titleRef={(label) => (panel.title = label)} onClose={() => panel.close()}>
    <GoodsHeadlineView
      ref={(headline) => (panel.headline = headline)}
      look="tip"
      nameWidth={440}
      left={grid.padding}
      top={92}
    />
    <Row left={grid.padding} top={STEPPER_TOP} height={64}>
      <RichBody ref={(text) => (panel.countLine = text)} tone="soft" />
    </Row>
    <Stepper
      ref={(stepper) => (panel.stepper = stepper)}
      withSlider
      right={grid.padding}
      top={STEPPER_TOP}
      onChange={() => panel.onCountChanged()}
    />
    <Divider left={grid.padding} right={grid.padding} bottom={grid.keyHeight + 2 * grid.margin} />
    <Row
      ref={(node) => (panel.yieldsPart = node)}
      name="Yields"
      left={grid.padding}
      bottom={grid.margin}
      height={grid.keyHeight}
      gap={grid.gap}
    >
      <Caption ref={(label) => (panel.yieldsCaption = label.node)} text={caption(BackpackText.Yields)} />
      <PlainList ref={(list) => (panel.yields = list)} row={goodsIconAndNumPrefab} direction="row" gap={grid.gap} />
    </Row>
    <PrimaryButton
      ref={(key) => (panel.btnConfirm = key)}
      name="BtnConfirm"
      width={240}
      right={grid.padding}
      bottom={grid.margin}
      onClick={() => panel.onClickConfirm()}
    />
  </HoverFrame>
));
