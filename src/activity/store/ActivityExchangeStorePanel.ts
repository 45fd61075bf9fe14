/*
 * Shows what a points store offers, how many points the player has and how long the store stays
 * open. A refresh writes the points first and then joins three sources by activity id: the running
 * activity, the purchase history and the table's rows. The resulting entries fill the list of
 * cards.
 */
import type { Label } from '@/engine';
import { CommonActivityViewBase } from '@/activity/CommonActivityViewBase';
import { IntegralType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { paresGameGoods } from '@/runtime/rules/goods';
import type { ShortScrollContent } from '@/ui/list';
import type { CountdownLabel } from '@/ui/time';
import { UIManager } from '@/ui/UIManager';
import type { ExchangeEntry } from './ActivityExchangeStoreItem';
import { ExchangeText } from './ExchangeText';
import { priceInPoints } from './rules/price';

/** The store that takes the tournament's points. */
export class ActivityExchangeStorePanel extends CommonActivityViewBase {
  points!: Label;
  timeLeft!: CountdownLabel;
  offer!: ShortScrollContent<ExchangeEntry>;

  protected override readonly refreshOn = [CustomEvents.IntegralChanged];

  protected override onLoad(): void {
    // Each tick decides anew: 1 second left keeps the label visible, 0 hides it, and a later
    // closing time brings it back.
    this.timeLeft.onTick.add((seconds) => (this.timeLeft.node.active = seconds > 0));
  }

  protected override refresh(): void {
    this.points.text = String(ModelMgr.PlayerModel.getActorIntegral(IntegralType.TOURNAMENT));
    this.drawOffer();
  }

  onBtnEventHelp(): void {
    UIManager.showHelpHoverPanel(ExchangeText.About);
  }

  private drawOffer(): void {
    const activity = ModelMgr.ActivityModel.getActivityDataByID(this.activityId);
    // Without the activity the list and the countdown stay as they were; the points are already
    // written by then.
    if (!activity) return;
    // Both defaults matter: a store with no content yet has an empty history, so its offers count
    // as never bought.
    const { purchaseHistory = {} } = ModelMgr.ActivityExchangeStoreModel.getActivityContentByID(this.activityId) ?? {};
    const rows = ResTableMgr.rows(ResTableNames.exchangeShopCfg).filter(
      ({ activityId }) => activityId === this.activityId,
    );
    this.offer.fill(
      rows.flatMap((row): ExchangeEntry[] => {
        // Just the first goods of each parsed list count, and a row that lacks either is left out.
        // With a history of { 12: 3 }, row 12 gets a BuyNum of 3 and row 13 gets 0.
        const [[item], [integral]] = [paresGameGoods(row.item), priceInPoints(row)];
        return item && integral ? [{ Config: { ...row, item, integral }, BuyNum: purchaseHistory[row.id] ?? 0 }] : [];
      }),
    );
    this.timeLeft.countTo(activity.ServerData.closeTime);
  }
}
