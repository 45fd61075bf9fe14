/**
 * Numbers the reasons for refusing a conscription or free troops.
 */
export enum BarracksError {
  NotBuilt = 2020,
  Busy = 2021,
  NoRoom = 2022,
  NoBatchLeft = 2023,
  NotYet = 2024,
}
