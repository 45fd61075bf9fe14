/*
 * Draws one military rank at a time, with its bonuses and its supply box. `switchMilitaryRank` and
 * `leaf` set the rank, and `refresh` redraws the whole plate from `militaryRankCfg` and
 * `MilitaryRankModel`. A tap on the box sends a request through the model, and the event that
 * follows the answer calls for a redraw. `ChosenRankView` lays out the nodes and hands them to the
 * fields of `ChosenRank` through refs, which must be in place before the first drawing.
 */
import { Component, element, prefab, Sprite, type Label, type Node } from '@/engine';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { EffectType } from '@/runtime/config/SoundEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption } from '@/runtime/text';
import {
  Body,
  Caption,
  Details,
  Divider,
  grid,
  Heading,
  Name,
  Pressable,
  RedPointView,
  Row,
  SignButton,
  type RedPoint,
} from '@/ui/kit';
import { PlainList, type DataList } from '@/ui/list';
import { Piece } from '@/ui/Piece';
import { frames } from '@/ui/tools/frames';
import { UIManager } from '@/ui/UIManager';
import { UIText } from '@/ui/UIText';
import type { Supply } from './messages';
import { MilitaryRankText } from './MilitaryRankText';

/**
 * An entry of the row's `property` record. Object keys are strings, so the text id has to be
 * turned back into a number for `caption`.
 */
type Bonus = [textId: string, size: string];

/**
 * The open picture stands for a supply already taken.
 */
const BOX = { closed: 'MilitaryRank/MilitaryRankIcon_baoxiang', open: 'MilitaryRank/MilitaryRankIcon_baoxiang01' };
const SIDES = { left: grid.padding, right: grid.padding };

const rowOf = (rankId: number) => ResTableMgr.row(ResTableNames.militaryRankCfg, rankId);

class AttributeItem extends Component {
  LabContent!: Label;

  setData([textId, size]: Bonus): void {
    this.LabContent.text = `${caption(Number(textId))} +${size}`;
  }
}

/** The plate that leafs through the ranks: what each gives, and its supply box. */
export class ChosenRank extends Piece {
  /**
   * This field and the ones down to `nextPoint` are filled by the refs in `ChosenRankView`.
   */
  icon!: Sprite;
  LabName!: Label;
  LabTitleAddition!: Label;
  LabTitleReward!: Label;
  LabRewardTips!: Label;
  bonuses!: DataList<Bonus>;
  box!: Sprite;
  boxPoint!: RedPoint;
  BtnLast!: Node;
  BtnNext!: Node;
  lastPoint!: RedPoint;
  nextPoint!: RedPoint;
  /**
   * Both events can change the boxes or the player's own rank, and `refresh` reads both.
   */
  protected override readonly refreshOn = [CustomEvents.TakeSupply, CustomEvents.PushMilitaryRankInfo];
  /**
   * The rank on display, which need not be the player's own. It is 0 until `switchMilitaryRank`
   * names one.
   */
  private rankId = 0;

  /** Of several for one rank, the first that can still be taken. */
  private get supply(): Supply | undefined {
    const { supplies } = ModelMgr.MilitaryRankModel.MilitaryRankData;
    const ofRank = supplies.filter(({ militaryRank }) => militaryRank === this.rankId);
    // With one box taken and one waiting, this gives the waiting one. With both taken it gives the
    // first, so the box is drawn open. A rank without supplies gives undefined.
    return ofRank.find(({ reward }) => !reward) ?? ofRank[0];
  }

  /**
   * Draws at once, without waiting for an event.
   */
  switchMilitaryRank(rankId: number): void {
    this.rankId = rankId;
    this.refresh();
  }

