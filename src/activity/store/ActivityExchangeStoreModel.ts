/*
 * Keeps what the player has bought in each points store and sends his exchanges. A push from the
 * server goes through updateActivityContent, which stores the content, announces the activity and
 * returns its id as the event's number. The request itself changes nothing here: the panel sees
 * new counts once pushed content has been stored.
 */
import { IActitvitySubModel } from '@/activity/IActitvitySubModel';
import type { ActivityContent, SentContent } from '@/activity/messages';
import { ActivityAchievementType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { askOnce } from '@/runtime/net/askOnce';
import { RoutoType } from '@/runtime/net/RoutoType';
import { onRoute } from '@/runtime/wiring';
import type { ExchangeStoreInfo } from './messages';

declare module '@/runtime/Models' {
  interface Models {
    ActivityExchangeStoreModel: ActivityExchangeStoreModel;
  }
}

declare module '@/runtime/config/CustomEvents' {
  interface Events {
    ActivityPushShopChange: number;
  }
}

/** The stores that take the points of an activity. */
export class ActivityExchangeStoreModel extends IActitvitySubModel<ActivityAchievementType.SHOP> {
  readonly activityAchievementType = ActivityAchievementType.SHOP;
  /**
   * A function, so that each call makes a new history and no two activities share one object.
   */
  protected readonly blank = (): ExchangeStoreInfo => ({ purchaseHistory: {} });

  override readonly wiring = [
    onRoute(
      RoutoType.ActivityPushShopChange,
      (content) => this.updateActivityContent(content),
      CustomEvents.ActivityPushShopChange,
    ),
  ];

  onReqMsgActivityExchange(id: number, buyCount: number): void {
    askOnce(RoutoType.ActivityExchange, { id, buyCount });
  }

  updateActivityContent(content: SentContent<ActivityAchievementType.SHOP>): number {
    // Stored before it is announced, because the panel reads the history back from this model and
    // could otherwise draw the old counts.
    this.addActivityContent(content);
    this.announce(content.activityId);
    return content.activityId;
  }

  protected override complete(
    content: SentContent<ActivityAchievementType.SHOP>,
  ): ActivityContent<ActivityAchievementType.SHOP> {
    const whole = super.complete(content);
    // A history of { 7: 2, 8: null } becomes { 7: 2 }, and the panel then reads offer 8 as bought
    // 0 times. Object.entries throws on null or undefined, so the history must be an object by
    // now.
    const counts = Object.entries(whole.purchaseHistory).filter(([, count]) => Number.isInteger(count));
    return { ...whole, purchaseHistory: Object.fromEntries(counts) };
  }
}
