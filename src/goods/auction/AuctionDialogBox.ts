import type { Label } from '@/engine';
import type { BackpackEntry } from '@/goods/backpack/entries';
import type { UIPanelType } from '@/runtime/config/UIPanelType';
import { caption } from '@/runtime/text';
import { UIPanelBase } from '@/ui/UIPanelBase';
import type { AuctionGoodsRow } from './AuctionModel';
import { AuctionText } from './AuctionText';
import type { AuctionParchaseBox } from './buy/AuctionParchaseBox';
import type { AuctionSellBox } from './sell/AuctionSellBox';

type AuctionDialogParam = { type: 'parchae'; datas: AuctionGoodsRow } | { type: 'sell'; datas: BackpackEntry };

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    [UIPanelType.AuctionDialogBox]: AuctionDialogParam;
  }
}

/** The frame of the bid box and of the sell box. */
export class AuctionDialogBox extends UIPanelBase<AuctionDialogParam> {
  title!: Label;
  bidBox!: AuctionParchaseBox;
  sellBox!: AuctionSellBox;

  protected override onShow(param: AuctionDialogParam): void {
    const isSale = param.type === 'sell';
    this.title.text = caption(isSale ? AuctionText.SellTitle : AuctionText.BidTitle);
    if (isSale) this.sellBox.refresh(param.datas);
    else this.bidBox.show(param.datas);
    this.sellBox.node.active = isSale;
    this.bidBox.node.active = !isSale;
  }
}
