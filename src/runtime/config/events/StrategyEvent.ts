/**
 * Strategy event names for tabs, rewards, pushes and the red point; they are matched as exact,
 * case-sensitive strings.
 */
export const StrategyEvent = [
  'StrategySelectedStageTab',
  'StrategySelectedEventTab',
  'StrategyRefreshRedPoint',
  'StrategyTakeTargetReward',
  'StrategyTakeContributionReward',
  'StrategyPushEventReward',
  'StrategyPushContributionChange',
  'StrategyPushEventCommonInfo',
  'StrategyPushStrategyClose',
  'StrategyPushStrategyInfo',
  'StrategyPushEventOpen',
  'StrategypushEventTargetRewardState',
] as const;
