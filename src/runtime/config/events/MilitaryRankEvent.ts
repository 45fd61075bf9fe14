export const MilitaryRankEvent = ['PushMilitaryRankInfo'] as const;
