/*
 * Draws one card of the pass, with its benefits, progress, price and the rewards behind it, and
 * lets the player buy the level. setData fills what depends on the row alone, then refreshBtns
 * compares the row's id with the player's pass level and sorts the card into owned, next or not
 * yet. A purchase goes through a confirm dialog and is left to the player's model; the card itself
 * changes when it is given its data again.
 */
import { Component, NineSlice, prefab, Solid, Sprite, type Label, type Node, type ProgressBar } from '@/engine';
import { PassCheckLevel } from '@/runtime/config/ClientEnum';
import { RedDotType, ResourceId } from '@/runtime/config/CommonEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { paresGameGoods, type GoodsTriple } from '@/runtime/rules/goods';
import { caption } from '@/runtime/text';
import { passPrice } from '@/strategy/rules/passPrice';
import { askToConfirm } from '@/ui/dialog/confirm';
import { goodsOfDrop } from '@/ui/goods';
import {
  Bar,
  Body,
  Caption,
  Heading,
  palette,
  Pressable,
  PrimaryButton,
  RedPointView,
  Row,
  Sign,
  Title,
  type RedPoint,
} from '@/ui/kit';
import { PlainList, type TemplateList } from '@/ui/list';
import { frames } from '@/ui/tools/frames';
import { UIManager } from '@/ui/UIManager';
import { PassText } from './PassText';

export interface PassLevelRowData {
  id: PassCheckLevel;
  name: string;
  des: string[];
  icon: string;
  iconBg: string;
  cost: GoodsTriple;
}

const BAR_WIDTH = 356;
/** A little experience still shows. */
const LEAST_SHARE = 0.1;

/**
 * The server's red dots that keep the reward box on offer after the level is owned. An owned level
 * without an entry here shows no box.
 */
const DOTS: Partial<Record<PassCheckLevel, RedDotType>> = {
  [PassCheckLevel.Normal]: RedDotType.HIDE_PASS_LEVEL_TWO,
  [PassCheckLevel.Super]: RedDotType.HIDE_PASS_LEVEL_THREE,
};

/** A level of the pass. */
class PassCheckItem extends Component {
  ground!: NineSlice;
  icon!: Sprite;
  iconBg!: Sprite;
  LabName!: Label;
  lines!: TemplateList<string>;
  flagPassed!: Node;
  bar!: ProgressBar;
  boxAward!: Node;
  boxGround!: NineSlice;
  ImgRedPoint!: RedPoint;
  LabPrice!: Label;
  LabFullPrice!: Label;
  strike!: Node;
  priceRow!: Node;
  BtnBuy!: Node;
  owned!: Node;
  notYet!: Node;
  private data!: PassLevelRowData;

  setData(data: PassLevelRowData): void {
    this.data = data;
    this.LabName.text = data.name;
    this.lines.fill(data.des);
    this.icon.frame = `Common/${data.icon}`;
    // The && keeps the folder prefix off a row that names no background.
    this.iconBg.frame = data.iconBg && `Vip/${data.iconBg}`;
    this.boxGround.frame = data.id === PassCheckLevel.Normal ? 'Vip/Vip_ui_tiao_di02' : 'Vip/Vip_ui_tiao_di01';
    this.refreshBtns();
  }

  onclickBtnBuy(): void {
    askToConfirm({
      text: PassText.AskUpgrade,
      // A function, so each call reads the price and the level anew. It yields undefined once this
      // card is no longer the next level.
      values: () => (this.isNext ? [this.price, this.data.name] : undefined),
      onConfirm: () => ModelMgr.PlayerModel._onReqUpgradePassLevel(),
    });
  }

  onclickBtnLookAwark(): void {
    UIManager.showHoverPanel(UIPanelType.PassCheckRewardPanel, this.data.id);
  }

  /**
   * Levels are bought one at a time: at level 1 only card 2 is next, and card 3 has to wait.
   */
  private get isNext(): boolean {
    return this.data.id === ModelMgr.PlayerModel.getPlayerPassLevel() + 1;
  }

  /**
   * The first goods of the cost is taken as the price; a cost that parses to nothing gives 0.
   */
  private get fullPrice(): number {
    return paresGameGoods(this.data.cost)[0]?.num ?? 0;
  }

  /**
   * Worked out on each read, because the player's experience goes into it along with the full
   * price.
   */
  private get price(): number {
    const player = ModelMgr.PlayerModel;
    return passPrice(this.fullPrice, player.getPlayerPassExp(), player.getPlayerPassExpMax());
  }

