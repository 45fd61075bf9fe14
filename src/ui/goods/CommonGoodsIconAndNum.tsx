import { Component, element, prefab, type Label } from '@/engine';
import type { CommonGoodsInfo } from '@/runtime/rules/goods';
import { Name, Row } from '@/ui/kit';
import { GoodsIcon, type CommonGoods } from './CommonGoods';

/** A small goods icon with its amount beside it. */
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
  <Row gap={12}>
    <GoodsIcon ref={(goods) => (line.goods = goods)} size={64} />
    <Name ref={(label) => (line.num = label)} bold />
  </Row>
));

export const GoodsIconAndNum = element(goodsIconAndNumPrefab);
