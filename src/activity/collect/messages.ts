import type { ActivityAchievementType } from '@/runtime/config/CommonEnum';

/** Of a player's collections in a fortress, those that cost nothing. */
export interface FreeCollections {
  useFreeTimes: number;
  freeTotal: number;
}

declare module '@/activity/messages' {
  interface ActivityContents {
    [ActivityAchievementType.DOUBLE_COLLECT_RES]: FreeCollections;
  }
}

declare module '@/runtime/net/Messages' {
  interface Messages {
    PushDoubleCollectInfo: { push: FreeCollections };
  }
}
