/**
 * Refusals for redeeming a gift code: not known, already redeemed, or past its last day.
 */
export enum GiftCodeError {
  Unknown = 3300,
  Used = 3301,
  Expired = 3302,
}