  /**
   * Reads this.data, so setData must have stored the row first. As isNext means exactly one level
   * above the player's, just one of owned, BtnBuy and notYet is active.
   */
  private refreshBtns(): void {
    const player = ModelMgr.PlayerModel;
    const { id } = this.data;
    const [level, exp, expMax] = [player.getPlayerPassLevel(), player.getPlayerPassExp(), player.getPlayerPassExpMax()];
    const { isNext } = this;
    const isOwned = id <= level;
    this.ground.frame = isOwned ? 'Vip/Vip_bg_chengliekuang_di01' : 'Vip/Vip_bg_chengliekuang_di';
    this.owned.active = this.flagPassed.active = isOwned;
    this.BtnBuy.active = isNext;
    this.notYet.active = !isOwned && !isNext;
    this.bar.node.active = isOwned || isNext;
    // An owned level is full. Otherwise 5 of 100 would be 0.05 and is raised to 0.1, 50 of 100
    // gives 0.5, and no experience leaves the bar empty.
    this.bar.progress = isOwned ? 1 : exp > 0 ? Math.max(exp / expMax, LEAST_SHARE) : 0;

    this.priceRow.active = !isOwned;
    this.LabPrice.text = String(this.price);
    this.LabFullPrice.text = String(this.fullPrice);
    // Without experience only the price itself is shown. The strike lies inside this label, so it
    // goes along with it.
    this.LabFullPrice.node.active = exp > 0;
    // Comes after the text is set, because the strike is measured from the label: a width of 40
    // gives a line of 46.
    this.strike.width = this.LabFullPrice.node.width + 6;

    // Counts goods and not drops: two drops of three goods each give 6.
    const behind = ModelMgr.StrategyModel.getUnGetRewardsByPassCheckLv(id).flatMap(goodsOfDrop).length;
    const dot = DOTS[id];
    // A level not yet owned shows its box as something to gain. Once owned, the box stays only
    // while the server's red dot for that level is set.
    const isOffered = !isOwned || (dot !== undefined && ModelMgr.RedPointModel.isHasServerRedDotByType(dot));
    // The offer alone is not enough: there must be goods behind the box, and the level None has no
    // box at all.
    this.boxAward.active = id !== PassCheckLevel.None && behind > 0 && isOffered;
    this.ImgRedPoint.count = behind;
  }
}

class PassLine extends Component {
  label!: Label;

  setData(text: string): void {
    this.label.text = text;
  }
}

/**
 * The sign's 32 is taken off the text's width, which leaves 356 - 32 = 324; longer text shrinks to
 * fit.
 */
const passLinePrefab = prefab(PassLine, (line) => (
  <node width={BAR_WIDTH} height={34}>
    <Sign sign="check" size={22} tone="light" left={0} />
    <Body ref={(label) => (line.label = label)} tone="soft" left={32} maxWidth={BAR_WIDTH - 32} overflow="shrink" />
  </node>
));

/**
 * The refs fill the fields that setData and refreshBtns write to. BtnBuy, owned and notYet share
 * the foot of the card, so showing two of them together would make them overlap.
 */
export const passItemPrefab = prefab(PassCheckItem, (item) => (
  <node width={418} height={546}>
    <NineSlice ref={(ground) => (item.ground = ground)} fill />
    <node top={14} width={132} height={132}>
      <Sprite ref={(ground) => (item.iconBg = ground)} width={132} height={132} fit="contain" />
      <Sprite ref={(icon) => (item.icon = icon)} width={104} height={104} />
    </node>
    <Title ref={(label) => (item.LabName = label)} size={34} top={150} />
    <Sign ref={({ node }) => (item.flagPassed = node)} sign="check" size={36} tone="good" right={20} top={20} />
    <Bar ref={(bar) => (item.bar = bar)} width={BAR_WIDTH} top={202} />
    <PlainList ref={(list) => (item.lines = list)} row={passLinePrefab} gap={2} top={224} />
    <Pressable
      ref={({ node }) => (item.boxAward = node)}
      name="BtnAward"
      width={380}
      height={64}
      bottom={136}
      onClick={() => item.onclickBtnLookAwark()}
    >
      <NineSlice ref={(ground) => (item.boxGround = ground)} fill>
        <Body text={caption(PassText.BehindBox)} left={20} />
        <Sign sign="next" tone="soft" right={12} />
        <RedPointView ref={(point) => (item.ImgRedPoint = point)} />
      </NineSlice>
    </Pressable>
    <Row ref={(row) => (item.priceRow = row)} bottom={96}>
      <Sprite frame={frames.getSpriteFrameOfCostItem(ResourceId.RED_GEM)} width={32} height={32} />
      <Heading ref={(label) => (item.LabPrice = label)} />
      <Caption ref={(label) => (item.LabFullPrice = label)}>
        <Solid ref={({ node }) => (item.strike = node)} color={palette.muted} height={2} />
      </Caption>
    </Row>
    <PrimaryButton
      ref={({ node }) => (item.BtnBuy = node)}
      name="BtnBuy"
      text={caption(PassText.Buy)}
      width={240}
      bottom={20}
      onClick={() => item.onclickBtnBuy()}
    />
    <Body ref={({ node }) => (item.owned = node)} text={caption(PassText.Owned)} tone="good" bottom={44} />
    <Row ref={(row) => (item.notYet = row)} bottom={40}>
      <Sign sign="lock" size={24} tone="muted" />
      <Body text={caption(PassText.Enough)} tone="muted" />
    </Row>
  </node>
));
