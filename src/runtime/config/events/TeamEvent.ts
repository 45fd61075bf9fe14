/**
 * Team event names for joining, disbanding and starting a team battle.
 */
export const TeamEvent = ['WarRoomJoin', 'WarRoomPushDestoryTeam', 'StartTeamBattle'] as const;
