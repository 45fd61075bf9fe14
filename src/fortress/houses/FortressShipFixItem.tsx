/*
 * Draws one row of the repair kit list and sends the request to use a kit. The prefab at the end
 * builds the nodes and hands them to the component through refs, so setData relies on those fields
 * being filled. The item id that setData keeps is what a later click on the button sends.
 */
import { Component, prefab, type Label } from '@/engine';
import { FortressText } from '@/fortress/FortressText';
import type { ItemRow } from '@/goods/tables';
import { RewardType } from '@/runtime/config/CommonEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { getCommonGoodsInfo } from '@/runtime/rules/goods';
import { caption } from '@/runtime/text';
import { GoodsIcon, type CommonGoods } from '@/ui/goods';
import { ListRow, Paragraph, SecondaryButton, type Key } from '@/ui/kit';

export type RepairKit = Pick<ItemRow, 'itemId' | 'desc'>;

class FortressShipFixItem extends Component {
  ground!: ListRow;
  goods!: CommonGoods;
  description!: Label;
  btnFix!: Key;
  private itemId = 0;

  setData({ itemId, desc }: RepairKit, index: number): void {
    this.itemId = itemId;
    this.ground.draw(index);
    this.description.text = caption(desc);
    this.goods.refreshGoods(getCommonGoodsInfo(RewardType.ITEM, itemId, 0));
    // The amount asked about is 1, the same that a click requests, and a falsy answer closes the
    // button. It follows refreshGoods, which tells the icon which item the amount is about.
    this.btnFix.closed = !this.goods.refreshNumWithColor(1);
  }

  onClickBtnFix(): void {
    ModelMgr.BackpackModel.reqUseItemsByItemId(this.itemId, 1);
  }
}

export const shipFixItemPrefab = prefab(FortressShipFixItem, (item) => (
  <ListRow ref={(ground) => (item.ground = ground)} width={572} height={112}>
    <GoodsIcon ref={(goods) => (item.goods = goods)} size={88} left={12} />
    <Paragraph ref={(label) => (item.description = label)} size={20} lineHeight={1.3} left={116} right={128} />
    <SecondaryButton
      ref={(key) => (item.btnFix = key)}
      text={caption(FortressText.Repair)}
      width={104}
      height={64}
      right={12}
      onClick={() => item.onClickBtnFix()}
    />
  </ListRow>
));