  protected override refresh(): void {
    const [{ rankId }, model] = [this, ModelMgr.MilitaryRankModel];
    const row = rowOf(rankId);
    // An id without a row leaves the plate as it was last drawn.
    if (!row) return;
    const isOwn = rankId === model.getMilitaryRankLevel();
    // The two titles speak of the current rank when it is the player's own, while `LabName` shows
    // the rank's name in either case.
    const name = isOwn ? caption(UIText.Current) : model.getMilitaryRankName(rankId);
    this.icon.frame = frames.getSpriteFrameOfMilitaryRankBadge(rankId).Big;
    this.LabName.text = model.getMilitaryRankName(rankId);
    this.LabTitleAddition.text = caption(MilitaryRankText.BonusesOf, name);
    this.LabTitleReward.text = caption(MilitaryRankText.SuppliesOf, name);
    this.LabRewardTips.node.active = isOwn;
    this.bonuses.fill(Object.entries(row.property));
    // A rank without a supply shows the closed box, as one with a waiting supply does; the red
    // point tells them apart.
    this.box.frame = this.supply?.reward ? BOX.open : BOX.closed;
    // The comparison with false is strict, since a missing supply gives undefined and must not
    // light the point.
    this.boxPoint.count = Number(this.supply?.reward === false);

    const waiting = model.getUnGetRewardInfos();
    // A button goes away where the table has no neighbouring row, which keeps the player from
    // leafing past either end.
    this.BtnLast.active = rowOf(rankId - 1) !== undefined;
    this.BtnNext.active = rowOf(rankId + 1) !== undefined;
    // Counts the waiting boxes on this side of the shown rank. At rank 5, with boxes waiting at
    // ranks 3, 3 and 7, this point shows 2 and the next one 1.
    this.lastPoint.count = waiting.filter(({ militaryRank }) => militaryRank < rankId).length;
    this.nextPoint.count = waiting.filter(({ militaryRank }) => militaryRank > rankId).length;
  }

  /**
   * Does not check the new rank itself; it relies on `refresh` having hidden the button at the
   * ends.
   */
  leaf(step: 1 | -1): void {
    this.switchMilitaryRank(this.rankId + step);
  }

  onBtnEventBox(): void {
    const { supply } = this;
    // A waiting box is requested, and stays closed until the answer marks it as taken. A box
    // already taken, or a rank without one, shows the details of the rank instead.
    if (supply?.reward === false) ModelMgr.MilitaryRankModel.onReqMsgTakeSupply(supply.type, supply.militaryRank);
    else UIManager.showHoverPanel(UIPanelType.MilitaryRankRewardDetailPanel, this.rankId);
  }
}

/**
 * One cell of the bonus grid; the list passes its entry to `setData`.
 */
const attributeItemPrefab = prefab(AttributeItem, (item) => (
  <node width={170} height={36}>
    <Name ref={(label) => (item.LabContent = label)} left={0} />
  </node>
));

/**
 * The button for the previous rank uses the same sign as the next one, mirrored by a `scaleX` of
 * -1. The refs of both buttons keep the node, because `refresh` switches its `active`. The daily
 * supply tip gets its text here once, and `refresh` merely shows or hides it.
 */
export const ChosenRankView = element(
  prefab(ChosenRank, (part) => (
    <Details height={grid.content}>
      <node left={grid.gap} right={grid.gap} top={grid.gap} height={88}>
        <SignButton
          ref={(button) => (part.BtnLast = button.node)}
          name="BtnLast"
          sign="next"
          scaleX={-1}
          left={0}
          sound={EffectType.switch}
          onClick={() => part.leaf(-1)}
        >
          <RedPointView ref={(point) => (part.lastPoint = point)} plain left={0} top={0} />
        </SignButton>
        <Row gap={12}>
          <Sprite ref={(sprite) => (part.icon = sprite)} width={72} height={72} fit="contain" />
          <Heading ref={(label) => (part.LabName = label)} />
        </Row>
        <SignButton
          ref={(button) => (part.BtnNext = button.node)}
          name="BtnNext"
          sign="next"
          right={0}
          sound={EffectType.switch}
          onClick={() => part.leaf(1)}
        >
          <RedPointView ref={(point) => (part.nextPoint = point)} plain right={0} top={0} />
        </SignButton>
      </node>
      <Divider {...SIDES} top={116} />
      <Body ref={(label) => (part.LabTitleAddition = label)} tone="soft" left={grid.padding} top={140} />
      <PlainList<Bonus>
        ref={(list) => (part.bonuses = list)}
        name="Bonuses"
        row={attributeItemPrefab}
        direction="grid"
        {...SIDES}
        top={184}
      />
      <Divider {...SIDES} top={336} />
      <Body ref={(label) => (part.LabTitleReward = label)} tone="soft" left={grid.padding} top={360} />
      <Pressable name="BtnBox" width={152} height={152} top={400} onClick={() => part.onBtnEventBox()}>
        <Sprite ref={(sprite) => (part.box = sprite)} fill fit="contain" />
        <RedPointView ref={(point) => (part.boxPoint = point)} plain right={4} top={12} />
      </Pressable>
      <Caption ref={(label) => (part.LabRewardTips = label)} text={caption(MilitaryRankText.DailySupply)} top={560} />
    </Details>
  )),
);
