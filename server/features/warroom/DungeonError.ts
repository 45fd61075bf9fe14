/**
 * The codes with which the dungeon code turns a player away.
 */
export enum DungeonError {
  NotOpen = 1901,
  TimeIsUp = 1902,
  ForTeams = 1903,
  NoFightsLeft = 1904,
}
