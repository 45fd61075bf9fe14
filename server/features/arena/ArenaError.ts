/**
 * The status codes with which the arena turns a request down.
 */
export enum ArenaError {
  NoChallengeLeft = 2300,
  CoolingDown = 2301,
  Settling = 2302,
  NoReward = 2303,
}
