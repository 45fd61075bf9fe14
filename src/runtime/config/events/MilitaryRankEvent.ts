/**
 * Military rank event names as a readonly tuple of string literals.
 */
export const MilitaryRankEvent = [
  'TakeSupply',
  'PushMilitaryRankInfo',
  'RefreshMilitaryRankRedPoint',
  'BattleExploitChanged',
] as const;
