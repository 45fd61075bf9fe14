/** The rows of `legionTaskSourceCfg`. */
export enum TaskSource {
  Conscripting = 1,
  OrdinaryMonster,
  Intruder,
  EliteMonster,
  BossMonster,
  TeamMonster,
  AnyCollecting,
  AlloyCollecting,
  Dungeon,
  EnergyCollecting,
}

/** How much of a thing counts as one completion. */
export const TROOPS_PER_POINT = 20;
export const COLLECTING_MINUTES = 10;
