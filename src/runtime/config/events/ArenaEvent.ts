/**
 * Arena event names, kept as literal strings by `as const`.
 */
export const ArenaEvent = [
  'RefreshRankList',
  'RefreshArenaRed',
  'RefreshArenaInfo',
  'RefreshRecordArenaInfo',
  'ShowAwardPanel',
  'RefreshArenaCount',
] as const;
