/*
 * Builds the campaign battlefield screen. The stage carries a tiled map with its blocks, the head
 * shows stars, actions and time left, and the sides hold tactics, buffs and troops. Tactic and
 * buff rows share one tips view in the overlay, which they open through callbacks. The panel gets
 * the map, blocks, lists and labels through refs, and the supply, quit and back keys call its
 * methods.
 */
import { CampaignText } from '@/campaign/CampaignText';
import { buffItemPrefab } from '@/campaign/instance/CampaignBuffItem';
import { CampaignInstancePanel } from '@/campaign/instance/CampaignInstancePanel';
import { BlockView } from '@/campaign/instance/CampaignMonsterItem';
import { tacticItemPrefab } from '@/campaign/instance/CampaignTacticItem';
import { TACTIC_CARD } from '@/campaign/instance/TacticFace';
import { TipsView } from '@/campaign/instance/TacticOrCharacteristicTips';
import { prefab, TiledMap } from '@/engine';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption } from '@/runtime/text';
import { Stars } from '@/ui/controls';
import {
  Bar,
  Body,
  Caption,
  Column,
  Fact,
  FullFrame,
  grid,
  Heading,
  HelpButtonView,
  OUTLINE,
  Paragraph,
  Plate,
  RichBody,
  Row,
  SecondaryButton,
  Shade,
} from '@/ui/kit';
import { PlainList } from '@/ui/list';
import { CountdownView } from '@/ui/time';
import { UIText } from '@/ui/UIText';

/**
 * Width of the shades that run down the left and right edges over the map.
 */
const RIM = 320;

type Part = { panel: CampaignInstancePanel };

/**
 * Block locations are read from CampaignModel while the tree is built, so the model must have them
 * by then. Each block is pushed to panel.blocks in the order of that list, and its num goes into
 * both index and name: num 5 gives Block5. Coordinates are turned into numbers before they place
 * the view. Blocks come after the shades and so draw over them.
 */
const Field = ({ panel }: Part) => (
  <node name="Field" fill>
    <TiledMap ref={(map) => (panel.map = map)} />
    <Shade side="left" left={0} top={0} bottom={0} width={RIM} />
    <Shade side="right" right={0} top={0} bottom={0} width={RIM} />
    {ModelMgr.CampaignModel.getBlockLocations().map(({ num, location: [x, y] }) => (
      <BlockView
        ref={(block) => panel.blocks.push(block)}
        name={`Block${num}`}
        index={num}
        x={Number(x)}
        y={Number(y)}
      />
    ))}
  </node>
);

/** It ends where the news scrolls. */
const Standing = ({ panel }: Part) => (
  <Row name="Standing" right={grid.margin} top={4} height={62} gap={40} paddingX={grid.margin}>
    <Plate fill />
    <Column gap={0}>
      <Stars ref={(stars) => (panel.stars = stars)} />
      <Caption ref={(label) => (panel.starGoal = label)} tone="soft" />
    </Column>
    <RichBody ref={(text) => (panel.actions = text)} size={32} bold />
    <Fact text={caption(UIText.TimeLeftIs)} above align="end" width={96}>
      <CountdownView ref={(countdown) => (panel.countdown = countdown)} />
    </Fact>
  </Row>
);

/**
 * The supply key is as wide as grid.keyHeight, which makes it match the height of the plate beside
 * it.
 */
const Troops = ({ panel }: Part) => (
  <Row name="Troops" left={0} bottom={0}>
    <Plate width={304} height={grid.keyHeight}>
      <Body text={caption(CampaignText.Troops)} tone="soft" left={20} y={12} />
      <Heading ref={(label) => (panel.troop = label)} right={20} y={12} />
      <Bar ref={(bar) => (panel.troopBar = bar)} left={20} right={20} y={-18} />
    </Plate>
    <SecondaryButton name="BtnSupply" sign="add" width={grid.keyHeight} onClick={() => panel.onclickBtnAddSoldier()} />
  </Row>
);

/**
 * tacticItemPrefab and buffItemPrefab are called with a callback and return the row prefab. The
 * callbacks read panel.tips when they run, not when the list is built, so the order in which the
 * refs are set does not matter. The noTactics paragraph stands in the same column as the tactics
 * list and is as wide as a tactic card.
 */
export default prefab(CampaignInstancePanel, (panel) => (
  <FullFrame
    titleRef={(label) => (panel.title = label)}
    besideTitle={<HelpButtonView jumpId={1702} />}
    head={<Standing panel={panel} />}
    stage={<Field panel={panel} />}
    overlay={<TipsView ref={(tips) => (panel.tips = tips)} />}
    onBack={() => panel.close()}
  >
    <Column left={0} top={0} align="start">
      <Caption text={caption(CampaignText.Tactics)} tone="soft" outline={OUTLINE} />
      <PlainList
        ref={(list) => (panel.tactics = list)}
        name="Tactics"
        row={tacticItemPrefab((tactic, at) => panel.tips.refreshTacticTips(tactic, at))}
      />
      <Paragraph
        ref={({ node }) => (panel.noTactics = node)}
        text={caption(CampaignText.HowTacticsCome)}
        width={TACTIC_CARD.width}
        size={20}
        outline={OUTLINE}
      />
    </Column>
    <PlainList
      ref={(list) => (panel.buffs = list)}
      name="Buffs"
      row={buffItemPrefab((buff, at) => panel.tips.refreshBuffTips(buff, at))}
      right={0}
      top={0}
    />
    <Troops panel={panel} />
    <SecondaryButton text={caption(UIText.Quit)} right={0} bottom={0} onClick={() => panel.onclickBtnQuit()} />
  </FullFrame>
));
