/*
 * Draws one supply pack as a card and starts its purchase. setData looks up the table row for the
 * pack, writes the rewards and hands the end time to the countdown, whose callbacks switch the
 * card between a running and a resting look. Both looks end in drawKey, which puts price and gray
 * state on the buy key. The prefab at the end builds the nodes and fills the component's fields.
 */
import { Component, component, prefab, Sprite, type Label, type Node } from '@/engine';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { paresGameGoods, type CommonGoodsInfo } from '@/runtime/rules/goods';
import { caption, showTip } from '@/runtime/text';
import { TimeMgr } from '@/runtime/TimeMgr';
import { goodsLook, goodsOfDrop } from '@/ui/goods';
import {
  Amount,
  Body,
  Caption,
  FlagView,
  grid,
  LinkButton,
  Name,
  Plate,
  Row,
  SecondaryButton,
  type Flag,
  type Key,
} from '@/ui/kit';
import { CountdownComponent } from '@/ui/time';
import { UIManager } from '@/ui/UIManager';
import type { SupplyPack } from './messages';
import { priceTag } from './priceTag';
import { RechargeText } from './RechargeText';
import { isSoldOut } from './rules/offers';

const TIME_COLOURS = { title: '#adfaff', running: '#3dfd4a', resting: '#ffec1c' };

const nameOf = (goods: CommonGoodsInfo) => goodsLook(goods).name;

/** A supply pack: what it gives at once and every day, and how long it still runs. */
class WelfareApplyItem extends Component {
  picture!: Sprite;
  tag!: Flag;
  multiple!: Label;
  nameLabel!: Label;
  atOnce!: Label;
  daily!: Label;
  dailyBox!: Node;
  timeTitle!: Label;
  timeLabel!: Label;
  countdown!: CountdownComponent;
  buyKey!: Key;
  private goodsId = 0;

  setData({ goodsId, supplyOverTime = 0 }: SupplyPack): void {
    // Has to come before the row is read, because the getter looks it up by this id.
    this.goodsId = goodsId;
    const { row } = this;
    // An id without a row leaves the card as it was, and its countdown isn't started either.
    if (!row) return;
    const [first] = paresGameGoods(row.rewards);
    const daily = goodsOfDrop(row.goodsItem);
    const [everyDay] = daily;
    this.picture.picture = `Atlas/BigTextures/${row.goodsIcon}`;
    this.tag.text = row.ifShowTag === 1 ? caption(RechargeText.BestValue) : '';
    this.nameLabel.text = caption(row.goodsName);
    if (first) this.atOnce.text = caption(RechargeText.AtOnce, first.num, nameOf(first));
    if (everyDay) {
      this.daily.text = caption(RechargeText.Daily, everyDay.num, nameOf(everyDay), row.validTime);
      this.multiple.text = caption(RechargeText.Times, row.multiple);
    }
    // Just one of the two is visible, as both sit at top 300: the line of text for a single daily
    // item, the button to the whole list for two or more.
    this.dailyBox.active = daily.length > 1;
    this.daily.node.active = !this.dailyBox.active;
    this.showTime(supplyOverTime);
  }

  onBuyGoods(): void {
    // A gray key still takes taps, so the state is asked again here. A sold pack gives a tip and
    // opens no pay panel.
    if (this.isSoldOut) showTip(RechargeText.SoldThisWeek);
    else UIManager.showHoverPanel(UIPanelType.PayPanel, { goodsId: this.goodsId });
  }

  onBtnDetailInfo(): void {
    // The whole drop, while the card itself names just its first item.
    const itemList = goodsOfDrop(this.row?.goodsItem ?? 0);
    UIManager.showHoverPanel(UIPanelType.WelfareAwardPanel, { title: this.nameLabel.text, itemList });
  }

  /**
   * Looked up on each read, so goodsId is all that the card remembers. It is undefined for an id
   * without a row, and each reader has to allow for that.
   */
  private get row() {
    return ResTableMgr.row(ResTableNames.goodsCfg, this.goodsId);
  }

