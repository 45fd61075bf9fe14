import type { ActivityAchievementType } from '@/runtime/config/CommonEnum';

export interface ExchangeStoreInfo {
  /** Offer → how many of it are bought. */
  purchaseHistory: Record<number, number>;
}

declare module '@/activity/messages' {
  interface ActivityContents {
    [ActivityAchievementType.SHOP]: ExchangeStoreInfo;
  }
}
