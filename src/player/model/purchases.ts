/*
 * Turns the state of a daily purchase into a question that the player confirms. The caller passes
 * a function that builds the current offer; its terms become the values of the text, and the
 * purchase itself is left to the `buy` callback. Where there are no terms, a tip replaces the
 * question.
 */
import { PlayerText } from '@/player/PlayerText';
import type { PurchaseRow } from '@/player/tables';
import { GemCostTipType, type ResourceId } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { paresGameGoods, type CommonGoodsInfo } from '@/runtime/rules/goods';
import { caption, showTip } from '@/runtime/text';
import { askToSpendGems } from '@/ui/dialog/confirm';

export type Priced<Row extends PurchaseRow> = Omit<Row, 'needCost'> & { needCost: CommonGoodsInfo[] };

/**
 * A missing row stays undefined, so a look-up past the table's end can be passed straight in.
 */
export const priced = <Row extends PurchaseRow>(row: Row | undefined): Priced<Row> | undefined =>
  row && { ...row, needCost: paresGameGoods(row.needCost) };

interface Offer {
  resource: ResourceId;
  owned: number;
  /** Both are missing beyond the last row of the price table. */
  amount?: number;
  price?: CommonGoodsInfo;
  /** Purchases left today. */
  left: number;
}

/**
 * A resource's id serves as its `itemCfg` id too.
 */
const itemName = (itemId: number) => caption(ResTableMgr.row(ResTableNames.itemCfg, itemId)?.name);

/** Nothing when there is nothing to buy. */
function termsOf({ resource, owned, amount, price, left }: Offer) {
  // A missing amount or price counts as sold out, even if purchases are left.
  if (!amount || !price || left <= 0) return undefined;
  const name = itemName(resource);
  const stock = caption(owned > 0 ? PlayerText.StockLeft : PlayerText.RunOut, name, owned);
  // The values go by position: the third stamina purchase of a day gives 75, the gem's name, 5,
  // the stamina's name, 3 and the stock sentence.
  return [price.num, itemName(price.id), amount, name, left, stock];
}

/** Asks first, unless the player has switched the question off. */
export function offerPurchase(nextOffer: () => Offer, buy: () => void): void {
  // A function rather than a list, so that an open dialog can follow a new price or a new day.
  const values = () => termsOf(nextOffer());
  if (!values()) return showTip(PlayerText.NoPurchaseLeft);
  askToSpendGems(GemCostTipType.MILITARY_BUY, { text: PlayerText.BuyQuestion, values, onConfirm: buy });
}
