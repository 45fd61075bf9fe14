/*
 * Builds the fortress popup: the fortress and its facts on the left; its core, bonuses and
 * attackers on the right; and the attack key with its price at the bottom. Two local components
 * split up the layout, but they receive the panel and write their refs straight onto it, so
 * FortressCorePanel sees one flat set of parts. Closing and attacking are the two clicks wired to
 * the panel here.
 */
import { prefab, ProgressBar, Sprite } from '@/engine';
import { caption } from '@/runtime/text';
import { AboutButton } from '@/ui/AboutButton';
import { PriceLineView } from '@/ui/goods';
import {
  Body,
  Caption,
  Column,
  EmptyHint,
  grid,
  Heading,
  HoverFrame,
  PrimaryButton,
  RichBody,
  RichParagraph,
  Row,
  sway,
  TimeLeft,
  Value,
  Well,
} from '@/ui/kit';
import { PlainList } from '@/ui/list';
import { fortressCoreAttackItemPrefab } from '@/world/core/FortressCoreAttackItem';
import { FortressCorePanel } from '@/world/core/FortressCorePanel';
import { WorldText } from '@/world/WorldText';

/**
 * Shared by the core block, the description and the list of wars. The left column ends at
 * grid.padding + 328, so the space between the two halves is 56 less grid.padding.
 */
const RIGHT_PART = { left: 384, right: grid.padding };

/**
 * The picture sways inside a node of fixed size. The column arranges that node, so the movement
 * neither shifts the labels below nor competes with the column for the sprite's position. The slot
 * is 280 high for a 296 picture, so the picture overlaps its surroundings by 16 in total.
 */
const Fortress = ({ panel }: { panel: FortressCorePanel }) => (
  <Column left={grid.padding} width={328} top={72} gap={8} align="start">
    <node width={328} height={280}>
      <Sprite ref={(sprite) => (panel.picture = sprite)} width={296} height={296} with={sway('y', 6, -5, 5)} />
    </node>
    <Value ref={(label) => (panel.nameLabel = label)} />
    <Row>
      <Sprite ref={(icon) => (panel.stateIcon = icon)} width={28} height={28} />
      <Body ref={(label) => (panel.stateLabel = label)} bold />
    </Row>
    <RichBody ref={(text) => (panel.level = text)} />
    <RichBody ref={(text) => (panel.population = text)} />
    <RichBody ref={(text) => (panel.owner = text)} maxWidth={328} align="left" />
  </Column>
);

function Core({ panel }: { panel: FortressCorePanel }) {
  // The same element serves as the progress bar's bar and as its child. The bar must drive the
  // very sprite that is displayed; writing the tag out twice would create two sprites, with
  // barFilling pointing at just one of them.
  const filling = <Sprite ref={(sprite) => (panel.barFilling = sprite)} top={0} bottom={0} />;
  // The ground is itself a sprite, so the panel can change the backdrop of the whole block through
  // coreGround. Inside the bar, the track comes before the filling, which is therefore drawn on
  // top of it.
  return (
    <Sprite ref={(ground) => (panel.coreGround = ground)} {...RIGHT_PART} top={grid.popupHead} height={116}>
      <Row left={20} top={12} gap={16}>
        <Heading ref={(label) => (panel.coreName = label)} />
        <Body ref={(label) => (panel.coreState = label)} />
      </Row>
      <RichBody ref={(text) => (panel.durability = text)} tone="soft" left={20} top={54} />
      <TimeLeft ref={(label) => (panel.refreshTime = label)} right={20} top={54} />
      <ProgressBar ref={(bar) => (panel.bar = bar)} bar={filling} left={20} right={20} bottom={14} height={12}>
        <Sprite ref={(sprite) => (panel.barTrack = sprite)} fill />
        {filling}
      </ProgressBar>
    </Sprite>
  );
}

/**
 * The attackers' well holds both a titled list and an empty hint, with refs to the titles, the
 * list and the hint so that the panel can switch between them. The titles end at 4 + 38 = 42 and
 * the list starts at 44, leaving the same 2 as between rows. Price and attack key share
 * attackPart, so they can be hidden together. The caption at the lower left takes the height of a
 * key, which lines it up with that row.
 */
export default prefab(FortressCorePanel, (panel) => (
  <HoverFrame
    width={960}
    height={672}
    title={caption(WorldText.Fortress)}
    besideTitle={<AboutButton text={WorldText.AboutCores} />}
    onClose={() => panel.close()}
  >
    <Fortress panel={panel} />
    <Core panel={panel} />
    <Caption text={caption(WorldText.Bonuses)} left={RIGHT_PART.left} top={218} />
    <RichParagraph ref={(text) => (panel.description = text)} {...RIGHT_PART} top={246} size={20} lineHeight={1.45} />
    <Well {...RIGHT_PART} height={180} bottom={grid.aboveKeys}>
      <node ref={(titles) => (panel.warTitles = titles)} left={16} right={16} top={4} height={38}>
        <Caption text={caption(WorldText.Attackers)} left={0} />
        <Caption text={caption(WorldText.StartsIn)} right={0} />
      </node>
      <PlainList ref={(list) => (panel.wars = list)} row={fortressCoreAttackItemPrefab} gap={2} top={44} />
      <EmptyHint ref={(hint) => (panel.noWars = hint)} text={caption(WorldText.NoCoreWars)} />
    </Well>
    <Caption text={caption(WorldText.WhoAttacks)} left={grid.padding} bottom={grid.margin} height={grid.keyHeight} />
    <Row ref={(part) => (panel.attackPart = part)} right={grid.padding} bottom={grid.margin} gap={24}>
      <PriceLineView ref={(line) => (panel.cost = line)} />
      <PrimaryButton
        ref={(key) => (panel.BtnAttack = key)}
        text={caption(WorldText.AttackCore)}
        onClick={() => panel.onBtnEventAttack()}
      />
    </Row>
  </HoverFrame>
));
