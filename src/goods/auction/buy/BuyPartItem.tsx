/*
 * Draws one lot as a row of the buying list, with its goods, time left, price and the player's own
 * bid. The prefab builds the nodes and hands them to the component's fields through refs;
 * setData() fills them and keeps the lot, which the bid key later passes to the bidding dialog.
 * The sizes and columns are exported so that the view around the list can line up with the rows.
 */
import { Component, prefab, Sprite, type Label, type Node } from '@/engine';
import { isLeading, type AuctionGoodsRow } from '@/goods/auction/AuctionModel';
import { AuctionText } from '@/goods/auction/AuctionText';
import { BID_MARKS, BlueGems, Cell, shownGoods } from '@/goods/auction/lotViews';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { caption } from '@/runtime/text';
import { GoodsHeadlineView, type GoodsHeadline } from '@/ui/goods';
import { ListRow, Name, palette, SecondaryButton } from '@/ui/kit';
import { CountdownView, type CountdownLabel } from '@/ui/time';
import { UIManager } from '@/ui/UIManager';

/**
 * The view adds these two and multiplies by the rows of a page to size its list, so a change here
 * resizes that too.
 */
export const BUY_ROW = { height: 90, gap: 2 };

/**
 * Offsets count from the right edge. Each column is 150 wide and starts 160 after the last, which
 * leaves 10 between them; the bid key, 128 wide at 16, ends at 144 and stays clear of the first at
 * 160.
 */
export const BUY_COLUMNS = {
  time: { title: AuctionText.TimeLeft, right: 480, width: 150 },
  price: { title: AuctionText.Price, right: 320, width: 150 },
  myBid: { title: AuctionText.MyBid, right: 160, width: 150 },
};

/** One running auction. */
class BuyPartItem extends Component {
  ground!: ListRow;
  headline!: GoodsHeadline;
  timeLeft!: CountdownLabel;
  price!: Label;
  myBid!: Label;
  bidMark!: Sprite;
  bidKey!: Node;
  /**
   * Null until the first setData(); a touch on the bid key does nothing before that.
   */
  private row: AuctionGoodsRow | null = null;

  /**
   * Sets every changing part on each call, the hidden mark included, so nothing of an earlier lot
   * lingers when a row is filled again.
   */
  setData(row: AuctionGoodsRow, index: number): void {
    const { auctionId, priceReward, myPrice } = row;
    this.row = row;
    this.bidKey.dataId = auctionId;
    this.ground.draw(index);
    this.headline.show(shownGoods(row), row.num);
    this.price.text = String(priceReward.num);
    this.myBid.text = String(myPrice);
    // A myPrice of 0 counts as no bid: the 0 is still written, but muted and without a mark.
    this.myBid.color = myPrice > 0 ? palette.text : palette.muted;
    this.bidMark.node.active = myPrice > 0;
    this.bidMark.frame = isLeading(row) ? BID_MARKS.leading : BID_MARKS.outbid;
    this.timeLeft.countTo(row.overTime);
  }

  onClickBid(): void {
    if (this.row) UIManager.showHoverPanel(UIPanelType.AuctionDialogBox, { type: 'parchae', datas: this.row });
  }
}

export const buyPartItemPrefab = prefab(BuyPartItem, (item) => (
  <ListRow ref={(ground) => (item.ground = ground)} left={0} right={0} height={BUY_ROW.height}>
    <GoodsHeadlineView
      ref={(headline) => (item.headline = headline)}
      look="row"
      countText={AuctionText.Count}
      nameWidth={320}
      showTips
      left={12}
    />
    <Cell column={BUY_COLUMNS.time}>
      <CountdownView ref={(time) => (item.timeLeft = time)} name="TimeLeft" endText="" />
    </Cell>
    <Cell column={BUY_COLUMNS.price} name="Price">
      <BlueGems amountRef={(label) => (item.price = label)} />
    </Cell>
    <Cell column={BUY_COLUMNS.myBid} name="MyBid">
      <Name ref={(label) => (item.myBid = label)} bold />
      <Sprite ref={(mark) => (item.bidMark = mark)} name="BidMark" width={32} height={32} fit="contain" />
    </Cell>
    <SecondaryButton
      ref={(key) => (item.bidKey = key.node)}
      name="BtnBid"
      text={caption(AuctionText.Bid)}
      textSize={24}
      width={128}
      height={64}
      right={16}
      onClick={() => item.onClickBid()}
    />
  </ListRow>
));
