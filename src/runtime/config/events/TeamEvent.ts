export const TeamEvent = ['StartTeamBattle'] as const;
