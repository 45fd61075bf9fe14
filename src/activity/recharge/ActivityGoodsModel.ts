/*
 * Holds the supply packs of an activity and renews them from the server's pushes. Content is
 * looked up by activity id in the base class, and a push for an activity without content is
 * ignored.
 */
import { IActitvitySubModel } from '@/activity/IActitvitySubModel';
import { ActivityAchievementType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { onRoute } from '@/runtime/wiring';
import type { GoodsSupplyInfo } from './messages';

declare module '@/runtime/Models' {
  interface Models {
    ActivityGoodsModel: ActivityGoodsModel;
  }
}

/** Supply packs, and until when each runs. */
export class ActivityGoodsModel extends IActitvitySubModel<ActivityAchievementType.SUPPLY_CHARGE> {
  readonly activityAchievementType = ActivityAchievementType.SUPPLY_CHARGE;
  protected readonly blank = (): GoodsSupplyInfo => ({ items: [] });
  override readonly wiring = [
    onRoute(RoutoType.PushGoodsSupplyChange, ({ activityId, items }) => {
      const content = this.getActivityContentByID(activityId);
      if (!content) return;
      // Packs keep their places, and each is swapped for the pushed one with the same goodsId if
      // there is one. A pushed pack that is not held yet is not added.
      content.items = content.items.map((pack) => items.find(({ goodsId }) => goodsId === pack.goodsId) ?? pack);
      this.announce(activityId);
    }),
  ];
}
