import { PlayerText } from '@/player/PlayerText';
import type { PurchaseRow } from '@/player/tables';
import { CommonDialogBoxType } from '@/runtime/config/ClientEnum';
import { GemCostTipType, type ResourceId } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { GameMgr } from '@/runtime/GameMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { paresGameGoods, type CommonGoodsInfo } from '@/runtime/rules/goods';
import { captionTitle, richCaption, showTip } from '@/runtime/text';

export type Priced<Row extends PurchaseRow> = Omit<Row, 'needCost'> & { needCost: CommonGoodsInfo[] };

export const priced = <Row extends PurchaseRow>(row: Row | undefined): Priced<Row> | undefined =>
  row && { ...row, needCost: paresGameGoods(row.needCost) };

interface Offer {
  resource: ResourceId;
  /** Both are missing beyond the last row of the price table. */
  amount?: number;
  price?: CommonGoodsInfo;
  /** Purchases left today. */
  left: number;
  buy(): void;
}

const itemName = (itemId: number) => ResTableMgr.GetTextById(ResTableMgr.row(ResTableNames.itemCfg, itemId)?.name);

/** Asks first, unless the player has switched the question off. */
export function offerPurchase({ resource, amount, price, left, buy }: Offer): void {
  if (!amount || !price || left <= 0) return showTip(PlayerText.NoPurchaseLeft);
  if (!ModelMgr.SettingModel.getTipsIsOpenById(GemCostTipType.MILITARY_BUY)) return buy();
  const question = richCaption(PlayerText.BuyQuestion, price.num, itemName(price.id), amount, itemName(resource), left);
  GameMgr.UIManager?.showHoverPanel(UIPanelType.CommonDialogBox, {
    Type: CommonDialogBoxType.CommonTips,
    Title: captionTitle(PlayerText.BuyQuestion),
    Content: { Mode2: { ContentText: question, OptionType: GemCostTipType.MILITARY_BUY }, ConfirmEvent: buy },
  });
}
