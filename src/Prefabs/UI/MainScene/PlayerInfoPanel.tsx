import { prefab, type Children } from '@/engine';
import { HomeText } from '@/player/home/HomeText';
import { PlayerInfoPanel } from '@/player/home/PlayerInfoPanel';
import { caption } from '@/runtime/text';
import { Caption, Column, Divider, grid, HoverFrame, Name, QuietButton, Row } from '@/ui/kit';
import { PlayerHead } from '@/ui/player';
import { UIText } from '@/ui/UIText';

const Fact = ({ text, children }: { text: number; children: Children }) => (
  <Row height={48}>
    <Caption text={caption(text)} width={80} align="left" />
    {children}
  </Row>
);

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
      <Fact text={HomeText.CardName}>
        <Name ref={(label) => (panel.nameLabel = label)} bold maxWidth={316} overflow="shrink" />
      </Fact>
      <Fact text={HomeText.CardLevel}>
        <Name ref={(label) => (panel.levelLabel = label)} />
      </Fact>
      <Fact text={UIText.Legion}>
        <Name ref={(label) => (panel.legionCode = label)} tone="light" />
        <Name ref={(label) => (panel.legionLabel = label)} maxWidth={220} overflow="shrink" />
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
