/*
 * Shows one article of the legion's store and requests its purchase. setData takes the article and
 * hands its price and limit to the inherited card, which calls for reqExchange with a count.
 */
import { prefab } from '@/engine';
import { ModelMgr } from '@/runtime/ModelMgr';
import type { CommonGoodsInfo } from '@/runtime/rules/goods';
import { QuotaCard, ShelfCardFace } from '@/ui/goods';
import { UIText } from '@/ui/UIText';
import type { LegionShopRow } from './tables';
import { WorkText } from './WorkText';

export interface LegionStoreGoodsData {
  /**
   * The row's item and cost are replaced by goods already parsed.
   */
  Config: Omit<LegionShopRow, 'item' | 'cost'> & { item: CommonGoodsInfo; cost: CommonGoodsInfo };
  /** In this week. */
  BuyNum: number;
}

/** What contribution buys. */
export class LegionStoreItem extends QuotaCard {
  protected readonly captions = {
    quota: WorkText.Quota,
    exchange: WorkText.Exchange,
    tooLittleOf: UIText.TooLittleOf,
  };
  /**
   * Kept from setData because reqExchange is told only the count.
   */
  private id = 0;

  setData({ Config: { id, item, cost, limit }, BuyNum }: LegionStoreGoodsData): void {
    this.id = id;
    this.show({ item, price: cost, limit, bought: BuyNum });
  }

  protected reqExchange(count: number): void {
    ModelMgr.LegionModel.onReqMsgLegionBuyGoods(this.id, count);
  }
}

export const legionStoreItemPrefab = prefab(LegionStoreItem, (card) => <ShelfCardFace card={card} />);
