/*
 * Lists the store's goods with the number bought of each. The purchases given at opening decide
 * which goods appear; later purchases are merged into them, and each redraw joins the ids with the
 * shop table again.
 */
import type { LegionPurchases } from '@/legion/messages';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import type { UIPanelType } from '@/runtime/config/UIPanelType';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { paresGameGoods } from '@/runtime/rules/goods';
import { onEvent, whileAlive } from '@/runtime/wiring';
import type { DataList } from '@/ui/list';
import { UIPanelBase } from '@/ui/UIPanelBase';
import type { LegionStoreGoodsData } from './LegionStoreItem';

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    [UIPanelType.LegionStorePanel]: LegionPurchases;
  }
}

/**
 * Returns a list of one or none, so flatMap drops an id that has no row, item or cost. The entry
 * ["7", 2] looks up row 7 and carries 2 as BuyNum.
 */
function offerOf([id, BuyNum]: [string, number]): LegionStoreGoodsData[] {
  const row = ResTableMgr.row(ResTableNames.legionShopCfg, Number(id));
  const [[item], [cost]] = [paresGameGoods(row?.item), paresGameGoods(row?.cost)];
  return row && item && cost ? [{ Config: { ...row, item, cost }, BuyNum }] : [];
}

/** The goods that the server offers a member for his contribution. */
export class LegionStorePanel extends UIPanelBase<LegionPurchases> {
  list!: DataList<LegionStoreGoodsData>;
  private bought: LegionPurchases = {};

  protected override readonly refreshOn = [CustomEvents.UpdateProperty];

  /** What a battle hides while it is paid for counts all the same. */
  protected override onLoad(): void {
    whileAlive(
      this,
      onEvent(CustomEvents.LegionBuyGoods, (purchase) => this.take(purchase)),
    );
  }

  protected override onShow(sellHistory: LegionPurchases): void {
    // A copy, since take writes into it and would otherwise change the caller's object.
    this.bought = { ...sellHistory };
  }

  private take(purchase: LegionPurchases | undefined): void {
    // New counts replace old ones and aren't added: 2 followed by 3 for the same id gives 3. An
    // undefined purchase changes nothing.
    Object.assign(this.bought, purchase);
    this.redraw();
  }

  protected override refresh(): void {
    this.list.fill(Object.entries(this.bought).flatMap(offerOf));
  }
}
