/*
 * One cell of a price: the icon of the goods with the amount needed beneath it. The colour of the
 * amount tells whether the player has enough.
 */
import { Component, element, prefab, type Label } from '@/engine';
import type { CommonGoodsInfo } from '@/runtime/rules/goods';
import { EffectView, type EffectHolder } from '@/ui/EffectHolder';
import { GoodsIcon, ownedCount, type CommonGoods } from '@/ui/goods';
import { Amount, Column, palette } from '@/ui/kit';

const ENOUGH_COLOR = '#ffffff';

/** One of the goods that the next step takes. */
export class EquipStrengthItem extends Component {
  icon!: CommonGoods;
  needed!: Label;
  effect!: EffectHolder;

  /**
   * Undefined hides the cell, so a fixed row of cells can serve a shorter price. Owning 3 of 5
   * gives the alert colour; 5 of 5 is enough and stays white. The icon gets 0, as the number has
   * its own label.
   */
  refresh(cost: CommonGoodsInfo | undefined): void {
    this.node.active = cost !== undefined;
    if (!cost) return;
    this.icon.refreshGoods({ ...cost, num: 0 });
    this.needed.text = String(cost.num);
    this.needed.color = ownedCount(cost) < cost.num ? palette.alert : ENOUGH_COLOR;
  }
}

export const CostCell = element(
  prefab(EquipStrengthItem, (cell) => (
    <Column gap={6}>
      <GoodsIcon ref={(icon) => (cell.icon = icon)} size={84}>
        <EffectView ref={(effect) => (cell.effect = effect)} />
      </GoodsIcon>
      <Amount ref={(label) => (cell.needed = label)} size={24} />
    </Column>
  )),
);
