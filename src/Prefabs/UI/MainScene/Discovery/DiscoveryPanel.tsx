import { prefab, Sprite } from '@/engine';
import { caption } from '@/runtime/text';
import { discoveryItemPrefab, type DiscoveryItemData } from '@/starship/explore/DiscoveryItem';
import { DiscoveryPanel } from '@/starship/explore/DiscoveryPanel';
import { DiscoveryText } from '@/starship/explore/DiscoveryText';
import { CountField, CountKeys } from '@/ui/controls';
import {
  Body,
  Caption,
  Column,
  Divider,
  Fact,
  FullFrame,
  grid,
  Heading,
  HelpButtonView,
  Name,
  Plate,
  QuietButton,
  Row,
  sway,
  Value,
} from '@/ui/kit';
import { ScrollList } from '@/ui/list';
import { ResourceBar } from '@/ui/resources/PropertyUI';
import { CountdownView } from '@/ui/time';
import { UIText } from '@/ui/UIText';

const HELP_JUMP = 1301;
const PLATE_HEIGHT = 368;
const INSIDE = { left: grid.margin, right: grid.margin };

export default prefab(DiscoveryPanel, (panel) => (
  <FullFrame
    picture="Places/room-hangar"
    title={caption(UIText.Explore)}
    onBack={() => panel.close()}
    besideTitle={<HelpButtonView jumpId={HELP_JUMP} />}
    head={<ResourceBar screen="DiscoveryPanel" />}
  >
    <node left={0} width={grid.details} top={0} bottom={PLATE_HEIGHT}>
      <Sprite
        picture="Atlas/BigTextures/BigTexture_Discovery_drone"
        width={340}
        height={340}
        with={sway('y', 4, 6, 22)}
      />
      <Fact
        name="AtOnce"
        left={0}
        top={0}
        text={caption(DiscoveryText.AtOnce)}
        valueRef={(label) => (panel.underWay = label)}
      />
    </node>
    <Plate name="Hangar" left={0} bottom={0} width={grid.details} height={PLATE_HEIGHT}>
      <Fact name="Drones" text={caption(DiscoveryText.Drones)} above left={grid.margin} top={20}>
        <Row gap={0} height={44}>
          <Value ref={(label) => (panel.available = label)} tone="light" />
          <Value ref={(label) => (panel.capacity = label)} tone="soft" />
        </Row>
      </Fact>
      <Fact name="Refill" right={grid.margin} top={20} text={caption(DiscoveryText.RefilledIn)} above align="end">
        <CountdownView ref={(view) => (panel.refill = view)} onFinished={() => panel.refresh()} />
      </Fact>
      <Divider {...INSIDE} top={104} />

      <Caption text={caption(DiscoveryText.DronesToSend)} left={grid.margin} top={120} />
      <Body
        ref={(label) => (panel.droneChance = label)}
        name="DroneChance"
        tone="light"
        right={grid.margin}
        top={118}
      />
      <CountKeys top={160} onStep={(step) => panel.onStepDrones(step)}>
        <CountField width={222}>
          <Heading ref={(label) => (panel.droneCount = label)} name="Count" />
        </CountField>
      </CountKeys>
      <Divider {...INSIDE} top={244} />

      <node name="Supporter" {...INSIDE} top={246} bottom={0}>
        <Column ref={(part) => (panel.noSupporterPart = part)} left={0} gap={4} align="start">
          <Caption text={caption(DiscoveryText.Supporter)} />
          <Body text={caption(DiscoveryText.NoSupporter)} tone="soft" />
        </Column>
        <Row ref={(part) => (panel.supporterPart = part)} left={0} gap={12}>
          <Sprite ref={(head) => (panel.supporterHead = head)} width={64} height={64} />
          <Column gap={2} align="start">
            <Row gap={4}>
              <Name ref={(label) => (panel.supporterName = label)} maxWidth={140} overflow="shrink" />
              <Sprite ref={(badge) => (panel.supporterPosition = badge)} width={28} height={28} />
            </Row>
            <Body ref={(label) => (panel.supporterChance = label)} tone="light" />
          </Column>
        </Row>
        <QuietButton
          text={caption(DiscoveryText.ChooseSupporter)}
          textSize={22}
          width={104}
          height={64}
          right={0}
          onClick={() => panel.onClickSupporter()}
        />
      </node>
    </Plate>

    <ScrollList<DiscoveryItemData>
      ref={(list) => (panel.list = list)}
      name="Tasks"
      row={discoveryItemPrefab}
      emptyText={caption(DiscoveryText.NoTasks)}
      space={8}
      left={grid.details + grid.gap}
      right={0}
      top={0}
      bottom={0}
    />
  </FullFrame>
));
