/*
 * Builds the detail window of a resource site on the shared frame: output, owner, forces, time,
 * cost and the chosen effect. The panel fills the lines through refs, uses the attached deadline
 * as its clock, and handles the main key and the key for choosing an effect.
 */
import { component, prefab } from '@/engine';
import { FortressResDetailPanel } from '@/fortress/collect/FortressResDetailPanel';
import { Deadline } from '@/fortress/Deadline';
import { CostLine, DetailFrame, FactLine, LevelMark } from '@/fortress/details';
import { ForcesView } from '@/fortress/Forces';
import { FortressText } from '@/fortress/FortressText';
import { caption } from '@/runtime/text';
import { PrimaryButton, Row, SecondaryButton } from '@/ui/kit';

/**
 * The main key has no caption here, so the panel must give it one through btnDo. The cost line
 * hands over two things: costPart to hide the whole line and cost to write its text. The choose
 * key is kept as a node, so it can be hidden while the effect line beside it stays.
 */
export default prefab(FortressResDetailPanel, (panel) => (
  <DetailFrame
    panel={panel}
    titleRef={(label) => (panel.title = label)}
    with={component(Deadline, { ref: (clock) => (panel.clock = clock) })}
    iconRef={(icon) => (panel.icon = icon)}
    badges={<LevelMark ref={(label) => (panel.level = label)} />}
    keys={<PrimaryButton ref={(key) => (panel.btnDo = key)} name="BtnDo" onClick={() => panel.onClickBtnDo()} />}
  >
    <FactLine ref={(text) => (panel.outputLine = text)} />
    <FactLine ref={(text) => (panel.ownerLine = text)} />
    <ForcesView ref={(forces) => (panel.forces = forces)} />
    <FactLine ref={(text) => (panel.timeLine = text)} />
    <CostLine ref={(node) => (panel.costPart = node)} textRef={(text) => (panel.cost = text)} />
    <Row>
      <FactLine ref={(text) => (panel.effectLine = text)} />
      <SecondaryButton
        ref={({ node }) => (panel.btnChoose = node)}
        name="BtnChoose"
        text={caption(FortressText.Choose)}
        textSize={22}
        width={128}
        height={52}
        minTouchSize={64}
        onClick={() => panel.onClickBtnChoose()}
      />
    </Row>
  </DetailFrame>
));
