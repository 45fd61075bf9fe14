/**
 * Status codes with which a purchase of supplies is refused.
 */
export enum StoreError {
  NotOnOffer = 2200,
  OverQuota = 2201,
}
