/**
 * Gives each refusal of a campaign request its own status code, from 3000 on.
 */
export enum CampaignError {
  Locked = 3000,
  NoTimesLeft = 3001,
  Unfinished = 3002,
  NotRunning = 3003,
  NoTarget = 3004,
  TooFewActions = 3005,
  NoTroops = 3006,
  TroopsFull = 3007,
  NoSupplyLeft = 3008,
  NoSuchTactic = 3009,
  ChooseFirst = 3010,
}
