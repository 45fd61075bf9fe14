import { prefab, trustMarkup, type Markup } from '@/engine';
import { ItemBatchOperationType } from '@/runtime/config/ClientEnum';
import { EffectType } from '@/runtime/config/SoundEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import type { CommonGoodsInfo } from '@/runtime/rules/goods';
import { SoundManager } from '@/runtime/sound/SoundManager';
import { caption, colored, showTip } from '@/runtime/text';
import { goodsLook, ownedCount, ShelfCard, ShelfCardFace } from '@/ui/goods';
import { UIManager } from '@/ui/UIManager';
import { UIText } from '@/ui/UIText';
import type { LegionShopRow } from './tables';
import { WorkText } from './WorkText';

export interface LegionStoreGoodsData {
  Config: Omit<LegionShopRow, 'item' | 'cost'> & { item: CommonGoodsInfo; cost: CommonGoodsInfo };
  /** In this week. */
  BuyNum: number;
}

const QUOTA_COLORS = { words: '#AFFAFF', count: '#FFFFFF', usedUp: '#EF3349' };

const purchasesLeft = ({ Config: { limit }, BuyNum }: LegionStoreGoodsData) => (limit < 0 ? Infinity : limit - BuyNum);

function quotaOf(left: number, limit: number): Markup {
  const { words, count, usedUp } = QUOTA_COLORS;
  return trustMarkup(
    colored(caption(WorkText.Quota), words) + colored(left, left > 0 ? count : usedUp) + colored(`/${limit}`, count),
  );
}

/** What contribution buys. */
export class LegionStoreItem extends ShelfCard {
  private data: LegionStoreGoodsData | null = null;

  setData(data: LegionStoreGoodsData): void {
    const { item, cost, limit } = data.Config;
    const left = purchasesLeft(data);
    this.data = data;
    this.buyKey.text = caption(WorkText.Exchange);
    this.draw(item, cost, left === Infinity ? null : quotaOf(left, limit));
    this.buyKey.closed = left <= 0;
  }

  onBtnEventExchange(): void {
    if (!this.data) return;
    const { id, item, cost } = this.data.Config;
    const maxBatchTime = Math.min(Math.floor(ownedCount(cost) / cost.num), purchasesLeft(this.data));
    if (maxBatchTime <= 0) {
      showTip(UIText.TooLittleOf, goodsLook(cost).name);
      SoundManager.playEffectByID(EffectType.fail_tip);
      return;
    }
    UIManager.showHoverPanel(UIPanelType.ItemUseOrRecoveyPanel, {
      panelType: ItemBatchOperationType.LegionExchange,
      isItem: true,
      itemOrEquipDatas: { itemId: item.id, num: item.num },
      costGoodsInfo: cost,
      maxBatchTime,
      clickCb: (count) => ModelMgr.LegionModel.onReqMsgLegionBuyGoods(id, count),
    });
  }
}

export const legionStoreItemPrefab = prefab(LegionStoreItem, (card) => <ShelfCardFace card={card} />);
