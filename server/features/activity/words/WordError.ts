/**
 * Codes with which the word activity refuses a player's request.
 */
export enum WordError {
  Lacking = 3550,
  NotHeld = 3551,
  Stranger = 3552,
  EnoughGiven = 3553,
}
