/**
 * Army, hero and lineup event names as a readonly literal tuple.
 */
export const ArmyEvent = [
  'GotRandomNickname',
  'HeroInfoChanged',
  'LineupInfoChnaged',
  'ArmyPanelClickArmy',
  'ArmyPanelLongPressArmy',
  'ArmyHeadClickArmy',
  'ArmyHeadPropUp',
  'ActorPushActorBattleId',
] as const;
