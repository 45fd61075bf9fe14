/*
 * Builds the player card with head, name, level, legion and id, and a copy key. The panel fills
 * the labels through refs and also keeps the frame and its veil, so it can work on the popup as a
 * whole.
 */
import { prefab } from '@/engine';
import { HomeText } from '@/player/home/HomeText';
import { PlayerInfoPanel } from '@/player/home/PlayerInfoPanel';
import { caption } from '@/runtime/text';
import { Body, Column, Divider, Fact, grid, HoverFrame, Name, QuietButton, Row } from '@/ui/kit';
import { PlayerHead } from '@/ui/player';
import { UIText } from '@/ui/UIText';

/**
 * Three facts of 48 without gaps take 144, from 97 to 241, which matches the head beside them,
 * from 96 to 242.
 */
const FACT = { height: 48, textWidth: 80 };

/**
 * The legion line uses two labels in place of a valueRef, so its code and name are set apart. Only
 * the name shrinks, at 220, which keeps the code at full size.
 */
export default prefab(PlayerInfoPanel, (panel) => (
  <HoverFrame
    ref={(box) => (panel.CutscenesNode = box)}
    veilRef={(veil) => (panel.TouchLayer = veil)}
    title={caption(HomeText.CardTitle)}
    width={640}
    height={384}
    onClose={() => panel.close()}
  >
    <PlayerHead ref={(head) => (panel.head = head)} left={grid.padding} top={96} width={140} height={146} />
    <Column left={204} top={97} gap={0} align="start">
      <Fact
        text={caption(HomeText.CardName)}
        {...FACT}
        valueRef={(label) => (panel.nameLabel = label)}
        maxWidth={316}
      />
      <Fact text={caption(HomeText.CardLevel)} {...FACT} valueRef={(label) => (panel.levelLabel = label)} />
      <Fact text={caption(UIText.Legion)} {...FACT}>
        <Body ref={(label) => (panel.legionCode = label)} tone="light" />
        <Body ref={(label) => (panel.legionLabel = label)} maxWidth={220} overflow="shrink" />
      </Fact>
    </Column>
    <Divider left={grid.padding} right={grid.padding} top={266} />
    <Row left={grid.padding} bottom={grid.margin} height={grid.keyHeight}>
      <Name ref={(label) => (panel.idLabel = label)} tone="soft" />
    </Row>
    <QuietButton
      name="BtnCopy"
      text={caption(HomeText.Copy)}
      right={grid.padding}
      bottom={grid.margin}
      onClick={() => panel.onclickBtnCopy()}
    />
  </HoverFrame>
));
