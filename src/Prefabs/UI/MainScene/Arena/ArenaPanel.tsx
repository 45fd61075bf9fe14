/*
 * Lays out the arena screen and wires its views to the ArenaPanel controller. The left side stacks
 * the player's own title above the next one, the ranking fills the right side, and a foot row
 * holds the keys. Building the tree hands views to the panel through ref callbacks, so fields such
 * as panel.badge or panel.cooldown are filled here and no values are written into them. Control
 * runs the other way through click handlers: some call panel methods, while the reward and record
 * keys open hover panels straight through UIManager.
 */
import { ArenaPanel } from '@/arena/ArenaPanel';
import { RewardTab } from '@/arena/ArenaRewardPreview';
import { ArenaText } from '@/arena/ArenaText';
import { CooldownView } from '@/arena/Cooldown';
import { RankingView } from '@/arena/Ranking';
import { TitleBadgeView } from '@/arena/TitleBadge';
import { prefab } from '@/engine';
import { PlayerText } from '@/player/PlayerText';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { caption } from '@/runtime/text';
import { StarArc } from '@/ui/controls';
import { GoodsRowView } from '@/ui/goods';
import {
  Body,
  Caption,
  FullFrame,
  grid,
  Heading,
  HelpButtonView,
  Lead,
  LinkButton,
  OUTLINE,
  Plate,
  PrimaryButton,
  RedPointView,
  Row,
  SecondaryButton,
  SignButton,
} from '@/ui/kit';
import { ResourceBar } from '@/ui/resources/PropertyUI';
import { UIManager } from '@/ui/UIManager';

/**
 * Used twice: as the width of the ranking, and in the right inset of the left half, which adds one
 * grid gap so the two never touch.
 */
const RANKING_WIDTH = 648;
/**
 * Height kept free under the upper halves: one row of keys plus a gap. The two rows at bottom 0
 * rely on it.
 */
const FOOT = grid.keyHeight + grid.gap;
/**
 * Shared by OwnTitle as its bottom inset and NextTitle as its height, so the two tile the left
 * half exactly.
 */
const NEXT_HEIGHT = 128;

const OwnTitle = ({ panel }: { panel: ArenaPanel }) => (
  <node name="OwnTitle" left={0} right={0} top={0} bottom={NEXT_HEIGHT}>
    <TitleBadgeView ref={(badge) => (panel.badge = badge)} y={34} />
    <StarArc ref={(stars) => (panel.stars = stars)} countPrefix="X" y={82} />
    <Row y={-140} gap={12}>
      <Body text={caption(ArenaText.OwnPlace)} tone="soft" outline={OUTLINE} />
      <Heading ref={(label) => (panel.rankLabel = label)} outline={OUTLINE} />
    </Row>
  </node>
);

/**
 * The plate holds two alternatives in the same space: titleDes, with the next title, its rewards
 * link and goods, and maxTitle, the highest-title line. Neither is switched off here. The link
 * passes RewardTab.AwardType to the preview, while the Rewards key in the foot row opens the same
 * preview without an id.
 */
const NextTitle = ({ panel }: { panel: ArenaPanel }) => (
  <Plate name="NextTitle" left={0} right={0} bottom={0} height={NEXT_HEIGHT}>
    <node ref={(node) => (panel.titleDes = node)} fill>
      <Body ref={(label) => (panel.labNextTitle = label)} left={grid.margin} y={18} />
      <LinkButton
        name="awardTips"
        text={caption(ArenaText.TitleRewards)}
        underlined
        left={grid.margin}
        y={-20}
        onClick={() => UIManager.showHoverPanel(UIPanelType.ArenaRewardPreview, { id: RewardTab.AwardType })}
      />
      <GoodsRowView ref={(row) => (panel.leftParent = row)} size={80} gap={8} right={grid.margin} />
    </node>
    <Lead ref={(label) => (panel.maxTitle = label.node)} text={caption(ArenaText.HighestTitle)} tone="soft" />
  </Plate>
);

/**
 * battleCount and allCount are separate labels in a row with no gap, so they read as one figure.
 * addBtn keeps the button's node, not the button view.
 */
const Challenges = ({ panel }: { panel: ArenaPanel }) => (
  <node name="Challenges" width={156} height={grid.keyHeight}>
    <Caption text={caption(ArenaText.ChallengesLeft)} tone="soft" left={0} y={16} />
    <Row left={0} y={-16} gap={0}>
      <Heading ref={(label) => (panel.battleCount = label)} />
      <Heading ref={(label) => (panel.allCount = label)} />
    </Row>
    <SignButton
      ref={(button) => (panel.addBtn = button.node)}
      name="addBtn"
      sign="add"
      tone="light"
      left={80}
      onClick={() => panel.onBtnBuyCount()}
    />
  </node>
);

/**
 * The panel object arrives before its views exist and is passed down to the helper components,
 * which fill its fields. Red points are children of their keys and move with them.
 */
export default prefab(ArenaPanel, (panel) => (
  <FullFrame
    picture="Places/room-arena"
    title={caption(PlayerText.Arena)}
    besideTitle={<HelpButtonView jumpId={701} />}
    head={<ResourceBar screen="ArenaPanel" />}
    onBack={() => panel.close()}
  >
    <node left={0} right={RANKING_WIDTH + grid.gap} top={0} bottom={FOOT}>
      <OwnTitle panel={panel} />
      <NextTitle panel={panel} />
    </node>
    <RankingView width={RANKING_WIDTH} right={0} top={0} bottom={FOOT} />

    <Row left={0} bottom={0} gap={grid.gap}>
      <SecondaryButton
        name="BtnLineup"
        sign="troops"
        text={caption(ArenaText.Lineup)}
        onClick={() => panel.onclickBtnLineUp()}
      >
        <RedPointView ref={(point) => (panel.redLineUp = point)} name="redLineUp" plain />
      </SecondaryButton>
      <SecondaryButton
        sign="war"
        text={caption(ArenaText.Records)}
        onClick={() => UIManager.showHoverPanel(UIPanelType.ArenaRecordPanel)}
      >
        <RedPointView ref={(point) => (panel.redHistory = point)} name="redHistory" plain />
      </SecondaryButton>
      <SecondaryButton
        sign="gift"
        text={caption(ArenaText.Rewards)}
        onClick={() => UIManager.showHoverPanel(UIPanelType.ArenaRewardPreview)}
      />
    </Row>
    <Row right={0} bottom={0} gap={grid.gap}>
      <CooldownView ref={(cooldown) => (panel.cooldown = cooldown)} />
      <Challenges panel={panel} />
      <PrimaryButton
        ref={(key) => (panel.challengrBtn = key.node)}
        name="BtnChallenge"
        text={caption(ArenaText.Challenge)}
        width={226}
        onClick={() => panel.onclickBattle()}
      />
    </Row>
  </FullFrame>
));
