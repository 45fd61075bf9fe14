import { Component, prefab, type RichText } from '@/engine';
import type { CommonGoodsInfo } from '@/runtime/rules/goods';
import { EffectView, type EffectHolder } from '@/ui/EffectHolder';
import { GoodsIcon, ownedCount, type CommonGoods } from '@/ui/goods';
import { RichBody, Row } from '@/ui/kit';
import { UIEffect } from '@/ui/UIEffect';
import { COLLEGE_COLORS, outOf } from './looks';

/** A material, and how much of it the player has of what he needs. */
export class ConsumeItem extends Component {
  goods!: CommonGoods;
  number!: RichText;
  effect!: EffectHolder;

  setData(price: CommonGoodsInfo): void {
    const owned = ownedCount(price);
    this.goods.refreshGoods({ ...price, num: 0 });
    this.number.text = outOf(owned, price.num, owned < price.num ? COLLEGE_COLORS.notEnough : COLLEGE_COLORS.enough);
  }

  playYhEff(): void {
    this.effect.play(UIEffect.Optimise);
  }
}

export const consumeItemPrefab = prefab(ConsumeItem, (item) => (
  <Row gap={12}>
    <GoodsIcon ref={(goods) => (item.goods = goods)} size={72}>
      <EffectView ref={(effect) => (item.effect = effect)} scale={1.3} />
    </GoodsIcon>
    <RichBody ref={(text) => (item.number = text)} size={24} bold />
  </Row>
));
