import type { ActivityPlanItem } from '@/activity/plan/messages';
import type { ActivityAchievementType } from '@/runtime/config/CommonEnum';

export interface TargetChargeInfo {
  /** Nothing has been taken yet: the first target is the offer for the first purchase. */
  ifFirstCharge: boolean;
  ifDailyRewardGot: boolean;
  /** The present target. Its value is all that was ever paid, in yuan. */
  items: ActivityPlanItem;
}

export interface SupplyPack {
  goodsId: number;
  /** Missing or 0 while it doesn't run. */
  supplyOverTime?: number;
}

export interface GoodsSupplyInfo {
  items: SupplyPack[];
}

export interface GoodsPlanInfo {
  ifBuy: boolean;
  items: Record<number, ActivityPlanItem>;
}

/** How the player stands with something that is sold for money. */
export interface GoodsRecord {
  goodsId: number;
  boughtCount: number;
  /** When he bought it last. Not every server tells. */
  boughtTime?: number;
}

/** What the pay hook gets. */
export interface BuyGoodInfo {
  goodsId: number;
}

type Of<Content> = Content & { activityId: number };

/** Without the first flag, both stay as they are. */
export type TargetChange = Of<Pick<TargetChargeInfo, 'items'> & Partial<TargetChargeInfo>>;

declare module '@/activity/messages' {
  interface ActivityContents {
    [ActivityAchievementType.TARGET_CHARGE]: TargetChargeInfo;
    [ActivityAchievementType.SUPPLY_CHARGE]: GoodsSupplyInfo;
    [ActivityAchievementType.GOODS_PLAN]: GoodsPlanInfo;
  }
}

declare module '@/runtime/net/Messages' {
  interface Messages {
    BuyGood: { request: { value: number }; reply: BuyGoodInfo };
    PushGoodsInfo: { push: GoodsRecord };
    /** The id of the activity whose free box is taken. */
    TakeDailyReward: { request: { value: number }; reply: { value: number } };
    PushTargetChargeChange: { push: TargetChange };
    /** Those that have changed. */
    PushGoodsSupplyChange: { push: Of<GoodsSupplyInfo> };
    PushGoodsPlanChange: { push: Of<{ ifBuy: boolean; items?: ActivityPlanItem[] }> };
  }
}

declare module '@/player/messages' {
  interface PlayerData {
    goodsInfos?: GoodsRecord[];
  }
}
