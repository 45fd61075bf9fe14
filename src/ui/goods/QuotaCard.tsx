import { trustMarkup, type Markup } from '@/engine';
import { ItemBatchOperationType } from '@/runtime/config/ClientEnum';
import { EffectType } from '@/runtime/config/SoundEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import type { CommonGoodsInfo } from '@/runtime/rules/goods';
import { SoundManager } from '@/runtime/sound/SoundManager';
import { caption, colored, showTip } from '@/runtime/text';
import { UIManager } from '@/ui/UIManager';
import { goodsLook } from './goodsLook';
import { ownedCount } from './prices';
import { ShelfCard } from './ShelfCard';

interface QuotaOffer {
  item: CommonGoodsInfo;
  price: CommonGoodsInfo;
  /** Below 0 for any number. */
  limit: number;
  bought: number;
}

/** The captions of a store. */
interface Captions {
  quota: number;
  exchange: number;
  tooLittleOf: number;
}

const QUOTA_COLORS = { words: '#AFFAFF', count: '#FFFFFF', usedUp: '#EF3349' };

/** Something that each player may take so many times, for points or the like. */
export abstract class QuotaCard extends ShelfCard {
  protected abstract readonly captions: Captions;
  private offer: QuotaOffer | null = null;

  protected abstract reqExchange(count: number): void;

  protected show(offer: QuotaOffer): void {
    this.offer = offer;
    this.buyKey.text = caption(this.captions.exchange);
    this.draw(offer.item, offer.price, offer.limit < 0 ? null : this.quotaOf(offer));
    this.buyKey.closed = this.left <= 0;
  }

  private get left(): number {
    const { limit = 0, bought = 0 } = this.offer ?? {};
    return limit < 0 ? Infinity : limit - bought;
  }

  onBtnEventExchange(): void {
    if (!this.offer) return;
    const { item, price } = this.offer;
    const maxBatchTime = Math.min(Math.floor(ownedCount(price) / price.num), this.left);
    if (maxBatchTime <= 0) {
      showTip(this.captions.tooLittleOf, goodsLook(price).name);
      SoundManager.playEffectByID(EffectType.fail_tip);
      return;
    }
    UIManager.showHoverPanel(UIPanelType.ItemUseOrRecoveyPanel, {
      panelType: ItemBatchOperationType.LegionExchange,
      isItem: true,
      itemOrEquipDatas: { itemId: item.id, num: item.num },
      costGoodsInfo: price,
      maxBatchTime,
      clickCb: (count) => this.reqExchange(count),
    });
  }

  private quotaOf({ limit }: QuotaOffer): Markup {
    const { words, count, usedUp } = QUOTA_COLORS;
    const { left } = this;
    return trustMarkup(
      colored(caption(this.captions.quota), words) +
        colored(left, left > 0 ? count : usedUp) +
        colored(`/${limit}`, count),
    );
  }
}
