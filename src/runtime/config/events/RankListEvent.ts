/**
 * A one-name tuple, in the same shape as longer event lists.
 */
export const RankListEvent = ['RefreshRankListData'] as const;
