import { Component, element, prefab, type Label } from '@/engine';
import type { CommonGoodsInfo } from '@/runtime/rules/goods';
import { Amount, HEAVY_OUTLINE } from '@/ui/kit';
import { GoodsIcon, type CommonGoods } from './CommonGoods';

const SIZE = 72;

/** A goods icon with its whole amount, which other icons shorten. */
export class CommonGoodsIconAndNum extends Component {
  goods!: CommonGoods;
  num!: Label;

  refresh(goods: CommonGoodsInfo): void {
    this.node.active = true;
    this.num.text = String(goods.value);
    this.goods.refreshGoods({ ...goods, num: 0 });
  }

  setData(goods: CommonGoodsInfo): void {
    this.refresh(goods);
  }
}

export const goodsIconAndNumPrefab = prefab(CommonGoodsIconAndNum, (line) => (
  <node width={SIZE} height={SIZE}>
    <GoodsIcon ref={(goods) => (line.goods = goods)} size={SIZE} />
    <Amount ref={(label) => (line.num = label)} outline={HEAVY_OUTLINE} right={6} bottom={4} />
  </node>
));

export const GoodsIconAndNum = element(goodsIconAndNumPrefab);
