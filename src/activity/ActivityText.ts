export enum ActivityText {
  /** How a button writes a time from one day on. */
  DaysLeft = 591005,
}
