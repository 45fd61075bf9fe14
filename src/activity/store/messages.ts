import type { SentContent } from '@/activity/messages';
import type { ActivityAchievementType } from '@/runtime/config/CommonEnum';

export interface ExchangeStoreInfo {
  /** Offer → how many of it are bought. What is no whole number counts as none. */
  purchaseHistory: Record<number, number>;
}

declare module '@/activity/messages' {
  interface ActivityContents {
    [ActivityAchievementType.SHOP]: ExchangeStoreInfo;
  }
}

declare module '@/runtime/net/Messages' {
  interface Messages {
    ActivityExchange: { request: { id: number; buyCount: number }; reply: undefined };
    ActivityPushShopChange: { push: SentContent<ActivityAchievementType.SHOP> };
  }
}