  private get isSoldOut(): boolean {
    const record = ModelMgr.RechargeModel.recordOf(this.goodsId);
    // TimeMgr counts in seconds and the rule in milliseconds, hence the factor. A pack bought on
    // Tuesday stays sold out until the next week starts, because until then its boughtTime is not
    // before weekStart. Without a row nothing counts as sold out.
    return this.row !== undefined && isSoldOut(this.row, record, TimeMgr.now() * 1000);
  }

  private showTime(endTime: number): void {
    const rest = () => this.showResting();
    // The resting look is the ground state, drawn at once. The countdown replaces it through
    // showRunning while time is left, and both of its closing handles lead back here.
    rest();
    this.countdown.drawUntil(endTime, (seconds) => this.showRunning(seconds), {
      ClosedHandle: rest,
      FinishedHandle: rest,
    });
  }

  private showRunning(seconds: number): void {
    // Rounded up, so that the last 0.4 seconds are passed on as 1 and not as 0.
    this.drawTime(RechargeText.RunsFor, TimeMgr.getTimedurationStr(Math.ceil(seconds)), TIME_COLOURS.running);
    this.drawKey(caption(RechargeText.Renew));
  }

  private showResting(): void {
    const days = `${this.row?.validTime ?? 0}${caption(RechargeText.Days)}`;
    this.drawTime(RechargeText.Lasts, days, TIME_COLOURS.resting);
    this.drawKey('');
  }

  private drawTime(title: RechargeText, text: string, colour: string): void {
    this.timeTitle.text = caption(title);
    this.timeLabel.text = text;
    this.timeLabel.color = colour;
  }

  private drawKey(renewal: string): void {
    // Without a renewal word the text would start with a blank, which trim takes off: ' ￥12'
    // becomes '￥12', while a running pack shows '续期 ￥12'.
    this.buyKey.text = `${renewal} ${priceTag(this.row?.price ?? 0)}`.trim();
    // Worked out on each draw of the key, so while the countdown calls back, the start of a new
    // week also takes the gray away.
    this.buyKey.node.gray = this.isSoldOut;
  }
}

const APPLY_ITEM_WIDTH = 250;

/**
 * The refs fill the fields that the class declares with `!`, so setData can be called only on a
 * built prefab. dailyBox gets the node of its button, since the class only switches its
 * visibility.
 */
export const welfareApplyItemPrefab = prefab(WelfareApplyItem, (pack) => (
  <node
    width={APPLY_ITEM_WIDTH}
    height={520}
    with={component(CountdownComponent, { ref: (countdown) => (pack.countdown = countdown) })}
  >
    <Plate fill />
    <Sprite ref={(picture) => (pack.picture = picture)} top={12} width={210} height={210} />
    <FlagView ref={(flag) => (pack.tag = flag)} kind="alert" />
    <Amount ref={(label) => (pack.multiple = label)} size={32} tone="warm" right={14} top={10} />
    <Name ref={(label) => (pack.nameLabel = label)} bold top={226} />
    <Body ref={(label) => (pack.atOnce = label)} size={20} top={268} />
    <Body ref={(label) => (pack.daily = label)} size={20} tone="soft" top={300} />
    <LinkButton
      ref={(box) => (pack.dailyBox = box.node)}
      name="BtnDetail"
      text={caption(RechargeText.DailyGoods)}
      underlined
      top={300}
      onClick={() => pack.onBtnDetailInfo()}
    />
    <Row top={352} height={36}>
      <Caption ref={(label) => (pack.timeTitle = label)} color={TIME_COLOURS.title} />
      <Body ref={(label) => (pack.timeLabel = label)} bold />
    </Row>
    <SecondaryButton
      ref={(key) => (pack.buyKey = key)}
      name="BtnBuy"
      left={grid.gap}
      right={grid.gap}
      bottom={grid.gap}
      onClick={() => pack.onBuyGoods()}
    />
  </node>
));
