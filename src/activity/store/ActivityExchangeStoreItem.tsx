/*
 * Draws one offer of a points store as a card. The store's panel supplies the entry, setData keeps
 * the row's id and hands goods, price and quota to the base card, and reqExchange sends that id
 * with the chosen count to the store's model.
 */
import { prefab } from '@/engine';
import { ModelMgr } from '@/runtime/ModelMgr';
import type { CommonGoodsInfo } from '@/runtime/rules/goods';
import { QuotaCard, ShelfCardFace } from '@/ui/goods';
import { UIText } from '@/ui/UIText';
import { ExchangeText } from './ExchangeText';
import type { ExchangeShopRow } from './tables';

export interface ExchangeEntry {
  Config: Omit<ExchangeShopRow, 'item' | 'integral'> & { item: CommonGoodsInfo; integral: CommonGoodsInfo };
  BuyNum: number;
}

/** What points buy. */
class ActivityExchangeStoreItem extends QuotaCard {
  protected readonly captions = {
    quota: UIText.Quota,
    exchange: ExchangeText.Exchange,
    tooLittleOf: ExchangeText.TooLittleOf,
  };
  /**
   * The offer that reqExchange asks for: 0 until setData has run, then replaced with each entry
   * shown.
   */
  private id = 0;

  setData({ Config: { id, item, integral, limit }, BuyNum }: ExchangeEntry): void {
    this.id = id;
    this.show({ item, price: integral, limit, bought: BuyNum });
  }

  protected reqExchange(count: number): void {
    ModelMgr.ActivityExchangeStoreModel.onReqMsgActivityExchange(this.id, count);
  }
}

export const exchangeItemPrefab = prefab(ActivityExchangeStoreItem, (card) => <ShelfCardFace card={card} />);
