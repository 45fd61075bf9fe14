/*
 * Builds the detail window of an operation centre from the shared frame: state, level, population
 * and holder in the middle, with the bonuses for the holder and for others underneath. The panel
 * fills the values through refs and also receives a deadline component to time them with.
 */
import { component, prefab, Sprite } from '@/engine';
import { Deadline } from '@/fortress/Deadline';
import { DetailFrame, FactLine } from '@/fortress/details';
import { FortressText } from '@/fortress/FortressText';
import { FortressOperateCenterPanel } from '@/fortress/state/FortressOperateCenterPanel';
import { caption } from '@/runtime/text';
import { Body, Column, Fact, grid, QuietButton, RichBody, Row } from '@/ui/kit';
import { UIText } from '@/ui/UIText';

/**
 * The deadline is attached to the frame through the with slot, so it takes no place in the layout.
 * The state's ground and icon have sizes but no picture here, so the panel must set both along
 * with the label. The bonuses start at a fixed 320, independent of how tall the lines above
 * become.
 */
export default prefab(FortressOperateCenterPanel, (panel) => (
  <DetailFrame
    panel={panel}
    height={520}
    titleRef={(label) => (panel.title = label)}
    with={component(Deadline, { ref: (clock) => (panel.clock = clock) })}
    iconRef={(icon) => (panel.icon = icon)}
    below={
      <Column left={grid.padding} top={320} gap={12} align="start">
        <Fact text={caption(UIText.HolderBonus)}>
          <RichBody ref={(text) => (panel.holderBonus = text)} />
        </Fact>
        <Fact text={caption(UIText.OthersBonus)}>
          <RichBody ref={(text) => (panel.othersBonus = text)} />
        </Fact>
      </Column>
    }
    keys={[FortressText.Management, FortressText.Garrison].map((text) => (
      <QuietButton text={caption(text)} closed />
    ))}
  >
    <Sprite ref={(ground) => (panel.stateGround = ground)} width={384} height={52}>
      <Row left={grid.gap}>
        <Sprite ref={(icon) => (panel.stateIcon = icon)} width={32} height={32} />
        <Body ref={(label) => (panel.stateLabel = label)} />
      </Row>
    </Sprite>
    <FactLine ref={(text) => (panel.level = text)} />
    <FactLine ref={(text) => (panel.population = text)} />
    <FactLine ref={(text) => (panel.holder = text)} />
  </DetailFrame>
));
