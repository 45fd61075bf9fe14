/*
 * Lays out the popup for creating a team: a level range, a visibility choice, an auto-battle
 * option and a cost line. The inputs, the toggle group and the cost labels are stored on the
 * CreateTeamPanel instance through refs. The end of an edit in either level box is reported to the
 * panel, and so is the confirm button, while cancelling just closes the popup.
 */
import { component, prefab, Solid, Sprite, ToggleGroup } from '@/engine';
import { caption } from '@/runtime/text';
import { CreateTeamPanel } from '@/team/CreateTeamPanel';
import { TeamText } from '@/team/TeamText';
import { NumberInput } from '@/ui/controls';
import {
  Body,
  Caption,
  Check,
  Column,
  grid,
  HoverFrame,
  KeyLine,
  Name,
  palette,
  PrimaryButton,
  QuietButton,
  Row,
} from '@/ui/kit';
import { UIText } from '@/ui/UIText';

/**
 * Three characters at most, so 999 is the highest whole number that can be typed. This limits
 * length only: nothing in the box settings keeps the minimum below the maximum.
 */
const LEVEL_BOX = { width: 112, height: 56, maxLength: 3 };
const CHOICE = { height: 52 };

/**
 * The ToggleGroup sits on the column that encloses the three visibility checks, with the first one
 * checked at the start. The auto-battle check is in a separate column, so it stays independent of
 * that choice. In the cost row, the strike-through is a child of the original price label and
 * reaches 8 past it on both sides, so it follows the label's width. LabTipsFree receives the
 * label's node, whereas the two price refs receive the label itself.
 */
export default prefab(CreateTeamPanel, (panel) => (
  <HoverFrame width={640} height={624} title={caption(TeamText.Create)} onClose={() => panel.close()}>
    <Column left={grid.padding} right={grid.padding} top={grid.popupHead} gap={grid.gap} align="start">
      <Column align="start">
        <Caption text={caption(TeamText.Levels)} />
        <Row gap={12}>
          <NumberInput
            ref={(box) => (panel.EBMin = box)}
            name="EBMin"
            {...LEVEL_BOX}
            onEnd={() => panel.onMinEditEnded()}
          />
          <Body text={`${caption(UIText.LevelUnit)}  –`} tone="soft" />
          <NumberInput
            ref={(box) => (panel.EBMax = box)}
            name="EBMax"
            {...LEVEL_BOX}
            onEnd={() => panel.onMaxEditEnded()}
          />
          <Body text={caption(UIText.LevelUnit)} tone="soft" />
        </Row>
      </Column>
      <Column align="start" gap={0} with={component(ToggleGroup, { ref: (group) => (panel.ToggleList = group) })}>
        <Caption text={caption(TeamText.Visibility)} />
        <Row gap={48}>
          <Check text={caption(TeamText.ForAll)} {...CHOICE} isChecked />
          <Check text={caption(TeamText.ForLegionAndFriends)} {...CHOICE} />
        </Row>
        <Check text={caption(TeamText.Secret)} {...CHOICE} />
      </Column>
      <Column align="start" gap={0}>
        <Caption text={caption(TeamText.AutoBattle)} />
        <Check ref={(check) => (panel.TogAuto = check)} text={caption(TeamText.StartWhenFull)} {...CHOICE} isChecked />
      </Column>
    </Column>

    <Row ref={(part) => (panel.CostPart = part)} name="CostPart" right={grid.padding} bottom={108} gap={12}>
      <Caption ref={(label) => (panel.LabTipsFree = label.node)} text={caption(TeamText.FirstIsFree)} tone="light" />
      <Sprite ref={(icon) => (panel.ImgCost = icon)} width={36} height={36} fit="contain" />
      <Name ref={(label) => (panel.LabOriginalPrice = label)} tone="muted">
        <Solid color={palette.alert} left={-8} right={-8} height={2} angle={50} />
      </Name>
      <Name ref={(label) => (panel.LabRealPrice = label)} bold />
    </Row>
    <KeyLine>
      <QuietButton text={caption(UIText.CallOff)} onClick={() => panel.close()} />
      <PrimaryButton text={caption(UIText.Done)} onClick={() => panel.onBtnEventConfirm()} />
    </KeyLine>
  </HoverFrame>
));
