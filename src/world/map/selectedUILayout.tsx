/*
 * Builds the popup of the selected map item around one SelectedUI. The box of facts stands above
 * the item, with a column of keys on either side of it. While the tree is built, its refs hand the
 * parts to the SelectedUI's fields; later, clicks on the keys call that component's methods. A
 * part that loses its ref leaves its field unset.
 */
import { component, element, prefab, Sprite, type Props } from '@/engine';
import { FortressViewType } from '@/runtime/config/ClientEnum';
import { caption, showTip } from '@/runtime/text';
import { Bar, Body, Caption, Column, Fact, Popup, RichBody, SecondaryButton, Sign, type Key } from '@/ui/kit';
import { CountdownComponent, CountdownView } from '@/ui/time';
import { UIText } from '@/ui/UIText';
import { EnumPanelType } from '@/world/lode/LodeDetailPanel';
import { WorldText } from '@/world/WorldText';
import { SelectedUI } from './SelectedUI';

/** The item's middle, seen from the popup's place. */
const ITEM_Y = -45;
/**
 * From the popup's middle to the middle of each column. Keys 136 wide then reach from 142 to 278
 * on either side, which has to fit into the side room that WorldPanel keeps for a selected item.
 */
const KEYS_X = 210;

/**
 * Takes a text id where the key itself wants the finished caption. The other props are spread
 * last, so a caller can override the size given here.
 */
const Action = ({ text, ...props }: Omit<Props<Key>, 'text'> & { text: WorldText }) => (
  <SecondaryButton text={caption(text)} textSize={22} width={136} height={56} {...props} />
);

/**
 * Shared by the rows, so that their titles take the same width and the values begin at one line.
 */
const FACT = { height: 30, textWidth: 48 };

/**
 * With anchorY 0 the column's lower edge rests on the popup's place and more rows make it grow
 * upwards, away from the item. The background comes first among the children so that it is drawn
 * behind the rows. State, yield and durability also hand over their whole row, not just the value
 * in it, and the yield row hands over its title, which has no text here.
 */
const Facts = ({ popup }: { popup: SelectedUI }) => (
  <Column
    ref={(facts) => (popup.facts = facts)}
    name="Facts"
    anchorY={0}
    align="start"
    gap={2}
    paddingX={20}
    paddingY={12}
  >
    <Popup fill />
    <Fact {...FACT} text={caption(WorldText.Owner)}>
      <RichBody ref={(text) => (popup.RTOwner = text)} />
      <Sign ref={(sign) => (popup.SelectedIcon = sign.node)} name="SelectedIcon" sign="mark" size={26} tone="warm" />
    </Fact>
    <Fact {...FACT} ref={(part) => (popup.StatePart = part)} text={caption(WorldText.State)}>
      <Sprite ref={(icon) => (popup.ImgState = icon)} width={26} height={26} />
      <Body ref={(label) => (popup.stateName = label)} />
      <CountdownView ref={(time) => (popup.stateTime = time)} width={112} />
    </Fact>
    <Fact {...FACT} ref={(part) => (popup.ResourcesPart = part)} textRef={(label) => (popup.LabYieldTitle = label)}>
      <Body ref={(label) => (popup.LabYield = label)} tone="light" bold />
    </Fact>
    <Fact {...FACT} ref={(part) => (popup.HPPart = part)} text={caption(WorldText.Durability)}>
      <Bar ref={(bar) => (popup.PBHP = bar)} kind="warm" width={120} />
      <Body ref={(label) => (popup.LabHP = label)} />
    </Fact>
    <Caption ref={(label) => (popup.LabReliefTroops = label)} tone="enemy" height={30} />
  </Column>
);

/**
 * The countdown for relief sits on the root node and draws nothing of its own here, unlike
 * stateTime, which is a view in the state row. BtnMark hands over its node, the keys on the right
 * the key itself, so the fields differ in type.
 */
export const SelectedView = element(
  prefab(SelectedUI, (popup) => (
    <node with={component(CountdownComponent, { ref: (countdown) => (popup.reliefCountdown = countdown) })}>
      <Facts popup={popup} />
      <Column x={-KEYS_X} y={ITEM_Y}>
        <Action
          ref={({ node }) => (popup.btnMark = node)}
          name="BtnMark"
          text={WorldText.Mark}
          sign="mark"
          onClick={() => popup.onBtnEventMark()}
        />
        <Action text={WorldText.Chat} sign="chat" onClick={() => showTip(UIText.NotOffered)} />
      </Column>
      <Column x={KEYS_X} y={ITEM_Y}>
        <Action
          ref={(key) => (popup.BtnCheck = key)}
          name="BtnCheck"
          text={WorldText.Check}
          onClick={() => popup.openLode(EnumPanelType.Check)}
        />
        <Action
          ref={(key) => (popup.BtnOccupy = key)}
          name="BtnOccupy"
          text={WorldText.Occupy}
          onClick={() => popup.onBtnEventOccupy()}
        />
        <Action
          ref={(key) => (popup.BtnResidentialArea = key)}
          name="BtnResidentialArea"
          text={WorldText.ResidentialArea}
          onClick={() => popup.enterFortress(FortressViewType.LiveArea)}
        />
        <Action
          ref={(key) => (popup.BtnMonsterArea = key)}
          text={WorldText.MonsterArea}
          onClick={() => popup.enterFortress(FortressViewType.Monster)}
        />
        <Action
          ref={(key) => (popup.BtnCentreArea = key)}
          text={WorldText.CentreArea}
          onClick={() => popup.onBtnEventCentreArea()}
        />
      </Column>
    </node>
  )),
);
