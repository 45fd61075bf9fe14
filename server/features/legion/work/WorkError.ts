/**
 * Codes with which the legion's work refuses, such as a purchase above its level.
 */
export enum WorkError {
  AtTopLevel = 3101,
  LegionTooLow = 3102,
}
