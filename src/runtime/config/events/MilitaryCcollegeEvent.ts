/**
 * Hero training event names; the strings themselves are the keys, prefix included.
 */
export const MilitaryCcollegeEvent = [
  'MCEventPickTrainingSeat',
  'MCEventClosedArmyPanel',
  'MCEventPushHeroTrainInfo',
  'MCEventOptimizationNorAttr',
  'MCEventOptimizationStreAttr',
  'MCEventHeroCanBreach',
  'TrainHero',
  'MCImmediateTrain',
] as const;
