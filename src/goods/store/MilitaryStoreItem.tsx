/*
 * Draws one offer of the store as a card and opens the panel in which the player picks how many to
 * buy. setData turns the supply into quota, badge, full price and buy key, and keeps it for
 * onBtnEventExchange. That handler sends no request itself; the purchase goes out through the
 * callback it gives the panel.
 */
import { prefab, Solid, trustMarkup, type Label, type Markup } from '@/engine';
import { BackpackText } from '@/goods/backpack/BackpackText';
import { ItemBatchOperationType } from '@/runtime/config/ClientEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption, colored } from '@/runtime/text';
import { ownedCount, ShelfCard, ShelfCardFace } from '@/ui/goods';
import { Caption, FlagView, palette, type Flag } from '@/ui/kit';
import { UIManager } from '@/ui/UIManager';
import { UIText } from '@/ui/UIText';
import { NO_LIMIT, type Supply } from './rules/supplies';
import { StoreText } from './StoreText';

const QUOTA_COLORS = { words: '#FCFFFF', count: '#FEFEFE', soldOut: '#EF3349' };

function quotaOf({ purchasesLeft, limit }: Supply): Markup {
  const { words, count, soldOut } = QUOTA_COLORS;
  // Only the number left changes color: with 0 of 5 left the 0 takes the sold-out color and the /5
  // does not.
  const left = colored(purchasesLeft, purchasesLeft > 0 ? count : soldOut);
  // Joining the parts with + gives a plain string, so the whole has to be declared markup again.
  return trustMarkup(colored(caption(UIText.Quota), words) + left + colored(`/${limit}`, count));
}

/** One entry of the store's offer, as a card. */
class MilitaryStoreItem extends ShelfCard {
  badge!: Flag;
  fullPrice!: Label;
  private supply: Supply | null = null;

  setData(supply: Supply): void {
    const { goods, price, discount, limit, purchasesLeft } = supply;
    const isSoldOut = purchasesLeft === 0;
    this.supply = supply;
    this.draw(goods, price, limit === NO_LIMIT ? null : quotaOf(supply));
    // The discount is kept in hundredths of a percent, so 2500 reads -25%. At 0 the badge gets no
    // text and the full price is hidden.
    this.badge.text = discount > 0 ? `-${discount / 100}%` : '';
    this.fullPrice.node.active = discount > 0;
    this.fullPrice.text = String(supply.fullPrice);
    this.buyKey.text = caption(isSoldOut ? StoreText.SoldOut : BackpackText.Buy);
    this.buyKey.closed = isSoldOut;
    this.buyKey.node.dataId = supply.itemId;
  }

  onBtnEventExchange(): void {
    if (!this.supply) return;
    const { itemId, goods, price, limit, purchasesLeft } = this.supply;
    // A full discount leaves nothing to pay.
    const payable = Math.floor(ownedCount(price) / Math.max(1, price.num));
    // For an offer without a limit the largest batch is what the player can pay for: 950 owned at
    // a price of 300 makes 3. The divisor is at least 1, so a price of 0 does not divide by zero.
    // With a limit, the purchases left set the batch.
    UIManager.showHoverPanel(UIPanelType.ItemUseOrRecoveyPanel, {
      panelType: ItemBatchOperationType.MilitaryStore,
      isItem: true,
      itemOrEquipDatas: { itemType: goods.type, itemId: goods.id, num: goods.num },
      costGoodsInfo: price,
      maxBatchTime: limit === NO_LIMIT ? payable : purchasesLeft,
      // The purchase names the supply by its own `itemId`, while `goods.id` tells the panel which
      // goods it is about.
      clickCb: (count) => ModelMgr.MilitaryStoreModel.onReqMsgMilitaryStoreBuySupplies(itemId, count),
    });
  }
}

export const militaryStoreItemPrefab = prefab(MilitaryStoreItem, (card) => (
  <ShelfCardFace card={card}>
    <FlagView ref={(flag) => (card.badge = flag)} kind="alert" />
    <Caption ref={(label) => (card.fullPrice = label)} left={10} top={32}>
      <Solid color={palette.muted} left={-2} right={-2} height={1.5} />
    </Caption>
  </ShelfCardFace>
));
