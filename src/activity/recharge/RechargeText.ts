/**
 * Names the text ids of the recharge and welfare screens, to be passed to functions such as
 * caption and showTip.
 */
export enum RechargeText {
  TierNotReached = 100037,
  /** {0} the fund. */
  BuyFundFirst = 100038,
  AboutFund = 120029,
  AboutTimedFund = 120030,

  FirstTime = 591008,
  Adds = 591009,
  GemPacks = 591010,
  /** {0} yuan. */
  Paid = 591012,
  RunsFor = 591013,
  Lasts = 591014,
  AboutPacks = 591015,
  AboutDailyGoods = 591016,
  FundRule = 591017,
  TimedFundRule = 591018,
  StartsIn = 591019,
  SoldFor = 591020,
  ClosesIn = 591021,
  /** {0} {1}, {2} days. */
  Daily = 591024,
  /** {0} {1}. */
  AtOnce = 591026,
  BestValue = 591027,
  DailyGoods = 591029,
  Bought = 591030,

  Days = 580050,

  FirstTarget = 9865001,
  /**
   * Members without a number count on from the one before, so this is 9865002 and NextTarget
   * 9865003. A member put in between would shift all that follow.
   */
  FirstHint,
  NextTarget,
  LastTarget,
  Missing,
  WhatCounts,
  GoRecharge,
  DailyBox,
  TakeFree,
  Renew,
  Times,
  SoldThisWeek,
  FundGems,

  Pay,
  ChooseWay,
  PayNow,
  WeChat,
  Cancelled,
}
