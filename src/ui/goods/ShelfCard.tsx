import { Component, type Children, type Label, type Markup, type RichText } from '@/engine';
import type { CommonGoodsInfo } from '@/runtime/rules/goods';
import { Name, Plate, RichBody, SecondaryButton, type Key } from '@/ui/kit';
import { GoodsIcon, type CommonGoods } from './CommonGoods';
import { goodsLook } from './goodsLook';
import { keyPrice, type Price } from './prices';

/** The least: a grid stretches its cards. */
export const SHELF_CARD = { width: 224, height: 280 };

/** Something that a store sells. */
export abstract class ShelfCard extends Component {
  icon!: CommonGoods;
  nameLabel!: Label;
  quota!: RichText;
  buyKey!: Key;

  abstract onBtnEventExchange(): void;

  /** Without `quota` there is no limit. */
  protected draw(goods: CommonGoodsInfo, price: Price, quota: Markup | null): void {
    const { name, nameColor } = goodsLook(goods);
    this.icon.refreshGoods(goods);
    this.nameLabel.text = name;
    this.nameLabel.color = nameColor;
    this.quota.node.active = quota !== null;
    if (quota !== null) this.quota.text = quota;
    this.buyKey.price = keyPrice(price);
  }
}

export const ShelfCardFace = ({ card, children }: { card: ShelfCard; children?: Children }) => (
  <Plate {...SHELF_CARD}>
    <GoodsIcon ref={(icon) => (card.icon = icon)} top={20} />
    <Name ref={(label) => (card.nameLabel = label)} top={130} maxWidth={SHELF_CARD.width - 24} overflow="shrink" />
    <RichBody ref={(text) => (card.quota = text)} size={20} top={166} />
    {children}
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
);
