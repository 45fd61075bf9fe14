/*
 * Builds the fortress screen: three fields of cells for houses, resources and monsters, and over
 * them the name, state, pager and collecting queues. The fields are created first and stored on
 * the panel, then their nodes are placed in the tree; other parts reach the panel through refs.
 * Taps, page turns and move-in choices come back as panel calls, except the report key, which
 * opens its panel through UIManager.
 */
import { component, Node, prefab, Sprite, type Component, type Prefab } from '@/engine';
import { CellField } from '@/fortress/CellField';
import { CollectLine } from '@/fortress/collect/CollectInfoItem';
import { resItemPrefab } from '@/fortress/collect/FortressResItem';
import { FortressPanel } from '@/fortress/FortressPanel';
import { FortressText } from '@/fortress/FortressText';
import { liveItemPrefab } from '@/fortress/houses/FortressLiveItem';
import { MoveInView } from '@/fortress/houses/MoveInPart';
import { monsterItemPrefab } from '@/fortress/hunt/FortressMonsterItem';
import { PagerView } from '@/fortress/Pager';
import { StateBox } from '@/fortress/state/FortressStateView';
import { FortressResType } from '@/runtime/config/CommonEnum';
import { EffectType } from '@/runtime/config/SoundEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { caption } from '@/runtime/text';
import {
  Body,
  Caption,
  Column,
  Entrance,
  grid,
  Lead,
  OUTLINE,
  Plate,
  QuietButton,
  RedPointView,
  Row,
  SecondaryButton,
  SignButton,
  Title,
} from '@/ui/kit';
import { UIManager } from '@/ui/UIManager';

/** Beneath the home screen's resources. */
const UPPER_RIGHT = { right: grid.margin, top: 84 };

/**
 * Attaches a cell field to a new node and returns the field, not the node, which is why the tree
 * below asks for .node. The type parameter ties the field to the component of the prefab it is
 * given.
 */
const fieldOf = <Cell extends Component>(name: string, kind: Prefab<Cell>) =>
  new Node(name).attach(new CellField<Cell>(), { kind });

/**
 * Title and area name share one row and the legion's badge and name a second; the panel sets their
 * content. The help key is drawn 40 wide but asks for a touch size of 64.
 */
const NamePart = ({ panel }: { panel: FortressPanel }) => (
  <Column left={grid.margin} bottom={20} gap={0} align="start">
    <Row gap={12} height={56}>
      <Title ref={(label) => (panel.title = label)} outline={OUTLINE} />
      <Lead ref={(label) => (panel.areaName = label)} tone="light" outline={OUTLINE} />
      <SignButton
        name="BtnTips"
        sign="help"
        tone="soft"
        width={40}
        minTouchSize={64}
        onClick={() => panel.onClickTips()}
      />
    </Row>
    <Row>
      <Sprite ref={(sprite) => (panel.legionBadge = sprite)} width={36} height={36} />
      <Body ref={(label) => (panel.legionName = label)} tone="soft" outline={OUTLINE} />
    </Row>
  </Column>
);

/**
 * One line is made for each resource type and pushed in the same order, so alloy is
 * collectLines[0] and energy collectLines[1]. Adding a type to the array adds a line, which must
 * still fit the plate's height of 96.
 */
const CollectPart = ({ panel }: { panel: FortressPanel }) => (
  <Plate ref={({ node }) => (panel.collectPart = node)} name="CollectPart" x={50} bottom={16} width={580} height={96}>
    <Caption text={caption(FortressText.CollectQueues)} left={20} />
    <Column left={124} gap={4}>
      {[FortressResType.ALLOY, FortressResType.ENERGY].map((type) => (
        <CollectLine ref={(line) => panel.collectLines.push(line)} type={type} />
      ))}
    </Column>
    <QuietButton
      name="BtnReport"
      text={caption(FortressText.ReportsKey)}
      width={112}
      height={64}
      right={grid.gap}
      onClick={() => UIManager.showHoverPanel(UIPanelType.FortressCollectReportPanel)}
    >
      <RedPointView ref={(point) => (panel.reportPoint = point)} name="ReportPoint" plain />
    </QuietButton>
  </Plate>
);

/**
 * The content node starts inactive, so the panel must activate it before anything in it can be
 * seen; the back key and the move-in part stand outside it and do not depend on that. The state
 * box and the jump key both spread UPPER_RIGHT and would overlap if shown together.
 */
export default prefab(FortressPanel, (panel) => {
  // The three fields have to exist before the return, because the tree reads their nodes while it
  // is being built.
  panel.houses = fieldOf('Houses', liveItemPrefab);
  panel.resources = fieldOf('Resources', resItemPrefab);
  panel.monsters = fieldOf('Monsters', monsterItemPrefab);
  return (
    <node fill>
      <node ref={(node) => (panel.content = node)} fill with={component(Entrance)} active={false}>
        {[panel.houses.node, panel.resources.node, panel.monsters.node]}
        <NamePart panel={panel} />
        <StateBox ref={(view) => (panel.stateView = view)} name="StateBox" {...UPPER_RIGHT} />
        <SecondaryButton
          ref={(key) => (panel.btnResJump = key)}
          name="BtnResJump"
          sign="next"
          width={226}
          height={64}
          {...UPPER_RIGHT}
          onClick={() => panel.onclickBtnResJump()}
        />
        <PagerView
          ref={(pager) => (panel.pager = pager)}
          bottom={grid.margin}
          onTurn={(page) => panel.onTurnPage(page)}
        />
        <CollectPart panel={panel} />
      </node>
      <SecondaryButton
        ref={(key) => (panel.btnBack = key)}
        name="BtnBack"
        sign="back"
        sound={EffectType.None}
        textSize={30}
        width={226}
        height={86}
        right={grid.margin}
        bottom={grid.margin}
        onClick={() => panel.close()}
      />
      <MoveInView ref={(part) => (panel.moveIn = part)} onMoveIn={(index) => panel.onMoveIn(index)} />
    </node>
  );
});
