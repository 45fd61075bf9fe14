/*
 * Lays out the information page of the own legion: portrait and facts on the left, notice board
 * and log on the right, a row of keys below. Each `ref` hands a drawn part to a field of
 * LegionInfoPanel, which fills it later, so the view itself holds only places, captions and what a
 * touch opens. A part without its `ref` would leave the panel's refresh with an undefined field.
 */
import { element, prefab } from '@/engine';
import { LegionText } from '@/legion/LegionText';
import { ABOVE_KEYS, Badge } from '@/legion/parts';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption } from '@/runtime/text';
import {
  Body,
  Column,
  Fact,
  grid,
  Heading,
  OUTLINE,
  Plate,
  PrimaryButton,
  RedPointView,
  RichBody,
  Row,
  SecondaryButton,
  SignButton,
} from '@/ui/kit';
import { ScrollList } from '@/ui/list';
import { UIManager } from '@/ui/UIManager';
import { ExpBarView } from './ExpBar';
import { LegionInfoPanel } from './LegionInfoPanel';
import { legionRecordItemPrefab } from './LegionRecordItem';
import { NoticeBoardView } from './NoticeBoard';

/**
 * The other parts take their offsets from these, which keeps them from overlapping: the badge's
 * area ends 208 + 8 = 216 above the foot of the portrait, and the right column starts at 448 plus
 * the grid's gap.
 */
const [PORTRAIT_WIDTH, FACTS_HEIGHT, NOTICE_HEIGHT] = [448, 208, 224];

/**
 * It ends ABOVE_KEYS from the bottom, as the right column does, which leaves the strip below to
 * Keys. Within the facts, the experience bar stops 80 short of the right edge to make room for
 * BtnLevel.
 */
const Portrait = ({ tab }: { tab: LegionInfoPanel }) => (
  <node name="Portrait" left={0} width={PORTRAIT_WIDTH} top={0} bottom={ABOVE_KEYS}>
    <node left={0} right={0} top={0} bottom={FACTS_HEIGHT + 8}>
      <Column gap={10}>
        <Badge ref={(badge) => (tab.badge = badge)} size={168} />
        <RichBody
          ref={(text) => (tab.title = text)}
          size={30}
          bold
          maxWidth={PORTRAIT_WIDTH}
          overflow="shrink"
          outline={OUTLINE}
        />
        <Body ref={(label) => (tab.declaration = label)} tone="soft" maxWidth={PORTRAIT_WIDTH} outline={OUTLINE} />
      </Column>
    </node>
    <Plate name="Facts" left={0} right={0} bottom={0} height={FACTS_HEIGHT}>
      <Fact text={caption(LegionText.Level)} valueRef={(label) => (tab.level = label)} left={grid.margin} y={66} />
      <Fact text={caption(LegionText.Size)} valueRef={(label) => (tab.size = label)} left={212} y={66} />
      <ExpBarView ref={(bar) => (tab.exp = bar)} left={grid.margin} right={80} y={4} />
      <SignButton
        name="BtnLevel"
        sign="add"
        tone="light"
        right={8}
        onClick={() => UIManager.showHoverPanel(UIPanelType.LegionLevelPanel)}
      />
      <Fact
        text={caption(LegionText.Leader)}
        valueRef={(label) => (tab.leader = label)}
        maxWidth={256}
        left={grid.margin}
        y={-64}
      />
      <SignButton
        name="BtnEmail"
        sign="mail"
        tone="light"
        right={8}
        y={-64}
        onClick={() => UIManager.showPanel(UIPanelType.EmailPanel)}
      />
    </Plate>
  </node>
);

/**
 * Four of the keys open their panel at once. The store's key only asks the server for the shop,
 * and LegionInfoPanel opens the store when LegionShopInfo arrives, because that panel is given the
 * sell history from the answer.
 */
const Keys = ({ tab }: { tab: LegionInfoPanel }) => (
  <Row right={0} bottom={0} gap={grid.gap}>
    <SecondaryButton
      sign="war"
      text={caption(LegionText.War)}
      onClick={() => UIManager.showHoverPanel(UIPanelType.LegionWarPanel)}
    >
      <RedPointView ref={(point) => (tab.warPoint = point)} name="WarPoint" plain />
    </SecondaryButton>
    <SecondaryButton
      sign="strategy"
      text={caption(LegionText.Technology)}
      onClick={() => UIManager.showPanel(UIPanelType.LegionTechnologyPanel)}
    />
    <SecondaryButton
      sign="world"
      text={caption(LegionText.Territory)}
      onClick={() => UIManager.showHoverPanel(UIPanelType.LegionTerritoryPanel)}
    />
    <SecondaryButton
      sign="store"
      text={caption(LegionText.Store)}
      onClick={() => ModelMgr.LegionModel.onReqMsgLegionShopInfo()}
    />
    <PrimaryButton
      sign="tasks"
      text={caption(LegionText.Tasks)}
      width={226}
      onClick={() => UIManager.showPanel(UIPanelType.LegionTaskPanel)}
    >
      <RedPointView ref={(point) => (tab.taskPoint = point)} name="TaskPoint" />
    </PrimaryButton>
  </Row>
);

/**
 * The page starts inactive and stays unseen until it is activated. On the right the notice board
 * has a fixed height, and the log takes whatever is left between it and the keys.
 */
export const InfoTabView = element(
  prefab(LegionInfoPanel, (tab) => (
    <node fill active={false}>
      <Portrait tab={tab} />
      <node left={PORTRAIT_WIDTH + grid.gap} right={0} top={0} bottom={ABOVE_KEYS}>
        <NoticeBoardView ref={(board) => (tab.notice = board)} left={0} right={0} top={0} height={NOTICE_HEIGHT} />
        <Plate left={0} right={0} top={NOTICE_HEIGHT + grid.gap} bottom={0}>
          <Heading text={caption(LegionText.Log)} left={grid.margin} top={16} />
          <ScrollList
            ref={(list) => (tab.log = list)}
            name="Log"
            row={legionRecordItemPrefab}
            left={grid.margin}
            right={12}
            top={56}
            bottom={8}
          />
        </Plate>
      </node>
      <Keys tab={tab} />
    </node>
  )),
);
