/*
 * Shows a title and a row of goods, both handed in by whoever opens the panel, and closes on its
 * button. The entry in PanelArgs ties the panel's id to the shape of these arguments.
 */
import type { Label } from '@/engine';
import type { UIPanelType } from '@/runtime/config/UIPanelType';
import type { CommonGoodsInfo } from '@/runtime/rules/goods';
import type { GoodsRow } from '@/ui/goods';
import { UIPanelBase } from '@/ui/UIPanelBase';

interface Awards {
  title: string;
  itemList: readonly CommonGoodsInfo[];
}

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    [UIPanelType.WelfareAwardPanel]: Awards;
  }
}

/** What a supply pack brings every day. */
export class WelfareAwardPanel extends UIPanelBase<Awards> {
  title!: Label;
  goodsBox!: GoodsRow;

  protected override onShow({ title, itemList }: Awards): void {
    this.title.text = title;
    this.goodsBox.fill(itemList);
  }

  onBtnEventClosed(): void {
    this.close();
  }
}
