/*
 * Asks the player to confirm a purchase and then hands the order to RechargeModel. Callers open it
 * with a goodsId, which it looks up in goodsCfg for the name and the price.
 */
import type { Label } from '@/engine';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import type { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption, showTip } from '@/runtime/text';
import { UIPanelBase } from '@/ui/UIPanelBase';
import { priceTag } from './priceTag';
import { RechargeText } from './RechargeText';

interface Purchase {
  goodsId: number;
  price?: number;
}

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    [UIPanelType.PayPanel]: Purchase;
  }
}

/** Confirms a purchase. What was bought comes in the server's pushes. */
export class PayPanel extends UIPanelBase<Purchase> {
  nameLabel!: Label;
  price!: Label;

  protected override onShow({ goodsId }: Purchase): void {
    const goods = ResTableMgr.row(ResTableNames.goodsCfg, goodsId);
    if (!goods) return;
    this.nameLabel.text = caption(goods.goodsName);
    // The price comes from the table, so a caller that passes the goodsId alone, as WelfareAchieve
    // does, gets a price shown too.
    this.price.text = priceTag(goods.price);
  }

  onclickBtnPay(): void {
    // Only sends the request; the panel closes without waiting for the reply.
    ModelMgr.RechargeModel.ReqBuyGood({ value: this.cachedParms.goodsId });
    this.close();
  }

  onclickBtnClose(): void {
    this.close();
    showTip(RechargeText.Cancelled);
  }
}
