/**
 * Numbers the world map's errors from 2800 to 2802.
 */
export enum WorldError {
  TooManyMarks = 2800,
  AreaLocked = 2801,
  NotOurLode = 2802,
}
