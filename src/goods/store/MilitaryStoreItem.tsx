import { Component, prefab, Solid, trustMarkup, type Label, type Markup, type RichText } from '@/engine';
import { BackpackText } from '@/goods/backpack/BackpackText';
import { ItemBatchOperationType } from '@/runtime/config/ClientEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption, colored } from '@/runtime/text';
import { GoodsIcon, goodsLook, keyPrice, ownedCount, type CommonGoods } from '@/ui/goods';
import { Caption, FlagView, Name, palette, Plate, RichBody, SecondaryButton, type Flag, type Key } from '@/ui/kit';
import { UIManager } from '@/ui/UIManager';
import { NO_LIMIT, type Supply } from './rules/supplies';
import { StoreText } from './StoreText';

const QUOTA_COLORS = { words: '#FCFFFF', count: '#FEFEFE', soldOut: '#EF3349' };

function quotaOf({ purchasesLeft, limit }: Supply): Markup {
  const { words, count, soldOut } = QUOTA_COLORS;
  const left = colored(purchasesLeft, purchasesLeft > 0 ? count : soldOut);
  return trustMarkup(colored(caption(StoreText.Quota), words) + left + colored(`/${limit}`, count));
}

/** One entry of the store's offer, as a card. */
export class MilitaryStoreItem extends Component {
  icon!: CommonGoods;
  nameLabel!: Label;
  quota!: RichText;
  badge!: Flag;
  fullPrice!: Label;
  buyKey!: Key;
  private supply: Supply | null = null;

  setData(supply: Supply): void {
    const { goods, price, discount, limit, purchasesLeft } = supply;
    const { name, nameColor } = goodsLook(goods);
    const isSoldOut = purchasesLeft === 0;
    this.supply = supply;
    this.icon.refreshGoods(goods);
    this.nameLabel.text = name;
    this.nameLabel.color = nameColor;
    this.quota.node.active = limit !== NO_LIMIT;
    this.quota.text = quotaOf(supply);
    this.badge.text = discount > 0 ? `-${discount / 100}%` : '';
    this.fullPrice.node.active = discount > 0;
    this.fullPrice.text = String(supply.fullPrice);
    this.buyKey.text = caption(isSoldOut ? StoreText.SoldOut : BackpackText.Buy);
    this.buyKey.price = keyPrice(price);
    this.buyKey.closed = isSoldOut;
  }

  onBtnEventExchange(): void {
    if (!this.supply) return;
    const { itemId, goods, price, limit, purchasesLeft } = this.supply;
    UIManager.showHoverPanel(UIPanelType.ItemUseOrRecoveyPanel, {
      panelType: ItemBatchOperationType.MilitaryStore,
      isItem: true,
      itemOrEquipDatas: { itemType: goods.type, itemId: goods.id, num: goods.num },
      costGoodsInfo: price,
      maxBatchTime: limit === NO_LIMIT ? Math.floor(ownedCount(price) / price.num) : purchasesLeft,
      clickCb: (count) => ModelMgr.MilitaryStoreModel.onReqMsgMilitaryStoreBuySupplies(itemId, count),
    });
  }
}

/** The least: the grid stretches its cards. */
export const CARD = { width: 224, height: 280 };

export const militaryStoreItemPrefab = prefab(MilitaryStoreItem, (card) => (
  <Plate {...CARD}>
    <GoodsIcon ref={(icon) => (card.icon = icon)} top={20} />
    <Name ref={(label) => (card.nameLabel = label)} top={130} maxWidth={CARD.width - 24} overflow="shrink" />
    <RichBody ref={(text) => (card.quota = text)} size={20} top={166} />
    <FlagView ref={(flag) => (card.badge = flag)} kind="alert" />
    <Caption ref={(label) => (card.fullPrice = label)} left={10} top={32}>
      <Solid color={palette.muted} left={-2} right={-2} height={1.5} />
    </Caption>
    <SecondaryButton
      ref={(key) => (card.buyKey = key)}
      name="BtnBuy"
      textSize={22}
      height={64}
      left={12}
      right={12}
      bottom={12}
      onClick={() => card.onBtnEventExchange()}
    />
  </Plate>
));
