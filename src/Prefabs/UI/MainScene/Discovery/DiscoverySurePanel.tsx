import { prefab, Sprite } from '@/engine';
import { caption } from '@/runtime/text';
import { DiscoverySurePanel } from '@/starship/explore/DiscoverySurePanel';
import { DiscoveryText } from '@/starship/explore/DiscoveryText';
import {
  Body,
  Caption,
  Column,
  Fact,
  grid,
  Heading,
  HeroName,
  HoverFrame,
  KeyLine,
  PrimaryButton,
  QuietButton,
  Row,
  Well,
} from '@/ui/kit';
import { UIText } from '@/ui/UIText';

export default prefab(DiscoverySurePanel, (panel) => (
  <HoverFrame width={640} height={432} title={caption(UIText.DialogTitle)} onClose={() => panel.close()}>
    <Column left={grid.padding} top={100} gap={12} align="start">
      <Heading ref={(label) => (panel.taskLine = label)} maxWidth={384} overflow="shrink" />
      <Row gap={12}>
        <Body text={caption(DiscoveryText.Danger)} tone="soft" />
        <Sprite ref={(marks) => (panel.danger = marks)} />
      </Row>
      <Body ref={(label) => (panel.droneLine = label)} tone="soft" />
      <Row>
        <Body ref={(label) => (panel.supporterLine = label)} tone="soft" />
        <Sprite ref={(badge) => (panel.position = badge)} width={28} height={28} />
      </Row>
    </Column>
    <Well width={176} height={160} right={grid.padding} top={100}>
      <Fact text={caption(DiscoveryText.Chance)} above align="center">
        <HeroName ref={(label) => (panel.chance = label)} name="Chance" tone="light" />
      </Fact>
    </Well>
    <Caption text={caption(DiscoveryText.AboutDrones)} left={grid.padding} top={284} />
    <KeyLine>
      <QuietButton text={caption(UIText.Dismiss)} onClick={() => panel.close()} />
      <PrimaryButton name="BtnConfirm" text={caption(UIText.Ok)} onClick={() => panel.onClickConfirm()} />
    </KeyLine>
  </HoverFrame>
));
