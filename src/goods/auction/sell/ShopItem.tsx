/*
 * Draws one of the player's running listings as a card with its goods and a countdown. The prefab
 * stores the two views in the component, and setData fills them from a row.
 */
import { Component, prefab } from '@/engine';
import type { AuctionGoodsRow } from '@/goods/auction/AuctionModel';
import { AuctionText } from '@/goods/auction/AuctionText';
import { shownGoods } from '@/goods/auction/lotViews';
import { caption } from '@/runtime/text';
import { GoodsHeadlineView, type GoodsHeadline } from '@/ui/goods';
import { Fact, Well } from '@/ui/kit';
import { CountdownView, type CountdownLabel } from '@/ui/time';

/** One of the player's own listings. */
class ShopItem extends Component {
  headline!: GoodsHeadline;
  timeLeft!: CountdownLabel;

  /**
   * countTo gets the moment at which the auction ends, not a duration, so nothing has to be
   * subtracted here.
   */
  setData(row: AuctionGoodsRow): void {
    this.headline.showCount(shownGoods(row), null);
    this.timeLeft.countTo(row.overTime);
  }
}

export const shopItemPrefab = prefab(ShopItem, (item) => (
  <Well left={0} right={0} height={96}>
    <GoodsHeadlineView ref={(headline) => (item.headline = headline)} look="row" nameWidth={160} showTips left={10} />
    <Fact text={caption(AuctionText.OnSale)} above align="end" right={14}>
      <CountdownView ref={(view) => (item.timeLeft = view)} />
    </Fact>
  </Well>
));
