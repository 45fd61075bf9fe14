/*
 * Draws one row of the trade history, with the goods at the left and the time, last price and
 * outcome in columns. The prefab builds the views and stores them in the component through refs;
 * setData then writes into them, so it must not run before the prefab is built. RECORD_COLUMNS is
 * exported because the title bar above the list uses the same offsets.
 */
import { Component, prefab, type Label } from '@/engine';
import type { AuctionHistoryRow } from '@/goods/auction/AuctionModel';
import { AuctionText } from '@/goods/auction/AuctionText';
import { BlueGems, Cell, shownGoods } from '@/goods/auction/lotViews';
import { BackpackText } from '@/goods/backpack/BackpackText';
import { AuctionStatus, AuctionWay } from '@/runtime/config/CommonEnum';
import { caption } from '@/runtime/text';
import { TimeMgr } from '@/runtime/TimeMgr';
import { GoodsHeadlineView, type GoodsHeadline } from '@/ui/goods';
import { Body, InlineFlag, ListRow, palette, type Flag } from '@/ui/kit';

/**
 * A column reaches from right to right + width: result covers 20 to 210, price 220 to 380 and time
 * 390 to 660. Whoever widens one must move those to its left, or they overlap.
 */
export const RECORD_COLUMNS = {
  time: { title: AuctionText.Time, right: 390, width: 270 },
  price: { title: AuctionText.LastPrice, right: 220, width: 160 },
  result: { title: AuctionText.Result, right: 20, width: 190 },
};

/** An auction that has ended, as the player took part in it. */
class AuctionRecordItem extends Component {
  ground!: ListRow;
  headline!: GoodsHeadline;
  time!: Label;
  price!: Label;
  side!: Flag;
  result!: Label;

  setData(row: AuctionHistoryRow, index: number): void {
    const isSale = row.auctionWay === AuctionWay.SALE;
    // A status other than FAIL is shown as a success, in text and colour alike.
    const hasFailed = row.status === AuctionStatus.FAIL;
    this.ground.draw(index + 1);
    this.headline.showCount(shownGoods(row), null);
    this.time.text = TimeMgr.getYearTimeSnapStr(row.time);
    this.price.text = String(row.price);
    // The flag tells which side of the trade the player was on, the text beside it how it ended,
    // so a failed sale shows both Sell and Failed.
    this.side.kind = isSale ? 'dark' : 'light';
    this.side.text = caption(isSale ? AuctionText.Sell : BackpackText.Buy);
    this.result.text = caption(hasFailed ? AuctionText.Failed : AuctionText.Succeeded);
    this.result.color = hasFailed ? palette.alert : palette.good;
  }
}

export const auctionRecordItemPrefab = prefab(AuctionRecordItem, (item) => (
  <ListRow ref={(ground) => (item.ground = ground)} left={0} right={0} height={90}>
    <GoodsHeadlineView ref={(headline) => (item.headline = headline)} look="row" nameWidth={300} showTips left={12} />
    <Cell column={RECORD_COLUMNS.time}>
      <Body ref={(label) => (item.time = label)} tone="soft" />
    </Cell>
    <Cell column={RECORD_COLUMNS.price}>
      <BlueGems amountRef={(label) => (item.price = label)} />
    </Cell>
    <Cell column={RECORD_COLUMNS.result}>
      <InlineFlag ref={(flag) => (item.side = flag)} />
      <Body ref={(label) => (item.result = label)} />
    </Cell>
  </ListRow>
));
