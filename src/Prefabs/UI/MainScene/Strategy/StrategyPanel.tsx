/*
 * Lays out the strategy screen: a column of phases, a column of events, and the chosen event with
 * its picture, texts, contribution and reward. The small components below only split up the
 * layout; each gets the same panel and writes its nodes into it through refs. The panel fills
 * those nodes, and the keys call back into it. The constants tie the blocks together, since
 * several of them leave room for a neighbour by its size.
 */
import { component, Mask, prefab, Sprite } from '@/engine';
import { PlayerText } from '@/player/PlayerText';
import { ResourceId } from '@/runtime/config/CommonEnum';
import { caption } from '@/runtime/text';
import { ContributionBarView } from '@/strategy/ContributionBar';
import { eventTabPrefab } from '@/strategy/StrategyEventTabItem';
import { StrategyPanel } from '@/strategy/StrategyPanel';
import { stageTabPrefab } from '@/strategy/StrategyStageTabItem';
import { StrategyText } from '@/strategy/StrategyText';
import {
  Body,
  Caption,
  DialogTitle,
  Divider,
  Entrance,
  Fact,
  FullFrame,
  grid,
  Heading,
  HelpButtonView,
  OUTLINE,
  Paragraph,
  Plate,
  PrimaryButton,
  RedPointView,
  RichBody,
  Row,
  Shade,
  Sign,
  SignButton,
} from '@/ui/kit';
import { ScrollList } from '@/ui/list';
import { ResourceBar } from '@/ui/resources/PropertyUI';
import { CountdownView } from '@/ui/time';
import { frames } from '@/ui/tools/frames';
import { UIText } from '@/ui/UIText';

/**
 * Width of one tab column, used for both. Events start at TABS + grid.gap and the event itself at
 * twice that, so widening the tabs moves everything to their right.
 */
const TABS = 200;
/**
 * Height of the text block that stands on the foot; the photo stops at FOOT + NEWS = 438 above the
 * lower edge.
 */
const NEWS = 248;
/**
 * Width of the reward box, which the contribution block also keeps free on its right.
 */
const REWARD = 236;
/**
 * Height of the band that contribution and reward share; the divider lies on its upper edge.
 */
const FOOT = 190;
const ACROSS = { left: grid.margin, right: grid.margin };
/**
 * Where the texts beside their captions begin. The captions are not limited in width, so a longer
 * wording needs a larger value.
 */
const CAPTION = 104;

type Part = { panel: StrategyPanel };

const Phases = ({ panel }: Part) => (
  <ScrollList
    ref={(list) => (panel.phases = list)}
    name="Phases"
    row={stageTabPrefab}
    space={8}
    width={TABS}
    left={0}
    top={0}
    bottom={0}
  />
);

/**
 * The list runs grid.margin past the lower edge and takes the same amount as behind, so the two
 * values belong together.
 */
const Events = ({ panel }: Part) => (
  <ScrollList
    ref={(list) => (panel.events = list)}
    name="Events"
    row={eventTabPrefab}
    space={4}
    width={TABS}
    left={TABS + grid.gap}
    top={0}
    bottom={-grid.margin}
    behind={grid.margin}
  />
);

/**
 * The mask cuts off what the picture, fitted as cover, has beyond the frame. The time row and the
 * outcome stand in the same lower right corner, so they are meant to take turns. Each tick sets
 * the visibility of the time row: 5 seconds left keep it shown, 0 hides it. The key for the
 * previous event is the next sign mirrored by scaleX -1.
 */
const Photo = ({ panel }: Part) => (
  <Mask name="Photo" left={0} right={0} top={0} bottom={FOOT + NEWS}>
    <Sprite ref={(picture) => (panel.picture = picture)} fill fit="cover" />
    <Shade side="bottom" left={0} right={0} bottom={0} height={140} />
    <DialogTitle ref={(label) => (panel.LabName = label)} size={44} outline={OUTLINE} left={grid.margin} bottom={16} />
    <Fact
      ref={(row) => (panel.TimeRow = row)}
      text={caption(UIText.TimeLeft)}
      outline={OUTLINE}
      right={grid.margin}
      bottom={24}
    >
      <CountdownView
        ref={(time) => (panel.timeLeft = time)}
        outline={OUTLINE}
        onTick={(seconds) => (panel.TimeRow.active = seconds > 0)}
      />
    </Fact>
    <Heading ref={(label) => (panel.LabOutcome = label)} outline={OUTLINE} right={grid.margin} bottom={22} />
    <SignButton name="BtnLast" sign="next" scaleX={-1} left={0} top={16} onClick={() => panel.onBtnEventLast()} />
    <SignButton name="BtnNext" sign="next" right={0} top={16} onClick={() => panel.onBtnEventNext()} />
  </Mask>
);

