/*
 * Runs the popup in which the player acts on another member. load() fills the menu from
 * optionsFor(); its appointing option calls select(), which swaps the menu for the list of
 * positions, and onBtnEventSave() sends the choice to the model. `member` and `selected` are
 * shared by these steps, and showPart() sees to it that just one of the two parts is visible.
 * Closing only hides the node, so load() has to set up the menu afresh each time.
 */
import {
  Component,
  component,
  element,
  Layout,
  prefab,
  Sprite,
  TouchArea,
  type Label,
  type Node,
  type Touch,
} from '@/engine';
import { LegionText } from '@/legion/LegionText';
import { placesOf } from '@/legion/rules/limits';
import type { PlayerBrief } from '@/player/messages';
import { LegionPositionType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption } from '@/runtime/text';
import {
  CloseButton,
  Column,
  Divider,
  grid,
  Name,
  Night,
  palette,
  popIn,
  Popup,
  Pressable,
  PrimaryButton,
  Row,
} from '@/ui/kit';
import { PlainList, type DataList } from '@/ui/list';
import { Piece } from '@/ui/Piece';
import { frames } from '@/ui/tools/frames';
import { designationItemPrefab, type Designation } from './DesignationItem';
import { optionsFor, type MemberOption } from './memberOptions';

/** What the player can do about another member: a menu, and behind one of its options the choice of a position. */
export class MemberManageBar extends Piece {
  popup!: Node;
  /**
   * The column whose size showPart() copies to the popup, which does not take it over by itself.
   */
  content!: Node;
  positionIcon!: Sprite;
  nameLabel!: Label;
  options!: DataList<MemberOption>;
  designationPart!: Node;
  designations!: DataList<Designation>;
  protected override readonly refreshOn = [CustomEvents.GetLegionInfo, CustomEvents.LegionPushRemoveMember];
  private member: PlayerBrief | null = null;
  /**
   * Null until a position is picked. load() leaves it alone, as the way to the positions leads
   * through select(null), which clears an earlier choice.
   */
  private selected: LegionPositionType | null = null;

  load(member: PlayerBrief): void {
    this.member = member;
    this.node.active = true;
    this.positionIcon.frame = frames.getSpriteFrameOfLegionPosition(member.legionPosition);
    this.nameLabel.text = member.name;
    // The options get callbacks instead of the bar itself. `designate` keeps the popup open and
    // starts without a choice.
    this.options.fill(optionsFor(member, { close: () => this.closed(), designate: () => this.select(null) }));
    // Comes after the fill, because the popup is sized by what the menu then holds.
    this.showPart(this.options.node);
    popIn(this.popup);
  }

  /** He may leave the legion while the menu is open. */
  protected override refresh(): void {
    const uid = this.member?.uid;
    // Only membership is checked: an open menu keeps the name, icon and options it was loaded
    // with. With no member loaded nothing matches, and closing again does no harm.
    if (!ModelMgr.LegionModel.members.some(({ basicInfo }) => basicInfo.uid === uid)) this.closed();
  }

  closed(): void {
    this.node.active = false;
  }

  onTouchEnd(touch: Touch): void {
    // A touch outside closes the menu only. While a position is being chosen it is ignored, so
    // that a stray touch does not lose the choice.
    if (this.options.node.active && !touch.isInside(this.popup)) this.closed();
  }

  onBtnEventSave(): void {
    // Without a choice nothing is sent, yet the popup closes. It does not wait for the server's
    // answer either.
    if (this.member && this.selected) ModelMgr.LegionModel.onReqMsgLegionSetPosition(this.member.uid, this.selected);
    this.closed();
  }

  private select(position: LegionPositionType | null): void {
    const offered = ResTableMgr.rows(ResTableNames.legionPositionCfg).map(({ positionType }) => positionType);
    // Must precede the fill, since designationOf() reads it for isSelected. Each pick rebuilds the
    // whole list to move the mark. The leader's position is left out, being passed on through the
    // separate hand-over option.
    this.selected = position;
    this.designations.fill(
      offered.filter((type) => type !== LegionPositionType.LEADER).map((type) => this.designationOf(type)),
    );
    this.showPart(this.designationPart);
  }

  /**
   * A lower number is the higher rank. A player in position 2 gets HasAuth for 3 and 4 but not for
   * 2; one without a position counts as Infinity and gets it for none. NumMax is 0 as long as the
   * model has no level row.
   */
  private designationOf(Type: LegionPositionType): Designation {
    const model = ModelMgr.LegionModel;
    return {
      Type,
      Num: model.getMemberListByPositionID(Type).length,
      NumMax: model.levelRow ? placesOf(model.levelRow, Type) : 0,
      HasAuth: (model.getSelfLegionPositionID() ?? Infinity) < Type,
      IsCurPositionID: Type === this.member?.legionPosition,
      isSelected: Type === this.selected,
      select: () => this.select(Type),
    };
  }

  private showPart(shown: Node): void {
    for (const part of [this.options.node, this.designationPart]) part.active = part === shown;
    // Read after the switch, so that the popup fits the part now shown.
    this.popup.setSize(this.content.width, this.content.height);
  }
}

/**
 * The height is used twice: for the empty node that keeps the top of the column free, and for the
 * row with icon and name that lies over that space.
 */
const [MENU_WIDTH, HEAD_HEIGHT] = [352, 80];

class OptionItem extends Component {
  label!: Label;
  option: MemberOption | null = null;

  setData(option: MemberOption): void {
    this.option = option;
    this.label.text = caption(option.text);
    // Written in both cases, so an item filled again does not keep the alert colour.
    this.label.color = option.isHarsh ? palette.alert : palette.text;
  }
}

const optionItemPrefab = prefab(OptionItem, (item) => (
  <Pressable width={MENU_WIDTH} height={64} onClick={() => item.option?.act()}>
    <Divider left={grid.margin} right={grid.margin} top={0} />
    <Name ref={(label) => (item.label = label)} left={grid.padding} />
  </Pressable>
));

/** For a `FullFrame`'s overlay. */
export const MemberManageBarView = element(
  prefab(MemberManageBar, (bar) => (
    <TouchArea ref={(layer) => layer.node.on('touchend', (touch) => bar.onTouchEnd(touch))} fill active={false}>
      <Night share={0.4} />
      <Popup ref={(popup) => (bar.popup = popup)} right={96}>
        <Column ref={(content) => (bar.content = content)} gap={0}>
          <node height={HEAD_HEIGHT} />
          <PlainList ref={(list) => (bar.options = list)} name="Options" row={optionItemPrefab} gap={0} />
          <node
            ref={(part) => (bar.designationPart = part)}
            name="Designations"
            with={component(Layout, { direction: 'column', gap: grid.gap, paddingX: grid.margin })}
          >
            <PlainList ref={(list) => (bar.designations = list)} row={designationItemPrefab} gap={2} />
            <PrimaryButton text={caption(LegionText.SavePosition)} width={384} onClick={() => bar.onBtnEventSave()} />
            <node height={8} />
          </node>
        </Column>
        <Row left={grid.margin} top={0} height={HEAD_HEIGHT}>
          <Sprite ref={(icon) => (bar.positionIcon = icon)} width={36} height={36} fit="contain" />
          <Name ref={(label) => (bar.nameLabel = label)} bold tone="light" maxWidth={212} overflow="shrink" />
        </Row>
        <CloseButton onClick={() => bar.closed()} />
      </Popup>
    </TouchArea>
  )),
);
