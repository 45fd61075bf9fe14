/**
 * Refusals for purchases: sold out, not offered, box taken, fund not bought.
 */
export enum RechargeError {
  SoldOut = 3350,
  NotOnOffer = 3351,
  BoxTaken = 3352,
  FundNotBought = 3353,
}