/**
 * The upper texts hang from the top and the opening line from the bottom. The description has the
 * 114 between its top at 10 and the targets caption at 124, and nothing here shortens a longer
 * text.
 */
const News = ({ panel }: Part) => (
  <node {...ACROSS} bottom={FOOT} height={NEWS}>
    <Paragraph ref={(label) => (panel.LabDescribe = label)} tone="text" left={0} right={0} top={10} />
    <Caption text={caption(StrategyText.Targets)} left={0} top={124} />
    <RichBody
      ref={(text) => (panel.LabTarget = text)}
      lineHeight={1.45}
      align="left"
      left={CAPTION}
      right={0}
      top={122}
    />
    <Caption text={caption(StrategyText.Opens)} left={0} bottom={14} />
    <Body ref={(label) => (panel.LabFunction = label)} tone="soft" left={CAPTION} bottom={12} />
  </node>
);

/**
 * The right inset is REWARD + grid.margin, which keeps the bar clear of the reward box in the same
 * band. The icon and the label for the added part are filled by the panel.
 */
const Contribution = ({ panel }: Part) => (
  <node name="Contribution" left={grid.margin} right={REWARD + grid.margin} bottom={0} height={FOOT}>
    <Row left={0} top={8}>
      <Sprite ref={(icon) => (panel.ImgAddedType = icon)} width={36} height={36} />
      <Body ref={(label) => (panel.LabAdded = label)} tone="soft" />
      <SignButton
        name="BtnAddedRewardHelp"
        sign="info"
        size={26}
        tone="soft"
        height={40}
        onClick={() => panel.onBtnEventAddedRewardHelp()}
      />
    </Row>
    <ContributionBarView ref={(bar) => (panel.bar = bar)} left={0} right={24} bottom={0} />
  </node>
);

/**
 * The currency is fixed to the blue gem and only the amount comes from the panel. The button and
 * the row with the Taken text lie over the same spot and neither starts inactive, so the panel has
 * to choose between them. The red point is a child of the button and disappears with it.
 */
const TargetReward = ({ panel }: Part) => (
  <node name="TargetReward" width={REWARD} right={0} bottom={0} height={FOOT}>
    <Caption text={caption(StrategyText.TargetReward)} top={16} />
    <Row top={44} gap={8}>
      <Sprite frame={frames.getSpriteFrameOfCostItem(ResourceId.BLUE_GEM)} width={44} height={44} />
      <Heading ref={(label) => (panel.LabRewardCount = label)} />
    </Row>
    <PrimaryButton
      ref={(key) => (panel.BtnGet = key)}
      name="BtnGet"
      text={caption(StrategyText.Take)}
      bottom={grid.margin}
      onClick={() => panel.onBtnEventGet()}
    >
      <RedPointView ref={(point) => (panel.BtnGetPoint = point)} plain />
    </PrimaryButton>
    <Row ref={(row) => (panel.ImgGet = row)} bottom={44}>
      <Sign sign="check" size={28} tone="good" />
      <Body text={caption(UIText.Taken)} tone="soft" />
    </Row>
  </node>
);

/**
 * Only the event node carries the Entrance, so the two tab columns stay still when it slides in.
 * The plate comes first among its children to lie behind the others.
 */
export default prefab(StrategyPanel, (panel) => (
  <FullFrame
    picture="Places/room-starmap"
    title={caption(PlayerText.Strategy)}
    besideTitle={<HelpButtonView jumpId={1001} />}
    head={<ResourceBar screen="StrategyPanel" />}
    onBack={() => panel.close()}
  >
    <Phases panel={panel} />
    <Events panel={panel} />
    <node
      ref={(node) => (panel.content = node)}
      name="Event"
      left={2 * (TABS + grid.gap)}
      right={0}
      top={0}
      bottom={0}
      with={component(Entrance, { kind: 'slide' })}
    >
      <Plate fill />
      <Photo panel={panel} />
      <News panel={panel} />
      <Divider {...ACROSS} bottom={FOOT} />
      <Contribution panel={panel} />
      <TargetReward panel={panel} />
    </node>
  </FullFrame>
));
